import { useLocaleStore } from '@/locales/localeStore';
import { getInstalledVersion } from '@/platform/installedVersion/installedVersion';
import { readSettings } from '@/platform/settings/settings';
import { normalizeThaiFontStyle, useThaiFontStore } from '@/ui/thai/thaiFontStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { type AppShellInfo, buildShellHeaders } from './pageScripts';

const { appVersion = '1.0.0' } = readSettings();
const nativeBuild = getInstalledVersion().build ?? 'unknown';

export const SHELL_USER_AGENT = `Mozilla/5.0 VelmarionApp/${appVersion}`;
export const SHELL_HEADERS = buildShellHeaders(appVersion, nativeBuild);

export function useShellInfo(): AppShellInfo {
  const { effectiveMode, resolvedTheme } = useAppTheme();
  return {
    isApp: true,
    platform: 'android',
    version: appVersion,
    build: nativeBuild,
    shell: 'react-native',
    locale: useLocaleStore((state) => state.locale),
    thaiFontStyle: useThaiFontStore((state) => normalizeThaiFontStyle(state.fontStyle)),
    themeMode: effectiveMode,
    resolvedTheme,
    bridgeFeatures: { audioUrl: true },
  };
}
