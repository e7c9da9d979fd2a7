import { View } from 'react-native';

import { ListenEntryRow } from '@/features/listening/ListenEntryRow';
import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { BasicsEntryRow } from '../BasicsEntryRow';
import { FocusPracticeCard } from './FocusPracticeCard';

/** What can be practised beside the day's work. */
export function PracticeSection() {
  const { t } = useTranslation('dashboard');
  const { surface } = useAppTheme();
  return (
    <View testID="dashboard-practice" style={{ gap: 4 }}>
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{
          paddingHorizontal: 16,
          paddingVertical: 8,
          fontSize: 20,
          fontWeight: '600',
          color: surface.text,
        }}
      >
        {t('practice.title')}
      </Text>
      <FocusPracticeCard />
      <ListenEntryRow />
      <BasicsEntryRow source="home" />
    </View>
  );
}
