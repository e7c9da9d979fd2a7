import type { ReactNode } from 'react';
import { View } from 'react-native';

import { PageButton } from '@/ui/buttons/PageButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface SectionHeadingProps {
  title: string;
  /** After the title. */
  trailing?: ReactNode;
  /** Makes the heading a link. */
  onPress?: () => void;
  testID?: string;
}

const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 8,
  minHeight: 44,
  paddingHorizontal: 12,
} as const;

export function SectionHeading({ title, trailing, onPress, testID }: SectionHeadingProps) {
  const { surface } = useAppTheme();
  const text = (
    <Text
      accessibilityRole={onPress ? undefined : 'header'}
      aria-level={onPress ? undefined : 2}
      style={{ fontSize: 15, fontWeight: '600', color: surface.text }}
    >
      {title}
    </Text>
  );
  if (!onPress) {
    return (
      <View style={ROW}>
        {text}
        {trailing}
      </View>
    );
  }
  return (
    <PageButton
      testID={testID}
      accessibilityRole="link"
      accessibilityLabel={title}
      onPress={onPress}
      style={[ROW, { borderRadius: 12 }]}
    >
      {text}
      {trailing}
      <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
    </PageButton>
  );
}

export function SectionDivider() {
  return (
    <View style={{ paddingVertical: 16 }}>
      <Hairline inset={12} />
    </View>
  );
}
