import { act, fireEvent, render, screen, within } from '@testing-library/react-native';

import { SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { loadTexts } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { apiClient } from '@/services/apiClient';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';
import { useUiStore } from '@/stores/uiStore';
import { PanelContentArea } from '@/ui/layout/contentColumns';

import { StudySessionScreenInner } from '../session/StudySessionScreen';
import { setOf } from '../session/testSet';

// It needs a device.
jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  Stack: { Screen: () => null },
  useFocusEffect: jest.fn(),
}));
jest.mock('@/features/dictionary/entry/DictionaryPopupCard', () => ({ DictionaryPopupCard: () => null }));
jest.mock('@/features/dictionary/saving/AddToWordListSheet', () => {
  const { View } = jest.requireActual('react-native');
  return { AddToWordListSheet: () => <View testID="word-lists-of-word" /> };
});
jest.mock('@/features/exercises/speaking/RecordingOverlay', () => ({ RecordingOverlay: () => null }));
const mockSilence = jest.fn(async () => {});
jest.mock('@/services/audio/audioService', () => ({ audioService: { stop: () => mockSilence() } }));

/** Sounds last until they are stopped or overtaken. */
let mockEndSound = () => {};
const mockPlay = jest.fn((_thai: string) => {
  mockEndSound();
  return new Promise<boolean>((resolve) => (mockEndSound = () => resolve(true)));
});
const mockStop = jest.fn(async () => mockEndSound());
jest.mock('@/services/audio/useAudio', () => ({
  useAudio: () => ({ play: mockPlay, playFromUrl: jest.fn(), stop: mockStop, playingText: null }),
}));

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
async function press(testID: string) {
  fireEvent.press(screen.getByTestId(testID));
  await pass(0);
}

beforeAll(async () => {
  await loadTexts('study');
  await useUiStore.persist.rehydrate();
  useLocaleStore.setState({ locale: 'en' });
});
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  useCurrentWordListStore.setState({ currentId: null });
});
afterEach(() => jest.useRealTimers());

async function startLearning() {
  jest.spyOn(apiClient, 'get').mockResolvedValue(setOf(['หมา', 'แมว', 'นก']));
  render(
    <PanelContentArea width={390}>
      <SessionToneProvider tone="learn">
        <StudySessionScreenInner route={{ mode: 'learn' }} />
      </SessionToneProvider>
    </PanelContentArea>,
  );
  await pass(0);
  await press('study-start');
}

test('a word sounds by itself, unless the learner was faster', async () => {
  await startLearning();
  expect(mockPlay).not.toHaveBeenCalled();
  await pass(300);
  expect(mockPlay).toHaveBeenCalledWith('หมา');

  await press('study-next-word');
  await pass(200);
  await press('study-play-word');
  await pass(300);
  expect(mockPlay).toHaveBeenCalledTimes(2);
  expect(mockPlay).toHaveBeenLastCalledWith('แมว');
  expect(mockStop).not.toHaveBeenCalled();
  await press('study-play-word');
  expect(mockStop).toHaveBeenCalledTimes(1);
});

test('repeats that begin before the word sounds by itself go on, until the learner leaves', async () => {
  await startLearning();
  await press('study-loop');
  await pass(300);
  expect(mockPlay).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('study-loop')).toHaveTextContent('Loop 1/10');

  expect(mockSilence).not.toHaveBeenCalled();
  screen.unmount();
  expect(mockSilence).toHaveBeenCalled();
});

test('meanings stay hidden until asked for, also of words further on', async () => {
  await startLearning();
  expect(screen.queryByText('หมา en')).toBeNull();
  await press('study-reveal-senses');
  expect(screen.getByText('หมา en')).toBeOnTheScreen();

  for (const index of [1, 2]) {
    await press('study-session-words');
    await press(`study-session-word-${index}`);
    expect(screen.getByTestId('study-revisit-banner')).toBeOnTheScreen();
    await press('study-reveal-senses');
    expect(within(screen.getByTestId('study-senses')).getByText(/ en$/)).toBeOnTheScreen();
    await press('study-back-to-current');
  }
  expect(screen.getByText('หมา en')).toBeOnTheScreen();
});

test('a word saved late is saved, but no longer asks for its lists', async () => {
  let confirm = () => {};
  jest.spyOn(apiClient, 'post').mockReturnValue(new Promise((resolve) => (confirm = () => resolve({}))));
  await startLearning();
  await press('study-save-word');
  await press('study-session-words');
  await press('study-session-word-1');
  await act(async () => confirm());
  expect(screen.queryByTestId('word-lists-of-word')).toBeNull();

  await press('study-back-to-current');
  expect(screen.getByTestId('study-save-word')).toHaveAccessibleName('Saved to lists');
  await press('study-save-word');
  expect(screen.getByTestId('word-lists-of-word')).toBeOnTheScreen();
});
