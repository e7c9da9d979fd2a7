import { EventEmitter } from 'expo';
import {
  type AudioPlayer as ExpoPlayer,
  createAudioPlayer,
  setAudioModeAsync,
  setIsAudioActiveAsync,
} from 'expo-audio';

import { audioSession } from './audioSession';
import { releasePlayer } from './releasePlayer';
import { silentLoop } from './silentLoop';
import type { AudioPlayer, AudioPlayerEvents } from './types';

interface Track {
  player: ExpoPlayer;
  /** Ends the wait for the length, and all events. */
  release(): void;
}

const events = new EventEmitter<AudioPlayerEvents>();
let track: Track | null = null;

function releaseTrack(): void {
  track?.release();
  track = null;
}

export const NativeAudioModule: AudioPlayer = {
  async configureSession(forPlayback) {
    audioSession.isFor = 'app';
    await setAudioModeAsync({
      playsInSilentMode: true,
      allowsRecording: !forPlayback,
      // The session is made active on every return to the app: anything else would cut or dim the user's music.
      interruptionMode: 'mixWithOthers',
    });
    await setIsAudioActiveAsync(true);
  },

  deactivateSession() {
    audioSession.isFor = null;
    return setIsAudioActiveAsync(false);
  },

  load(fileAddress) {
    releaseTrack();
    const player = createAudioPlayer(fileAddress, { keepAudioSessionActive: true });
    return new Promise((resolve, reject) => {
      let isLoaded = false;
      const subscription = player.addListener('playbackStatusUpdate', (status) => {
        if (status.error) {
          if (isLoaded) events.emit('onError', { message: status.error });
          else reject(new Error(status.error));
        } else if (status.didJustFinish) {
          events.emit('onComplete');
        } else if (status.isLoaded && !isLoaded) {
          isLoaded = true;
          resolve({ duration: player.duration });
        }
      });
      track = {
        player,
        release() {
          subscription.remove();
          releasePlayer(player);
          resolve({ duration: 0 });
        },
      };
    });
  },

  async setRate(rate) {
    track?.player.setPlaybackRate(rate, 'high');
  },

  async play() {
    if (!track) throw new Error('play() called before load');
    track.player.play();
  },

  async stop() {
    releaseTrack();
  },

  startJsKeepAlive: async () => silentLoop.start(),
  stopJsKeepAlive: async () => silentLoop.stop(),

  addListener: (name, listener) => events.addListener(name, listener),
};
