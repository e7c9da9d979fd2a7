import { apiClient } from '@/services/apiClient';
import { trackTrainingCompleted } from '@/services/telemetry';
import { studyLogger } from '@/services/telemetry/loggers';

import { createIpaTraining } from './ipaTraining';
import type { IpaTrainingQuestion, SoundType } from './types';

jest.mock('@/services/telemetry', () => ({
  ...jest.requireActual('@/services/telemetry'),
  trackTrainingCompleted: jest.fn(),
}));

let made = 0;
function questions(count: number): IpaTrainingQuestion[] {
  return Array.from({ length: count }, () => ({
    id: `q${++made}`,
    word: { id: 'w-gin', thai: 'กิน', ipa: 'gin', translation: 'eat' },
    thaiLetter: 'ก',
    vowelPattern: '◌ิ',
    maskedIpa: '_in',
    options: ['g', 'k'],
    correctAnswer: 'g',
  }));
}

const get = jest.spyOn(apiClient, 'get');
const post = jest.spyOn(apiClient, 'post');
beforeEach(() => {
  jest.clearAllMocks();
  for (const level of ['info', 'warn'] as const) jest.spyOn(studyLogger, level).mockImplementation(() => {});
  post.mockResolvedValue(null);
});

const replyWith = (count: number) => get.mockResolvedValueOnce({ questions: questions(count) });

function open(type: SoundType = 'initials', unitId?: string) {
  const { store, actions } = createIpaTraining(type, unitId);
  const answerAndGoOn = async (isCorrect = true) => {
    actions.submitAnswer(isCorrect ? 'g' : 'k', isCorrect);
    await actions.handleNext();
  };
  return { ...actions, answerAndGoOn, now: store.getState };
}

test('a session of three ends with its result, told once', async () => {
  const training = open();
  replyWith(3);
  await training.startTraining({ limit: 3 });
  await training.answerAndGoOn(false);
  await training.handleSkip();
  expect(training.now().phase).toBe('quiz');
  await training.answerAndGoOn();
  expect(training.now()).toMatchObject({
    phase: 'results',
    stats: { total: 3, correct: 1 },
    lastResult: { total: 3, correct: 1, maxStreak: 1 },
  });
  expect(trackTrainingCompleted).toHaveBeenCalledTimes(1);
  expect(post.mock.calls.map(([, body]) => body)).toEqual([
    { isCorrect: false, wordId: 'w-gin', thaiLetter: 'ก' },
    { isCorrect: true, wordId: 'w-gin', thaiLetter: 'ก' },
  ]);
});

test('a continuous session asks for more before it runs out, and waits where it has', async () => {
  const training = open('vowels', 'LEVEL_1_UNIT_1');
  replyWith(5);
  await training.startTraining({ mode: 'continuous', limit: 10 });
  await training.answerAndGoOn();
  expect(get).toHaveBeenCalledTimes(1);

  replyWith(2);
  await training.answerAndGoOn();
  expect(get.mock.calls.map(([path]) => path)).toEqual([
    '/api/vowels/training/session?limit=50&unitId=LEVEL_1_UNIT_1',
    '/api/vowels/training/session?limit=20&unitId=LEVEL_1_UNIT_1',
  ]);
  expect(training.now()).toMatchObject({ currentIndex: 2, questions: { length: 7 } });

  // Nothing more comes: the last question stays until something does.
  get.mockRejectedValue(new Error('offline'));
  for (let at = 2; at < 8; at++) await training.answerAndGoOn();
  expect(training.now()).toMatchObject({ currentIndex: 6, phase: 'quiz', startStatus: 'ready' });
  replyWith(1);
  await training.answerAndGoOn();
  expect(training.now()).toMatchObject({ currentIndex: 7, showFeedback: false });

  training.confirmExit();
  expect(training.now().phase).toBe('results');
  expect(trackTrainingCompleted).not.toHaveBeenCalled();
});

test('quick mode shows only wrong answers', async () => {
  const training = open();
  replyWith(2);
  await training.startTraining({ limit: 2 });
  training.enableSkipCorrect();
  training.submitAnswer('k', false);
  expect(training.now()).toMatchObject({ showFeedback: true, lastSelectedAnswer: 'k' });
  await training.handleNext();
  training.submitAnswer('g', true);
  expect(training.now()).toMatchObject({ phase: 'results', showFeedback: false });
});

test('a start that failed can be tried again; one without questions says so', async () => {
  const training = open();
  get.mockRejectedValueOnce(new Error('offline'));
  await training.startTraining({ limit: 5 });
  expect(training.now()).toMatchObject({ startStatus: 'error', phase: 'setup' });
  replyWith(0);
  await training.restart();
  expect(training.now()).toMatchObject({ startStatus: 'empty', phase: 'setup', error: null });
});

test('a failed look at the progress keeps the last figures', async () => {
  const training = open('finals');
  get.mockResolvedValueOnce({
    stats: { total: 1 },
    finals: [{ thaiLetter: 'ง', finalSound: 'ng', mastery: 40 }],
  });
  await training.refetchProgress();
  get.mockRejectedValueOnce(new Error('offline'));
  await training.refetchProgress();
  expect(training.now()).toMatchObject({
    progressError: true,
    progressStats: { total: 1 },
    letterMastery: [{ char: 'ง', ipa: 'ng', mastery: 40 }],
  });
});
