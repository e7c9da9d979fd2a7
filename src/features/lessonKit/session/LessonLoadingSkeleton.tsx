import { useEffect, useState } from 'react';
import { useWindowDimensions, View, type ViewStyle } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { useReducedMotion } from '@/platform/reducedMotion/reducedMotion';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import {
  QUESTION_HERO_MIN_HEIGHT,
  QUESTION_OPTION_MIN_HEIGHT,
  QUESTION_OPTION_RADIUS,
} from '../questionKit/optionSizes';

const DOT_STEP_MS = 400;
const DOTS = [0, 1, 2];

interface LessonLoadingSkeletonProps {
  locale: LocaleV3;
  label?: string;
}

/** Shaped like a question, until the lesson is there. */
export function LessonLoadingSkeleton({ locale, label }: LessonLoadingSkeletonProps) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const { fontScale } = useWindowDimensions();
  const text = label ?? chromeV3(locale).lessonPreparing;
  const bar = (width: number, height: number): ViewStyle => ({
    width,
    height,
    borderRadius: 999,
    backgroundColor: surface.pressedBackground,
  });
  return (
    <View
      testID="course-v3-learn-loading"
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={text}
      style={{ flex: 1, backgroundColor: surface.appBackground }}
    >
      <View
        aria-hidden
        importantForAccessibility="no-hide-descendants"
        style={{
          flex: 1,
          gap: 16,
          paddingHorizontal: 16,
          paddingTop: 4,
          paddingBottom: Math.max(16, insets.bottom + 8),
        }}
      >
        <View
          testID="course-v3-learn-loading-hero"
          style={{
            justifyContent: 'space-between',
            gap: 12,
            padding: 20,
            borderRadius: 24,
            minHeight: fontScale > 1 ? undefined : QUESTION_HERO_MIN_HEIGHT,
            backgroundColor: surface.muted,
          }}
        >
          <View style={{ gap: 12 }}>
            <View style={bar(72, 12)} />
            <View style={bar(220, 30)} />
            <View style={bar(160, 30)} />
          </View>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
            <View style={bar(88, 88)} />
            <View style={bar(96, 12)} />
          </View>
        </View>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {[0, 1, 2, 3].map((index) => (
            <View
              key={index}
              testID={`course-v3-learn-loading-option-${index}`}
              style={{
                flexBasis: '48%',
                flexGrow: 1,
                minHeight: QUESTION_OPTION_MIN_HEIGHT,
                borderRadius: QUESTION_OPTION_RADIUS,
                backgroundColor: surface.muted,
              }}
            />
          ))}
        </View>
        <View style={{ marginTop: 'auto', gap: 16 }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 }}>
            <LoadingDots />
            <Text style={{ fontSize: 14, color: surface.mutedText }}>{text}</Text>
          </View>
          <View style={{ height: 52, borderRadius: 16, backgroundColor: surface.muted }} />
        </View>
      </View>
    </View>
  );
}

function LoadingDots() {
  const { surface } = useAppTheme();
  const isStill = useReducedMotion();
  const [phase, setPhase] = useState(0);
  useEffect(() => {
    if (isStill) return;
    const timer = setInterval(() => setPhase((last) => (last + 1) % DOTS.length), DOT_STEP_MS);
    return () => clearInterval(timer);
  }, [isStill]);

  const colors = [surface.primary, hexToRgba(surface.primary, 0.35), surface.borderMuted];
  return (
    <View style={{ flexDirection: 'row', gap: 6 }}>
      {DOTS.map((index) => (
        <View
          key={index}
          testID={`course-v3-learn-loading-dot-${index}`}
          style={{
            width: 8,
            height: 8,
            borderRadius: 4,
            backgroundColor: colors[(index - (isStill ? 0 : phase) + DOTS.length) % DOTS.length],
          }}
        />
      ))}
    </View>
  );
}
