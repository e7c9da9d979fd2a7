import { Stack } from 'expo-router';

import { useTranslation } from '@/locales/i18n';
import { usePageName } from '@/platform/pageFocus/pageFocus';
import { nativeOpaqueHeaderOptions, noHeaderTitle } from '@/ui/header/stackHeaderOptions';
import { useScreenFocused } from '@/ui/layout/screenFocus';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** The home tab's own stack. */
export function HomeLayout() {
  const { surface } = useAppTheme();
  const { t } = useTranslation('nav');
  // Its headings are those of its cards.
  usePageName(useScreenFocused() ? t('pageTitles.dashboard') : null);
  return (
    <Stack
      screenOptions={{
        ...nativeOpaqueHeaderOptions(surface),
        title: '',
        headerTitle: noHeaderTitle,
        headerTintColor: surface.icon,
        contentStyle: { backgroundColor: surface.appBackground },
      }}
    />
  );
}
