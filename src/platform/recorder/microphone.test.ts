import { mayLoseAudioSession } from '../audioPlayer/losesSession';
import { microphone } from './microphone';

jest.mock('expo-audio', () => ({
  AudioModule: {
    AudioStream: class {
      addListener = () => ({ remove() {} });
      start = async () => {};
      stop() {}
      release() {}
    },
  },
  getRecordingPermissionsAsync: async () => ({ granted: true }),
  setAudioModeAsync: async () => {},
}));

test('whoever comes back to the app while they record goes on recording', async () => {
  await microphone.open(() => {});
  expect(mayLoseAudioSession()).toBe(false);
  await microphone.close();
  expect(mayLoseAudioSession()).toBe(true);
});
