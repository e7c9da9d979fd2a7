import { useTranslation } from '@/locales/i18n';
import { useStableCallback } from '@/platform/useStableCallback';

/** The same button for headers that the system draws. It stays the same item until its label changes. */
export function useNativeStudySettingsItem(onOpen: () => void) {
  const { t } = useTranslation('study');
  const onPress = useStableCallback(onOpen);
  return {
    type: 'button',
    label: t('settings.title'),
    icon: { type: 'sfSymbol', name: 'gearshape' },
    variant: 'plain',
    onPress,
  } as const;
}
