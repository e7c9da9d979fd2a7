import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseV3Card } from '@/features/courseContent/cardTypes';
import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { makeWord, textIn, unitWith } from '@/features/courseContent/testUnit';
import type { CourseUnitV3 } from '@/features/courseContent/types';
import { CourseV3CardRenderer } from '@/features/lesson/cards/CardRenderer';
import { buildVocabIndexV3 } from '@/features/lessonKit/cards/unitIndex';
import { SessionFooterProvider } from '@/features/lessonKit/frame/sessionFooter';
import { CourseV3RuntimeProvider, SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { audioService } from '@/services/audio/audioService';
import { captureError } from '@/services/telemetry';
import { useUiStore } from '@/stores/uiStore';

// It needs a device.
jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));
jest.mock('@/services/telemetry', () => ({
  ...jest.requireActual('@/services/telemetry'),
  captureError: jest.fn(),
}));

const word = (thai: string) => {
  const { slug: _, exampleSentence: __, ...spoken } = makeWord(thai);
  return spoken;
};
const unit = unitWith([], [makeWord('หมา'), makeWord('แมว')]);
const clip = courseAudioAssetPath;

const playAudio = jest.fn<Promise<void>, [string, { speed?: number }?]>();
const played = () => playAudio.mock.calls.map(([path]) => path);
const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
const tap = (testID: string) => fireEvent.press(screen.getByTestId(testID));

function showCard(card: CourseV3Card, metadata?: CourseUnitV3['metadata']) {
  const onComplete = jest.fn();
  render(
    <CourseV3RuntimeProvider actions={{ playAudio }}>
      <SessionToneProvider tone="level1">
        <SessionFooterProvider>
          <CourseV3CardRenderer
            card={card}
            unit={{ ...unit, metadata }}
            vocabIndex={buildVocabIndexV3(unit)}
            locale="en"
            levelTheme={getCourseV3LevelTheme('LEVEL_1', false)}
            trainerArtifacts={new Map()}
            onComplete={onComplete}
            onAnswer={jest.fn()}
            onTrainerArtifact={jest.fn()}
          />
        </SessionFooterProvider>
      </SessionToneProvider>
    </CourseV3RuntimeProvider>,
  );
  return onComplete;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  Dimensions.set({ window: { width: 390, height: 844, scale: 1, fontScale: 1 } });
  playAudio.mockResolvedValue(undefined);
  useUiStore.setState({ autoPlay: true, autoPlayExample: true });
});
afterEach(() => jest.useRealTimers());

describe('a word', () => {
  const vocab: CourseV3Card = { kind: 'vocab', slug: 'w-หมา' };
  const itself = clip.vocab('w-หมา');
  const example = clip.vocabExample('w-หมา');

  test('is said by itself, then its example, once', async () => {
    showCard(vocab);
    await wait(300);
    expect(played()).toEqual([itself]);
    await wait(300);
    expect(played()).toEqual([itself, example]);
    fireEvent.press(screen.getAllByTestId('course-v3-audio-1')[0]);
    await wait(1000);
    expect(played()).toEqual([itself, example, itself]);
  });

  test.each([
    ['only the word when examples are off', { autoPlayExample: false }, [itself]],
    ['nothing when auto-play is off', { autoPlay: false }, []],
  ])('%s', async (_what, settings, expected) => {
    useUiStore.setState(settings);
    showCard(vocab);
    await wait(1000);
    expect(played()).toEqual(expected);
  });

  test('its example doesn’t cut off what the learner plays meanwhile', async () => {
    jest.spyOn(audioService, 'isPlaybackInProgress').mockReturnValueOnce(true);
    showCard(vocab);
    await wait(1000);
    expect(played()).toEqual([itself]);
  });

  test('its example waits for nothing when the word can’t be played', async () => {
    playAudio.mockRejectedValue(new Error('404'));
    showCard(vocab);
    await wait(1000);
    expect(played()).toEqual([itself]);
  });
});

test('of a word set, one word is open at a time', () => {
  showCard({ kind: 'vocab_builder', items: [{ slug: 'w-หมา' }, { slug: 'w-แมว' }] });
  const open = () =>
    ['หมา', 'แมว'].filter(
      (thai) => screen.getByTestId(`course-v3-vocab-builder-w-${thai}`).props.accessibilityState?.expanded,
    );
  expect(screen.getByText('core words')).toBeTruthy();
  tap('course-v3-vocab-builder-w-หมา');
  expect(open()).toEqual(['หมา']);
  tap('course-v3-vocab-builder-w-แมว');
  expect(open()).toEqual(['แมว']);
  tap('course-v3-vocab-builder-w-แมว');
  expect(open()).toEqual([]);
});

