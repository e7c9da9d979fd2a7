import { CommonActions, type NavigationState, type PartialState } from 'expo-router/react-navigation';

import type { SettingsRoute } from './stackRules';

export type SettingsStackState = NavigationState;

/** The part of the app's navigation that is needed here. */
export interface NavigationRoot {
  isReady: () => boolean;
  getRootState: () => NavigationState | undefined;
  dispatch: (action: ReturnType<typeof CommonActions.reset> & { target?: string }) => void;
}

type AnyState = NavigationState | PartialState<NavigationState>;

function findSettings(state: AnyState | undefined): { stack: AnyState | undefined } | null {
  for (const route of state?.routes.toReversed() ?? []) {
    if (route.name === 'settings') return { stack: route.state };
    const found = findSettings(route.state);
    if (found) return found;
  }
  return null;
}

/** Undefined while the navigator hasn't built it. */
export function getSettingsStack(container: NavigationRoot): SettingsStackState | undefined {
  if (!container.isReady()) return undefined;
  const stack = findSettings(container.getRootState())?.stack;
  return stack?.key === undefined ? undefined : (stack as SettingsStackState);
}

/** Shows other pages in the stack; the last one is in front. */
export function resetSettingsStack(
  container: NavigationRoot,
  stack: SettingsStackState,
  routes: SettingsRoute[],
): void {
  const state = { ...stack, routes, index: routes.length - 1 };
  container.dispatch({ ...CommonActions.reset(state as object as SettingsStackState), target: stack.key });
}

export const isSingleRoot = ({ routes }: Pick<SettingsStackState, 'routes'>, name: string): boolean =>
  routes.length === 1 && routes[0].name === name;
