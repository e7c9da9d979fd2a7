import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { ClipPath, Defs, Image as SvgImage, Path } from 'react-native-svg';

import { PASS_THROUGH } from '@/platform/passThrough';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { STAMP_COLORS } from '@/ui/theme/palette';

import type { StampAspect } from '../types';
import { getStampGeometry, perforatedPath, STAMP_DEFAULT_ASPECT } from './stampGeometry';

interface CapStampFrameProps {
  /** Without a photo the stamp shows a camera. */
  imageUri?: string | null;
  width: number;
  aspect?: StampAspect;
  /** Has to differ between stamps of one page: the drawing's parts are named after it. */
  testID?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** For names inside the drawing. */
export function sanitizeId(text: string): string {
  return text.replace(/[^a-z0-9_-]/gi, '-').replace(/-+/g, '-') || 'stamp';
}

/** A photo as a postage stamp. */
export function CapStampFrame({
  imageUri,
  width,
  aspect = STAMP_DEFAULT_ASPECT,
  testID,
  style,
  children,
}: CapStampFrameProps) {
  const geometry = getStampGeometry(aspect);
  const path = perforatedPath(geometry);
  const size = { width, height: width * geometry.aspectRatio };
  const clipId = `${sanitizeId(testID ?? 'cap-stamp')}-photo-clip`;
  return (
    <View testID={testID} style={[styles.stamp, size, style]}>
      <Svg {...size} viewBox={`0 0 ${geometry.width} ${geometry.height}`}>
        {imageUri ? (
          <>
            <Defs>
              <ClipPath id={clipId}>
                <Path d={path} clipRule="evenodd" />
              </ClipPath>
            </Defs>
            <SvgImage
              href={{ uri: imageUri }}
              x={0}
              y={0}
              width={geometry.width}
              height={geometry.height}
              preserveAspectRatio="xMidYMid slice"
              clipPath={`url(#${clipId})`}
            />
          </>
        ) : (
          <Path d={path} fill={STAMP_COLORS.placeholderBg} fillRule="evenodd" />
        )}
      </Svg>
      {!imageUri && (
        <View style={[StyleSheet.absoluteFill, styles.placeholder]}>
          <VelmarionIcon
            name="photo_camera"
            size={28}
            color={STAMP_COLORS.placeholderIcon}
            accessibilityLabel=""
          />
        </View>
      )}
      {children && <View style={[StyleSheet.absoluteFill, PASS_THROUGH]}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  stamp: {
    shadowColor: STAMP_COLORS.shadowColor,
    shadowOffset: { width: 0, height: 10 },
    shadowOpacity: 0.16,
    shadowRadius: 18,
    elevation: 4,
  },
  placeholder: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
