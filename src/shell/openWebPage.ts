import { getLocale } from '@/locales/localeStore';
import { getAppRegion } from '@/platform/appRegion';
import { openUrl } from '@/platform/openUrl/openUrl';
import { getWebBase } from '@/platform/serverAddress';
import { apiClient } from '@/services/apiClient';
import { trackCustomEvent, whenAnalyticsReady } from '@/services/telemetry';

import { appRouteToWebPath, withLocalePrefix } from './routing/webPaths';

/** Shows a page of the web site in the system's browser. Fails when the system can't open it. */
export async function openWebPage(path: string): Promise<void> {
  await openUrl(getWebBase() + withLocalePrefix(path, getLocale(), getAppRegion()));
}

// The rest serves the site's own build, whose users may go back to its older pages.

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
