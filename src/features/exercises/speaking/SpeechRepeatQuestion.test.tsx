import { act, fireEvent, render, screen } from '@testing-library/react-native';

import type { CourseV3QuestionOf } from '@/features/courseContent/cardTypes';
import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { textIn } from '@/features/courseContent/testUnit';
import { TEST_UNIT } from '@/features/lessonCards/questions/testUnit';
import { buildVocabIndexV3 } from '@/features/lessonKit/cards/unitIndex';
import { SessionFooterProvider } from '@/features/lessonKit/frame/sessionFooter';
import { SessionFooterDock } from '@/features/lessonKit/frame/SessionFooterDock';
import {
  CourseV3RuntimeProvider,
  SessionToneProvider,
  type SpeechEvaluationResult,
} from '@/features/lessonKit/runtime/runtimeContext';
import { ApiError } from '@/services/apiClient';
import { useRecorder } from '@/services/audio/useRecorder';

import { SpeechRepeatQuestion } from './SpeechRepeatQuestion';
import { resolveSpeechTarget } from './speechTarget';

jest.mock('@/services/audio/useRecorder', () => ({ useRecorder: jest.fn() }));

const recorder = {
  permissionGranted: true,
  recordingUnavailable: false,
  startRecording: jest.fn(),
  stopRecording: jest.fn(),
  getStartDiagnostic: () => null,
  prewarmRecording: jest.fn(),
};
const evaluateSpeech = jest.fn<Promise<SpeechEvaluationResult>, [unknown]>();
const onAttempt = jest.fn();
const onSpeechResult = jest.fn();

const vocabIndex = buildVocabIndexV3(TEST_UNIT);
const speechRepeat = (fields: Partial<CourseV3QuestionOf<'speech_repeat'>>) =>
  ({ id: 'q', type: 'speech_repeat', question: textIn('Say it'), ...fields }) as const;

function ask(props: Partial<React.ComponentProps<typeof SpeechRepeatQuestion>> = {}) {
  return render(
    <CourseV3RuntimeProvider actions={{ evaluateSpeech, playAudio: async () => {} }}>
      <SessionToneProvider tone="neutral">
        <SessionFooterProvider>
          <SpeechRepeatQuestion
            question={speechRepeat({ targetSlug: TEST_UNIT.vocabulary[0].slug })}
            unit={TEST_UNIT}
            vocabIndex={vocabIndex}
            locale="en"
            levelTheme={getCourseV3LevelTheme('LEVEL_1', false)}
            trainerArtifacts={new Map()}
            onAttempt={onAttempt}
            onSpeechResult={onSpeechResult}
            solved={false}
            {...props}
          />
          <SessionFooterDock />
        </SessionFooterProvider>
      </SessionToneProvider>
    </CourseV3RuntimeProvider>,
  );
}

const touch = (name: 'Grant' | 'Release') =>
  act(async () => screen.getByTestId('course-v3-record').props[`onResponder${name}`]({ nativeEvent: {} }));

async function speak(ms = 1000) {
  await touch('Grant');
  act(() => jest.advanceTimersByTime(ms));
  await touch('Release');
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(useRecorder).mockReturnValue(recorder as unknown as ReturnType<typeof useRecorder>);
  recorder.startRecording.mockResolvedValue(undefined);
  recorder.stopRecording.mockResolvedValue({ audioData: 'UklG', format: 'wav' });
});
afterEach(() => jest.useRealTimers());

test('59 is not enough, though the words were right; 60 is', async () => {
  ask();
  evaluateSpeech.mockResolvedValueOnce({ score: 59, scoreBasis: 'accuracy', recognizedText: 'หมา !' });
  await speak();
  expect(evaluateSpeech).toHaveBeenCalledWith({
    audioData: 'UklG',
    format: 'wav',
    referenceText: 'หมา',
  });
  expect(screen.getByText('You said the right words — work on your tones.')).toBeTruthy();
  expect(onAttempt).toHaveBeenLastCalledWith(false);

  evaluateSpeech.mockResolvedValueOnce({ score: 60, scoreBasis: null, recognizedText: '' });
  await speak();
  expect(screen.getByText('Nice pronunciation — keep it up!')).toBeTruthy();
  expect(screen.queryByText(/Recognized/)).toBeNull();
  expect(onAttempt).toHaveBeenLastCalledWith(true);
  expect(onSpeechResult).toHaveBeenCalledTimes(2);
});

