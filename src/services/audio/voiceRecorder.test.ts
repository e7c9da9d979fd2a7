import { fileStore } from '@/platform/fileStore/fileStore';
import { createPlainPlayer, type PlainPlayer } from '@/platform/plainPlayer/plainPlayer';
import { NativeRecorderModule } from '@/platform/recorder/recorder';

import { audioLogger } from '../telemetry/loggers';
import { audioService } from './audioService';
import { VoiceRecorder } from './voiceRecorder';

jest.mock('@/platform/fileStore/fileStore', () => require('@/platform/fileStore/fileStore.web'));
jest.mock('@/platform/plainPlayer/plainPlayer', () => ({ createPlainPlayer: jest.fn() }));
jest.mock('@/platform/recorder/recorder', () => ({
  NativeRecorderModule: {
    requestPermission: jest.fn(),
    prepare: jest.fn(),
    start: jest.fn(),
    stop: jest.fn(),
    addListener: () => ({ remove: () => {} }),
  },
}));
jest.mock('../telemetry/loggers', () => ({
  audioLogger: { debug: jest.fn(), info: jest.fn(), warn: jest.fn(), error: jest.fn() },
}));

/** The audio service as far as the recorder looks at it. */
const mockService = { epoch: 0, isPlaying: false };
jest.mock('./audioService', () => ({
  audioService: {
    getSessionEpoch: () => mockService.epoch,
    isPlaybackInProgress: () => mockService.isPlaying,
    invalidateAudioMode: jest.fn(),
    stop: jest.fn(async () => {
      mockService.isPlaying = false;
      mockService.epoch++;
    }),
    restorePlaybackSession: jest.fn(async () => ++mockService.epoch > 0),
    warmup: jest.fn(),
  },
}));

const native = jest.mocked(NativeRecorderModule);
const withCode = (code: string) => Object.assign(new Error(code), { code });
let recorder: VoiceRecorder;
let files = 0;

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  fileStore.deleteDirectory(`${fileStore.cacheDirectory}recordings/`);
  Object.assign(mockService, { epoch: 0, isPlaying: false });
  native.requestPermission.mockResolvedValue({ granted: true, canAskAgain: true });
  native.prepare.mockResolvedValue();
  native.start.mockResolvedValue();
  native.stop.mockImplementation(async () => {
    const fileUri = `${fileStore.cacheDirectory}recordings/${++files}.wav`;
    fileStore.writeBytes(fileUri, new Uint8Array(3_000));
    return { fileUri } as Awaited<ReturnType<typeof native.stop>>;
  });
  recorder = new VoiceRecorder();
  recorder.open();
  await recorder.requestPermission();
});

test('a start stops the word that plays, and the stop hands the session back', async () => {
  mockService.isPlaying = true;
  await recorder.startRecording();
  expect(audioService.stop).toHaveBeenCalledTimes(1);
  expect(native.prepare).toHaveBeenCalledTimes(1);
  expect(recorder.getStartDiagnostic()).toBeNull();
  expect(recorder.store.getState().isRecording).toBe(true);

  const { audioData, format } = await recorder.stopRecording();
  expect([atob(audioData).length, format]).toEqual([3_000, 'wav']);
  expect(audioService.restorePlaybackSession).toHaveBeenCalledTimes(1);
  expect(recorder.store.getState().isRecording).toBe(false);
});

test('a recording is played once the session is open: phones are silent without it', async () => {
  const steps: string[] = [];
  jest.mocked(audioService.warmup).mockImplementation(async () => void steps.push('session'));
  const player = { play: () => steps.push('play'), release: () => {} };
  jest.mocked(createPlainPlayer).mockReturnValue(player as unknown as PlainPlayer);
  await recorder.startRecording();
  await recorder.stopRecording();
  await recorder.playLastRecording();
  expect(steps).toEqual(['session', 'play']);
});

test('an engine that can’t be prepared is reset after 600 ms and started anyway', async () => {
  native.prepare.mockRejectedValue(new Error('busy'));
  const starting = recorder.startRecording();
  await jest.advanceTimersByTimeAsync(590);
  expect(native.start).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(30);
  await starting;
  expect(recorder.getStartDiagnostic()).toBe('PREWARM_BLOCKED');
  expect(native.stop.mock.invocationCallOrder[0]).toBeLessThan(native.start.mock.invocationCallOrder[0]);
});

test.each([
  ['PERMISSION_DENIED', { permissionGranted: false, canAskAgain: false, recordingUnavailable: false }],
  ['ERR_UNAVAILABLE', { recordingUnavailable: true }],
])('a start refused with %s shows on the screen and reaches it', async (code, shown) => {
  native.start.mockRejectedValue(withCode(code));
  await expect(recorder.startRecording()).rejects.toMatchObject({ code });
  expect(recorder.store.getState()).toMatchObject({ ...shown, isRecording: false });
});

test('after a stop that failed in the engine the session is left alone', async () => {
  await recorder.startRecording();
  native.stop.mockRejectedValue(withCode('STOP_ERROR'));
  await expect(recorder.stopRecording()).rejects.toMatchObject({ code: 'STOP_ERROR' });
  expect(audioService.restorePlaybackSession).not.toHaveBeenCalled();
  expect(recorder.store.getState().isRecording).toBe(false);
});

test('only the last recording stays on the device, and only while the screen is open', async () => {
  const recordings = () => fileStore.listDirectory(`${fileStore.cacheDirectory}recordings/`);
  for (let round = 0; round < 2; round++) {
    await recorder.startRecording();
    await recorder.stopRecording();
    expect(recordings()).toEqual([`${files}.wav`]);
  }
  recorder.close();
  expect(recordings()).toEqual([]);
});

test('a screen that closes during the start leaves no recording running', async () => {
  let begin = () => {};
  native.start.mockReturnValue(new Promise((resolve) => (begin = resolve)));
  const starting = recorder.startRecording();
  await jest.advanceTimersByTimeAsync(0);
  recorder.close();
  expect(native.stop).not.toHaveBeenCalled();
  begin();
  await starting;
  await jest.advanceTimersByTimeAsync(0);
  expect(native.stop).toHaveBeenCalledTimes(1);
  expect(recorder.store.getState().isRecording).toBe(false);
  expect(audioLogger.info).not.toHaveBeenCalledWith('Recording started', expect.anything());
});

test('a start that was still preparing when the stop came never begins', async () => {
  let finishPreparation = () => {};
  native.prepare.mockReturnValueOnce(new Promise((resolve) => (finishPreparation = resolve)));
  native.stop.mockResolvedValueOnce({ fileUri: '', pcmBytes: 0 } as never);
  const starting = recorder.startRecording();
  await expect(recorder.stopRecording()).rejects.toMatchObject({ code: 'NO_AUDIO_CAPTURED' });
  finishPreparation();
  await jest.advanceTimersByTimeAsync(700);
  await starting;
  expect(native.start).not.toHaveBeenCalled();
});
