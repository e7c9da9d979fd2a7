import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Pressable as mockPressable } from 'react-native';

import type { CourseV3CardProps } from '@/features/lesson/cards/cardProps';
import { SessionToneProvider } from '@/features/lesson/runtime/runtimeContext';
import { loadTexts } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { apiClient } from '@/services/apiClient';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';
import { useUiStore } from '@/stores/uiStore';
import { PanelContentArea } from '@/ui/layout/contentColumns';

import { StudySessionScreenInner } from './StudySessionScreen';
import { setOf } from './testSet';

jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  Stack: { Screen: () => null },
}));
jest.mock('@/services/audio/audioService', () => ({ audioService: {} }));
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

test('a double tap skips one question', async () => {
  await loadTexts('study');
  await useUiStore.persist.rehydrate();
  jest.spyOn(apiClient, 'get').mockResolvedValue(setOf(['first', 'second', 'third']));
  await openReview();
  await fireEvent.press(await screen.findByTestId('study-start'));
  for (const timestamp of [1000, 1150]) {
    await fireEvent.press(screen.getByTestId('study-skip'), { nativeEvent: { timestamp } });
  }
  expect(screen.getByLabelText('second')).toBeOnTheScreen();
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
