import { useEffect, useEffectEvent, useState } from 'react';

import type { PauseControl } from '../types';

/** Between closing one dialog or sheet and showing the next. */
export const MODAL_HANDOFF_MS = 300;

/** Turns true once whatever opened this dialog or sheet has left the screen; false again at once. */
export function useAfterHandoff(isOpen: boolean): boolean {
  const [isDue, setDue] = useState(false);
  if (isDue && !isOpen) setDue(false);
  useEffect(() => {
    if (!isOpen) return;
    const timer = setTimeout(() => setDue(true), MODAL_HANDOFF_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);
  return isOpen && isDue;
}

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
