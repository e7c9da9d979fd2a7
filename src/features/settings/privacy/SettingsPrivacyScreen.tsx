import { useTranslation } from '@/locales/i18n';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';

import { useSettingsData } from '../settingsData';
import { AiConsentSection } from './AiConsentSection';
import { StorageSection } from './StorageSection';

/** The older host app kept no sounds on the device. */
export const hasStorageSettings = (): boolean => true;

export function SettingsPrivacyScreen() {
  const { t } = useTranslation('settings');
  const { aiConsentLoading, hasAiConsent, onToggleAiConsent } = useSettingsData();
  return (
    <SettingsScreenShell title={t('nav.privacy')} testID="settings-privacy-screen">
      <AiConsentSection
        isLoading={aiConsentLoading}
        hasConsent={hasAiConsent}
        onToggle={() => void onToggleAiConsent()}
      />
      {hasStorageSettings() && <StorageSection />}
    </SettingsScreenShell>
  );
}
