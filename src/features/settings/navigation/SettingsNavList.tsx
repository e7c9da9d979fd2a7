import { useNavigation, useRouter } from 'expo-router';
import { RefreshControl, ScrollView } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { subpageParentRoute } from '@/shell/chrome/parentRoutes';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useSettingsHome } from '../settingsData';
import { SettingsNavSections } from './SettingsNavSections';

interface SettingsNavListProps {
  selectedRoot: string | null;
  onSelect: (root: string) => void;
}

/** The list beside the settings pages. Its header stands above both. */
export function SettingsNavList({ selectedRoot, onSelect }: SettingsNavListProps) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const { bottom } = useSafeAreaInsets();
  const navigation = useNavigation();
  const router = useRouter();
  const home = useSettingsHome();
  if (!home) return null;

  const leave = () => {
    if (navigation.canGoBack()) navigation.goBack();
    else router.replace(subpageParentRoute('/settings'));
  };
  return (
    <>
      <SubpageTopBar mode="detail" title={t('title')} onBack={leave} testID="settings-nav-header" />
      <ScrollView
        testID="settings-nav-scroll"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingTop: 8, paddingBottom: Math.max(bottom, 24) }}
        refreshControl={
          <RefreshControl
            refreshing={home.refreshing}
            onRefresh={() => void home.onRefresh()}
            tintColor={surface.primaryAccent}
          />
        }
      >
        <PageSheet style={{ gap: 16 }}>
          <SettingsNavSections home={home} selectedRoot={selectedRoot} onSelect={onSelect} chevrons={false} />
        </PageSheet>
      </ScrollView>
    </>
  );
}
