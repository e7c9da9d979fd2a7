import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface MetaSectionProps {
  title: string;
  testID?: string;
  children: ReactNode;
}

export function MetaSection({ title, testID, children }: MetaSectionProps) {
  const { surface } = useAppTheme();
  return (
    <View testID={testID} style={{ gap: 10 }}>
      <Text style={{ fontSize: 13, fontWeight: '600', color: surface.mutedText }}>{title}</Text>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>{children}</View>
    </View>
  );
}

interface MetaChipProps {
  children: ReactNode;
  onPress?: () => void;
  accessibilityLabel?: string;
}

const CHIP: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 6,
  paddingVertical: 7,
  paddingHorizontal: 13,
  borderRadius: 999,
};

export function MetaChip({ children, onPress, accessibilityLabel }: MetaChipProps) {
  const { surface } = useAppTheme();
  if (!onPress) return <View style={[CHIP, { backgroundColor: surface.muted }]}>{children}</View>;
  return (
    <BareButton
      accessibilityLabel={accessibilityLabel}
      hitSlop={{ top: 5, bottom: 5, left: 4, right: 4 }}
      onPress={onPress}
      style={({ pressed }) => [
        CHIP,
        { backgroundColor: pressed ? surface.pressedBackground : surface.muted },
      ]}
    >
      {children}
    </BareButton>
  );
}

export function MetaChipThai({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <ThaiRNText style={{ marginVertical: -3, fontSize: 14, fontWeight: '500', color: surface.text }}>
      {children}
    </ThaiRNText>
  );
}
