import { fileStore } from '@/platform/fileStore/fileStore';

import { apiClient } from '../apiClient';
import { ApiError } from '../apiErrors';
import { trackCustomEvent } from '../telemetry/events';
import { audioCache } from './audioCache';
import { AudioService } from './audioService';
import { dailyLimitSlot } from './dailyLimit';
import { planPlayback } from './playbackTimes';

jest.mock('@/platform/fileStore/fileStore', () => require('@/platform/fileStore/fileStore.web'));
jest.mock('../telemetry/events', () => ({ trackCustomEvent: jest.fn() }));
jest.mock('../apiClient', () => ({ apiClient: { post: jest.fn() } }));
jest.mock('../telemetry/loggers', () => ({
  audioLogger: { debug: jest.fn(), info: jest.fn(), warn: jest.fn(), error: jest.fn() },
}));

/** A player that plays each track until `finish`, and fails the next loads with `failures`. */
const mockPlayer = {
  loaded: [] as string[],
  failures: [] as Error[],
  listeners: new Map<string, (event?: { message: string }) => void>(),
  finish: () => mockPlayer.listeners.get('onComplete')?.(),
};
const mockSession = { configure: jest.fn(), deactivate: jest.fn() };
jest.mock('@/platform/audioPlayer/audioPlayer', () => ({
  NativeAudioModule: {
    configureSession: async () => mockSession.configure(),
    deactivateSession: async () => mockSession.deactivate(),
    load: async (file: string) => {
      const failure = mockPlayer.failures.shift();
      if (failure) throw failure;
      mockPlayer.loaded.push(file);
      return { duration: 2 };
    },
    setRate: async () => {},
    play: async () => {},
    stop: async () => {},
    addListener: (name: string, listener: () => void) => {
      mockPlayer.listeners.set(name, listener);
      return { remove: () => mockPlayer.listeners.delete(name) };
    },
  },
}));

const post = jest.mocked(apiClient.post);
const fetchAudio = jest.fn<Promise<unknown>, [string, RequestInit?]>();
const url = 'https://media.example/word.mp3';
const reply = (bytes: number, announced = bytes) => ({
  ok: true,
  status: 200,
  headers: new Headers({ 'content-length': String(announced) }),
  arrayBuffer: async () => new ArrayBuffer(bytes),
});
const settle = () => jest.advanceTimersByTimeAsync(0);

let service: AudioService;

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  mockPlayer.loaded = [];
  mockPlayer.failures = [];
  mockPlayer.listeners.clear();
  globalThis.fetch = fetchAudio as unknown as typeof fetch;
  fetchAudio.mockReset().mockImplementation(async () => reply(2_000));
  post.mockReset().mockResolvedValue({ url });
  service = new AudioService();
  await audioCache.clear();
});

test.each([
  [2, 0.5, 4_750, 30_000],
  [40, 1, 40_750, 45_000],
  [0.1, undefined, 1_000, 30_000],
  [0, 1, null, 30_000],
  [Infinity, 1, null, 30_000],
])(
  'a track of %p s at speed %p ends by itself after %p ms or fails after %p',
  (duration, speed, fallbackMs, timeoutMs) => {
    expect(planPlayback(duration, speed)).toMatchObject({ fallbackMs, timeoutMs });
  },
);

test('of two plays of a new word only the second sounds, from one request and one download', async () => {
  let answer: (reply: unknown) => void = () => {};
  fetchAudio.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const overtaken = service.play('น้ำ');
  await settle();
  const playing = service.play('น้ำ');
  await settle();
  answer(reply(2_000));
  await overtaken;
  await settle();
  expect(mockPlayer.loaded).toHaveLength(1);
  expect(service.isPlaybackInProgress()).toBe(true);
  mockPlayer.finish();
  await playing;
  expect([post.mock.calls.length, fetchAudio.mock.calls.length]).toEqual([1, 1]);
  expect(service.getLastPlayed()).toEqual({ url, text: 'น้ำ' });
});

