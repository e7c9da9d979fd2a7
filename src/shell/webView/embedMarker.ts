import { APP_EMBED_PARAM, APP_EMBED_VALUE } from '@/platform/webView/embedParam';

import { APP_BASE_PATH, isAtOrUnder } from '../routing/webPaths';

/** For a page that runs in a browser. */
export function isEmbeddedInApp(page: Pick<Window, 'location' | 'parent'>): boolean {
  if (page.parent === page) return false;
  if (new URLSearchParams(page.location.search).get(APP_EMBED_PARAM) === APP_EMBED_VALUE) return true;
  try {
    return isAtOrUnder(page.parent.location.pathname, APP_BASE_PATH);
  } catch {
    return false; // a surrounding page of another origin doesn't tell its path
  }
}
