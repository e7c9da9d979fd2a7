import { NativeAudioModule } from '../audioPlayer/audioPlayer';
import { listeningAudio } from './listeningPlayer';

const mockSteps: string[] = [];
let mockReport = (_status: object) => {};
/** A word has no source yet; what lasts without end is the silence. */
const mockPlayer = (source: unknown) => {
  const name = source === null ? 'word' : 'silence';
  return {
    playing: false,
    addListener(_name: string, listener: typeof mockReport) {
      mockReport = listener;
      return { remove() {} };
    },
    play() {
      this.playing = true;
      mockSteps.push(`play ${name}`);
    },
    pause() {
      this.playing = false;
      mockSteps.push(`pause ${name}`);
    },
    replace() {},
    remove() {},
    release: () => mockSteps.push(`release ${name}`),
  };
};
jest.mock('expo-audio', () => ({
  createAudioPlayer: (source: unknown) => mockPlayer(source),
  setAudioModeAsync: async ({ shouldPlayInBackground = false }) =>
    mockSteps.push(shouldPlayInBackground ? 'background' : 'foreground'),
  setIsAudioActiveAsync: async (active: boolean) => mockSteps.push(active ? 'open' : 'close'),
}));
const settled = () => new Promise((resolve) => setImmediate(resolve));

test('listening takes the session back before it goes on after another sound, unless it was paused again', async () => {
  await listeningAudio.configureSession();
  const player = listeningAudio.createPlayer();
  player.play();
  player.pause();
  await NativeAudioModule.configureSession(true);
  await NativeAudioModule.deactivateSession();

  mockSteps.length = 0;
  player.play();
  await settled();
  expect(mockSteps).toEqual(['open', 'background', 'play word']);

  await NativeAudioModule.deactivateSession();
  mockSteps.length = 0;
  player.play();
  player.pause();
  await settled();
  expect(mockSteps).not.toContain('play word');
});

test('silence bridges the gaps between sounds, but not a pause', async () => {
  await listeningAudio.configureSession();
  await NativeAudioModule.startJsKeepAlive('listening');
  const player = listeningAudio.createPlayer();
  const report = (status: object) => mockReport({ duration: 2, currentTime: 1, ...status });
  mockSteps.length = 0;
  player.play();
  report({ playing: true, timeControlStatus: 'playing' });
  report({ playing: false, timeControlStatus: 'paused', currentTime: 2, didJustFinish: true });
  player.replace('file:///next.mp3');
  report({ playing: false, timeControlStatus: 'paused', currentTime: 0 });
  player.play();
  expect(mockSteps).toEqual(['play word', 'play silence', 'play word']);

  report({ playing: true, timeControlStatus: 'playing' });
  report({ playing: false, timeControlStatus: 'paused' }); // by the lock screen
  expect(mockSteps.at(-1)).toBe('pause silence');
  await NativeAudioModule.stopJsKeepAlive();
  expect(mockSteps.at(-1)).toBe('release silence');
});
