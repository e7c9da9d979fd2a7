import { findWord } from '../content/wordBank';
import { learnWords, suspendWord } from '../learning/learnedWords';
import { openTestLearners, type TestLearner, travelTo } from '../learning/testLearners';
import { syllableRoutes } from './syllableRoutes';
import { typingRoutes } from './typingRoutes';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
  learners.app.route('/', syllableRoutes(learners.context)).route('/', typingRoutes(learners.context));
});
afterAll(() => learners.close());

const SYLLABLES = '/api/training/syllable/session';
const TYPING = '/api/training/typing/v3/session';

const idOf = (thai: string) => findWord(thai)!.id;

async function learnerOf(...words: string[]): Promise<TestLearner & { listId: string }> {
  const learner = learners.newLearner();
  await learnWords(learners.context, learner.id, words.map(idOf));
  const { data: list } = await learner('POST', '/api/word-lists', { name: 'All' });
  await learner('POST', `/api/word-lists/${list.id}/import`, { text: words.join('\n'), preview: false });
  return Object.assign(learner, { listId: list.id });
}

const asked = async (learner: TestLearner, query = '') => {
  const { questions } = await learner('GET', `${SYLLABLES}?limit=10${query}`);
  return questions.map(({ word }: { word: { thai: string } }) => word.thai);
};

const cutRight = (learner: TestLearner, thai: string, isCorrect: boolean) =>
  learner('POST', SYLLABLES, { wordId: idOf(thai), isCorrect });

test('syllables: words that are said otherwise than written come first, and what was wrong comes again', async () => {
  const learner = await learnerOf('น้ำ', 'อาหาร', 'ผลไม้', 'ถนน');
  expect(await asked(learner)).toEqual(['ถนน', 'ผลไม้', 'อาหาร', 'น้ำ']);

  await cutRight(learner, 'ถนน', true);
  await cutRight(learner, 'ผลไม้', false);
  expect(await asked(learner)).toEqual(['ผลไม้', 'อาหาร', 'น้ำ', 'ถนน']);
  const { questions, stats } = await learner('GET', `${SYLLABLES}?limit=0`);
  expect(questions).toEqual([]);
  expect(stats).toEqual({ learningCount: 2, dueCount: 0, masteredCount: 0, totalStudied: 2, newCount: 2 });

  travelTo(learner, 1);
  expect((await asked(learner)).slice(0, 2)).toEqual(['ผลไม้', 'ถนน']);
  expect(await cutRight(learner, 'ไหม', true)).toMatchObject({ status: 400 });
});

test('syllables: who has nothing to practise learns why', async () => {
  const none = (learner: TestLearner, query = '') => learner('GET', `${SYLLABLES}?limit=10${query}`);
  const counts = { questions: [], playableCount: 0, minRequired: 1 };
  expect(await none(learners.newLearner())).toMatchObject({ ...counts, emptyReason: 'no_learned_words' });

  const learner = await learnerOf('ผลไม้');
  const { data: other } = await learner('POST', '/api/word-lists', { name: 'Empty' });
  const inOther = `&currentWordListId=${other.id}`;
  expect(await none(learner, inOther)).toMatchObject({ ...counts, emptyReason: 'current_list_no_learned' });
  expect(await asked(learner, `&currentWordListId=${learner.listId}`)).toEqual(['ผลไม้']);
  expect(await none(learner, '&currentWordListId=gone')).toMatchObject({
    status: 403,
    code: 'CURRENT_WORD_LIST_NOT_SUBSCRIBED',
  });

  await suspendWord(learners.context, learner.id, idOf('ผลไม้'));
  expect(await none(learner)).toMatchObject({ ...counts, emptyReason: 'not_enough_learned_words' });
  expect(await none(learner, '&unitId=none')).toMatchObject({ status: 404 });
  // A unit's words needn't be learned.
  expect((await asked(learner, '&unitId=LEVEL_1_UNIT_1')).length).toBeGreaterThan(3);
});

test('typing: sentences that were typed right make room for others until they are due', async () => {
  const learner = learners.newLearner();
  const session = (limit: number, level = 1) => learner('GET', `${TYPING}?level=${level}&limit=${limit}`);
  const first = await session(5);
  expect(first.sentences).toHaveLength(5);
  expect(first.stats).toMatchObject({ masteredCount: 0, dueCount: 0, totalStudied: 0 });
  expect(first.sentences[0]).toMatchObject({
    thai: 'สวัสดีครับ',
    meaning: 'Hello.',
    audioUrl: expect.stringContaining('/media/tts/'),
  });
  const words = new Set<string>(
    first.sentences.flatMap((one: { words: { globalWordId: string }[] }) =>
      one.words.map((word) => word.globalWordId),
    ),
  );
  await Promise.all(
    [...words].map((globalWordId) => learner('POST', TYPING, { globalWordId, isCorrect: true })),
  );

  const next = await session(5);
  const idsOf = ({ sentences }: { sentences: { id: string }[] }) => sentences.map(({ id }) => id);
  expect(idsOf(next).filter((id) => idsOf(first).includes(id))).toEqual([]);
  expect(next.stats.totalStudied).toBe(words.size);
  travelTo(learner, 1);
  expect((await session(0)).stats.dueCount).toBe(words.size);
  expect((await session(10, 2)).sentences).toEqual([]);
});
