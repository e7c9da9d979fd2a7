import { useRouter } from 'expo-router';

import { useTranslation } from '@/locales/i18n';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';

import { useSettingsData, useSettingsHome } from '../settingsData';
import { GeneralSettingsSections } from './GeneralSettingsSections';

export function SettingsGeneralScreen() {
  const { t } = useTranslation('settings');
  const router = useRouter();
  const settings = useSettingsData();
  const home = useSettingsHome();
  if (!home) return null;
  return (
    <SettingsScreenShell title={t('nav.general')} testID="settings-general-screen">
      <GeneralSettingsSections {...settings} onOpenThaiFont={() => router.push('/settings/font')} />
    </SettingsScreenShell>
  );
}
