import { useEffect, useEffectEvent } from 'react';

import { pushBackHandler, type BackAction } from './backHandler';

/** Takes the press on "back" while `active`. */
export function useBackHandler(active: boolean, action: BackAction): void {
  const latest = useEffectEvent(action);
  useEffect(() => {
    if (active) return pushBackHandler(() => latest());
  }, [active]);
}
