import { useLocaleStore } from '@/locales/localeStore';
import { readSettings } from '@/platform/settings/settings';
import { normalizeThaiFontStyle, useThaiFontStore } from '@/ui/thai/thaiFontStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { type AppShellInfo, buildShellHeaders } from './pageScripts';

const { appVersion = '1.0.0', buildNumber = 'unknown' } = readSettings();

export const SHELL_USER_AGENT = `Mozilla/5.0 VelmarionApp/${appVersion}`;
export const SHELL_HEADERS = buildShellHeaders(appVersion, buildNumber);

export function useShellInfo(): AppShellInfo {
  const { effectiveMode, resolvedTheme } = useAppTheme();
  return {
    isApp: true,
    platform: 'android',
    version: appVersion,
    build: buildNumber,
    shell: 'react-native',
    locale: useLocaleStore((state) => state.locale),
    thaiFontStyle: useThaiFontStore((state) => normalizeThaiFontStyle(state.fontStyle)),
    themeMode: effectiveMode,
    resolvedTheme,
    bridgeFeatures: { audioUrl: true },
  };
}
