import { useEffect, useEffectEvent } from 'react';

import type { PauseControl } from '../boards/types';

/** Between closing one dialog or sheet and showing the next. */
export const MODAL_HANDOFF_MS = 300;

/** The game's clock stands still while something lies over the board. */
export function useDialogPause(visible: boolean, pauseControl: PauseControl): void {
  const pause = useEffectEvent(() => pauseControl.pause('dialog'));
  const resume = useEffectEvent(() => pauseControl.resume('dialog'));
  useEffect(() => {
    if (!visible) return;
    pause();
    return () => resume();
  }, [visible]);
}
