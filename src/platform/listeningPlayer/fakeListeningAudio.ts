/** For tests, in the place of `listeningPlayer`: plays silently, by the test's clock. */
import type { ListeningAudio, ListeningPlayerEvents, ListeningStatus, NowPlaying } from './types';

const SOUND_MS = 1_000;
const UPDATE_MS = 100;

const listeners = new Set<[string, (value?: never) => void]>();
let position = 0;
let isPaused = true;
let isHeld = false;
let clock: ReturnType<typeof setInterval> | undefined;

const readStatus = (): ListeningStatus => ({
  didJustFinish: false,
  isLoaded: true,
  playbackState: 'ready',
  playing: !isPaused,
  timeControlStatus: isPaused ? 'paused' : 'playing',
  reasonForWaiting: null,
  currentTime: position / 1000,
  duration: SOUND_MS / 1000,
});
function emit<Name extends keyof ListeningPlayerEvents>(
  name: Name,
  ...values: Parameters<ListeningPlayerEvents[Name]>
): void {
  for (const [known, listener] of listeners) {
    if (known === name) (listener as (...args: unknown[]) => void)(...values);
  }
}
const report = (changes?: Partial<ListeningStatus>) => emit('status', { ...readStatus(), ...changes });

function advance(): void {
  if (isPaused || isHeld) return;
  position += UPDATE_MS;
  if (position < SOUND_MS) {
    report();
    return;
  }
  isPaused = true;
  report({ didJustFinish: true });
}

export const fake = {
  /** All that was handed over, in order. */
  played: [] as string[],
  nowPlaying: null as NowPlaying | null,
  emit,
  /** What the platform does with the next sound. */
  next: 'play' as 'play' | 'refuse' | 'hang' | 'fail',
  /** The sound stands still, though nobody paused it. */
  hold(value: boolean) {
    isHeld = value;
  },
  pauseOutside() {
    isPaused = true;
    report();
  },
  resumeOutside() {
    isPaused = false;
    report();
  },
};

export const listeningAudio: ListeningAudio = {
  setSessionActive: async () => {},
  configureSession: async () => {},
  createPlayer: () => ({
    get paused() {
      return isPaused;
    },
    get status() {
      return readStatus();
    },
    replace(fileAddress) {
      fake.played.push(fileAddress);
      position = 0;
    },
    setRate() {},
    play() {
      if (fake.next === 'hang') return;
      const { next } = fake;
      fake.next = 'play';
      if (next === 'fail') throw new Error('The audio session could not be opened');
      if (next === 'refuse') {
        emit('refused');
        return;
      }
      isPaused = false;
      clearInterval(clock);
      clock = setInterval(advance, UPDATE_MS);
      report();
    },
    pause() {
      isPaused = true;
    },
    showOnLockScreen(nowPlaying) {
      fake.nowPlaying = nowPlaying;
    },
    updateLockScreen(nowPlaying) {
      fake.nowPlaying = nowPlaying;
    },
    clearLockScreen() {
      fake.nowPlaying = null;
    },
    addListener(name, listener) {
      const entry = [name, listener] as unknown as [string, () => void];
      listeners.add(entry);
      return { remove: () => listeners.delete(entry) };
    },
    remove() {
      clearInterval(clock);
      listeners.clear();
    },
  }),
};
