/*
 * Joins window width, safe-area insets and the first route segment, so the chrome is worked out
 * again when one changes.
 */
import { useSegments } from 'expo-router';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { useWindowSize } from '../layout/windowTiers';
import { rootNavChrome, type RootNavChrome } from './toastPlacement';

export function useRootNavChrome(): RootNavChrome {
  const segments: string[] = useSegments();
  return rootNavChrome(useWindowSize().width, useSafeAreaInsets(), segments[0] === '(tabs)');
}
