import { type Href, Redirect, usePathname } from 'expo-router';

import { resolveWebPath } from './routing/webPaths';

/** Links of the web site, and old ones, lead to paths that no screen has. */
export function NotFoundRedirect() {
  const path = usePathname();
  const resolution = resolveWebPath(path);
  const target = resolution.kind === 'app' && resolution.route !== path ? resolution.route : '/';
  return <Redirect href={target as Href} />;
}
