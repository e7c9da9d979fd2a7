import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export function Section({ title, children }: { title: string; children: ReactNode }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ gap: 12 }}>
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ fontSize: 13, fontWeight: '600', color: surface.mutedText }}
      >
        {title}
      </Text>
      {children}
    </View>
  );
}

/** Side by side, as many as fit. */
export function Samples({ children }: { children: ReactNode }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 }}>{children}</View>
  );
}
