import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ROLE_LABELS, type SyllablePart } from './syllableSteps';

/** A part of a syllable, which pops up when its turn has come. */
export function SyllableBlock({ char, role, dashed = false, delay }: SyllablePart) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  const [scale] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const growing = Animated.spring(scale, {
      toValue: 1,
      delay,
      stiffness: 200,
      damping: 15,
      mass: 1,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    growing.start();
    return () => growing.stop();
  }, [scale, delay]);
  return (
    <View style={{ width: 64, alignItems: 'center', gap: 8 }}>
      <Animated.View
        style={{
          width: 64,
          height: 80,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 16,
          borderWidth: 2,
          borderStyle: dashed ? 'dashed' : 'solid',
          borderColor: dashed ? surface.borderStrong : surface.text,
          backgroundColor: surface.cardBackground,
          transform: [{ scale }],
        }}
      >
        <ThaiRNText style={{ fontSize: 28, color: surface.text }}>{char}</ThaiRNText>
      </Animated.View>
      <View
        style={{
          // Wider than the block.
          marginHorizontal: -14,
          paddingHorizontal: 8,
          paddingVertical: 2,
          borderRadius: 999,
          backgroundColor: surface.muted,
        }}
      >
        <Text style={{ fontSize: 11, fontWeight: '500', color: surface.mutedText }}>
          {`${t(ROLE_LABELS[role])} ${role}`}
        </Text>
      </View>
    </View>
  );
}
