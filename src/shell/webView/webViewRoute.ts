import { type RouteParams, toQuery } from '../routing/routeQuery';

/** The page that a route "/webview/…" shows. */
export interface WebViewRoute {
  pagePath: string;
  /** With the query. */
  path: string;
  /** Games have something to lose, so they are asked before they are left. */
  needsExitConfirm: boolean;
}

export function readWebViewRoute({ slug, ...parameters }: RouteParams): WebViewRoute {
  const pagePath = `/${[slug ?? []].flat().join('/')}`;
  return {
    pagePath,
    path: pagePath + toQuery(parameters),
    needsExitConfirm: pagePath.includes('/games/'),
  };
}

/** The message that a page path shows; the inbox can show it too. */
export function messageIdOf(pagePath: string): string | null {
  return /^\/messages\/([^/]+)$/.exec(pagePath)?.[1] ?? null;
}
