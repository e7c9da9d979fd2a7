import { fake } from '@/platform/listeningPlayer/fakeListeningAudio';
import { ApiError, createNetworkFailure } from '@/services/apiErrors';
import { trackListenEnded } from '@/services/telemetry';

import { useListenSettingsStore } from '../listenSettingsStore';
import { DEFAULT_LISTEN_SETTINGS } from '../settings';
import { ListenPlayer } from './listenPlayer';
import { useListenSessionStore } from './listenSessionStore';
import { server } from './testQueue';

jest.mock('@/platform/listeningPlayer/listeningPlayer', () =>
  require('@/platform/listeningPlayer/fakeListeningAudio'),
);
jest.mock('../api', () => require('./testQueue'));

/** Files that can't be had, by a part of their address; "" for all. */
let mockMissingFile: string | null = null;
let mockDownloads: Promise<void> | null = null;
jest.mock('@/services/audio/audioService', () => ({
  audioService: {
    stop: async () => {},
    leaseSession: () => () => {},
    invalidateAudioMode: () => {},
    ensureCachedFile: async (url: string) => {
      if (!url.includes('silence')) await mockDownloads;
      if (mockMissingFile !== null && url.includes(mockMissingFile)) throw new TypeError('Failed to fetch');
      return /([^/]*)\.\w+$/.exec(url)![1];
    },
  },
}));
jest.mock('@/services/audio/audioCache', () => ({
  audioCache: { ensureReady: async () => {}, remove: jest.fn() },
}));
jest.mock('@/platform/audioPlayer/audioPlayer', () => ({
  NativeAudioModule: {
    configureSession: async () => {},
    startJsKeepAlive: async () => {},
    stopJsKeepAlive: async () => {},
  },
}));
jest.mock('@/services/telemetry', () => ({
  listenLogger: { debug: jest.fn(), info: jest.fn(), warn: jest.fn(), error: jest.fn() },
  trackListenStarted: jest.fn(),
  trackListenProgress: jest.fn(),
  trackListenEnded: jest.fn(),
}));

const session = useListenSessionStore.getState;
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const words = (count: number) => Array.from({ length: count }, (_, index) => `w${index + 1}`);
/** Of what was played, the words. */
const heard = () =>
  fake.played.filter((file) => file.endsWith('-word')).map((file) => file.replace('-word', ''));
const currentWord = () => session().queue[session().index]?.wordId;

let player: ListenPlayer;

async function start(count: number, options = {}): Promise<void> {
  server.wordIds = words(count);
  await player.start({
    source: 'new',
    currentWordListId: null,
    shuffle: false,
    fromStart: false,
    ...options,
  });
  await pass(0);
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  Object.assign(server, { silent: new Set(), place: undefined, reports: [], requests: [], failures: {} });
  Object.assign(fake, { played: [], next: 'play' });
  fake.hold(false);
  mockMissingFile = null;
  mockDownloads = null;
  // A word lasts 1.8 seconds: its sound, and the pause after it.
  useListenSettingsStore.setState({
    sleepTimer: 'off',
    settings: { ...DEFAULT_LISTEN_SETTINGS, playMeaning: false, repeat: 1, gap: 'short' },
  });
  player = new ListenPlayer();
});
afterEach(async () => {
  const stopped = player.stop();
  await pass(5_000);
  await stopped;
  jest.useRealTimers();
});

test('plays the whole queue, window by window, and tells the server that it is done', async () => {
  await start(7);
  expect(session()).toMatchObject({ status: 'playing', total: 7, startOrdinal: 1 });
  expect(fake.nowPlaying?.title).toBe('ไทย w1');
  await pass(20_000);
  expect(heard()).toEqual(words(7));
  expect(session()).toMatchObject({ status: 'ended', wentToSleep: false });
  expect(server.reports.at(-1)).toMatchObject({ seconds: 0, completed: true });
  expect(server.reports.reduce((sum, { seconds }) => sum + seconds, 0)).toBeGreaterThan(10);
  expect(trackListenEnded).toHaveBeenCalledWith(
    expect.objectContaining({ reason: 'finished', wordsCompleted: 7 }),
  );
});

test('two quick presses on next go two words on, also over the edge of the window', async () => {
  await start(12);
  useListenSessionStore.setState({ units: {} });
  const letGo = server.holdBack('units');
  void player.next();
  void player.next();
  letGo();
  await pass(0);
  expect(heard()).toEqual(['w1', 'w3']);
  void player.next();
  void player.next();
  void player.next();
  await pass(0);
  expect(heard()).toEqual(['w1', 'w3', 'w6']);
  void player.previous();
  await pass(0);
  expect(currentWord()).toBe('w5');
});

