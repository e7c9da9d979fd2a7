import { toPlayableAddress } from '../audioPlayer/playableAddress';
import { failureText } from '../failures';
import type { PlainPlayer, PlainPlayerStatus } from './types';

export type { PlainPlayer, PlainPlayerStatus } from './types';

export function createPlainPlayer(address: string): PlainPlayer {
  const audio = new Audio();
  const released = new AbortController();
  const listeners = new Set<(status: PlainPlayerStatus) => void>();

  function report(error: string | null = null): void {
    const status = {
      isLoaded: audio.readyState >= HTMLMediaElement.HAVE_METADATA,
      isPlaying: !audio.paused && !audio.ended,
      hasFinished: audio.ended,
      currentTime: audio.currentTime,
      duration: audio.duration || 0,
      error,
    };
    for (const listener of listeners) listener(status);
  }

  for (const name of ['loadedmetadata', 'playing', 'pause', 'ended']) {
    audio.addEventListener(name, () => report(), { signal: released.signal });
  }
  audio.addEventListener('error', () => report(audio.error?.message || "Audio can't be played"), {
    signal: released.signal,
  });

  const loading = toPlayableAddress(address).then((source) => {
    if (released.signal.aborted) return source.release();
    released.signal.addEventListener('abort', source.release);
    audio.src = source.url;
  });
  loading.catch(() => {}); // told when it is asked to play
  let wantsToPlay = false;

  return {
    play() {
      wantsToPlay = true;
      loading
        .then(() => (wantsToPlay ? audio.play() : undefined))
        .catch((error: unknown) => {
          // A pause or release during the start isn't a failure.
          if (wantsToPlay) report(failureText(error));
        });
    },
    pause() {
      wantsToPlay = false;
      audio.pause();
    },
    release() {
      wantsToPlay = false;
      audio.pause();
      released.abort();
      listeners.clear();
    },
    addStatusListener(listener) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  };
}
