import { useEffect, useEffectEvent } from 'react';

import { subscribeAppState } from './appState';

/** Calls back whenever the app is in front of the user again: much may have changed in another tab or on another device. */
export function useAppReturn(onReturn: () => unknown): void {
  const returned = useEffectEvent(onReturn);
  useEffect(() => subscribeAppState((state) => void (state === 'active' && returned())), []);
}
