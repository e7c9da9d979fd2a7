import { EventEmitter } from 'expo';

import { type PlayableAddress, toPlayableAddress } from '../audioPlayer/playableAddress';
import type { ListeningAudio, ListeningPlayerEvents, ListeningStatus, NowPlaying } from './types';

export type * from './types';

/** One for all sessions: a browser that wants a tap before sound remembers it for the element. */
const element = typeof Audio === 'undefined' ? null : new Audio();

/** Not every browser knows every command. */
function handleCommand(action: MediaSessionAction, handler: (() => void) | null): void {
  try {
    navigator.mediaSession?.setActionHandler(action, handler);
  } catch {
    // Its lock screen has no such button.
  }
}

function showNowPlaying(nowPlaying: NowPlaying | null): void {
  if (!navigator.mediaSession) return;
  navigator.mediaSession.metadata =
    nowPlaying &&
    new MediaMetadata({
      title: nowPlaying.title,
      artist: nowPlaying.artist,
      album: nowPlaying.albumTitle,
      artwork: [{ src: nowPlaying.artworkUrl, sizes: '512x512', type: 'image/png' }],
    });
}

export const listeningAudio: ListeningAudio = {
  setSessionActive: async () => {},
  configureSession: async () => {},

  createPlayer() {
    if (!element) throw new Error('This browser plays no audio');
    const audio = element;
    const events = new EventEmitter<ListeningPlayerEvents>();
    const removed = new AbortController();
    let source: PlayableAddress | null = null;
    /** Raised with every source: an older one that arrives late is dropped. */
    let replacements = 0;
    let isLoading = false;
    let wantsToPlay = false;
    let hasFailed = false;
    let rate = 1;

    const readStatus = (): ListeningStatus => ({
      didJustFinish: false,
      isLoaded: audio.readyState >= HTMLMediaElement.HAVE_METADATA,
      playbackState: hasFailed ? 'failed' : 'ready',
      playing: !audio.paused && !audio.ended,
      // At the end of a source browsers report a pause first.
      timeControlStatus: audio.paused && !audio.ended ? 'paused' : 'playing',
      reasonForWaiting: isLoading ? 'loading' : null,
      currentTime: audio.currentTime,
      duration: audio.duration || 0,
    });
    const report = (changes?: Partial<ListeningStatus>) =>
      events.emit('status', { ...readStatus(), ...changes });

    for (const name of ['playing', 'pause', 'timeupdate']) {
      audio.addEventListener(name, () => report(), { signal: removed.signal });
    }
    audio.addEventListener('ended', () => report({ didJustFinish: true }), { signal: removed.signal });
    audio.addEventListener('error', () => fail(), { signal: removed.signal });

    function fail(): void {
      hasFailed = true;
      report();
    }

    function start(): void {
      const replacement = replacements;
      audio.play().catch((error: unknown) => {
        // A pause or another source during the start isn't a failure; what can't be played reports an error.
        const isRefused = error instanceof DOMException && error.name === 'NotAllowedError';
        if (!isRefused || replacement !== replacements || removed.signal.aborted) return;
        wantsToPlay = false;
        events.emit('refused');
      });
    }

    async function load(fileAddress: string): Promise<void> {
      const replacement = ++replacements;
      isLoading = true;
      const next = await toPlayableAddress(fileAddress);
      if (replacement !== replacements) {
        next.release();
        return;
      }
      isLoading = false;
      source?.release();
      source = next;
      audio.src = next.url;
      // A new source sets them back.
      audio.defaultPlaybackRate = rate;
      audio.playbackRate = rate;
      if (wantsToPlay) start();
    }

    return {
      get paused() {
        return audio.paused;
      },
      get status() {
        return readStatus();
      },
      replace(fileAddress) {
        hasFailed = false;
        audio.pause();
        const replacement = replacements + 1;
        load(fileAddress).catch(() => {
          if (replacement === replacements) fail();
        });
      },
      setRate(next) {
        rate = next;
        audio.preservesPitch = true;
        if (!isLoading) audio.playbackRate = next;
      },
      play() {
        wantsToPlay = true;
        if (!isLoading) start();
      },
      pause() {
        wantsToPlay = false;
        audio.pause();
      },
      showOnLockScreen(nowPlaying) {
        showNowPlaying(nowPlaying);
        handleCommand('nexttrack', () => events.emit('remoteCommand', 'nextTrack'));
        handleCommand('previoustrack', () => events.emit('remoteCommand', 'previousTrack'));
      },
      updateLockScreen: showNowPlaying,
      clearLockScreen() {
        showNowPlaying(null);
        handleCommand('nexttrack', null);
        handleCommand('previoustrack', null);
      },
      addListener: (name, listener) => events.addListener(name, listener),
      remove() {
        replacements++;
        wantsToPlay = false;
        removed.abort();
        audio.pause();
        audio.removeAttribute('src');
        source?.release();
      },
    };
  },
};
