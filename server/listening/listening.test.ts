import type { ListenSource } from '../../src/features/listening/types';
import { words } from '../content/wordBank';
import { finishUnits } from '../course/progress';
import { learnWords, reviewMeaning, suspendWord } from '../learning/learnedWords';
import { openTestLearners, type TestLearner, travelTo } from '../learning/testLearners';
import { spokenText } from '../speech/spokenAddress';
import { listeningRoutes } from './listeningRoutes';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
  learners.app.route('/', listeningRoutes(learners.context));
});
afterAll(() => learners.close());

const QUEUE = '/api/listen/queue?';

/** With a list of the bank's first words, in their order. */
async function listenerOf(count: number) {
  const learner = learners.newLearner();
  const { data } = await learner('POST', '/api/word-lists', { name: 'Mine', inputLocale: 'en' });
  const wordIds = words.slice(0, count).map(({ id }) => id);
  const list = await learners.context.database.documents.read(learner.id, 'word-list', data.id);
  const entries = wordIds.map((id) => ({ id: `entry-${id}`, globalWordId: id, addedAt: '2030-03-01' }));
  await learners.context.database.documents.write(
    learner.id,
    'word-list',
    { ...list!, words: entries },
    data.id,
  );
  return { learner, listId: data.id as string, wordIds };
}

const idsOf = (page: { items: { wordId: string }[] }) => page.items.map(({ wordId }) => wordId);

async function queueOf(learner: TestLearner, source: ListenSource, more = ''): Promise<string[]> {
  return idsOf(await learner('GET', `${QUEUE}source=${source}${more}`));
}

test('each source has its words in its order, each word once', async () => {
  const { learner, wordIds } = await listenerOf(6);
  const { context } = learners;
  const [first, second, third, , , known] = wordIds;
  await learnWords(context, learner.id, [third]);
  travelTo(learner, 1);
  await learnWords(context, learner.id, [first, second]);
  await suspendWord(context, learner.id, known);
  travelTo(learner, 2);
  await reviewMeaning(context, learner.id, second, `${second}-1`, true);
  expect(await learner('GET', `${QUEUE}countsOnly=1`)).toMatchObject({
    counts: { review: 2, new: 2, learned: 3, all: 5 },
  });
  expect(await queueOf(learner, 'review')).toEqual([third, first]);
  expect(await queueOf(learner, 'new')).toEqual(wordIds.slice(3, 5));
  expect(await queueOf(learner, 'learned')).toEqual([third, first, second]);
  expect(await queueOf(learner, 'all')).toEqual(wordIds.slice(0, 5));
});

test('who takes only the course hears its words, but not with a list of their own', async () => {
  const { learner, listId } = await listenerOf(1);
  await finishUnits(learners.context, learner.id, ['LEVEL_1_UNIT_1']);
  const all = await learner('GET', `${QUEUE}source=all`);
  expect(all.total).toBeGreaterThan(5);
  expect(all.items.at(-1)).toMatchObject({ origin: 'course', courseUnit: 'L1 U1' });
  expect(await queueOf(learner, 'all', `&currentWordListId=${listId}`)).toHaveLength(1);
});

test('windows follow each other in both directions, also in a shuffled order', async () => {
  const { learner, wordIds } = await listenerOf(120);
  for (const order of ['', '&shuffle=1']) {
    const ask = (cursor: string) => learner('GET', `${QUEUE}source=new${order}${cursor}`);
    const first = await ask('');
    expect(first).toMatchObject({ startOrdinal: 1, total: 120, hasPrevious: false, resumed: false });
    const second = await ask(`&afterWordId=${first.nextAfterWordId}`);
    const third = await ask(`&afterWordId=${second.nextAfterWordId}`);
    expect(third).toMatchObject({ startOrdinal: 101, hasMore: false, nextAfterWordId: null });
    const played = [first, second, third].flatMap(idsOf);
    expect(played.toSorted()).toEqual(wordIds.toSorted());
    expect(played.join() === wordIds.join()).toBe(order === '');
    expect(idsOf(await ask(`&beforeWordId=${third.prevBeforeWordId}`))).toEqual(idsOf(second));
  }
  expect(await learner('GET', `${QUEUE}source=new&afterWordId=w-gone`)).toMatchObject({
    status: 404,
    code: 'LISTEN_CURSOR_NOT_FOUND',
  });
});

test('a session goes on where the last one of that list and source was, until the queue is finished', async () => {
  const { learner, listId, wordIds } = await listenerOf(60);
  const session = { sessionId: 'listen-1-abc', scope: listId, source: 'new', seconds: 12 };
  const report = (fields: object) => learner('POST', '/api/listen/progress', { ...session, ...fields });
  const address = `${QUEUE}currentWordListId=${listId}&source=new`;
  await report({ current: { wordId: wordIds[54] } });
  const resumed = await learner('GET', address);
  expect(resumed).toMatchObject({ resumed: true, startOrdinal: 55, hasPrevious: true, total: 60 });
  expect(idsOf(resumed)[0]).toBe(wordIds[54]);
  expect(await learner('GET', `${address}&previewOnly=1`)).toMatchObject({
    resumed: true,
    startOrdinal: 55,
    total: 60,
    first: { wordId: wordIds[54], thai: words[54].thai },
  });
  expect(await learner('GET', `${address}&fromStart=1`)).toMatchObject({ resumed: false, startOrdinal: 1 });
  // Another source, or all lists together, has a place of its own.
  expect(await learner('GET', `${QUEUE}source=new`)).toMatchObject({ resumed: false });

  await report({ seconds: 0, completed: true });
  expect(await learner('GET', address)).toMatchObject({ resumed: false, startOrdinal: 1 });
  for (const broken of [{ seconds: 61 }, { scope: 'nobody' }, { current: { wordId: 'w-gone' } }]) {
    expect((await report(broken)).status).toBe(400);
  }
});

test('a unit says the word, its meaning in the right language, and the example of its first sense', async () => {
  const { learner, listId } = await listenerOf(1);
  const [{ id: wordId, thai, example, senses }] = words;
  const lists = learners.context.database.documents;
  await lists.update(
    learner.id,
    'word-list',
    (list) => ({ ...list!, words: [{ ...list!.words[0], own: { zh: '我的意思' } }] }),
    listId,
  );
  const items = [`${wordId}-1`, `${wordId}-own`, `${wordId}-99`].map((senseKey) => ({ wordId, senseKey }));
  const { units } = await learner('POST', '/api/listen/units', { items });
  const said = (address: string) => {
    const [voice, name] = new URL(address).pathname.split('/').slice(-2);
    return [voice, spokenText(name)];
  };
  expect(units).toHaveLength(2);
  expect(units[0]).toMatchObject({ thai, meaning: senses[0].en, example: { th: example.th } });
  expect(said(units[0].audio.meaning)).toEqual(['en', senses[0].en]);
  expect(said(units[0].audio.example)).toEqual(['woman', example.th]);
  expect(units[1]).toMatchObject({ meaning: '我的意思' });
  expect(units[1].example).toBeUndefined();
  expect(said(units[1].audio.meaning)).toEqual(['zh', '我的意思']);
  expect(await learner('POST', '/api/listen/units', { items: [{ wordId: 'w-gone' }] })).toMatchObject({
    status: 400,
    code: 'LISTEN_INVALID_WORD',
  });
});
