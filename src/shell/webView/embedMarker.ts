import { APP_BASE_PATH, isAtOrUnder } from '../routing/webPaths';

/** Tells a web page that the app surrounds it. */
export const APP_EMBED_PARAM = 'embed';
export const APP_EMBED_VALUE = 'app';

export function withAppEmbedParam(url: string): string {
  const fragmentAt = url.indexOf('#');
  const address = fragmentAt < 0 ? url : url.slice(0, fragmentAt);
  const fragment = fragmentAt < 0 ? '' : url.slice(fragmentAt);
  return `${address}${address.includes('?') ? '&' : '?'}${APP_EMBED_PARAM}=${APP_EMBED_VALUE}${fragment}`;
}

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
