import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import type { Translate } from './useTranslate';

export function TranslateButton({
  translate,
  disabled = false,
}: {
  translate: Translate;
  disabled?: boolean;
}) {
  const { t } = useTranslation('dictionary');
  const { trimmedInput, isTooLong, isTranslating } = translate;
  return (
    <PrimaryButton
      tone="primary"
      icon="translate"
      testID="translate-primary-button"
      disabled={disabled || trimmedInput === '' || isTooLong}
      loading={isTranslating}
      accessibilityLabel={isTranslating ? t('translate.translating') : t('translate.translateButton')}
      onPress={() => void translate.translate()}
    >
      {t('translate.translateButton')}
    </PrimaryButton>
  );
}
