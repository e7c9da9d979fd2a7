import { useEffect, useState } from 'react';

import type { AudioButtonState } from './AudioButtonShell';

const ERROR_SHOWN_MS = 1500;

/** The state of a play button. An error shows for a moment. */
export function usePlayState() {
  const [state, setState] = useState<AudioButtonState>('idle');
  useEffect(() => {
    if (state !== 'error') return;
    const timer = setTimeout(() => setState('idle'), ERROR_SHOWN_MS);
    return () => clearTimeout(timer);
  }, [state]);
  return [state, setState] as const;
}