test('the end of a word leaves the learner’s own way to another one alone', async () => {
  await start(12);
  useListenSessionStore.setState({ units: {} });
  const letGo = server.holdBack('units');
  void player.jumpTo(3);
  await pass(5_000);
  letGo();
  await pass(0);
  expect(heard()).toEqual(['w1', 'w4']);
});

test('a resumed session goes back into the window before', async () => {
  server.place = 'w8';
  await start(12);
  expect(session()).toMatchObject({ startOrdinal: 8 });
  void player.previous();
  void player.previous();
  await pass(0);
  expect(currentWord()).toBe('w6');
  expect(session()).toMatchObject({ startOrdinal: 3, index: 3, total: 12 });
});

describe('whoever pauses while something is on its way hears it when they go on', () => {
  test('a sound', async () => {
    let letGo = () => {};
    mockDownloads = new Promise((resolve) => (letGo = resolve));
    await start(3);
    void player.pause();
    letGo();
    await pass(20_000);
    expect(heard()).toEqual([]);
    player.resume();
    await pass(0);
    expect(heard()).toEqual(['w1']);
    expect(session().status).toBe('playing');
  });

  test('a word', async () => {
    await start(12);
    useListenSessionStore.setState({ units: {} });
    const letGo = server.holdBack('units');
    void player.next();
    void player.pause();
    letGo();
    await pass(1_000);
    expect(session()).toMatchObject({ status: 'paused', index: 1 });
    expect(heard()).toEqual(['w1']);
    player.resume();
    await pass(0);
    expect(heard()).toEqual(['w1', 'w2']);
  });

  test('a sound that ended at that very moment isn’t said again', async () => {
    await start(3);
    await pass(950);
    void player.pause();
    fake.emit('status', {
      didJustFinish: true,
      isLoaded: true,
      playbackState: 'ready',
      playing: false,
      timeControlStatus: 'ended',
      reasonForWaiting: null,
      currentTime: 1,
      duration: 1,
    });
    player.resume();
    await pass(0);
    expect(fake.played).toHaveLength(2);
    expect(heard()).toEqual(['w1']);
  });
});

test('without the server it plays what is on the device, then says why it stopped; one press goes on there', async () => {
  await start(12);
  await pass(0);
  mockMissingFile = 'w4';
  await pass(10_000);
  expect(session()).toMatchObject({
    status: 'paused',
    error: 'Please check your connection and try again',
  });
  expect(currentWord()).toBe('w4');
  mockMissingFile = null;
  player.resume();
  await pass(0);
  expect(session()).toMatchObject({ status: 'playing', error: null });
  expect(heard().at(-1)).toBe('w4');
});

test('a word that can’t be fetched is tried again where it stands', async () => {
  await start(12);
  useListenSessionStore.setState({ units: {} });
  server.failures.units = Array.from({ length: 3 }, () => new ApiError(502));
  void player.jumpTo(4);
  await pass(0);
  expect(session()).toMatchObject({
    status: 'paused',
    index: 0,
    error: 'Network error, please try again later',
  });
  server.failures.units = [];
  player.resume();
  await pass(0);
  expect(currentWord()).toBe('w5');
});

test('a browser that wants a tap first leaves the session paused without an error', async () => {
  fake.next = 'refuse';
  await start(3);
  expect(session()).toMatchObject({ status: 'paused', error: null });
  await pass(20_000);
  player.resume();
  await pass(1_000);
  expect(session()).toMatchObject({ status: 'playing', error: null });
  await pass(10_000);
  expect(heard()).toEqual(words(3));
});

test('a sound that never starts or stands still is reported as stuck, and played again on request', async () => {
  fake.next = 'hang';
  await start(3);
  await pass(9_000);
  expect(session()).toMatchObject({ status: 'paused', error: 'Playback got stuck' });
  fake.next = 'play';
  player.resume();
  await pass(500);
  expect(session().status).toBe('playing');
  fake.hold(true);
  await pass(10_000);
  expect(session()).toMatchObject({ status: 'paused', error: 'Playback got stuck' });
});

test('another app takes the sound and gives it back', async () => {
  await start(3);
  await pass(300);
  fake.pauseOutside();
  expect(session()).toMatchObject({ status: 'paused', error: null });
  await pass(60_000);
  fake.resumeOutside();
  expect(session().status).toBe('playing');
  await pass(1_000);
  // The hour in between wasn’t listened to.
  await player.pause();
  expect(server.reports.reduce((sum, { seconds }) => sum + seconds, 0)).toBeLessThan(4);
});

