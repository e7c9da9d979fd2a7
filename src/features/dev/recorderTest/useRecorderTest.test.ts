import { act, renderHook } from '@testing-library/react-native';

import { NativeRecorderModule } from '@/platform/recorder/recorder';

import { useRecorderTest } from './useRecorderTest';

jest.mock('@/platform/recorder/recorder', () => ({
  NativeRecorderModule: { requestPermission: jest.fn(), start: jest.fn(), stop: jest.fn() },
}));
jest.mock('@/platform/plainPlayer/plainPlayer', () => ({ createPlainPlayer: jest.fn() }));
jest.mock('@/services/audio/audioService', () => ({ audioService: { invalidateAudioMode: jest.fn() } }));
jest.mock('./wavSamples', () => ({
  ...jest.requireActual('./wavSamples'),
  readWavSamples: async () => new Float32Array(1600),
}));

const recorder = jest.mocked(NativeRecorderModule);
let finishStart = () => {};

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockImplementation();
  recorder.requestPermission.mockResolvedValue({ granted: true, canAskAgain: true });
  recorder.start.mockImplementation(() => new Promise((resolve) => (finishStart = resolve)));
  recorder.stop.mockResolvedValue({ fileUri: 'a.wav', pcmDurationMs: 100 } as never);
});

async function openPage() {
  const page = renderHook(useRecorderTest);
  await act(async () => {});
  return page;
}

test('a release before the recorder has started waits for it, and only the first press counts', async () => {
  const { result } = await openPage();
  act(() => result.current.press());
  act(() => result.current.press());
  expect(recorder.start).toHaveBeenCalledTimes(1);
  const released = act(() => result.current.release());
  expect(recorder.stop).not.toHaveBeenCalled();
  finishStart();
  await released;
  expect(result.current.results).toMatchObject([{ fileUri: 'a.wav', firstFrameDelayMs: -1 }]);
  await act(() => result.current.release());
  expect(recorder.stop).toHaveBeenCalledTimes(1);
});

test('a start that fails is told at the release', async () => {
  const { result } = await openPage();
  recorder.start.mockRejectedValue(new Error('busy'));
  await act(async () => result.current.press());
  expect(result.current.error).toBeNull();
  await act(() => result.current.release());
  expect(result.current.error).toBe('busy');
  expect(recorder.stop).not.toHaveBeenCalled();
});

test('a page that closes while the button is held lets go of the microphone', async () => {
  const { result, unmount } = await openPage();
  act(() => result.current.press());
  unmount();
  expect(recorder.stop).not.toHaveBeenCalled();
  finishStart();
  await act(async () => {});
  expect(recorder.stop).toHaveBeenCalledTimes(1);
});
