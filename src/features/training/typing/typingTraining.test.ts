import { trackTrainingCompleted } from '@/services/telemetry';

import { fetchTypingSession, postTypedWord } from './api';
import { averageWpm } from './sentenceResults';
import type { TypingFigures, TypingSentence, TypingSessionResponse } from './types';
import { createTypingTraining } from './typingTraining';

jest.mock('./api');
jest.mock('@/services/telemetry');

const fetchSession = jest.mocked(fetchTypingSession);
beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(postTypedWord).mockRejectedValue(new Error('offline'));
});

const sentence = (id: string): TypingSentence => ({
  id,
  thai: 'ฉันหิวแล้ว',
  ipa: '',
  meaning: '',
  words: [{ thai: 'ฉัน', globalWordId: 'w-chan' }, { thai: 'หิว' }, { thai: 'แล้ว', globalWordId: 'w-laeo' }],
});
const figures = (totalWords: number): TypingFigures => ({
  masteredCount: 0,
  totalWords,
  dueCount: 0,
  totalStudied: 0,
});

test('what is typed counts for the sentence, each word for the server, and a skipped sentence as wrong', async () => {
  fetchSession.mockResolvedValueOnce({ sentences: ['a', 'b'].map(sentence), stats: figures(3) });
  const { store, actions } = createTypingTraining();
  await actions.start();
  actions.type('ฉันหิว');
  actions.submit();
  actions.type('ฉันหิวแล้ว');
  actions.submit();
  expect(jest.mocked(postTypedWord).mock.calls).toEqual([
    ['w-chan', true],
    ['w-laeo', false],
  ]);
  expect(store.getState()).toMatchObject({ input: 'ฉันหิว', stats: { total: 1, correct: 1 } });

  actions.goOn();
  actions.skip();
  const { phase, stats, results } = store.getState();
  expect(phase).toBe('results');
  expect(stats).toMatchObject({ total: 2, correct: 1, streak: 0, maxStreak: 1 });
  expect(results.map(({ stats: { accuracy } }) => accuracy)).toEqual([100, 0]);
  expect(averageWpm(results)).toBe(Math.round(results[0].stats.wpm / 2));
  expect(postTypedWord).toHaveBeenCalledTimes(2);
  expect(trackTrainingCompleted).toHaveBeenCalledTimes(1);
});

test('figures of a level that was left again are dropped', async () => {
  let bringFirst = (_reply: TypingSessionResponse) => {};
  fetchSession.mockReturnValueOnce(new Promise((resolve) => (bringFirst = resolve)));
  fetchSession.mockResolvedValueOnce({ sentences: [], stats: figures(4) });
  const { store, actions } = createTypingTraining();
  const first = actions.loadFigures();
  actions.setLevel(4);
  bringFirst({ sentences: [], stats: figures(1) });
  await first;
  expect(store.getState()).toMatchObject({ figures: { totalWords: 4 }, isLoadingFigures: false });
});

test('sentences are of the level that was chosen last, also when they were on their way already', async () => {
  fetchSession.mockImplementation(async (level, limit) => ({
    sentences: [sentence(`${limit} of level ${level}`)],
    stats: figures(level),
  }));
  const { store, actions } = createTypingTraining();
  void actions.start();
  actions.setLevel(4);
  actions.setQuestionLimit(5);
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect(store.getState()).toMatchObject({ phase: 'training', sentences: [{ id: '5 of level 4' }] });
});
