import { subscribeAppState } from '@/platform/appState/appState';
import { audioLogger } from '@/services/telemetry';

import { useBrainwashCore } from './useBrainwashCore';

export { BRAINWASH_REPEAT } from './useBrainwashCore';

/** Repeats a sound for as long as the app is in front. */
export function useBrainwash(playOnce: () => Promise<void>, stopAudio: () => void) {
  return useBrainwashCore(playOnce, {
    stopAudio,
    onPlaybackError: (error) => audioLogger.warn('Brainwash playback failed', { error }),
    subscribeInterrupt: (handler) =>
      subscribeAppState((state) => {
        if (state !== 'active') handler();
      }),
  });
}
