import { type Href, router } from 'expo-router';

import { isWebViewPage } from './webViewPages';

/** Opens a route of the app, or one of the site's pages in the in-app web view. */
export function navigateTo(path: string): void {
  router.push((isWebViewPage(path) ? `/webview${path}` : path) as Href);
}
