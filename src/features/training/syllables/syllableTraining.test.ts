import { ApiError, TimeoutError } from '@/services/apiErrors';
import { trackTrainingCompleted } from '@/services/telemetry';

import { fetchSyllableSession, postSyllableAnswer } from './api';
import { createSyllableTraining, type SyllableRoute } from './syllableTraining';
import type { SyllableQuestion } from './types';

jest.mock('./api');
jest.mock('@/services/telemetry');
jest.mock('@/stores/currentWordListStore', () => ({
  withCurrentWordList: (call: (id: string) => unknown) => call('list-1'),
}));

const fetchSession = jest.mocked(fetchSyllableSession);
beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(postSyllableAnswer).mockRejectedValue(new Error('offline'));
});

let asked = 0;
const questions = (count: number): SyllableQuestion[] =>
  Array.from({ length: count }, () => {
    const id = `q${++asked}`;
    return { id, word: { id: `w-${id}`, thai: 'ผลไม้' }, tone_answer: [] };
  });
const replyOnce = (count: number) => fetchSession.mockResolvedValueOnce({ questions: questions(count) });

const DETAILS = { userSegments: [], userTones: [], userSilentPositions: [], userLinkingPositions: [] };

async function begin(route: Partial<SyllableRoute> = {}) {
  const training = createSyllableTraining({ mode: 'normal', ...route });
  await training.actions.start();
  return { ...training.actions, state: training.store.getState };
}

test('a session of a fixed length ends with its score, though the server never hears of it', async () => {
  replyOnce(2);
  const { state, answer, goOn, skip, start } = await begin();
  expect(fetchSession).toHaveBeenCalledWith({ limit: 10 }, 'list-1');
  answer(true, DETAILS);
  await goOn();
  await skip();
  expect(state()).toMatchObject({ phase: { kind: 'results' }, stats: { total: 2, correct: 1 } });
  expect(postSyllableAnswer).toHaveBeenCalledTimes(1);
  expect(trackTrainingCompleted).toHaveBeenCalledTimes(1);

  replyOnce(1);
  await start();
  expect(state()).toMatchObject({ phase: { kind: 'quiz' }, currentIndex: 0, stats: { total: 0 } });
});

test('a continuous session asks for more in time, and never skips while it waits', async () => {
  replyOnce(3);
  const { state, answer, goOn, skip, finishEarly } = await begin({ mode: 'continuous', unitId: 'u1' });
  expect(fetchSession).toHaveBeenLastCalledWith({ limit: 15, unitId: 'u1' });
  let bring = () => {};
  fetchSession.mockReturnValueOnce(
    new Promise((resolve) => (bring = () => resolve({ questions: questions(20) }))),
  );
  answer(false, DETAILS);
  const moving = goOn();
  await skip();
  expect(state()).toMatchObject({ isMoving: true, currentIndex: 0, stats: { total: 1 } });
  bring();
  await moving;
  expect(state()).toMatchObject({ currentIndex: 1, answer: null, questions: { length: 23 } });

  finishEarly();
  expect(state().phase.kind).toBe('results');
  expect(trackTrainingCompleted).not.toHaveBeenCalled();
});

test('a skipped question takes no answer while the next ones are on their way', async () => {
  replyOnce(1);
  const { state, answer, skip } = await begin({ mode: 'continuous' });
  replyOnce(20);
  const moving = skip();
  answer(true, DETAILS);
  await moving;
  expect(state()).toMatchObject({ currentIndex: 1, answer: null, stats: { total: 1, correct: 0 } });
  expect(postSyllableAnswer).not.toHaveBeenCalled();
});

test('after the last question a continuous session goes on as soon as there are new ones', async () => {
  replyOnce(1);
  const { state, answer, goOn, skip } = await begin({ mode: 'continuous' });
  answer(true, DETAILS);
  fetchSession.mockRejectedValueOnce(new Error('offline'));
  await goOn();
  expect(state()).toMatchObject({ currentIndex: 0, answer: null });
  replyOnce(20);
  await skip();
  // It was answered: nothing was skipped.
  expect(state()).toMatchObject({ currentIndex: 1, stats: { total: 1, streak: 1 } });
});

test.each([
  [
    new ApiError(500, { title: 'Out of order' }),
    { kind: 'failed', message: 'Out of order', isOffline: false },
  ],
  [new TimeoutError('/api/training', 30_000), { kind: 'failed', isOffline: true }],
  [{ emptyReason: 'no_learned_words' }, { kind: 'failed', isOffline: false }],
  [{}, { kind: 'empty', empty: null }],
  [
    { emptyReason: 'no_learned_words', playableCount: 0, minRequired: 1 },
    { kind: 'empty', empty: { emptyReason: 'no_learned_words', playableCount: 0, minRequired: 1 } },
  ],
])('a start that brings %j', async (reply, phase) => {
  if (reply instanceof Error) fetchSession.mockRejectedValueOnce(reply);
  else fetchSession.mockResolvedValueOnce(reply);
  const { state } = await begin();
  expect(state().phase).toEqual(phase);
});
