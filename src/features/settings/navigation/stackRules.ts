/** Which pages stand in the settings' stack, on a window with room for the list beside them and on one without. */

export interface SettingsRoute {
  name: string;
  /** Given by the navigator. */
  key?: string;
}

/** Pages that belong to a section's own page. */
export const SETTINGS_PANE_PARENT: Readonly<Record<string, string>> = { font: 'general', compliance: 'help' };

const FIRST_SECTION = 'profile';
const PATH_PREFIX = '/settings/';

const isIndex = (route: SettingsRoute) => route.name === 'index';

export const settingsNavRootOf = (name: string): string => SETTINGS_PANE_PARENT[name] ?? name;
export const rootPathOf = (route: SettingsRoute): string => PATH_PREFIX + route.name;
export const rootRouteOf = (path: string): SettingsRoute => ({ name: path.slice(PATH_PREFIX.length) });

/**
 * Beside the list there is no list page, and a section's own page comes first. Null: all is in place. `lastDetailPath` is
 * the section shown last, or "". Below `lastSubpageKey` its section was put already: whoever comes back to it alone
 * wants to leave it.
 */
export function toExpandedStack(
  routes: readonly SettingsRoute[],
  lastDetailPath: string,
  lastSubpageKey: string | null,
): SettingsRoute[] | null {
  const pages = routes.filter((route) => !isIndex(route));
  const [first] = pages;
  if (!first) return [lastDetailPath ? rootRouteOf(lastDetailPath) : { name: FIRST_SECTION }];
  const section = SETTINGS_PANE_PARENT[first.name];
  if (!section) return pages.length === routes.length ? null : pages;
  const isLeft = routes.length === 1 && first.key !== undefined && first.key === lastSubpageKey;
  return isLeft ? [{ name: section }] : [{ name: section }, ...pages];
}

/** The list has gone from beside the pages: its page comes below them. */
export function toNarrowStack(routes: readonly SettingsRoute[]): SettingsRoute[] | null {
  return routes.length === 0 || isIndex(routes[0]) ? null : [{ name: 'index' }, ...routes];
}

/**
 * For a stack that still begins with a section later on. A browser's Back can bring such a one from when the list stood
 * beside it, with `leftKey` in front again: the page that Back was to leave.
 */
export function toNarrowRestoredStack(
  routes: readonly SettingsRoute[],
  leftKey: string | null = null,
): SettingsRoute[] | null {
  if (routes.length === 0 || isIndex(routes[0])) return null;
  const isLeft = leftKey !== null && routes.at(-1)?.key === leftKey;
  return [{ name: 'index' }, ...(isLeft ? routes.slice(0, -1) : routes.slice(1))];
}
