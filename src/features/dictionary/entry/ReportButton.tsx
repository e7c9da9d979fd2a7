import { useTranslation } from '@/locales/i18n';
import { IconButton } from '@/ui/buttons/IconButton';

export function ReportButton({ onPress, testID }: { onPress: () => void; testID: string }) {
  const { t } = useTranslation('dictionary');
  return (
    <IconButton
      icon="flag"
      testID={testID}
      accessibilityLabel={t('report.ariaLabel')}
      hitSlop={8}
      onPress={onPress}
    />
  );
}
