import { useRouter } from 'expo-router';
import { use } from 'react';
import { RefreshControl } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PaneStackContext } from '@/shell/chrome/paneStack';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { SettingsNavSections } from './navigation/SettingsNavSections';
import { useRefreshOnFocus } from './navigation/useRefreshOnFocus';
import { useSettingsHome } from './settingsData';
import type { SettingsHomeData } from './types';

/** The list of settings as a page of its own. Where it stands beside the pages, there is none. */
export function SettingsScreen() {
  const home = useSettingsHome();
  const isInPane = use(PaneStackContext) !== null;
  return home && !isInPane ? <SettingsHome home={home} /> : null;
}

export function SettingsHome({ home }: { home: SettingsHomeData }) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const router = useRouter();
  useRefreshOnFocus(home);
  const openRoot = (root: string) => router.push(`/settings/${root}`);
  return (
    <SettingsScreenShell
      title={t('title')}
      testID="settings-screen-shell"
      refreshControl={
        <RefreshControl
          refreshing={home.refreshing}
          onRefresh={() => void home.onRefresh()}
          tintColor={surface.primaryAccent}
        />
      }
    >
      <SettingsNavSections home={home} onSelect={openRoot} chevrons />
    </SettingsScreenShell>
  );
}
