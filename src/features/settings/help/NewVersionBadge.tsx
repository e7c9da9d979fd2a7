import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { StatusBadge } from '@/ui/rows/StatusBadge';

/** In one line it would leave no room for the row's title on a phone. */
const MAX_WIDTH = 128;

export function NewVersionBadge({ version, testID }: { version: string; testID?: string }) {
  const { t } = useTranslation('settings');
  return (
    <View style={{ maxWidth: MAX_WIDTH }}>
      <StatusBadge testID={testID} label={t('newVersionAvailable', { version })} />
    </View>
  );
}
