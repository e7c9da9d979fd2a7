import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { NoticeLine } from '@/ui/states/NoticeLine';

interface NotFoundProps {
  onSearchWithAi: () => void;
  testID?: string;
  buttonTestID: string;
}

/** The dictionary has no such word, but AI may know it. */
export function NotFound({ onSearchWithAi, testID, buttonTestID }: NotFoundProps) {
  const { t } = useTranslation('dictionary');
  return (
    <View style={{ gap: 16 }}>
      <NoticeLine icon="search_off" testID={testID}>
        {t('notFound.title')}
      </NoticeLine>
      <PrimaryButton tone="primary" icon="auto_awesome" testID={buttonTestID} onPress={onSearchWithAi}>
        {t('notFound.aiSearch')}
      </PrimaryButton>
    </View>
  );
}
