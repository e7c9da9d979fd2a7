import { useRouter } from 'expo-router';

import { useTranslation } from '@/locales/i18n';
import { SettingsRow } from '@/ui/rows/SettingsRow';

export function LearnedWordsRow() {
  const { t } = useTranslation('settings');
  const router = useRouter();
  return (
    <SettingsRow
      icon="school"
      testID="profile-learned-words"
      title={t('learnedWords.title')}
      trailing="chevron"
      onPress={() => router.push('/learned-words')}
    />
  );
}