test('a stop during the download ends the play in silence and gives the session back', async () => {
  let answer: (reply: unknown) => void = () => {};
  fetchAudio.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const playing = service.play('น้ำ');
  await settle();
  await service.stop();
  answer(reply(2_000));
  await playing;
  expect(mockPlayer.loaded).toEqual([]);
  expect(mockSession.deactivate).toHaveBeenCalledTimes(1);
  expect(service.isPlaybackInProgress()).toBe(false);
});

test('the same text in another voice has its own audio', async () => {
  await service.prefetch('น้ำ');
  await service.prefetch('น้ำ', { gender: 'male' });
  await service.prefetch('น้ำ', { gender: 'female' });
  expect(post.mock.calls.map(([, body]) => (body as { gender: string }).gender)).toEqual(['female', 'male']);
});

test('yesterday’s audio plays at once and is asked for again in the background', async () => {
  await service.prefetch('น้ำ');
  jest.setSystemTime(Date.now() + 25 * 3_600_000);
  void service.play('น้ำ');
  await settle();
  expect(mockPlayer.loaded).toHaveLength(1);
  expect([post.mock.calls.length, fetchAudio.mock.calls.length]).toEqual([2, 1]);
});

test('an address that no longer answers is replaced by text-to-speech', async () => {
  await service.prefetch('น้ำ');
  audioCache.remove(url);
  fetchAudio.mockImplementation(async (asked) => (asked === url ? { ok: false, status: 404 } : reply(2_000)));
  post.mockResolvedValue({ url: 'https://media.example/new.mp3' });
  void service.play('น้ำ');
  await settle();
  expect(service.getLastPlayed()?.url).toBe('https://media.example/new.mp3');
});

describe('a cached file that does not play', () => {
  const broken = new Error('cannot decode');

  beforeEach(async () => {
    await service.prefetch('น้ำ');
    fetchAudio.mockClear();
  });

  test.each([
    ['text', () => service.play('น้ำ')],
    ['address', () => service.playFromUrl(url)],
  ])('is loaded again for a %s', async (_, play) => {
    mockPlayer.failures = [broken];
    const playing = play();
    await settle();
    expect(fetchAudio).toHaveBeenCalledTimes(1);
    mockPlayer.finish();
    await playing;
  });

  test('stays while an address can’t be loaded again', async () => {
    mockPlayer.failures = [broken];
    fetchAudio.mockRejectedValue(new TypeError('Failed to fetch'));
    await expect(service.playFromUrl(url)).rejects.toThrow('Failed to fetch');
    expect(audioCache.getEntry(url)).not.toBeNull();
  });

  test.each([
    ['text', () => service.play('น้ำ')],
    ['address', () => service.playFromUrl(url)],
  ])('stays when the browser only wants a tap first, for a %s', async (_, play) => {
    mockPlayer.failures = [Object.assign(new Error('tap first'), { code: 'PLAYBACK_REFUSED' })];
    await expect(play()).rejects.toThrow('tap first');
    expect(fetchAudio).not.toHaveBeenCalled();
    expect(audioCache.getEntry(url)).not.toBeNull();
  });

  test('gets one more try with a new session when that was to blame', async () => {
    mockPlayer.failures = [new Error('play() called before load')];
    void service.play('น้ำ');
    await settle();
    expect(mockSession.configure).toHaveBeenCalledTimes(2);
    expect([mockPlayer.loaded.length, fetchAudio.mock.calls.length]).toEqual([1, 0]);
  });
});

test('the daily limit is told once in ten seconds and fails nobody', async () => {
  const tell = jest.fn();
  dailyLimitSlot.add(tell);
  post.mockRejectedValue(new ApiError(403, { code: 'DAILY_LIMIT_EXCEEDED', detail: 'Come back tomorrow' }));
  await service.play('ก');
  await jest.advanceTimersByTimeAsync(5_000);
  await service.play('ก');
  expect(tell.mock.calls).toEqual([['Come back tomorrow']]);
  await jest.advanceTimersByTimeAsync(6_000);
  await service.play('ก');
  expect(tell).toHaveBeenCalledTimes(2);
});

