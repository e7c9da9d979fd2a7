import { createContext, use } from 'react';
import { useWindowDimensions } from 'react-native';

/** Compact has a bottom tab bar, medium a navigation rail on the left, expanded a sidebar. */
export type WindowTier = 'compact' | 'medium' | 'expanded';

export interface WindowSize {
  width: number;
  height: number;
  tier: WindowTier;
}

export function getWindowTier(width: number): WindowTier {
  if (!Number.isFinite(width)) throw new Error('window width must be finite');
  if (width < 600) return 'compact';
  return width < 1024 ? 'medium' : 'expanded';
}

export function useWindowSize(): WindowSize {
  const { width, height } = useWindowDimensions();
  return { width, height, tier: getWindowTier(width) };
}

/** The size of the enclosing pane; null outside panes, where the window counts. */
export const LayoutSizeContext = createContext<{ width: number; height: number } | null>(null);

/** The room a component is drawn in: the enclosing pane's, else the window's. */
export function useLayoutSize(): WindowSize {
  const windowSize = useWindowSize();
  const pane = use(LayoutSizeContext);
  return pane ? { width: pane.width, height: pane.height, tier: getWindowTier(pane.width) } : windowSize;
}

export const useHasBottomTabBar = () => useWindowSize().tier === 'compact';
