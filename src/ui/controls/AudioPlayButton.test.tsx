import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { audioService } from '@/services/audio/audioService';

import { AudioPlayButton } from './AudioPlayButton';

jest.mock('../icons/VelmarionIcon', () => ({ VelmarionIcon: () => null }));
jest.mock('@/services/telemetry/loggers', () => ({ audioLogger: { warn: jest.fn() } }));
jest.mock('@/services/telemetry/analyticsSinks', () => ({ captureSampled: jest.fn() }));

/** Plays until the next play or stop, or until `mockEnd`. */
let mockEnd = (_failure?: Error) => {};
let mockGeneration = 0;
jest.mock('@/services/audio/audioService', () => ({
  audioService: {
    getPlayGeneration: () => mockGeneration,
    isPlayActive: (generation: number) => generation === mockGeneration,
    stop: jest.fn(async () => {
      mockGeneration++;
      mockEnd();
    }),
    play: jest.fn(() => {
      mockGeneration++;
      return new Promise<void>((resolve, reject) => {
        mockEnd = (failure) => (failure ? reject(failure) : resolve());
      });
    }),
  },
}));

async function press(testID: string): Promise<void> {
  await act(async () => {
    fireEvent.press(screen.getByTestId(testID));
  });
}

test('while a word sounds its button stops it and the others wait', async () => {
  render(
    <>
      <AudioPlayButton text="น้ำ" speed={0.8} testID="water" />
      <AudioPlayButton text="ไฟ" testID="fire" />
    </>,
  );
  await press('water');
  expect(audioService.play).toHaveBeenLastCalledWith('น้ำ', 0.8);
  expect(screen.getByTestId('fire')).toBeDisabled();
  expect(screen.getByTestId('water')).toBeEnabled();

  await press('water');
  expect(audioService.play).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('fire')).toBeEnabled();

  await press('fire');
  expect(screen.getByTestId('water')).toBeDisabled();
  await act(async () => mockEnd(new Error('Playback timeout after 30000ms')));
  expect(screen.getByTestId('water')).toBeEnabled();
});
