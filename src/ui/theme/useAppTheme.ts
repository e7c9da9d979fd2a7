import { readColorScheme, useLiveColorScheme, type ColorScheme } from '@/platform/colorScheme/colorScheme';

import {
  BRAND_ON_PRIMARY_DARK_HEX,
  BRAND_ON_PRIMARY_LIGHT_HEX,
  BRAND_PRIMARY_HEX,
  BRAND_PRIMARY_LIGHT_HEX,
} from './palette';
import { hexToRgba } from './strictColors';
import { appSurface, type SurfaceTokens } from './surfaceTokens';
import { resolveTheme, type ResolvedTheme, type ThemeMode } from './themeMode';
import { useThemeStore } from './themeStore';

export type { ResolvedTheme, ThemeMode } from './themeMode';
export type { SurfaceTokens } from './surfaceTokens';

export interface AppTheme {
  mode: ThemeMode;
  previewMode: ThemeMode | null;
  effectiveMode: ThemeMode;
  resolvedTheme: ResolvedTheme;
  isDark: boolean;
  surface: SurfaceTokens;
  brandPrimary: string;
  brandPrimaryA10: string;
  brandPrimaryA25: string;
  brandPrimaryA30: string;
  brandPrimaryOnSurface: string;
}

const schemeAtStart = readColorScheme();

function buildTheme(mode: ThemeMode, previewMode: ThemeMode | null, live: ColorScheme | null): AppTheme {
  const resolved = resolveTheme({ mode, previewMode, systemTheme: live ?? schemeAtStart });
  const isDark = resolved.resolvedTheme === 'dark';
  const brandPrimary = isDark ? BRAND_PRIMARY_HEX : BRAND_PRIMARY_LIGHT_HEX;
  return {
    mode,
    previewMode,
    ...resolved,
    isDark,
    surface: appSurface[resolved.resolvedTheme],
    brandPrimary,
    brandPrimaryA10: hexToRgba(brandPrimary, 0.1),
    brandPrimaryA25: hexToRgba(brandPrimary, 0.25),
    brandPrimaryA30: hexToRgba(brandPrimary, 0.3),
    brandPrimaryOnSurface: isDark ? BRAND_ON_PRIMARY_DARK_HEX : BRAND_ON_PRIMARY_LIGHT_HEX,
  };
}

/** Nearly every widget asks, and may key its own caches on the record: all get the same one until an input changes. */
const themes = new Map<string, AppTheme>();

export function useAppTheme(): AppTheme {
  const live = useLiveColorScheme();
  const mode = useThemeStore((state) => state.mode);
  const previewMode = useThemeStore((state) => state.previewMode);
  return themeFor(mode, previewMode, live);
}

function themeFor(mode: ThemeMode, previewMode: ThemeMode | null, live: ColorScheme | null): AppTheme {
  const inputs = `${mode}/${previewMode}/${live}`;
  const known = themes.get(inputs);
  if (known) return known;
  const theme = buildTheme(mode, previewMode, live);
  themes.set(inputs, theme);
  return theme;
}
