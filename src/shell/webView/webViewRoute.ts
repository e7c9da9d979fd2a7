type RouteParams = Record<string, string | string[] | undefined>;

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
  const query = Object.entries(parameters)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');
  return {
    pagePath,
    path: query ? `${pagePath}?${query}` : pagePath,
    needsExitConfirm: pagePath.includes('/games/'),
  };
}

/** The message that a page path shows; the inbox can show it too. */
export function messageIdOf(pagePath: string): string | null {
  return /^\/messages\/([^/]+)$/.exec(pagePath)?.[1] ?? null;
}
