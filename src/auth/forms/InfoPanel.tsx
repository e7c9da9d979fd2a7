import { View } from 'react-native';

import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface InfoPanelProps {
  title?: string;
  children: string;
  testID?: string;
}

export function InfoPanel({ title, children, testID }: InfoPanelProps) {
  const { surface } = useAppTheme();
  const text = { fontSize: 13, lineHeight: 19 };
  return (
    <View
      testID={testID}
      style={{ flexDirection: 'row', gap: 10, padding: 14, borderRadius: 12, backgroundColor: surface.muted }}
    >
      <VelmarionIcon name="info" size={18} color={surface.mutedText} accessibilityLabel="" />
      <View style={{ flex: 1, gap: 4 }}>
        {title && <Text style={[text, { fontWeight: '600', color: surface.text }]}>{title}</Text>}
        <Text style={[text, { color: surface.mutedText }]}>{children}</Text>
      </View>
    </View>
  );
}
