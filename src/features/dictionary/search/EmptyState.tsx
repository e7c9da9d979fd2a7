import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { PageTitle } from '@/ui/text/PageTitle';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ENTRY_MARGIN } from '../components/entryMargin';

/** What the dictionary can do, while it hasn't been asked. */
export function EmptyState({ onSheet = false }: { onSheet?: boolean }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <View
      testID="dictionary-empty-state"
      style={{ gap: 20, paddingHorizontal: ENTRY_MARGIN, paddingVertical: 24 }}
    >
      <View
        testID="dictionary-empty-state-icon"
        style={{
          width: 64,
          height: 64,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 20,
          borderWidth: onSheet ? 0 : 1,
          borderColor: surface.border,
          backgroundColor: onSheet ? surface.muted : surface.cardBackground,
        }}
      >
        <VelmarionIcon name="search" size={28} color={surface.text} accessibilityLabel="" />
      </View>
      <PageTitle testID="dictionary-empty-state-title">{t('empty.title')}</PageTitle>
      <View style={{ gap: 10 }}>
        <Hint icon="translate">{t('empty.thaiToChinese')}</Hint>
        <Hint icon="swap_horiz">{t('empty.chineseToThai')}</Hint>
      </View>
    </View>
  );
}

function Hint({ icon, children }: { icon: VelmarionIconName; children: string }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', gap: 10 }}>
      <VelmarionIcon name={icon} size={18} color={surface.mutedText} accessibilityLabel="" />
      <Text style={{ flex: 1, fontSize: 14, lineHeight: 20, color: surface.mutedText }}>{children}</Text>
    </View>
  );
}
