import { useRouter } from 'expo-router';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';

import { useSettingsData, useSettingsHome } from '../settingsData';
import { AboutSection } from './AboutSection';
import { FeedbackSupportSection } from './FeedbackSupportSection';

export function SettingsHelpScreen() {
  const { t } = useTranslation('settings');
  const { onOpenFeedback, onOpenContact, onVersionTap } = useSettingsData();
  const home = useSettingsHome();
  if (!home) return null;
  return (
    <SettingsScreenShell title={t('nav.help')} testID="settings-help-screen">
      <FeedbackSupportSection onOpenFeedback={onOpenFeedback} onOpenContact={onOpenContact} />
      <AboutSection {...home} onVersionTap={onVersionTap} onCheckNow={() => void home.checkNow()} />
      {isCnRegion() && <ComplianceEntry />}
    </SettingsScreenShell>
  );
}

function ComplianceEntry() {
  const { t } = useTranslation('settings');
  const router = useRouter();
  return (
    <SheetSection testID="settings-compliance-card">
      <SettingsRow
        testID="settings-compliance-row"
        icon="shield"
        title={t('cnCompliance.title')}
        trailing="chevron"
        onPress={() => router.push('/settings/compliance')}
      />
    </SheetSection>
  );
}
