import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect } from 'react';

/**
 * While active, an iPhone's swipe back doesn't leave the feature: the stack around its pages would take the swipe that
 * theirs refuses.
 */
export function useSwipeOutLock(active: boolean): void {
  const navigation = use(NavigationContext);
  useEffect(() => {
    const stack = navigation?.getParent();
    if (!active || !stack) return;
    stack.setOptions({ gestureEnabled: false });
    return () => stack.setOptions({ gestureEnabled: true });
  }, [active, navigation]);
}
