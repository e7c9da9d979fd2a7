import { fileStore } from '@/platform/fileStore/fileStore';

import { audioLogger } from '../telemetry/loggers';
import { AUDIO_CACHE_MAX_BYTES, AudioCache, cacheFileName, hashName } from './audioCache';

jest.mock('@/platform/fileStore/fileStore', () => require('@/platform/fileStore/fileStore.web'));
jest.mock('../telemetry/loggers', () => ({
  audioLogger: { debug: jest.fn(), info: jest.fn(), warn: jest.fn(), error: jest.fn() },
}));

const directory = `${fileStore.cacheDirectory}audio-cache/`;
const first = 'https://media.example/first.mp3';
const second = 'https://media.example/second.mp3';
const audio = new Uint8Array(2_000);

async function openCache(): Promise<AudioCache> {
  const cache = new AudioCache();
  await cache.ensureReady();
  return cache;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  fileStore.deleteDirectory(directory);
});

test.each([
  ['https://media.example/clip.MP3?v=2', 'mp3'],
  ['https://media.example/clip.opus', 'opus'],
  ['https://media.example/clip', 'mp3'],
  ['https://media.example/a.wav#t=1', 'wav'],
])('%s is stored as %s', (url, extension) => {
  expect(cacheFileName(url)).toBe(`${hashName(url)}.${extension}`);
});

test('names of stored files never change', () => {
  expect(hashName('abc')).toBe('7aigaz_lh9182');
});

test('audio and texts outlive the run; changes share one write a second', async () => {
  const cache = await openCache();
  cache.put(first, audio);
  jest.advanceTimersByTime(300);
  cache.setTextEntry('voice:ก', first);
  cache.setTextEntry('voice:ข', second); // whose audio never came
  jest.advanceTimersByTime(699);
  expect(fileStore.fileExists(`${directory}index.json`)).toBe(false);
  jest.advanceTimersByTime(1);

  const restarted = await openCache();
  expect(restarted.getEntry(first)).toEqual({ file: directory + cacheFileName(first), bytes: 2_000 });
  expect(restarted.totalBytes).toBe(2_000);
  expect(restarted.getTextEntry('voice:ก')?.url).toBe(first);
  expect(restarted.getTextEntry('voice:ข')).toBeNull();
});

test('an index that was written but not yet moved in saves the cached files', async () => {
  const cache = await openCache();
  cache.put(first, audio);
  cache.flushNow();
  fileStore.moveFile(`${directory}index.json`, `${directory}index.json.tmp`);
  expect((await openCache()).getEntry(first)).not.toBeNull();
  expect((await openCache()).getEntry(first)).not.toBeNull();
});

test.each([
  ['missing', undefined],
  ['no JSON', '{"files":'],
  ['incomplete', '{"files":{}}'],
])('with an index that is %s the cache starts empty and drops orphans', async (_, text) => {
  fileStore.writeBytes(`${directory}orphan.mp3`, audio);
  fileStore.writeBytes(`${directory}__voice_playback__.wav`, audio);
  if (text) fileStore.writeText(`${directory}index.json`, text);
  const cache = await openCache();
  expect(cache.index).toEqual({ files: {}, textMap: {} });
  expect(fileStore.listDirectory(directory)).not.toContain('orphan.mp3');
  expect(fileStore.listDirectory(directory)).toContain('__voice_playback__.wav');
  expect(jest.mocked(text ? audioLogger.error : audioLogger.warn)).toHaveBeenCalledTimes(1);
});

test('above its limit the cache drops what was played longest ago', async () => {
  const cache = await openCache();
  cache.put(first, audio);
  jest.advanceTimersByTime(10);
  cache.put(second, audio);
  jest.advanceTimersByTime(10);
  cache.touch(first);
  // As if they were long recordings.
  cache.index.files[second].bytes = 100 * 1024 * 1024;
  cache.totalBytes = AUDIO_CACHE_MAX_BYTES - 2_000;
  cache.put('https://media.example/fits.mp3', audio);
  expect(cache.getEntry(second)).not.toBeNull();
  cache.put('https://media.example/too-much.mp3', new Uint8Array(1));
  expect(cache.getEntry(second)).toBeNull();
  expect(cache.getEntry(first)).not.toBeNull();
  expect(cache.totalBytes).toBe(AUDIO_CACHE_MAX_BYTES + 1 - 100 * 1024 * 1024);
});

test('clearing forgets a pending write and leaves the cache usable', async () => {
  const cache = await openCache();
  cache.put(first, audio);
  await cache.clear();
  jest.advanceTimersByTime(5_000);
  expect(await cache.getSizeBytes()).toBe(0);
  expect(cache.put(first, audio).bytes).toBe(2_000);
});

test('what another tab has stored meanwhile stays', async () => {
  const cache = await openCache();
  const otherTab = await openCache();
  otherTab.put(first, audio);
  otherTab.flushNow();
  jest.spyOn(fileStore, 'takeForeignChange').mockReturnValueOnce(true);
  cache.put(second, audio);
  await jest.advanceTimersByTimeAsync(1_000);
  const next = await openCache();
  expect([first, second].map((url) => next.getEntry(url)?.bytes)).toEqual([2_000, 2_000]);
});
