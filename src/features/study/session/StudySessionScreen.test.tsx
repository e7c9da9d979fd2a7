import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect as mockUseEffect } from 'react';
import { Pressable as mockPressable } from 'react-native';

import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { loadTexts } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { handleBack } from '@/platform/backHandler/backHandler';
import { apiClient } from '@/services/apiClient';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';
import { useUiStore } from '@/stores/uiStore';
import { PanelContentArea } from '@/ui/layout/contentColumns';

import { StudySessionScreenInner } from './StudySessionScreen';
import { setOf } from './testSet';

let mockComeBack: () => void;
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  Stack: { Screen: () => null },
  useFocusEffect(effect: () => void) {
    mockUseEffect(() => {
      mockComeBack = effect;
      effect();
    }, [effect]);
  },
}));
jest.mock('@/services/audio/audioService', () => ({ audioService: { stop: async () => {} } }));
jest.mock('@/features/exercises/speaking/RecordingOverlay', () => ({ RecordingOverlay: () => null }));
jest.mock('../learn/LearnWordStep', () => ({ LearnWordStep: () => null }));
jest.mock('@/features/lessonCards/questions/QuestionCardV3', () => ({
  QuestionCardV3({ card, onAnswer, onComplete }: CourseV3CardProps<'question'>) {
    const answer = () => {
      onAnswer(true);
      onComplete();
    };
    const Button = mockPressable;
    return <Button accessibilityRole="button" accessibilityLabel={card.question.id} onPress={answer} />;
  },
}));

afterEach(() => jest.restoreAllMocks());

async function openReview(): Promise<void> {
  await render(
    <PanelContentArea width={390}>
      <SessionToneProvider tone="review">
        <StudySessionScreenInner route={{ mode: 'review' }} />
      </SessionToneProvider>
    </PanelContentArea>,
  );
}

test('a double tap skips one question, and presses nothing on the result', async () => {
  await loadTexts('study');
  await useUiStore.persist.rehydrate();
  jest.spyOn(apiClient, 'get').mockResolvedValue(setOf(['first', 'second']));
  await openReview();
  await fireEvent.press(await screen.findByTestId('study-start'));
  const tap = (testID: string, timestamp: number) =>
    fireEvent.press(screen.getByTestId(testID), { nativeEvent: { timestamp } });
  await tap('study-skip', 1000);
  await tap('study-skip', 1150);
  expect(screen.getByLabelText('second')).toBeOnTheScreen();
  await tap('study-skip', 2000);
  await tap('study-result-continue', 2150);
  expect(screen.getByText('Retry Wrong')).toBeOnTheScreen();
});

test('a change of language makes a new set only before the start', async () => {
  await loadTexts('study');
  await useUiStore.persist.rehydrate();
  useLocaleStore.setState({ locale: 'en' });
  useCurrentWordListStore.setState({ currentId: null });
  const get = jest
    .spyOn(apiClient, 'get')
    .mockImplementation(async () => setOf(['first', 'second', 'third']));
  const post = jest.spyOn(apiClient, 'post').mockResolvedValue({});
  const switchTo = (locale: 'en' | 'zh') => act(async () => useLocaleStore.setState({ locale }));

  await openReview();
  expect(await screen.findByTestId('study-start')).toBeOnTheScreen();
  await switchTo('zh');
  expect(get.mock.calls.map(([path]) => /locale=(\w+)/.exec(path)?.[1])).toEqual(['en', 'zh']);

  await fireEvent.press(await screen.findByTestId('study-start'));
  await fireEvent.press(screen.getByLabelText('first'));
  await switchTo('en');
  expect(get).toHaveBeenCalledTimes(2);
  await fireEvent.press(screen.getByLabelText('second'));
  await fireEvent.press(screen.getByLabelText('third'));
  expect(post).toHaveBeenCalledTimes(3);
  expect(screen.getByText('3/3')).toBeOnTheScreen();
});

test('a set that ends while the learner is asked whether to leave has nothing more to ask', async () => {
  await loadTexts('study');
  await useUiStore.persist.rehydrate();
  jest.spyOn(apiClient, 'get').mockResolvedValue(setOf(['only']));
  jest.spyOn(apiClient, 'post').mockResolvedValue({});
  await openReview();
  await fireEvent.press(await screen.findByTestId('study-start'));
  const answer = screen.getByLabelText('only');
  await act(async () => handleBack());
  expect(screen.getByText('Confirm Exit?')).toBeOnTheScreen();
  await fireEvent.press(answer);
  expect(screen.getByTestId('study-result')).toBeOnTheScreen();
  expect(screen.queryByText('Confirm Exit?')).toBeNull();
});

test('whoever had nothing to review and comes back with words can start', async () => {
  await loadTexts('study');
  await useUiStore.persist.rehydrate();
  jest
    .spyOn(apiClient, 'get')
    .mockResolvedValueOnce(setOf([]))
    .mockResolvedValue(setOf(['first']));
  await openReview();
  expect(await screen.findByTestId('study-nothing-due')).toBeOnTheScreen();
  await act(async () => mockComeBack());
  expect(screen.getByTestId('study-start')).toBeOnTheScreen();
});
