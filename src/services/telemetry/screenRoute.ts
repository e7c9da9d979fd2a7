import type { AnalyticsProperties } from './analyticsClient';

interface Route {
  readonly name: string;
  readonly params?: object;
  readonly state?: RouteState;
}

export interface RouteState {
  readonly index?: number;
  readonly routes: readonly Route[];
}

interface RouteSource {
  isReady(): boolean;
  getRootState(): RouteState | undefined;
}

let source: RouteSource | null = null;

export function setScreenRouteSource(container: RouteSource): void {
  source = container;
}

/** The path of the screen in sight, for screen events; empty while there is none. */
export function getScreenRouteProperties(): AnalyticsProperties {
  const state = source?.isReady() ? source.getRootState() : undefined;
  const route = state && screenRouteFromState(state);
  return route ? { screen_route: route } : {};
}

/** "/word-lists/[id]" for the focused route, without groups, the root marker and a final "index". */
export function screenRouteFromState(state: RouteState): string | null {
  const collected = focusedNames(state).flatMap((name) => name.split('/'));
  const named = collected.filter((segment) => segment !== '' && segment !== '__root');
  if (named.length === 0) return null;
  const segments = named.filter((segment) => !(segment.startsWith('(') && segment.endsWith(')')));
  if (segments.at(-1) === 'index') segments.pop();
  return `/${segments.join('/')}`;
}

function focusedNames(state: RouteState): string[] {
  const names: string[] = [];
  let level: RouteState | undefined = state;
  let route: Route | undefined;
  while (level) {
    route = level.routes[level.index ?? 0];
    if (!route) return names;
    names.push(route.name);
    level = route.state;
  }
  // A navigator that hasn't been drawn yet has no state: the way on stands in the parameters.
  let params = route?.params as NestedParams | undefined;
  while (typeof params?.screen === 'string') {
    names.push(params.screen);
    params = params.params;
  }
  return names;
}

interface NestedParams {
  screen?: unknown;
  params?: NestedParams;
}
