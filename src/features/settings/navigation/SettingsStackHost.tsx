import { Stack, useIsFocused, useNavigationContainerRef } from 'expo-router';
import { type ReactNode, useRef, useState, useSyncExternalStore } from 'react';

import { PaneStackContext } from '@/shell/chrome/paneStack';
import { useTierRearrange } from '@/shell/chrome/splitHooks';
import { awaitedHeaderOptions } from '@/ui/header/stackHeaderOptions';
import { ScreenErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { NestedStackColumn } from '@/ui/layout/screenColumns';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useSettingsData } from '../settingsData';
import { SettingsNavList } from './SettingsNavList';
import { SettingsSplitView } from './SettingsSplitView';
import { getSettingsStack, resetSettingsStack, type SettingsStackState } from './settingsStack';
import {
  rootPathOf,
  settingsNavRootOf,
  toExpandedStack,
  toNarrowRestoredStack,
  toNarrowStack,
} from './stackRules';
import { useRefreshOnFocus } from './useRefreshOnFocus';

/** The settings pages: one above the other, or beside their list where there is room for it. */
export function SettingsStackHost() {
  const { surface } = useAppTheme();
  const { home, selectRoot } = useSettingsData();
  const split = useListDetailSplit();
  const stack = useSettingsStack();
  useArrangedStack(split, stack);
  useRefreshOnFocus(home, split);

  const firstRoute = stack?.routes[0];
  const isPaneRoot = (key: string) => split && (!firstRoute || firstRoute.key === key);
  const selectedRoot = firstRoute && firstRoute.name !== 'index' ? settingsNavRootOf(firstRoute.name) : null;
  return (
    <>
      {/* Beside the pages the list brings a header for both. */}
      {!split && <Stack.Screen options={{ headerShown: false }} />}
      <SettingsSplitView
        split={split}
        list={<SettingsNavList selectedRoot={selectedRoot} onSelect={selectRoot} />}
      >
        <Stack
          screenOptions={({ route }) => ({
            ...awaitedHeaderOptions(surface),
            headerShown: !isPaneRoot(route.key),
            contentStyle: { backgroundColor: surface.appBackground },
          })}
          screenLayout={({ route, children }) => (
            <SettingsPage inPane={split} isPaneRoot={isPaneRoot(route.key)}>
              {children}
            </SettingsPage>
          )}
        >
          <Stack.Screen name="index" />
          <Stack.Screen name="profile" />
          <Stack.Screen name="compliance" />
        </Stack>
      </SettingsSplitView>
    </>
  );
}

interface SettingsPageProps {
  inPane: boolean;
  isPaneRoot: boolean;
  children: ReactNode;
}

function SettingsPage({ inPane, isPaneRoot, children }: SettingsPageProps) {
  return (
    <PaneStackContext value={inPane ? { isPaneRoot, hasFrameHeader: false } : null}>
      <NestedStackColumn hostRoute="settings" inPane={inPane}>
        <ScreenErrorBoundary>{children}</ScreenErrorBoundary>
      </NestedStackColumn>
    </PaneStackContext>
  );
}

function useSettingsStack(): SettingsStackState | undefined {
  const container = useNavigationContainerRef();
  return useSyncExternalStore(
    (listener) => container.addListener('state', listener),
    () => getSettingsStack(container),
    () => undefined,
  );
}

/** Puts the pages in their places when the window gets wider or narrower, and keeps them there. */
function useArrangedStack(split: boolean, stack: SettingsStackState | undefined): void {
  const container = useNavigationContainerRef();
  const isFocused = useIsFocused();
  const wasEverSplit = useRef(false);
  const lastSubpageKey = useRef<string | null>(null);
  const lastNarrowKey = useRef<string | null>(null);
  const [lastDetailPath, setLastDetailPath] = useState('');
  const first = stack?.routes[0];
  const detailPath = split && first && first.name !== 'index' ? rootPathOf(first) : lastDetailPath;
  if (detailPath !== lastDetailPath) setLastDetailPath(detailPath);

  function arrange(shrinking: boolean): void {
    const current = getSettingsStack(container);
    if (!current) return;
    const { routes } = current;
    if (!split) {
      const narrow = shrinking ? toNarrowStack(routes) : toNarrowRestoredStack(routes, lastNarrowKey.current);
      if (narrow) resetSettingsStack(container, current, narrow);
      else lastNarrowKey.current = routes.at(-1)?.key ?? null;
      return;
    }
    const expanded = toExpandedStack(routes, lastDetailPath, lastSubpageKey.current);
    if (!expanded) return;
    const [section, subpage] = expanded;
    if (section.key === undefined && subpage) lastSubpageKey.current = subpage.key ?? null;
    resetSettingsStack(container, current, expanded);
  }

  useTierRearrange(
    split,
    ({ shrinking }) => {
      wasEverSplit.current ||= split;
      // The navigator takes no changes while it draws.
      if (wasEverSplit.current) queueMicrotask(() => arrange(shrinking));
    },
    { ready: isFocused && stack !== undefined, retriggers: [stack, lastDetailPath] },
  );
}
