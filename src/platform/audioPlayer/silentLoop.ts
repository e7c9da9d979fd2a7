import { type AudioPlayer, createAudioPlayer } from 'expo-audio';

import { releasePlayer } from './releasePlayer';

/** Nobody listens to its reports. */
const REPORT_INTERVAL_MS = 60_000;

let isWanted = false;
let loop: AudioPlayer | null = null;

/**
 * Silence without end. As long as it sounds, a phone with a locked screen lets the app go on between two sounds, also while
 * the next one is still being fetched, and the music of other apps doesn't come through in between.
 */
export const silentLoop = {
  start() {
    isWanted = true;
  },
  /** For whoever begins to play: only then is the audio session surely open. */
  join() {
    if (!isWanted) return;
    if (!loop) {
      const silence = require('../../../assets/audio/silence-3000.wav');
      loop = createAudioPlayer(silence, { updateInterval: REPORT_INTERVAL_MS, keepAudioSessionActive: true });
      loop.loop = true;
    }
    if (!loop.playing) loop.play();
  },
  /** For whoever is paused: the button of the lock screen shows what the phone hears. */
  rest() {
    loop?.pause();
  },
  stop() {
    isWanted = false;
    if (loop) releasePlayer(loop);
    loop = null;
  },
};
