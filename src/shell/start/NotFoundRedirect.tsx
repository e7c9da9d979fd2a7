import { Redirect, useLocalSearchParams, usePathname } from 'expo-router';

import { toQuery } from '../routing/routeQuery';
import { resolveWebPath } from '../routing/webPaths';

/** Links of the web site, and old ones, lead to paths that no screen has. */
export function NotFoundRedirect() {
  const { 'not-found': _segments, ...parameters } = useLocalSearchParams();
  const path = usePathname() + toQuery(parameters);
  const resolution = resolveWebPath(path);
  const target = resolution.kind === 'app' && resolution.route !== path ? resolution.route : '/';
  return <Redirect href={target} />;
}
