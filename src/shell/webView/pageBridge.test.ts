import { router } from 'expo-router';

import { NativeRecorderModule } from '@/platform/recorder/recorder';
import { getWebBase } from '@/platform/serverAddress';
import { audioService } from '@/services/audio/audioService';
import { useNavigationStore } from '@/stores/navigationStore';

import { readPageRequest } from './bridgeMessages';
import { PageBridge } from './pageBridge';

jest.mock('expo-router', () => ({
  router: {
    push: jest.fn(),
    back: jest.fn(),
    navigate: jest.fn(),
    canDismiss: () => true,
    dismissAll: jest.fn(),
  },
}));
jest.mock('@/services/audio/audioService', () => ({
  audioService: {
    play: jest.fn(async () => {}),
    playFromUrl: jest.fn(async () => {}),
    stop: jest.fn(async () => {}),
    invalidateAudioMode: jest.fn(),
  },
}));
jest.mock('@/platform/recorder/recorder', () => ({
  NativeRecorderModule: { requestPermission: jest.fn(), start: jest.fn(), stop: jest.fn() },
}));
const mockRecording = { base64: '' };
jest.mock('@/platform/fileStore/fileStore', () => ({
  fileStore: { readBase64: async () => mockRecording.base64, deleteFile: jest.fn() },
}));

function openBridge() {
  const bridge = new PageBridge();
  const scripts: string[] = [];
  bridge.attach({ runScript: (source) => scripts.push(source), goBack() {}, stopLoading() {} });
  const post = async (type: string, payload?: object, pageUrl = `${getWebBase()}/reading`) => {
    bridge.handleMessage({ text: JSON.stringify({ type, payload }), pageUrl });
    await new Promise(setImmediate);
    return scripts.splice(0);
  };
  return { bridge, post };
}

beforeEach(() => jest.clearAllMocks());

test.each([
  ['playAudio', { text: 'มา', speed: '2', gender: 'robot' }, { kind: 'speak', speech: { text: 'มา' } }],
  ['playAudio', { text: '' }, { kind: 'other' }],
  ['playAudioUrl', { url: '/a.mp3', speed: 0.5 }, { kind: 'playUrl', url: '/a.mp3', speed: 0.5 }],
  ['playAudioData', { data: 'AAAA' }, { kind: 'playData', data: 'AAAA' }],
  ['__console__', { level: 'trace', text: 5 }, { kind: 'console', level: 'log', text: '5' }],
  ['__console__', undefined, { kind: 'other' }],
  ['navigateToTab', {}, { kind: 'other' }],
  ['nativeBack', undefined, { kind: 'back' }],
])('%s with %j', (type, payload, request) => {
  expect(readPageRequest({ type, payload })).toEqual(request);
});

test('a page of another origin is not heard', async () => {
  const { post } = openBridge();
  await post('navigate', { path: '/study' }, 'https://other.example/reading');
  expect(router.push).not.toHaveBeenCalled();
});

test('pages open pages and screens', async () => {
  const { post } = openBridge();
  await post('navigate', { path: '/reading' });
  await post('openDetailPage', { path: '/study' });
  expect(jest.mocked(router.push).mock.calls).toEqual([['/webview/reading'], ['/study']]);
});

test('only some tabs are open to pages', async () => {
  const { post } = openBridge();
  await post('navigateToTab', { route: '/(tabs)/profile' });
  expect(router.navigate).not.toHaveBeenCalled();
  await post('navigateToTab', { route: '/(tabs)/course', courseTab: 'v3' });
  await new Promise((resolve) => setTimeout(resolve));
  expect(router.navigate).toHaveBeenCalledWith('/(tabs)/course');
  expect(useNavigationStore.getState().requestedCourseTab).toBe('v3');
});

test('a page hears of the end of a playback, also of one that failed', async () => {
  const { post } = openBridge();
  const ended = [expect.stringContaining('__VELMARION_AUDIO_ENDED__()')];
  expect(await post('playAudio', { text: 'มา' })).toEqual(ended);
  jest.mocked(audioService.playFromUrl).mockRejectedValueOnce(new Error('no network'));
  expect(await post('playAudio', { text: 'มา', audioUrl: '/a.mp3' })).toEqual(ended);
});

test('a page gets its recording, or one reason why not', async () => {
  const { post } = openBridge();
  const file = { fileUri: 'file:///a.wav', durationMs: 1200 };
  jest.mocked(NativeRecorderModule.stop).mockResolvedValue(file as never);

  jest
    .mocked(NativeRecorderModule.requestPermission)
    .mockResolvedValue({ granted: false, canAskAgain: true });
  expect(await post('startRecording')).toEqual([expect.stringContaining('"Permission denied"')]);

  jest.mocked(NativeRecorderModule.requestPermission).mockResolvedValue({ granted: true, canAskAgain: true });
  expect(await post('startRecording')).toEqual([]);
  mockRecording.base64 = 'A'.repeat(264);
  expect(await post('stopRecording')).toEqual([expect.stringContaining('Recording is empty')]);
  mockRecording.base64 = 'A'.repeat(268);
  expect(await post('stopRecording')).toEqual([expect.stringMatching(/RESULT__\("A+", "wav", 1200\)/)]);
});

test('a page that is left while the user is asked for the microphone records nothing', async () => {
  const { bridge, post } = openBridge();
  let allow = (_answer: { granted: boolean; canAskAgain: boolean }) => {};
  jest
    .mocked(NativeRecorderModule.requestPermission)
    .mockReturnValue(new Promise((resolve) => (allow = resolve)));
  await post('startRecording');
  bridge.close();
  allow({ granted: true, canAskAgain: true });
  await new Promise(setImmediate);
  expect(NativeRecorderModule.start).not.toHaveBeenCalled();
});