describe('a contrast', () => {
  const contrast = (left: string, right: string) => ({
    left: word(left),
    right: word(right),
    explanation: textIn('Listen'),
  });
  const drill: CourseV3Card = {
    kind: 'contrast_drill',
    title: textIn('Tunes'),
    contrasts: [contrast('มา', 'หมา'), contrast('เสือ', 'เสื้อ')],
  };

  test('plays both words, the second also when the first fails', async () => {
    playAudio.mockRejectedValueOnce(new Error('404'));
    showCard(drill);
    await wait(300);
    await wait(799);
    expect(played()).toEqual([clip.inlinePhrase('มา')]);
    await wait(1);
    expect(played()).toEqual(['มา', 'หมา'].map(clip.inlinePhrase));
    expect(captureError).toHaveBeenCalledTimes(1);
  });

  test('its second word doesn’t cut off what the learner plays meanwhile', async () => {
    jest.spyOn(audioService, 'isPlaybackInProgress').mockReturnValueOnce(true);
    showCard(drill);
    await wait(300);
    await wait(800);
    expect(played()).toEqual([clip.inlinePhrase('มา')]);
  });

  test('plays nothing of a pair that was left, and ends after the last', async () => {
    const onComplete = showCard(drill);
    await wait(299);
    tap('contrast-side-left');
    tap('course-v3-continue');
    await wait(300);
    await wait(800);
    expect(played()).toEqual(['เสือ', 'เสื้อ'].map(clip.inlinePhrase));
    expect(onComplete).not.toHaveBeenCalled();
    tap('course-v3-continue');
    expect(onComplete).toHaveBeenCalledTimes(1);
  });
});

test('a dialogue goes on line by line, each in its speaker’s voice', async () => {
  const onComplete = showCard({
    kind: 'dialogue',
    speakers: [
      { id: 'a', name: textIn('Nok'), role: 'female' },
      { id: 'b', name: textIn(' '), role: 'male' },
    ],
    turns: [
      { speakerId: 'a', ...word('มา') },
      { speakerId: 'b', ...word('ไป') },
    ],
  });
  expect(screen.getByText('Next line (1 / 2)')).toBeTruthy();
  await wait(300);
  tap('course-v3-dialogue-next');
  expect(screen.getByText('?', { includeHiddenElements: true })).toBeTruthy();
  tap('course-v3-dialogue-toggle-speed');
  await wait(300);
  expect(playAudio.mock.calls).toEqual([
    [clip.inlinePhrase('มา'), undefined],
    [clip.dialogueTurn('ไป', 'male'), { speed: 0.8 }],
  ]);
  expect(screen.getByText('meaning of มา')).toBeTruthy();
  tap('course-v3-dialogue-toggle-translation');
  expect(screen.queryByText('meaning of มา')).toBeNull();
  tap('course-v3-continue');
  expect(onComplete).toHaveBeenCalledTimes(1);
});

test('a walkthrough goes on once its question is answered', () => {
  const onComplete = showCard({
    kind: 'teach',
    title: 'Tones',
    steps: [
      {
        text: 'First',
        quiz: {
          question: 'Which?',
          options: [{ label: 'No' }, { label: 'Yes', correct: true }],
          feedback: 'So it is.',
        },
      },
      { text: 'Second' },
    ],
  });
  const canGoOn = () => !screen.getByTestId('course-v3-teach-next').props.accessibilityState?.disabled;
  expect(canGoOn()).toBe(false);
  tap('course-v3-teach-quiz-option-0');
  expect(canGoOn()).toBe(false);
  expect(screen.getByText(/^Try again/)).toBeTruthy();
  tap('course-v3-teach-quiz-option-1');
  expect(screen.getByText('So it is.')).toBeTruthy();
  tap('course-v3-teach-next');
  expect(screen.getByText('Second')).toBeTruthy();
  tap('course-v3-continue');
  expect(onComplete).toHaveBeenCalledTimes(1);
});

test('a pattern shows the sentence that the chosen words make', () => {
  showCard({
    kind: 'pattern',
    template: textIn('X goes to Y'),
    slots: [{ options: [{ slug: 'w-หมา' }, { slug: 'gone' }, word('ฉัน')] }, { options: [word('บ้าน')] }],
    examples: [],
  });
  const preview = () => screen.getByTestId('pattern-preview');
  expect(preview()).toHaveTextContent(/^หมา บ้าน/);
  tap('course-v3-pattern-0-1');
  expect(preview()).toHaveTextContent(/^ฉัน บ้าน/);
});

test('a sound board plays what sounds different, item by item', async () => {
  const item = (thai: string, sound: string) => ({ thai, ipa: 'a', sound: { thai: sound, ipa: 'a' } });
  const onComplete = showCard({
    kind: 'ipa_board',
    title: textIn('Vowels'),
    mode: 'vowel',
    items: [item('ะ', 'อะ'), item('ั', 'อะ'), item('า', 'อา')],
  });
  await wait(300);
  tap('course-v3-continue');
  await wait(300);
  expect(playAudio).toHaveBeenCalledTimes(1);
  tap('course-v3-continue');
  await wait(300);
  expect(played()).toEqual([clip.vowel('ะ', 'สระ อะ'), clip.vowel('า', 'สระ อา')]);
  tap('course-v3-continue');
  expect(onComplete).toHaveBeenCalledTimes(1);
});

test.each([
  ['a unit only its own words', 1, '1'],
  ['a milestone the words of other units', 0, '2'],
])('the summary counts for %s', (_what, wordCount, expected) => {
  showCard({ kind: 'ai_report' }, { wordCount });
  expect(screen.getByTestId('course-v3-milestone-stats')).toHaveTextContent(
    new RegExp(`^${expected}Words reviewed`),
  );
});
