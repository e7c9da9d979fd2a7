/** Small pieces that stand on the hero. The pill and the count also stand on a sheet. */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { ON_ALPHA, useOptionalTonal, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { HeroIpa } from '../frame/HeroText';

interface SoundRowProps {
  thai: string;
  ipa: string;
  /** A play button. */
  trailing?: ReactNode;
}

export function SoundRow({ thai, ipa, trailing }: SoundRowProps) {
  const { isDark } = useAppTheme();
  const { on } = useTonal();
  return (
    <View
      testID="course-v3-sound-row"
      style={{ flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', gap: 16 }}
    >
      <View style={{ flexShrink: 1 }}>
        <SelectableThaiText
          text={thai}
          fontSize={24}
          color={on}
          weight={isDark ? 'regular' : 'medium'}
          textAlign="left"
          numberOfLines={1}
        />
        <HeroIpa>{ipa}</HeroIpa>
      </View>
      {trailing}
    </View>
  );
}

interface CardProgressBarProps {
  total: number;
  /** Counted from 0. */
  currentIndex: number;
}

export function CardProgressBar({ total, currentIndex }: CardProgressBarProps) {
  const { on } = useTonal();
  return (
    <View testID="course-v3-card-progress-bar" style={{ flexDirection: 'row', gap: 6 }}>
      {Array.from({ length: total }, (_, index) => (
        <View
          key={index}
          style={{
            flex: 1,
            height: 6,
            borderRadius: 999,
            backgroundColor: index <= currentIndex ? on : hexToRgba(on, ON_ALPHA.track),
          }}
        />
      ))}
    </View>
  );
}

interface HeroPillProps {
  children: ReactNode;
  icon?: VelmarionIconName;
  testID?: string;
}

export function HeroPill({ children, icon, testID }: HeroPillProps) {
  const { surface } = useAppTheme();
  const color = useOptionalTonal()?.on ?? surface.mutedText;
  return (
    <View
      testID={testID}
      style={{
        alignSelf: 'flex-start',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        paddingHorizontal: 12,
        paddingVertical: 4,
        borderRadius: 999,
        borderWidth: 1.5,
        borderColor: color,
      }}
    >
      {icon && <VelmarionIcon name={icon} size={14} color={color} accessibilityLabel="" />}
      <Text style={{ flexShrink: 1, fontSize: 12, fontWeight: '600', color }}>{children}</Text>
    </View>
  );
}

export function CardProgressCount({ children }: { children: ReactNode }) {
  const { surface } = useAppTheme();
  const tonal = useOptionalTonal();
  return (
    <Text
      testID="course-v3-card-progress-count"
      style={{
        flexShrink: 0,
        fontSize: 12,
        color: tonal ? hexToRgba(tonal.on, ON_ALPHA.label) : surface.mutedText,
      }}
    >
      {children}
    </Text>
  );
}
