import { createAudioPlayer } from 'expo-audio';

import { NativeAudioModule } from './audioPlayer';

jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));

interface FakePlayer {
  report(status: object): void;
  released: boolean;
}

function nextPlayer(): FakePlayer {
  const fake: FakePlayer = { report: () => {}, released: false };
  jest.mocked(createAudioPlayer).mockReturnValueOnce({
    duration: 2,
    addListener(_name: string, listener: FakePlayer['report']) {
      fake.report = listener;
      return { remove: () => (fake.report = () => {}) };
    },
    remove() {},
    release: () => (fake.released = true),
  } as unknown as ReturnType<typeof createAudioPlayer>);
  return fake;
}

test('a stopped or replaced track falls silent at once and reports no end', async () => {
  const ended = jest.fn();
  NativeAudioModule.addListener('onComplete', ended);
  const first = nextPlayer();
  const loading = NativeAudioModule.load('file:///first.mp3');
  first.report({ isLoaded: true });
  await expect(loading).resolves.toEqual({ duration: 2 });

  const second = nextPlayer();
  void NativeAudioModule.load('file:///second.mp3');
  expect(first.released).toBe(true);
  first.report({ didJustFinish: true });
  expect(ended).not.toHaveBeenCalled();

  await NativeAudioModule.stop();
  expect(second.released).toBe(true);
});
