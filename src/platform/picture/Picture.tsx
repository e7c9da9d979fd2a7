import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';

import type { PictureProps } from './types';

export type { PictureProps } from './types';

const CONTENT_FIT = { cover: 'cover', stretch: 'fill' } as const;

/** A picture from an address, kept in memory and on disk once it was shown. */
export function Picture({
  uri,
  headers,
  fit = 'cover',
  style,
  testID,
  onLoad,
  onError,
  accessibilityLabel,
  priority = 'normal',
}: PictureProps) {
  return (
    <View testID={testID} style={[{ overflow: 'hidden' }, style]}>
      <Image
        source={{ uri, headers }}
        contentFit={CONTENT_FIT[fit]}
        cachePolicy="memory-disk"
        priority={priority}
        accessible={accessibilityLabel !== undefined}
        accessibilityLabel={accessibilityLabel}
        style={StyleSheet.absoluteFill}
        onLoad={({ source }) => onLoad?.({ width: source.width, height: source.height })}
        onError={() => onError?.()}
      />
    </View>
  );
}
