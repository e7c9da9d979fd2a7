import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { SenseItem } from '@/features/words/SenseItem';
import type { DictionaryEntry, DictionarySense } from '@/features/words/types';
import { type AppLocale, useLocaleStore } from '@/locales/localeStore';

import { DictionaryEntryBody } from './DictionaryEntryBody';

const mockPlay = jest.fn();
let mockPlayingText: string | null = null;
jest.mock('@/services/audio/useAudio', () => ({
  useAudio: () => ({ play: mockPlay, playingText: mockPlayingText }),
}));

const speak = (locale: AppLocale) => act(async () => useLocaleStore.getState().setLocale(locale));

beforeEach(async () => {
  mockPlayingText = null;
  await speak('en');
});

test.each<[AppLocale, DictionarySense['translations'], string[]]>([
  ['zh', { zh: '吃', en: 'to eat' }, ['吃', 'to eat']],
  ['zh', { en: 'to eat' }, ['to eat']],
  ['en', { zh: '吃', en: 'to eat' }, ['to eat']],
  ['en', { zh: '吃' }, ['吃']],
  ['en', { zh: '吃', en: '' }, []],
])('in %s the meaning %j reads %j', async (locale, translations, shown) => {
  await speak(locale);
  render(<SenseItem sense={{ translations }} index={0} word="กิน" />);
  expect(['吃', 'to eat'].filter((text) => screen.queryByText(text))).toEqual(shown);
});

test('an example that plays slowly blocks both of its buttons until it ends', async () => {
  let finish: (played: boolean) => void = () => {};
  mockPlay.mockReturnValue(new Promise<boolean>((resolve) => (finish = resolve)));
  const onFailed = jest.fn();
  const sense = { translations: {}, examples: { th: 'เราไปกินข้าว' } };
  render(<SenseItem sense={sense} index={0} word="กิน" onExamplePlayFailed={onFailed} />);

  mockPlayingText = 'เราไปกินข้าว';
  fireEvent.press(screen.getByTestId('play-example-button-slow'));
  expect(mockPlay).toHaveBeenCalledWith('เราไปกินข้าว', 0.65);
  expect(screen.getByTestId('play-example-button')).toBeDisabled();
  expect(screen.getByTestId('play-example-button-slow')).toBeDisabled();

  await act(async () => finish(false));
  expect(onFailed).toHaveBeenCalled();
  expect(screen.getByTestId('play-example-button')).toBeEnabled();
});

test('a long entry shows its first meanings at once and the rest a frame later', () => {
  jest.useFakeTimers();
  const senses = ['one', 'two', 'three'].map((en) => ({ translations: { en } }));
  const entry: DictionaryEntry = { thai: 'กิน', senses, metadata: { classifier: 'tua (ตัว)' } };
  render(<DictionaryEntryBody result={entry} />);
  expect(screen.queryByText('two')).toBeOnTheScreen();
  expect(screen.queryByText('three')).toBeNull();
  expect(screen.queryByText('Classifier')).toBeNull();

  act(() => jest.advanceTimersByTime(50));
  expect(screen.queryByText('three')).toBeOnTheScreen();
  expect(screen.queryByText('ตัว')).toBeOnTheScreen();
  jest.useRealTimers();
});
