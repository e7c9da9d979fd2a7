import { useTranslation } from '@/locales/i18n';
import { useAuthStore } from '@/stores/authStore';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable, SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { NewVersionBadge } from '../help/NewVersionBadge';
import { useSettingsData } from '../settingsData';
import type { SettingsHomeData } from '../types';

interface SettingsNavSectionsProps {
  home: SettingsHomeData;
  /** Of a list beside the pages; null when none of its sections is shown. */
  selectedRoot?: string | null;
  onSelect: (root: string) => void;
  chevrons: boolean;
}

/** The list of the settings' sections. */
export function SettingsNavSections({ home, selectedRoot, onSelect, chevrons }: SettingsNavSectionsProps) {
  const { t } = useTranslation('settings');
  const { email, displayLocale, persistedThemeMode, hasAiConsent } = useSettingsData();
  const isSignedIn = useAuthStore((state) => state.user !== null);

  const row = (root: string, icon: VelmarionIconName, title: string) => ({
    testID: `settings-nav-${root}`,
    icon,
    title,
    selected: selectedRoot === undefined ? undefined : selectedRoot === root,
    trailing: chevrons ? ('chevron' as const) : ('value' as const),
    onPress: () => onSelect(root),
  });
  const language = t(`profileHub.quickSettings.localeName.${displayLocale}`);
  return (
    <>
      <SheetSection>
        <SettingsRow
          {...row('profile', 'person', t('nav.account'))}
          testID="settings-nav-account"
          // A line high until it is known who is signed in, or the rows below would move.
          subtitle={isSignedIn ? email : '\u00a0'}
        />
      </SheetSection>
      <SheetSection>
        <SettingsRow {...row('learning', 'lightbulb', t('nav.learning'))} />
        <SettingsRow {...row('dictionary', 'menu_book', t('nav.dictionaryAi'))} />
        <SettingsRow
          {...row('general', 'settings', t('nav.general'))}
          value={`${language} · ${t(`theme.mode.${persistedThemeMode}`)}`}
        />
      </SheetSection>
      <SheetSection>
        <SettingsRow
          {...row('privacy', 'lock', t('nav.privacy'))}
          value={hasAiConsent ? t('nav.aiConsentGranted') : t('nav.aiConsentNotGranted')}
        />
        <SettingsRow
          {...row('help', 'help_outline', t('nav.help'))}
          value={
            home.hasUpdate && home.latestVersion !== '' ? (
              <NewVersionBadge testID="settings-nav-help-update" version={home.latestVersion} />
            ) : undefined
          }
        />
      </SheetSection>
      {isSignedIn && <LogoutRow />}
    </>
  );
}

function LogoutRow() {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const { onLogout } = useSettingsData();
  return (
    <SheetSection testID="settings-logout-card">
      <PointerRowPressable
        testID="settings-logout-button"
        accessibilityRole="button"
        accessibilityLabel={t('account.logout')}
        onPress={onLogout}
        style={{ minHeight: 56, justifyContent: 'center', paddingHorizontal: 16 }}
      >
        <Text style={{ fontSize: 16, fontWeight: '500', color: surface.destructive }}>
          {t('account.logout')}
        </Text>
      </PointerRowPressable>
    </SheetSection>
  );
}
