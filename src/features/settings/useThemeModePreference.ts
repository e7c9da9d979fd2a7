import { trackCustomEvent } from '@/services/telemetry';
import { normalizeThemeMode } from '@/ui/theme/themeMode';
import { type ThemeMode, useThemeStore } from '@/ui/theme/themeStore';

import { savePreferences } from './savePreferences';

/** The chosen theme. It counts at once, and stays when it can't be saved. */
export function useThemeModePreference() {
  const mode = normalizeThemeMode(useThemeStore((state) => state.mode));
  const applyMode = useThemeStore((state) => state.setMode);
  return {
    mode,
    setMode(theme: ThemeMode): void {
      applyMode(theme);
      void savePreferences({ theme });
      trackCustomEvent('settings_changed', { setting_name: 'theme', new_value: theme });
    },
  };
}
