import { createAudioPlayer } from 'expo-audio';

import { releasePlayer } from '../audioPlayer/releasePlayer';
import type { PlainPlayer } from './types';

export type { PlainPlayer, PlainPlayerStatus } from './types';

export function createPlainPlayer(address: string): PlainPlayer {
  const player = createAudioPlayer(address);
  return {
    play: () => player.play(),
    pause: () => player.pause(),
    release: () => releasePlayer(player),
    addStatusListener: (listener) =>
      player.addListener('playbackStatusUpdate', (status) =>
        listener({
          isLoaded: status.isLoaded,
          isPlaying: status.playing,
          hasFinished: status.didJustFinish,
          currentTime: status.currentTime,
          duration: status.duration,
          error: status.error ?? null,
        }),
      ),
  };
}
