/** Checks on where a sign-in may lead afterwards. What comes in is part of a link that anybody can write. */
import { APP_BASE_PATH, isAtOrUnder, isWebviewPath, resolveWebPath, stripLocalePrefix } from './webPaths';

const MAX_RETURN_PATH_LENGTH = 512;
/** Only there to parse relative paths. */
const PLACEHOLDER_ORIGIN = 'https://placeholder.invalid';

/** The normalised path when it stays on this site and outside the sign-in pages. */
export function isSafeRedirectPath(value: string | null | undefined): string | null {
  if (!value || value.includes('\\')) return null;
  const url = parseOnSite(value);
  const path = url && decode(url.pathname);
  // "/.//host" parses to the path "//host", which a browser would take for another site.
  if (!url || !path?.startsWith('/') || url.pathname.startsWith('//')) return null;
  if (path.includes('\\') || /^(\/zh|\/en)?\/auth/.test(path)) return null;
  return url.pathname + url.search + url.hash;
}

/** Whether the path lies under the site's app-style pages. */
export function isAppReturnPath(path: string): boolean {
  if (path === '' || path.length > MAX_RETURN_PATH_LENGTH) return false;
  if (!path.startsWith('/') || path.startsWith('//') || path.includes('\\')) return false;
  const url = parseOnSite(path);
  if (!url || !isAtOrUnder(url.pathname, APP_BASE_PATH)) return false;

  const decoded = decode(path.split(/[?#]/, 1)[0]);
  if (decoded === null || /\/\/|\/\.\.(\/|$)/.test(decoded)) return false;
  return isAtOrUnder(decoded, APP_BASE_PATH);
}

/** The site path to go to after a sign-in on the web site. */
export function resolveAuthRedirectTarget(value: string | null | undefined): string | null {
  const safePath = isSafeRedirectPath(value);
  if (safePath === null) return null;
  const resolution = resolveWebPath(safePath);
  if (resolution.kind === 'app') return APP_BASE_PATH + resolution.route;

  const pageEnd = safePath.search(/[?#]|$/);
  const page = stripLocalePrefix(safePath.slice(0, pageEnd));
  return isWebviewPath(page) ? `${APP_BASE_PATH}/webview${page}${safePath.slice(pageEnd)}` : safePath;
}

function parseOnSite(path: string): URL | null {
  try {
    const url = new URL(path, PLACEHOLDER_ORIGIN);
    return url.origin === PLACEHOLDER_ORIGIN ? url : null;
  } catch {
    return null;
  }
}

function decode(path: string): string | null {
  try {
    return decodeURIComponent(path);
  } catch {
    return null;
  }
}
