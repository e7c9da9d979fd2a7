import { DarkTheme, DefaultTheme } from 'expo-router';

import { BRAND_PRIMARY_HEX, BRAND_PRIMARY_LIGHT_HEX } from './palette';
import { appSurface } from './surfaceTokens';
import type { ResolvedTheme } from './themeMode';
import { DARK_THEME_VARS, LIGHT_THEME_VARS } from './themeVars';

export { BRAND_PRIMARY_HEX, BRAND_PRIMARY_LIGHT_HEX } from './palette';
export { appSurface, getTabBarIconColors, TAB_BAR_ICON_COLORS } from './surfaceTokens';
export { DARK_THEME_VARS, LIGHT_THEME_VARS } from './themeVars';

function navigationTheme(
  base: typeof DefaultTheme,
  theme: ResolvedTheme,
  brand: string,
): typeof DefaultTheme {
  const surface = appSurface[theme];
  return {
    ...base,
    colors: {
      ...base.colors,
      primary: brand,
      background: surface.appBackground,
      card: surface.cardBackground,
      text: surface.text,
      border: surface.border,
      notification: brand,
    },
  };
}

export const navigationThemes = {
  light: navigationTheme(DefaultTheme, 'light', BRAND_PRIMARY_LIGHT_HEX),
  dark: navigationTheme(DarkTheme, 'dark', BRAND_PRIMARY_HEX),
};

export const appThemeVars = { light: LIGHT_THEME_VARS, dark: DARK_THEME_VARS };
