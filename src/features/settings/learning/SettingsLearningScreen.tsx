import { useTranslation } from '@/locales/i18n';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';

import { useSettingsData, useSettingsHome } from '../settingsData';
import { ReviewSection } from './ReviewSection';
import { SenseScopesSection } from './SenseScopesSection';

export function SettingsLearningScreen() {
  const { t } = useTranslation('settings');
  const { senseScopesPending, setSenseScopesPending } = useSettingsData();
  const home = useSettingsHome();
  if (!home) return null;
  return (
    <SettingsScreenShell title={t('nav.learning')} testID="settings-learning-screen">
      <ReviewSection />
      <SenseScopesSection
        serverScopes={home.prefs?.data?.studySenseScopes ?? null}
        loadFailed={home.prefsLoadFailed}
        onSaved={home.mutatePrefs}
        onRefused={() => void home.refetchPrefs()}
        pending={senseScopesPending}
        onPendingChange={setSenseScopesPending}
      />
    </SettingsScreenShell>
  );
}