test('a phone call keeps the player silent, and it plays on request once the call is over', async () => {
  await start(3);
  await player.pause();
  fake.next = 'fail';
  player.resume();
  expect(session()).toMatchObject({ status: 'paused', error: expect.any(String) });
  player.resume();
  await pass(500);
  expect(session()).toMatchObject({ status: 'playing', error: null });
});

test('the sleep timer ends the session, drops what was on its way, and keeps the place', async () => {
  useListenSettingsStore.setState({ sleepTimer: 60 });
  useListenSettingsStore.getState().updateSettings({ loop: true });
  await start(12);
  useListenSettingsStore.getState().setSleepTimer(1);
  await pass(59_000);
  useListenSessionStore.setState({ units: {} });
  const letGo = server.holdBack('units');
  void player.next();
  await pass(2_000);
  const word = currentWord();
  letGo();
  await pass(5_000);
  expect(session()).toMatchObject({ status: 'ended', wentToSleep: true });
  expect(useListenSettingsStore.getState().sleepTimer).toBe('off');
  expect(server.place).toBe(word);
  expect(trackListenEnded).toHaveBeenLastCalledWith(expect.objectContaining({ reason: 'sleep_timer' }));
});

test('it does so at the end of a sound where the phone has stopped the app’s timers', async () => {
  useListenSettingsStore.setState({ sleepTimer: 15 });
  await start(12);
  jest.setSystemTime(Date.now() + 16 * 60_000);
  await pass(1_000);
  expect(session().status).toBe('ended');
});

test('and the time listened there counts all the same', async () => {
  await start(7);
  clearInterval(player['ticker']);
  await pass(20_000);
  expect(session().status).toBe('ended');
  expect(server.reports.reduce((sum, { seconds }) => sum + seconds, 0)).toBeGreaterThan(10);
});

test('words that the server has nothing for are skipped, also at the end of a window', async () => {
  server.silent = new Set(['w2', 'w5', 'w6']);
  await start(7);
  await pass(20_000);
  expect(heard()).toEqual(['w1', 'w3', 'w4', 'w7']);
  expect(session().status).toBe('ended');
});

test('four such words in a row pause the session, and the playlist leads past them', async () => {
  server.silent = new Set(['w2', 'w3', 'w4', 'w5']);
  await start(7);
  await pass(3_000);
  expect(session()).toMatchObject({ status: 'paused', error: "Couldn't load these words" });
  await player.loadAdjacent('more');
  await player.jumpTo(5);
  expect(currentWord()).toBe('w6');
});

test('whoever goes on to another word has left the failure behind', async () => {
  await start(5);
  useListenSessionStore.setState({ units: {} });
  server.failures.units = [new ApiError(502)];
  await player.jumpTo(3);
  expect(session().error).not.toBeNull();
  let letGo = () => {};
  mockDownloads = new Promise((resolve) => (letGo = resolve));
  await player.jumpTo(1);
  void player.pause();
  player.resume();
  letGo();
  await pass(500);
  expect(currentWord()).toBe('w2');
  await player.stop();
  expect(trackListenEnded).toHaveBeenLastCalledWith(expect.objectContaining({ reason: 'user' }));
});

test('a word that left the queue at the window’s edge doesn’t stop the session', async () => {
  await start(12);
  server.wordIds = words(12).filter((wordId) => wordId !== 'w5');
  await pass(12_000);
  expect(heard().slice(0, 6)).toEqual(['w1', 'w2', 'w3', 'w4', 'w5', 'w6']);
});

test('the session that was asked for last is the one that plays', async () => {
  const letGo = server.holdBack('queue');
  server.wordIds = words(3);
  const options = { source: 'new', currentWordListId: null, shuffle: false, fromStart: false } as const;
  const first = player.start(options);
  await pass(0);
  const second = player.start({ ...options, source: 'all' });
  await pass(0);
  void player.stop();
  const third = player.start({ ...options, source: 'learned' });
  letGo();
  await pass(0);
  await Promise.all([first, second, third]);
  expect(session()).toMatchObject({ status: 'playing', source: 'learned' });
  expect(heard()).toEqual(['w1']);
});

test('when somebody else signs in, nothing more is reported', async () => {
  await start(3);
  await pass(3_000);
  server.reports = [];
  player.forgetUser();
  await pass(5_000);
  expect(session()).toMatchObject({ status: 'idle', queue: [] });
  expect(server.reports).toEqual([]);
});

test('time that couldn’t be reported isn’t counted for the next session', async () => {
  await start(12);
  await pass(5_000);
  server.failures.progress = [createNetworkFailure('offline', null)];
  const reportsBefore = server.reports.length;
  await player.stop();
  expect(server.reports).toHaveLength(reportsBefore);
  await start(12);
  await player.pause();
  expect(server.reports.at(-1)).toMatchObject({ seconds: 0 });
});
