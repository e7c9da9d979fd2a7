import type { ReactNode } from 'react';
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';

import { PulsingView } from '../surfaces/PulsingView';
import { useAppTheme } from '../theme/useAppTheme';
import { useReducedMotionFlag } from '../useReducedMotionFlag';

interface SkeletonProps {
  /** What a screen reader says; by default that something is loading. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Blocks that stand where the content will. */
  children: ReactNode;
}

/** Stands in the place of content that is on its way, in its shape, so that nothing jumps when it comes. */
export function Skeleton({ label, style, testID, children }: SkeletonProps) {
  const { t } = useTranslation('common');
  const isStill = useReducedMotionFlag();
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={label ?? t('loading')}
      testID={testID}
    >
      {isStill ? (
        <View style={style}>{children}</View>
      ) : (
        <PulsingView dimmedTo={0.35} durationMs={600} style={style}>
          {children}
        </PulsingView>
      )}
    </View>
  );
}

interface SkeletonBlockProps {
  width?: DimensionValue;
  height: number;
  radius?: number;
  /** Outside sheets and cards, where the usual colour would hardly show. */
  onPage?: boolean;
}

export function SkeletonBlock({ width = '100%', height, radius = 999, onPage = false }: SkeletonBlockProps) {
  const { surface } = useAppTheme();
  const backgroundColor = onPage ? surface.border : surface.muted;
  return <View style={{ width, height, borderRadius: radius, backgroundColor }} />;
}
