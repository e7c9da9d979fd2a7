import { ActivityIndicator } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { getAppRegion, LEGAL_PATHS } from '@/platform/appRegion';
import { openWebPage } from '@/shell/openWebPage';
import { navigateTo } from '@/shell/routing/navigateTo';
import { useToast } from '@/stores/toastStore';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { AppVersionRow, type AppVersionRowProps } from './AppVersionRow';

interface AboutSectionProps extends AppVersionRowProps {
  checking: boolean;
  onCheckNow: () => void;
}

export function AboutSection({ checking, onCheckNow, ...version }: AboutSectionProps) {
  const { t } = useTranslation(['settings', 'common', 'auth']);
  const { surface } = useAppTheme();
  const openPage = useWebPageOpener();
  const region = getAppRegion();
  const legalPaths = LEGAL_PATHS[region];
  const outside = (
    <VelmarionIcon name="open_in_new" size={18} color={surface.mutedText} accessibilityLabel="" />
  );
  return (
    <SheetSection title={t('settings:about')} testID="settings-about-card">
      <AppVersionRow {...version} />
      <SettingsRow
        testID="settings-edition-row"
        icon="public"
        title={t('common:edition.rowTitle')}
        trailing="value"
        value={t(`common:edition.name.${region}`)}
      />
      <SettingsRow
        testID="settings-website-row"
        icon="open_in_browser"
        title={t('settings:visitWebsite')}
        trailing={outside}
        onPress={() => openPage('/')}
      />
      <SettingsRow
        testID="settings-beta-row"
        icon="science"
        title={t('settings:joinBeta')}
        subtitle={t('settings:joinBetaDesc')}
        trailing={outside}
        onPress={() => openPage('/download#beta-section')}
      />
      <SettingsRow
        testID="settings-check-update-row"
        icon="sync"
        title={checking ? t('settings:checking') : t('settings:checkUpdate')}
        trailing={checking && <ActivityIndicator size="small" color={surface.mutedText} aria-hidden />}
        disabled={checking}
        onPress={onCheckNow}
      />
      <SettingsRow
        testID="settings-privacy-policy-row"
        icon="description"
        title={t('auth:privacyPolicy')}
        trailing="chevron"
        onPress={() => navigateTo(legalPaths.privacy)}
      />
      <SettingsRow
        testID="settings-terms-row"
        icon="description"
        title={t('auth:termsOfService')}
        trailing="chevron"
        onPress={() => navigateTo(legalPaths.terms)}
      />
    </SheetSection>
  );
}

function useWebPageOpener(): (path: string) => void {
  const { t } = useTranslation('common');
  const toast = useToast();
  return (path) => {
    openWebPage(path).catch(() => toast.show(t('networkError'), 'error'));
  };
}