test('a download that never starts fails in words that nobody takes for an interruption', async () => {
  fetchAudio.mockImplementation(
    (_, options) =>
      new Promise((_resolve, reject) => {
        options?.signal?.addEventListener('abort', () => reject(new Error('Aborted')));
      }),
  );
  const playing = expect(service.playFromUrl(url)).rejects.toThrow('Audio download timed out after 15000ms');
  await jest.advanceTimersByTimeAsync(30_000);
  await playing;
});

test('a short download is tried again past the HTTP cache', async () => {
  fetchAudio.mockResolvedValueOnce(reply(1_500)).mockResolvedValueOnce(reply(1_800));
  await expect(service.playFromUrl(url)).rejects.toThrow('URL audio too small (1800 bytes)');
  expect(fetchAudio.mock.calls.map(([, options]) => options?.cache)).toEqual([undefined, 'no-store']);
});

test('half a sound is downloaded again, not kept', async () => {
  fetchAudio.mockResolvedValueOnce(reply(2_000, 9_000)).mockResolvedValueOnce(reply(9_000));
  void service.playFromUrl(url);
  await settle();
  expect(audioCache.getEntry(url)?.bytes).toBe(9_000);
});

test('a player that reports no end is ended after the length of the track', async () => {
  const playing = service.playFromUrl(url, { speed: 0.5 });
  await jest.advanceTimersByTimeAsync(4_749);
  expect(service.isPlaybackInProgress()).toBe(true);
  await jest.advanceTimersByTimeAsync(1);
  await playing;
  expect(service.isPlaybackInProgress()).toBe(false);
});

test('recorded audio leaves no file behind, played or refused', async () => {
  await expect(service.playFromBase64(btoa('x'.repeat(80)))).rejects.toThrow('Audio data too small to play');
  const playing = service.playFromBase64(btoa('x'.repeat(200)));
  await settle();
  expect(mockPlayer.loaded).toEqual([audioCache.playbackTempFile('wav')]);
  mockPlayer.finish();
  await playing;
  expect(fileStore.fileExists(audioCache.playbackTempFile('wav'))).toBe(false);
  expect(service.getLastPlayed()).toBeNull();
});

test('a return to the app leaves the listening player alone', async () => {
  const endLease = service.leaseSession();
  const generation = service.getPlayGeneration();
  await service.warmup();
  expect(service.isPlayActive(generation)).toBe(true);
  endLease();
  await service.warmup();
  expect(mockSession.configure).toHaveBeenCalledTimes(1);
});

test('the listening player is told of every other sound', async () => {
  const pause = jest.fn();
  const endLease = service.leaseSession(pause);
  const playing = service.playFromUrl(url);
  expect(pause).toHaveBeenCalledTimes(1);
  endLease();
  await service.stop();
  await playing;
  void service.playFromUrl(url);
  expect(pause).toHaveBeenCalledTimes(1);
});

test('a batch loads at most six at a time and counts what it did', async () => {
  const urls = Object.fromEntries(
    Array.from({ length: 20 }, (_, index) => [`คำ${index}`, `https://media.example/${index}.mp3`]),
  );
  for (let index = 0; index < 5; index++)
    audioCache.put(`https://media.example/${index}.mp3`, new Uint8Array(1));
  let running = 0;
  let most = 0;
  fetchAudio.mockImplementation(async (asked) => {
    most = Math.max(most, ++running);
    await new Promise((resolve) => setTimeout(resolve, 10));
    running--;
    return /\/(8|9)\.mp3/.test(asked) ? { ok: false, status: 500 } : reply(2_000);
  });
  const batch = service.prefetchFromCdnUrls(urls);
  await jest.advanceTimersByTimeAsync(1_000);
  await batch;
  expect(most).toBe(6);
  expect(jest.mocked(trackCustomEvent).mock.calls).toEqual([
    ['audio_prefetch_failed', { total: 20, downloaded: 13, skipped: 5, failed: 2 }],
  ]);
});
