import {
  BRAND_ON_PRIMARY_DARK_HEX,
  BRAND_ON_PRIMARY_LIGHT_HEX,
  BRAND_PRIMARY_HEX,
  BRAND_PRIMARY_LIGHT_HEX,
} from './palette';
import type { ResolvedTheme } from './themeMode';

/** Some are rgba texts: where a hex colour is needed, use only tokens that are hex in both themes. */
export const appSurface = {
  light: {
    appBackground: '#F6F7F4',
    cardBackground: '#FFFFFF',
    card: '#FFFFFF',
    cardForeground: '#111111',
    border: '#E7EAE5',
    borderStrong: '#9CA3AF',
    text: '#111111',
    mutedText: '#444444',
    muted: '#EEF1EB',
    mutedForeground: '#6B6B6B',
    icon: '#111111',
    shadowColor: '#000000',
    shadowColorStrong: '#000000',
    elevatedBackground: '#FFFFFF',
    overlayBackground: 'rgba(17,17,17,0.32)',
    subtleBackground: '#EEF1EB',
    borderMuted: '#E7EAE5',
    pressedBackground: '#E3E7DE',
    dangerBackground: 'rgba(220,38,38,0.1)',
    dangerText: '#B91C1C',
    successBackground: '#DCFCE7',
    successText: BRAND_PRIMARY_LIGHT_HEX,
    warningBackground: 'rgba(180,83,9,0.1)',
    warningText: '#92400E',
    infoBackground: 'rgba(37,99,235,0.1)',
    infoText: '#1D4ED8',
    primary: BRAND_PRIMARY_LIGHT_HEX,
    primaryForeground: BRAND_ON_PRIMARY_LIGHT_HEX,
    secondary: '#EEF1EB',
    secondaryForeground: '#111111',
    primaryAccent: BRAND_PRIMARY_LIGHT_HEX,
    primaryAccentForeground: BRAND_ON_PRIMARY_LIGHT_HEX,
    destructive: '#B91C1C',
    destructiveForeground: BRAND_ON_PRIMARY_LIGHT_HEX,
  },
  dark: {
    appBackground: '#080B14',
    cardBackground: '#12161F',
    card: '#12161F',
    cardForeground: '#E9F0F5',
    border: 'rgba(233,240,245,0.1)',
    borderStrong: 'rgba(233,240,245,0.40)',
    text: '#E9F0F5',
    mutedText: '#BAC3CF',
    muted: '#282D3D',
    mutedForeground: '#8C96A8',
    icon: '#E9F0F5',
    shadowColor: '#000000',
    shadowColorStrong: '#000000',
    elevatedBackground: '#1C202C',
    overlayBackground: 'rgba(0,0,0,0.65)',
    subtleBackground: '#282D3D',
    borderMuted: 'rgba(233,240,245,0.14)',
    pressedBackground: '#1C202C',
    dangerBackground: 'rgba(255,107,107,0.14)',
    dangerText: '#FF8A8A',
    successBackground: 'rgba(30,215,96,0.14)',
    successText: BRAND_PRIMARY_HEX,
    warningBackground: 'rgba(255,184,77,0.14)',
    warningText: '#FFB84D',
    infoBackground: 'rgba(94,161,255,0.14)',
    infoText: '#59B7FF',
    primary: BRAND_PRIMARY_HEX,
    primaryForeground: BRAND_ON_PRIMARY_DARK_HEX,
    secondary: '#282D3D',
    secondaryForeground: '#E9F0F5',
    primaryAccent: BRAND_PRIMARY_HEX,
    primaryAccentForeground: BRAND_ON_PRIMARY_DARK_HEX,
    destructive: '#FF8A8A',
    destructiveForeground: BRAND_ON_PRIMARY_DARK_HEX,
  },
} satisfies Record<ResolvedTheme, Record<string, string>>;

/** The colours of one theme that screens read through `useAppTheme().surface`. */
export type SurfaceTokens = Record<keyof typeof appSurface.light, string>;

export function getTabBarIconColors(theme: ResolvedTheme): { active: string; inactive: string } {
  const surface = appSurface[theme];
  return { active: surface.text, inactive: surface.mutedForeground };
}

export const TAB_BAR_ICON_COLORS = getTabBarIconColors('light');
