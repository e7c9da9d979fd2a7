import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useConnectivitySource } from '@/platform/network/network';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export const useConnectivity = useConnectivitySource;

/** Stands in the page flow, so that it never covers a header. */
export function NetworkIndicator() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const connected = useConnectivity();
  if (connected) return null;
  return (
    <View accessibilityRole="alert" style={{ alignItems: 'center', paddingVertical: 6 }}>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 6,
          minHeight: 28,
          paddingHorizontal: 12,
          borderRadius: 999,
          backgroundColor: surface.muted,
        }}
      >
        <VelmarionIcon name="wifi_off" size={14} color={surface.mutedText} accessibilityLabel="" />
        <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
          {t('networkDisconnected')}
        </Text>
      </View>
    </View>
  );
}
