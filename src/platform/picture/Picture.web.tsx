import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PictureProps } from './types';

export type { PictureProps } from './types';

const OBJECT_FIT = { cover: 'cover', stretch: 'fill' } as const;

const FILL: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };

/** The browser caches and decodes by itself; a library for it would only make the download larger. */
export function Picture({ headers, ...picture }: PictureProps) {
  return headers ? <FetchedPicture {...picture} headers={headers} /> : <PictureElement {...picture} />;
}

/** An image element asks without headers. */
function FetchedPicture({ uri, headers, ...picture }: PictureProps & { headers: Record<string, string> }) {
  const [fetched, setFetched] = useState<{ of: string; address: string } | null>(null);
  const fail = useEffectEvent(() => picture.onError?.());
  const sentHeaders = JSON.stringify(headers);
  useEffect(() => {
    const request = new AbortController();
    const { signal } = request;
    let address: string | undefined;
    async function load() {
      const reply = await fetch(uri, { headers: JSON.parse(sentHeaders), signal });
      if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
      const content = await reply.blob();
      if (signal.aborted) return;
      address = URL.createObjectURL(content);
      setFetched({ of: uri, address });
    }
    load().catch(() => {
      if (!signal.aborted) fail();
    });
    return () => {
      request.abort();
      if (address) URL.revokeObjectURL(address);
    };
  }, [uri, sentHeaders]);
  if (fetched?.of !== uri) return <View testID={picture.testID} style={[styles.frame, picture.style]} />;
  return <PictureElement {...picture} uri={fetched.address} />;
}

function PictureElement({
  uri,
  fit = 'cover',
  style,
  accessibilityLabel,
  testID,
  onLoad,
  onError,
  priority = 'normal',
}: Omit<PictureProps, 'headers'>) {
  return (
    <View testID={testID} style={[styles.frame, style]}>
      <img
        key={uri}
        src={uri}
        alt={accessibilityLabel ?? ''}
        decoding="async"
        fetchPriority={priority === 'high' ? 'high' : undefined}
        draggable={false}
        style={{ ...FILL, objectFit: OBJECT_FIT[fit] }}
        onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) =>
          onLoad?.({ width, height })
        }
        onError={({ currentTarget }) => {
          // The frame stays empty, as on phones: browsers would draw a torn picture and the label.
          currentTarget.style.visibility = 'hidden';
          onError?.();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