test('A failed evaluation counts as no attempt, and tells what the server says about it', async () => {
  ask();
  evaluateSpeech.mockRejectedValueOnce(new ApiError(500));
  await speak();
  expect(screen.getByText(/temporarily unavailable/)).toBeTruthy();
  const locked = new ApiError(403, { code: 'AI_LOCKED_LEARN_WORDS', detail: 'Learn 5 words first' });
  evaluateSpeech.mockRejectedValueOnce(locked);
  await speak();
  expect(screen.getByText('Learn 5 words first')).toBeTruthy();
  expect(onAttempt).not.toHaveBeenCalled();
});

test('A hold that was too short is dropped, with or without sound', async () => {
  ask();
  recorder.stopRecording.mockRejectedValueOnce(
    Object.assign(new Error('silent'), { code: 'NO_AUDIO_CAPTURED' }),
  );
  await speak(100);
  await speak(100);
  expect(evaluateSpeech).not.toHaveBeenCalled();
  expect(screen.queryByTestId('course-v3-speech-failed')).toBeNull();
});

test('A result that comes once the question has closed changes nothing', async () => {
  const { unmount } = ask();
  let answer = (_reply: SpeechEvaluationResult) => {};
  evaluateSpeech.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await speak();
  unmount();
  await act(async () => answer({ score: 90, scoreBasis: null, recognizedText: 'หมา' }));
  expect(onAttempt).not.toHaveBeenCalled();
});

test('A recording that is ready only once the question has closed is not sent', async () => {
  const { unmount } = ask();
  let hand = (_recording: object) => {};
  recorder.stopRecording.mockReturnValueOnce(new Promise((resolve) => (hand = resolve)));
  await speak();
  unmount();
  await act(async () => hand({ audioData: 'UklG', format: 'wav' }));
  expect(evaluateSpeech).not.toHaveBeenCalled();
});

test.each([
  ['completion', [true]],
  ['first-attempt', [false, true]],
] as const)('Skipping under "%s"', (scoring, attempts) => {
  ask({ scoring });
  fireEvent.press(screen.getByTestId('course-v3-speech-skip'));
  expect(onAttempt.mock.calls.flat()).toEqual(attempts);
});

describe('What to say', () => {
  const trainerArtifacts = new Map([['t1', { trainerId: 't1', thai: 'แมวกิน', ipa: '' }]]);
  const resolve = (fields: Partial<CourseV3QuestionOf<'speech_repeat'>>) =>
    resolveSpeechTarget(speechRepeat(fields), {
      unit: TEST_UNIT,
      vocabIndex,
      trainerArtifacts,
      locale: 'en',
    });

  test.each([
    [{ phraseId: 'p1' }, 'สวัสดี', 'audio/phrases/p1.mp3'],
    [{ sentenceId: 's1' }, 'แมวกินปลา', 'audio/sentences/s1.mp3'],
  ])('%o', (fields, thai, path) => {
    expect(resolve(fields)).toMatchObject({ thai, audioPaths: [path] });
  });

  test('A paragraph joins what the learner built with what was given', () => {
    const parts = [{ thai: 'สวัสดี', ipa: 'sawatdii' }, { trainerId: 't1' }];
    const target = resolve({ trainerParagraph: { parts }, phraseId: 'p1' });
    expect(target).toMatchObject({ thai: 'สวัสดี แมวกิน', ipa: 'sawatdii' });
    expect(target.audioPaths.map((path) => path.split('/')[1])).toEqual(['phrases', 'trainer']);
  });

  test('The first reference decides, even when it leads nowhere', () => {
    expect(() => resolve({ targetSlug: 'gone', phraseId: 'p1' })).toThrow('speech_repeat 引用未命中素材池');
    expect(() => resolve({})).toThrow('(none)');
  });
});
