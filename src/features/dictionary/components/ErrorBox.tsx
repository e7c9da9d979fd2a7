import { View } from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export function ErrorBox({ icon, children }: { icon?: VelmarionIconName; children: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      accessibilityRole="alert"
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 10,
        padding: 14,
        borderRadius: 16,
        backgroundColor: surface.dangerBackground,
      }}
    >
      {icon && <VelmarionIcon name={icon} size={20} color={surface.dangerText} accessibilityLabel="" />}
      <Text style={{ flex: 1, fontSize: 14, lineHeight: 20, color: surface.dangerText }}>{children}</Text>
    </View>
  );
}
