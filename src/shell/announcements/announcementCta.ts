import { router } from 'expo-router';

import { openInAppBrowser } from '@/platform/openUrl/openUrl';
import { getWebBase } from '@/platform/serverAddress';
import { useNavigationStore } from '@/stores/navigationStore';

import { openTab } from '../routing/openTab';
import { isAtOrUnder, resolveWebPath } from '../routing/webPaths';

interface CtaTarget {
  /** A route of the app, or a full web address. */
  route: string;
  external: boolean;
}

/** Pages that announcements lead to and where the app shows them; tried in this order. */
const APP_ROUTES: [webPath: string, route: string][] = [
  ['/', '/'],
  ['/study', '/study'],
  ['/course', '/course'],
  ['/course/v3', '/(tabs)/course'],
  ['/dictionary', '/dictionary/lookup'],
  ['/explore', '/explore'],
  ['/profile', '/profile'],
  ['/settings', '/settings'],
  ['/letter-training', '/training/letter-training'],
  ['/training/letter-training', '/training/letter-training'],
];

const withoutEndSlash = (address: string) => address.replace(/\/$/, '');

function tableRoute(href: string): string | undefined {
  const exact = APP_ROUTES.find(([webPath]) => webPath === href);
  if (exact) return exact[1];
  const above = APP_ROUTES.find(([webPath]) => webPath !== '/' && href.startsWith(`${webPath}/`));
  if (!above) return undefined;
  const [webPath, route] = above;
  // The words below "/dictionary" have the same path in the app.
  return webPath === '/dictionary' ? href : route + href.slice(webPath.length);
}

/** Announcements are written for the web site, so their links are its links. */
export function mapWebHrefToMobileRoute(
  href: string | null | undefined,
  { webBaseUrl = getWebBase() }: { webBaseUrl?: string } = {},
): CtaTarget {
  if (!href) return { route: '/', external: false };
  if (/^https?:\/\//.test(href)) return { route: href, external: true };
  const known = tableRoute(href);
  if (known !== undefined) return { route: known, external: false };
  const resolution = resolveWebPath(href);
  if (resolution.kind === 'app') return { route: resolution.route, external: false };
  return { route: withoutEndSlash(webBaseUrl) + href, external: true };
}

/** Fails when an outside page can't be opened. */
export async function navigateAnnouncementCta(href: string): Promise<void> {
  const { route, external } = mapWebHrefToMobileRoute(href);
  if (external) return openWebAddress(route);
  if (route !== '/(tabs)/course') {
    router.push(route);
    return;
  }
  useNavigationStore.getState().requestCourseTab('v3');
  openTab(route);
}

async function openWebAddress(address: string): Promise<void> {
  const webBase = withoutEndSlash(getWebBase());
  if (!isAtOrUnder(address, webBase)) {
    await openInAppBrowser(address);
    return;
  }
  router.push(`/webview${address.slice(webBase.length) || '/'}`);
}

/** For buttons: the announcement has done its work, so a page that doesn't open is nobody's concern. */
export function followAnnouncementCta(href: string): void {
  navigateAnnouncementCta(href).catch((error: unknown) => {
    console.warn('Failed to open announcement CTA target:', error);
  });
}
