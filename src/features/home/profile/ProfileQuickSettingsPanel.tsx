import { useRouter } from 'expo-router';

import { useThemeModePreference } from '@/features/settings/useThemeModePreference';
import { useTranslation } from '@/locales/i18n';
import { useDisplayLocale } from '@/locales/localeStore';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { ROW_PADDING } from '@/ui/rows/rowStyles';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { PageSheet } from '@/ui/sheet/PageSheet';
import type { ThemeMode } from '@/ui/theme/themeStore';

import { PanelHeader } from './ProfileStatsPanel';

const THEME_MODES: ThemeMode[] = ['light', 'dark', 'system'];

/** The settings that people look for most. */
export function ProfileQuickSettingsPanel() {
  const { t } = useTranslation('settings');
  const router = useRouter();
  const displayLocale = useDisplayLocale();
  const { mode, setMode } = useThemeModePreference();
  return (
    <PageSheet testID="profile-quick-settings">
      <PanelHeader
        title={t('profileHub.quickSettings.title')}
        style={{ marginBottom: 4, paddingTop: 16, paddingHorizontal: ROW_PADDING }}
      />
      <SettingsRow
        testID="profile-quick-theme"
        icon="dark_mode"
        title={t('profileHub.quickSettings.appearance')}
        segmented={{
          width: 232,
          node: (
            <M3SegmentedControl
              label={t('profileHub.quickSettings.appearance')}
              sizing="content"
              value={mode}
              onChange={setMode}
              options={THEME_MODES.map((value) => ({
                value,
                label: t(`theme.mode.${value}`),
                testID: `profile-quick-theme-${value}`,
              }))}
            />
          ),
        }}
      />
      <SettingsRow
        testID="profile-quick-language"
        icon="translate"
        title={t('language.title')}
        trailing="chevron"
        value={t(`profileHub.quickSettings.localeName.${displayLocale}`)}
        onPress={() => router.push('/settings/general')}
      />
    </PageSheet>
  );
}
