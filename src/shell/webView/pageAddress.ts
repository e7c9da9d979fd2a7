import type { AppLocale } from '@/locales/localeStore';
import { getWebBase } from '@/platform/serverAddress';

import { isAtOrUnder, resolveWebPath, splitQuery, stripLocalePrefix } from '../routing/webPaths';

function parse(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}

/** Scheme, host and port. */
export function getOrigin(address: string): string {
  return parse(address)?.origin ?? address.replace(/\/+$/, '');
}

/** Whether both have the same host and port. */
export function isSameDomain(a: string, b: string): boolean {
  const host = parse(a)?.host;
  return host !== undefined && host === parse(b)?.host;
}

export function isReadingPath(path: string): boolean {
  return isAtOrUnder(stripLocalePrefix(splitQuery(path)[0]), '/reading');
}

/** The token goes into headers and scripts, so nothing but its own alphabet gets through. */
export function toPageToken(sessionToken: string | null): string {
  return (sessionToken ?? '').replace(/[^A-Za-z0-9._-]/g, '');
}

export function buildPageUrl(path: string, locale: AppLocale, thaiFontStyle: string): string {
  const url = getWebBase() + (locale === 'zh' ? '/zh' : '') + path;
  if (!isReadingPath(path)) return url;
  return `${url}${url.includes('?') ? '&' : '?'}__thaiFont=${encodeURIComponent(thaiFontStyle)}`;
}

/** Path and query of a page of ours, null for every other address. */
export function sitePathOf(url: string): string | null {
  if (!isSameDomain(url, getWebBase())) return null;
  const { pathname, search } = new URL(url);
  return pathname + search;
}

/** The screen of the app that shows what a path of the site shows. */
export function appRouteOf(sitePath: string): string | null {
  const resolution = resolveWebPath(sitePath);
  return resolution.kind === 'app' ? resolution.route : null;
}
