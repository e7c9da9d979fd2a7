import { useTranslation } from '@/locales/i18n';
import { SettingsRow } from '@/ui/rows/SettingsRow';

import { useOpenWordbook } from './useOpenWordbook';

export function WordbookRow() {
  const { t } = useTranslation('settings');
  const { openWordbook, openingWordbook } = useOpenWordbook();
  return (
    <SettingsRow
      icon="book"
      testID="profile-wordbook"
      title={t('account.wordbookTitle')}
      trailing="chevron"
      disabled={openingWordbook}
      onPress={openWordbook}
    />
  );
}
