import { router } from 'expo-router';

import { openUrl } from '@/platform/openUrl/openUrl';

import { isWebViewPage } from './webViewPages';

/** Opens a route of the app, one of the site's pages in the in-app web view, or a full address outside the app. */
export function navigateTo(path: string): void {
  if (/^https?:/i.test(path)) {
    // The router would put the page in the app's place in the browser.
    openUrl(path).catch((error: unknown) => console.warn('Failed to open an outside page:', error));
    return;
  }
  router.push(isWebViewPage(path) ? `/webview${path}` : path);
}
