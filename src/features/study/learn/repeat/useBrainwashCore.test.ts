import { act, renderHook } from '@testing-library/react-native';

import { useBrainwashCore } from './useBrainwashCore';

const SOUND_MS = 400;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function setUp() {
  const playOnce = jest.fn(() => new Promise<void>((resolve) => setTimeout(resolve, SOUND_MS)));
  let interrupt = () => {};
  const host = {
    stopAudio: jest.fn(),
    onPlaybackError: jest.fn(),
    subscribeInterrupt: (handler: () => void) => {
      interrupt = handler;
      return () => {};
    },
  };
  const { result, unmount } = await renderHook(() => useBrainwashCore(playOnce, host));
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  return { playOnce, host, result, unmount, pass, interrupt: () => act(async () => interrupt()) };
}

test('a word sounds ten times with pauses between', async () => {
  const { playOnce, result, pass } = await setUp();
  await act(async () => {
    result.current.start();
    result.current.start();
  });
  expect(result.current.progress).toBe(1);
  await pass(SOUND_MS + 599);
  expect(result.current.progress).toBe(1);
  await pass(1);
  expect(result.current.progress).toBe(2);
  await pass(8 * (SOUND_MS + 600));
  expect(result.current.progress).toBe(10);
  await pass(SOUND_MS);
  expect(result.current.progress).toBeNull();
  expect(playOnce).toHaveBeenCalledTimes(10);
});

test('an interruption in a pause ends the run, and the next one counts from the start', async () => {
  const { playOnce, host, result, pass, interrupt } = await setUp();
  await act(async () => result.current.start());
  await pass(SOUND_MS + 100);
  await interrupt();
  expect(host.stopAudio).toHaveBeenCalledTimes(1);
  expect(result.current.progress).toBeNull();

  await act(async () => result.current.start());
  await pass(500);
  // The pause of the first run is over now.
  expect(result.current.progress).toBe(1);
  expect(playOnce).toHaveBeenCalledTimes(2);
});

test('a sound that can’t be played ends the run; a stop while idle leaves other sounds alone', async () => {
  const { playOnce, host, result } = await setUp();
  playOnce.mockRejectedValueOnce(new Error('no sound'));
  await act(async () => result.current.start());
  expect(host.onPlaybackError).toHaveBeenCalledWith('no sound');
  expect(result.current.progress).toBeNull();
  await act(async () => result.current.stop());
  expect(host.stopAudio).not.toHaveBeenCalled();
});
