import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { useTranslation } from '@/locales/i18n';

import { useAppTheme } from '../theme/useAppTheme';

/** Something is on its way, and no text beside it says so. */
export function Spinner(props: ActivityIndicatorProps) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return <ActivityIndicator color={surface.mutedText} accessibilityLabel={t('loading')} {...props} />;
}
