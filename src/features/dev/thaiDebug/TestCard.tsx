import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { PALETTE } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface SectionHeaderProps {
  number: number;
  title: string;
  desc: string;
}

export function SectionHeader({ number, title, desc }: SectionHeaderProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ marginBottom: 12, gap: 4 }}>
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ fontSize: 14, fontWeight: '700', color: surface.text }}
      >
        {`Test ${number}: ${title}`}
      </Text>
      <Text style={{ fontSize: 11, lineHeight: 16, color: PALETTE.HEX_767676 }}>{desc}</Text>
    </View>
  );
}

interface TestCardProps extends SectionHeaderProps {
  borderColor?: string;
  children: ReactNode;
}

export function TestCard({ borderColor, children, ...header }: TestCardProps) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={`thai-debug-test-${header.number}`}
      style={{
        marginBottom: 16,
        padding: 16,
        borderRadius: 12,
        borderWidth: 1,
        borderColor: borderColor ?? surface.border,
        backgroundColor: surface.cardBackground,
      }}
    >
      <SectionHeader {...header} />
      {children}
    </View>
  );
}
