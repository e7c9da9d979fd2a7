import type { CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PictureProps } from './types';

export type { PictureProps } from './types';

const OBJECT_FIT = { cover: 'cover', stretch: 'fill' } as const;

const FILL: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };

/** The browser caches and decodes by itself; a library for it would only make the download larger. */
export function Picture({
  uri,
  fit = 'cover',
  style,
  accessibilityLabel,
  testID,
  onLoad,
  onError,
  priority = 'normal',
}: PictureProps) {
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
