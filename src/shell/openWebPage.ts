import { getLocale } from '@/locales/localeStore';
import { getAppRegion } from '@/platform/appRegion';
import { openUrl } from '@/platform/openUrl/openUrl';
import { getWebBase } from '@/platform/serverAddress';

import { withLocalePrefix } from './routing/webPaths';

/** Shows a page of the web site in the system's browser. Fails when the system can't open it. */
export async function openWebPage(path: string): Promise<void> {
  await openUrl(getWebBase() + withLocalePrefix(path, getLocale(), getAppRegion()));
}
