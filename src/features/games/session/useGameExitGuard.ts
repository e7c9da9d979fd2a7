import { useNavigation, useNavigationContainerRef } from 'expo-router';
import { type NavigationAction, usePreventRemove } from 'expo-router/react-navigation';
import { useEffect, useRef } from 'react';

import { askBeforeClosing } from '@/platform/askBeforeClosing/askBeforeClosing';
import { useBackHandler } from '@/platform/backHandler/useBackHandler';
import { useStableCallback } from '@/platform/useStableCallback';
import { goBackOr } from '@/shell/routing/goBackOr';

import { GAMES_PATH } from '../gameNavigation';

interface GameExitGuard {
  active: boolean;
  /** Something wanted to close the screen. */
  onRequestExit: () => void;
}

/** While active, nothing closes the screen. What was held up is carried out by `leave`, once the guard is off. */
export function useGameExitGuard({ active, onRequestExit }: GameExitGuard) {
  const navigation = useNavigation();
  const container = useNavigationContainerRef();
  const pending = useRef<NavigationAction | null>(null);

  usePreventRemove(active, ({ data }) => {
    pending.current = data.action;
    onRequestExit();
  });
  useBackHandler(active, () => {
    pending.current = null;
    onRequestExit();
  });
  useEffect(() => {
    if (active) return askBeforeClosing();
  }, [active]);
  useEffect(() => {
    if (!active) return;
    const parent = navigation.getParent();
    navigation.setOptions({ gestureEnabled: false });
    parent?.setOptions({ gestureEnabled: false, fullScreenGestureEnabled: false });
    return () => {
      navigation.setOptions({ gestureEnabled: true });
      parent?.setOptions({ gestureEnabled: true });
    };
  }, [active, navigation]);

  const leave = useStableCallback(() => {
    const action = pending.current;
    pending.current = null;
    // The screen's own dispatch would drop a replacement that lies outside the games.
    if (action) container.dispatch(action);
    else goBackOr(GAMES_PATH);
  });
  const discardPending = useStableCallback(() => {
    pending.current = null;
  });
  return { leave, discardPending };
}
