import { readSettings } from './settings/settings';

export const APP_REGIONS = ['global', 'cn'] as const;
export type AppRegion = (typeof APP_REGIONS)[number];
export const DEFAULT_APP_REGION: AppRegion = 'global';

export const LEGAL_PATHS: Record<AppRegion, { privacy: string; terms: string }> = {
  global: { privacy: '/privacy', terms: '/terms' },
  cn: { privacy: '/legal/cn/privacy', terms: '/legal/cn/terms' },
};

export function parseAppRegion(value: unknown, label = 'appRegion'): AppRegion | null {
  if (typeof value !== 'string') return null;
  const region = value.trim().toLowerCase();
  if (region === '') return null;
  if (region === 'global' || region === 'cn') return region;
  throw new Error(
    `[app-region] Invalid ${label}=${JSON.stringify(value)}. Expected one of: ${APP_REGIONS.join(', ')}.`,
  );
}

export function getAppRegion(): AppRegion {
  return parseAppRegion(readSettings().appRegion) ?? DEFAULT_APP_REGION;
}

export function isCnRegion(region: AppRegion = getAppRegion()): boolean {
  return region === 'cn';
}

/** The scheme of links that open the app. */
export function getAppScheme(): string {
  return isCnRegion() ? 'velmarioncn' : 'velmarion';
}
