import { useTranslation } from '@/locales/i18n';
import { useDictionaryUiStore } from '@/stores/dictionaryUiStore';
import { SettingsRow } from '@/ui/rows/SettingsRow';

/** The switch for the floating dictionary button. */
export function FloatingButtonRow() {
  const { t } = useTranslation('settings');
  const { showFloatingBall, setShowFloatingBall } = useDictionaryUiStore();
  return (
    <SettingsRow
      icon="menu_book"
      testID="profile-floating-dictionary"
      title={t('dictionary.floatingBall')}
      subtitle={t('dictionary.floatingBallDesc')}
      trailing="switch"
      switchProps={{
        testID: 'profile-floating-dictionary-switch',
        value: showFloatingBall,
        onValueChange: setShowFloatingBall,
      }}
    />
  );
}
