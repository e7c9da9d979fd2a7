import { View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export function OrDivider({ children }: { children: string }) {
  const { surface } = useAppTheme();
  const rule = <View style={{ flex: 1, height: 1, backgroundColor: surface.border }} />;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      {rule}
      <Text style={{ fontSize: 13, lineHeight: 18, color: surface.mutedText }}>{children}</Text>
      {rule}
    </View>
  );
}
