import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { failureText } from '@/platform/failures';
import { useLatest } from '@/platform/latest';

/** Plays of one run. */
export const BRAINWASH_REPEAT = 10;
const GAP_MS = 600;

interface BrainwashHost {
  /** Stops the sound at once. */
  stopAudio: () => void;
  onPlaybackError: (message: string) => void;
  /** Calls back whenever the run must stop from outside. Returns what ends that. */
  subscribeInterrupt: (handler: () => void) => () => void;
}

/** Plays one sound over and over. `playOnce` settles when the sound has ended, and rejects when it couldn't be played. */
export function useBrainwashCore(playOnce: () => Promise<void>, host: BrainwashHost) {
  /** The number of the play under way, also through the pause after it. */
  const [progress, setProgress] = useState<number | null>(null);
  const runs = useLatest();
  const isRunning = useRef(false);

  async function start(): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    const signal = runs.begin();
    try {
      for (let play = 1; play <= BRAINWASH_REPEAT; play++) {
        setProgress(play);
        await playOnce();
        if (!signal.aborted && play < BRAINWASH_REPEAT) {
          await new Promise((resolve) => setTimeout(resolve, GAP_MS));
        }
        if (signal.aborted) return;
      }
    } catch (error) {
      if (signal.aborted) return;
      host.onPlaybackError(failureText(error));
    }
    isRunning.current = false;
    setProgress(null);
  }

  function stop(): void {
    if (!isRunning.current) return;
    runs.cancel();
    isRunning.current = false;
    setProgress(null);
    host.stopAudio();
  }

  const stopLatest = useEffectEvent(stop);
  const subscribeInterrupt = useEffectEvent(host.subscribeInterrupt);
  useEffect(() => {
    const unsubscribe = subscribeInterrupt(() => stopLatest());
    return () => {
      unsubscribe();
      stopLatest();
    };
  }, []);

  return { progress, start: () => void start(), stop };
}
