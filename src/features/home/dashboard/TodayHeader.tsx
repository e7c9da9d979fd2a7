import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** Above the day's work, with the way to all that can be studied. */
export function TodayHeader() {
  const { t } = useTranslation(['dashboard', 'study']);
  const { surface } = useAppTheme();
  const router = useRouter();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        gap: 12,
        minHeight: 44,
        paddingHorizontal: 8,
      }}
    >
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ flexShrink: 1, fontSize: 20, fontWeight: '600', color: surface.text }}
      >
        {t('dashboard:today.title')}
      </Text>
      <BareButton
        testID="dashboard-study-entry"
        hitSlop={7}
        onPress={() => router.push('/study')}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 2,
          minHeight: 30,
          paddingLeft: 12,
          paddingRight: 6,
          borderRadius: 999,
          backgroundColor: surface.muted,
        }}
      >
        <Text style={{ fontSize: 13, fontWeight: '600', color: surface.text }}>
          {t('study:landing.title')}
        </Text>
        <VelmarionIcon name="chevron_right" size={18} color={surface.text} accessibilityLabel="" />
      </BareButton>
    </View>
  );
}
