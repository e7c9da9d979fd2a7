/** Links between the site's older pages and its app-style pages. The web site's build uses them; no screen does. */
import { resolveWebAuthRedirect } from '@/auth/afterSignIn';
import type { AppLocale } from '@/locales/localeStore';

import {
  APP_BASE_PATH,
  isWebviewPath,
  resolveWebPath,
  splitQuery,
  STATIC_APP_ROUTES,
  stripLocalePrefix,
} from '../routing/webPaths';

export const UI_VERSION_COOKIE = 'UI_VERSION';
export const UI_VERSIONS = ['new', 'legacy'] as const;
export const NEW_UI_VIA_PARAM = 'via';
export const NEW_UI_VIA_DEFAULT = 'default';
export const NEW_UI_VIA_ENTRY = 'entry';

/** Older pages that now live among the app-style ones. */
export const LEGACY_APP_REDIRECT_PATHS: readonly string[] = [...STATIC_APP_ROUTES.keys()].filter(
  (path) => path.startsWith('/games/') || path === '/leaderboard',
);
const LEGACY_APP_ROUTES = new Set(LEGACY_APP_REDIRECT_PATHS.map(appRouteOf));
const DROPPED_PARAMETERS = ['_rsc', 'locale'];

export function buildNewUiHref(path: string, locale: AppLocale, via: string = NEW_UI_VIA_ENTRY): string {
  const resolution = resolveWebPath(path);
  const page = stripLocalePrefix(splitQuery(path)[0]);
  let address = `${APP_BASE_PATH}/`;
  if (resolution.kind === 'app') address = APP_BASE_PATH + resolution.route;
  else if (isWebviewPath(page)) address = `${APP_BASE_PATH}/webview${page}`;
  return addVersionParameters(address, locale, via);
}

export function legacyAppRedirectHref(path: string, query: string, locale: AppLocale): string | null {
  const page = stripLocalePrefix(path);
  if (!LEGACY_APP_REDIRECT_PATHS.includes(page)) return null;
  const kept = stripRedirectQueryParams(query);
  const address = APP_BASE_PATH + appRouteOf(page) + (kept && `?${kept}`);
  return addVersionParameters(address, locale, 'legacy-app');
}

export function stripRedirectQueryParams(query: string): string {
  const parameters = query.replace(/^\?/, '').split('&');
  return parameters
    .filter((parameter) => parameter !== '' && !DROPPED_PARAMETERS.includes(parameter.split('=')[0]))
    .join('&');
}

export function isLegacyHostAllowedRoute(route: string): boolean {
  return LEGACY_APP_ROUTES.has(splitQuery(route)[0]);
}

/** Where a provider's sign-in page returns to on the web site. */
export function webOAuthCallbackURL(): string {
  const redirect = new URLSearchParams(globalThis.location?.search).get('redirect');
  return resolveWebAuthRedirect(redirect ?? undefined) ?? `${APP_BASE_PATH}/`;
}

function appRouteOf(path: string): string {
  const resolution = resolveWebPath(path);
  if (resolution.kind === 'app') return resolution.route;
  throw new Error(`[app-route-map] ${path} 没有对应的 /app 路由`);
}

function addVersionParameters(address: string, locale: AppLocale, via: string): string {
  return `${address}${address.includes('?') ? '&' : '?'}locale=${locale}&${NEW_UI_VIA_PARAM}=${via}`;
}
