import { router } from 'expo-router';

import { openUrl } from '@/platform/openUrl/openUrl';
import { getPostHog } from '@/services/telemetry';

import { appRouteOf, sitePathOf } from './pageAddress';

/** Hands the address to the system, and leaves it there: a refusal isn't the page's business. */
export function openExternal(url: string): void {
  openUrl(url).catch((error: unknown) => console.warn('[WebView] Cannot open address:', error));
}

export function trackAddressFailure(event: string, url: string, error: unknown): void {
  getPostHog()?.capture(event, { url: url.slice(0, 100), error: String(error).slice(0, 100) });
}

/** Whether the web view may go where a page leads. What has a screen, or lies on another host, opens there instead. */
export function shouldOpen(url: string): boolean {
  try {
    const sitePath = sitePathOf(url);
    if (sitePath === null) {
      if (!url.startsWith('http')) return true;
      openExternal(url);
      return false;
    }
    const route = appRouteOf(sitePath);
    if (route === null) return true;
    router.push(route);
    return false;
  } catch (error) {
    trackAddressFailure('webview_url_parse_failed', url, error);
    return true;
  }
}
