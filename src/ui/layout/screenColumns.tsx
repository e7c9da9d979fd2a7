import { usePathname } from 'expo-router';
import type { ReactNode } from 'react';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { CenteredScreen } from './contentColumns';
import { ScreenErrorBoundary } from './ErrorBoundary';
import { ListDetailSplitContext } from './listDetail';
import { isListDetailHostPath } from './listDetailRules';
import { getContentAreaWidth, isListDetailSplit } from './tabLayout';
import { useWindowSize } from './windowTiers';

/** These stacks draw their own header and columns. */
const NATIVE_HEADER_HOSTS = new Set([
  'study',
  'course',
  'training',
  'settings',
  'word-lists',
  'leaderboard',
  'games',
  'dictionary',
  'webview',
  'tutor',
  '(auth)',
]);

export const isNativeHeaderHostRoute = (routeName: string) => NATIVE_HEADER_HOSTS.has(routeName);

/** Pages that bring a wide layout of their own. */
const isWideLayoutPage = (routeName: string, pagePath: string) =>
  routeName === 'listen/index' || routeName === 'leaderboard' || pagePath === '/games';

interface ColumnProps {
  header?: boolean;
  inPane?: boolean;
  children?: ReactNode;
}

/** The column of one page of the root stack. */
export function RootStackScreenColumn({
  routeName,
  header = false,
  inPane = false,
  children,
}: ColumnProps & { routeName: string }) {
  const { width, tier } = useWindowSize();
  const insets = useSafeAreaInsets();
  const pagePath = usePathname();
  const split =
    isListDetailSplit(getContentAreaWidth(width, 0, insets), 0) && isListDetailHostPath(routeName, pagePath);
  const fullWidth = split || (tier !== 'compact' && isWideLayoutPage(routeName, pagePath));
  return (
    // What stands in the pane has no list of its own beside it.
    <ListDetailSplitContext value={split && !inPane}>
      <CenteredScreen
        fullWidth={fullWidth}
        header={header}
        inPane={inPane}
        // In a pane, too: with another element the page would begin anew when the window gets wider.
        role={header ? undefined : 'main'}
      >
        {children}
      </CenteredScreen>
    </ListDetailSplitContext>
  );
}

/** The column of a page, or of the header, of a stack inside the root stack. */
export function NestedStackColumn({ hostRoute, children, ...column }: ColumnProps & { hostRoute: string }) {
  if (!isNativeHeaderHostRoute(hostRoute)) return children;
  return (
    <RootStackScreenColumn routeName={hostRoute} {...column}>
      {children}
    </RootStackScreenColumn>
  );
}

/** The layout that a nested stack gives all its pages. Call it once, outside components. */
export function nestedStackScreenLayout(hostRoute: string) {
  return function NestedStackScreenLayout({ children }: { children?: ReactNode }) {
    return (
      <NestedStackColumn hostRoute={hostRoute}>
        <ScreenErrorBoundary>{children}</ScreenErrorBoundary>
      </NestedStackColumn>
    );
  };
}
