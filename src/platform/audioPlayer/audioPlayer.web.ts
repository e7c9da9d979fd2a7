import { EventEmitter } from 'expo';

import { type PlayableAddress, toPlayableAddress } from './playableAddress';
import { type AudioPlayer, type AudioPlayerEvents, PLAYBACK_REFUSED } from './types';

const events = new EventEmitter<AudioPlayerEvents>();
/** One for all tracks: a browser that wants a tap before sound remembers it for the element. */
const element = typeof Audio === 'undefined' ? null : new Audio();

/** Aborted when the track is stopped or replaced. */
let track: AbortController | null = null;

function releaseTrack(): void {
  track?.abort();
  track = null;
}

function failureOf(audio: HTMLAudioElement): string {
  return audio.error?.message || `Audio can't be played (code ${audio.error?.code ?? 0})`;
}

/** The length in seconds; 0 as soon as `signal` says that nobody wants the track any more. */
function loadSource(audio: HTMLAudioElement, source: PlayableAddress, signal: AbortSignal): Promise<number> {
  return new Promise((resolve, reject) => {
    let isLoaded = false;
    const listen = (name: string, listener: () => void) => audio.addEventListener(name, listener, { signal });
    listen('loadedmetadata', () => {
      isLoaded = true;
      resolve(audio.duration);
    });
    listen('ended', () => events.emit('onComplete'));
    listen('error', () => {
      if (isLoaded) events.emit('onError', { message: failureOf(audio) });
      else reject(new Error(failureOf(audio)));
    });
    signal.addEventListener('abort', () => {
      audio.pause();
      audio.removeAttribute('src');
      source.release();
      resolve(0);
    });
    audio.src = source.url;
    audio.load();
  });
}

export const NativeAudioModule: AudioPlayer = {
  configureSession: async () => {},
  deactivateSession: async () => {},

  async load(fileAddress) {
    releaseTrack();
    if (!element) throw new Error('This browser plays no audio');
    const current = new AbortController();
    track = current;
    const source = await toPlayableAddress(fileAddress);
    if (current.signal.aborted) {
      source.release();
      return { duration: 0 };
    }
    return { duration: await loadSource(element, source, current.signal) };
  },

  async setRate(rate) {
    if (element) element.playbackRate = rate;
  },

  async play() {
    if (!track || !element) throw new Error('play() called before load');
    try {
      await element.play();
    } catch (error) {
      if (!(error instanceof DOMException) || error.name !== 'NotAllowedError') throw error;
      throw Object.assign(new Error('The browser plays sound only after a tap'), { code: PLAYBACK_REFUSED });
    }
  },

  async stop() {
    releaseTrack();
  },

  startJsKeepAlive: async () => {},
  stopJsKeepAlive: async () => {},

  addListener: (name, listener) => events.addListener(name, listener),
};
