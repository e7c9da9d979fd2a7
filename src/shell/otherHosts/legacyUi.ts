/** The way back to the site's older pages. Only the site's own build offers it; no screen of this app does. */
import { getLocale } from '@/locales/localeStore';
import { getAppRegion } from '@/platform/appRegion';
import { apiClient } from '@/services/apiClient';
import { trackCustomEvent, whenAnalyticsReady } from '@/services/telemetry';

import { appRouteToWebPath } from '../routing/webPaths';

export const LEGACY_UI_RETURN_REASONS = [
  'missing_feature',
  'hard_to_use',
  'cant_find_entry',
  'prefer_legacy',
  'other',
] as const;

export function returnToLegacyUi(): void {}

export function syncNextLocaleCookie(): void {}

export function buildLegacyHref(route: string): string {
  return appRouteToWebPath(route, getLocale(), getAppRegion());
}

export async function saveUiVersion(version: 'new' | 'legacy'): Promise<void> {
  await apiClient.post('/api/ui-version', { version });
}

export function trackNewUiDefaultLanded(path: string): void {
  whenAnalyticsReady(() => trackCustomEvent('new_ui_default_landed', { landing_path: path }));
}
