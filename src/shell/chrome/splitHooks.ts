import { useNavigation, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';

import { useListDetailSplit } from '@/ui/layout/wideLayouts';

export interface RearrangeEvent {
  /** The condition no longer holds. */
  shrinking: boolean;
  /** The condition has come to hold. */
  growing: boolean;
}

interface RearrangeOptions {
  /** While false, changes are kept back: only how they end is told, once this is true. */
  ready?: boolean;
  /** Their changes call too. */
  retriggers?: readonly unknown[];
}

/** Tells a screen at its start, and then whenever the window's layout changes, how to rearrange itself. */
export function useTierRearrange(
  condition: boolean,
  onRearrange: (event: RearrangeEvent) => void,
  { ready = true, retriggers = [] }: RearrangeOptions = {},
): void {
  const lastSeen = useRef(condition);
  const rearrange = useEffectEvent(() => {
    if (!ready) return;
    const before = lastSeen.current;
    lastSeen.current = condition;
    onRearrange({ shrinking: before && !condition, growing: !before && condition });
  });
  useEffect(() => rearrange(), [condition, ready, ...retriggers]);
}

interface StackRoute {
  name: string;
  params?: object;
}

/**
 * For a detail page that a split window shows beside its list: goes back to the list's page, `hostRoute`, if `accepts`
 * says that the page below this one is it.
 */
export function useCollapseIntoHostOnSplit(
  accepts: (below: StackRoute | undefined) => boolean,
  hostRoute: string | null | undefined,
): void {
  const split = useListDetailSplit();
  const navigation = useNavigation();
  const router = useRouter();
  useTierRearrange(split, () => {
    if (!split || !hostRoute || !navigation.isFocused()) return;
    const state = navigation.getState();
    const below: StackRoute | undefined = state?.routes[state.index - 1];
    if (accepts(below)) router.dismissTo(hostRoute);
  });
}
