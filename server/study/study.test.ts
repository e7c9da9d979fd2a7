import { setNow } from '../clock';
import { wordById, words } from '../content/wordBank';
import { courseLevels } from '../course/catalogue';
import { finishUnits } from '../course/progress';
import { glossesOf } from '../dictionary/glosses';
import { learnWords } from '../learning/learnedWords';
import { doneToday } from '../learning/learningHours';
import { openTestLearners, type TestLearner, travelTo } from '../learning/testLearners';
import { makeQuestion } from './questions';
import { wrongAnswersFor } from './wrongAnswers';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
});
afterAll(() => learners.close());

const SET = '/api/study/session/v3?locale=en';

/** Answers every question of a set. */
async function answer(
  learner: TestLearner,
  set: Awaited<ReturnType<TestLearner>>,
  isRight: (wordId: string) => boolean = () => true,
) {
  for (const { id } of set.questions) {
    const { wordId, senseKey } = set.questionMeta[id];
    const report = { sessionId: set.session.id, globalWordId: wordId, senseKey, timeSpent: 900 };
    const reply = await learner('POST', '/api/study/session', { ...report, isCorrect: isRight(wordId) });
    expect(reply.status).toBe(200);
  }
}

async function studentOf(listId: string): Promise<TestLearner> {
  const learner = learners.newLearner();
  await learner('POST', '/api/word-lists/public', { listId });
  return learner;
}

test('three days of learning and reviewing', async () => {
  const learner = await studentOf('shared-fruit');
  const first = await learner('GET', `${SET}&mode=learn`);
  const ids = Object.keys(first.wordEntries);
  expect(ids).toHaveLength(5);
  await answer(learner, first);
  expect(await learner('GET', '/api/study/daily-usage')).toMatchObject({ learnedToday: 5 });
  expect(await doneToday(learners.context, learner.id)).toMatchObject({ xp: 50 });
  expect(await learner('GET', '/api/study/due-count')).toMatchObject({ count: 0 });
  expect((await learner('GET', `${SET}&mode=review`)).meta).toEqual({
    hasDueReview: false,
    reviewEmptyReason: 'nothing_due',
  });

  travelTo(learner, 1);
  const review = await learner('GET', `${SET}&mode=review`);
  expect(review.questions).toHaveLength(5);
  expect(Object.values(review.questionMeta)).toContainEqual(
    expect.objectContaining({ isNewWord: false, source: { kind: 'wordList', name: 'Fruit stall' } }),
  );
  await answer(learner, review, (wordId) => wordId !== ids[0]);
  await answer(learner, review, (wordId) => wordId !== ids[0]);
  // What is sent again counts no further.
  expect(await doneToday(learners.context, learner.id)).toMatchObject({ xp: 40 });
  travelTo(learner, 2);
  // Neither does it on another day: a reply was lost, and the app closed until then.
  await answer(learner, review, (wordId) => wordId !== ids[0]);
  expect(await doneToday(learners.context, learner.id)).toMatchObject({ xp: 0, reviewed: 0 });
  const again = await learner('GET', `${SET}&mode=review`);
  expect(Object.values(again.questionMeta)).toEqual([expect.objectContaining({ wordId: ids[0] })]);
  const mixed = await learner('GET', SET);
  expect(mixed.session).toMatchObject({ reviewWordsCount: 1, newWordsCount: 5 });
});

test('who chose a list without words is offered another one, not told to subscribe', async () => {
  const learner = learners.newLearner();
  const [{ id }] = (await learner('GET', '/api/word-lists')).data;
  const why = async (query: string) => (await learner('GET', `${SET}&mode=learn${query}`)).meta;
  expect(await why('')).toMatchObject({ learnEmptyReason: 'no_subscription' });
  expect(await why(`&currentWordListId=${id}`)).toMatchObject({ learnEmptyReason: 'books_exhausted' });
});

test('words are asked in Thai letters once the learner has learned these', async () => {
  const learner = await studentOf('shared-fruit');
  await answer(learner, await learner('GET', `${SET}&mode=learn`));
  const typesAfter = async (days: number) => {
    travelTo(learner, days);
    const set = await learner('GET', `${SET}&mode=review`);
    await answer(learner, set);
    return new Set<string>(set.questions.map(({ type }: { type: string }) => type));
  };
  const bySound = ['thai_to_meaning', 'concept_choice'];
  expect(bySound).toEqual(expect.arrayContaining([...(await typesAfter(1))]));
  expect(bySound).toEqual(expect.arrayContaining([...(await typesAfter(4))]));
  const isDone = { status: 'completed', subLessonProgress: {}, bestScores: {} } as const;
  const progress = Object.fromEntries(courseLevels[2].units.map(({ id }) => [id, isDone]));
  await learners.context.database.documents.write(learner.id, 'course-progress', progress);
  const inScript = [...(await typesAfter(11))];
  expect(inScript.length).toBeGreaterThan(0);
  expect(inScript.filter((type) => bySound.includes(type))).toEqual([]);
});

test('words known for weeks are also asked in sentences of the learner’s lessons, but not in practice of one type', async () => {
  const learner = learners.newLearner();
  const { context } = learners;
  const units = [...courseLevels[0].units, ...courseLevels[1].units.slice(0, 2)];
  await finishUnits(
    context,
    learner.id,
    units.map(({ id }) => id),
  );
  await learnWords(
    context,
    learner.id,
    units.flatMap(({ plan }) => ('words' in plan ? plan.words : [])),
  );
  const open = (more = '') => learner('GET', `${SET}&mode=review&reviewSize=20${more}`);
  for (const day of [1, 4]) {
    travelTo(learner, day);
    for (let set = await open(); set.questions?.length > 0; set = await open()) await answer(learner, set);
  }
  travelTo(learner, 11);
  const set = await open();
  const spoken = [...set.sentences, ...set.practicalPhrases];
  expect(spoken.length).toBeGreaterThan(0);
  for (const { id } of spoken) {
    expect(set.questionMeta[id]).toMatchObject({ isNewWord: false });
    expect(set.audioIndex[id]).toContain('/media/tts/');
  }
  expect(await open('&questionType=thai-to-chinese')).toMatchObject({ sentences: [], practicalPhrases: [] });
});

test('a word that can’t be read yet is heard, and picked by how it sounds', () => {
  const word = wordById('w-ma')!;
  const meaning = { key: 'w-ma-1', ordinal: 1, ...word.senses[0] };
  const nothingRead = { isKnown: () => true, canRead: () => false };
  const question = makeQuestion('audio_to_thai', 'q', word, meaning, nothingRead, Math.random);
  // A target would be shown in Thai letters, of which the learner may know some.
  expect(question).toMatchObject({ type: 'concept_choice', phraseId: 'q', answerSlug: 'w-ma-1' });
  expect(question).not.toHaveProperty('targetSlug');
  expect(JSON.stringify(question)).toContain(word.ipa);
});

test('a word is left out only of a sentence whose other words are known', () => {
  const word = wordById('w-ma')!;
  const meaning = { key: 'w-ma-1', ordinal: 1, ...word.senses[0] };
  const ask = (isKnown: () => boolean) =>
    makeQuestion('concept_choice', 'q', word, meaning, { isKnown, canRead: () => false }, () => 0).question
      .en;
  expect(ask(() => true)).toContain('missing');
  expect(ask(() => false)).toBe('How do you say “to come”?');
});

test('a marked word is neither taught nor asked until the mark is taken back', async () => {
  const learner = await studentOf('shared-fruit');
  const taught = async () => Object.keys((await learner('GET', `${SET}&mode=learn`)).wordEntries);
  const [first, second] = await taught();
  const marked = await learner('POST', '/api/study/suspended-words', {
    action: 'suspend',
    globalWordIds: [first, second, 'w-nothing'],
  });
  expect(marked).toMatchObject({ suspendedIds: [first, second], skippedIds: ['w-nothing'] });
  expect(await taught()).not.toContain(first);
  const path = `/api/study/suspended-words/${first}`;
  expect(await learner('DELETE', `${path}?undo=1`)).toEqual({ status: 200, nextReview: null });
  expect(await learner('DELETE', path)).toMatchObject({ status: 404, code: 'WORD_NOT_SUSPENDED' });
  expect(await taught()).toContain(first);
  expect(await learner('GET', '/api/study/learned?filter=mastered')).toMatchObject({
    entries: [{ id: second }],
    stats: { total: 1, masteredCount: 1 },
  });
});

test('learned words that the dictionary no longer has are left out, and no page is short of them', async () => {
  const learner = learners.newLearner();
  const { context } = learners;
  await learnWords(context, learner.id, ['w-nam', 'w-gone', 'w-gin']);
  expect(await learner('GET', '/api/study/learned?filter=all&page=1&limit=2')).toMatchObject({
    entries: [{ id: 'w-gin' }, { id: 'w-nam' }],
    stats: { total: 2 },
    pagination: { hasMore: false },
  });
});

test('a learned word shows the meaning that is studied, not one’s own beside it', async () => {
  const learner = learners.newLearner();
  const [{ id }] = (await learner('GET', '/api/word-lists')).data;
  await learner('POST', `/api/word-lists/${id}/import`, { text: 'กิน munch', preview: false, locale: 'en' });
  await learnWords(learners.context, learner.id, ['w-gin']);
  expect(await learner('GET', '/api/study/learned')).toMatchObject({
    entries: [{ id: 'w-gin', boundSense: { translations: { en: 'to eat' } } }],
  });
});

test('a further meaning is taught when the first is solid, if the learner wants it', async () => {
  const learner = await studentOf('official-people');
  await learners.context.database.documents.write(learner.id, 'preferences', {
    studySenseScopes: ['default', 'common'],
  });
  const kinds = async () => {
    const { questionMeta } = await learner('GET', `${SET}&mode=learn`);
    return Object.values<{ senseKey: string; learnKind: string }>(questionMeta).map(
      ({ senseKey, learnKind }) => [senseKey, learnKind],
    );
  };
  await answer(learner, await learner('GET', `${SET}&mode=learn`));
  expect(await kinds()).not.toContainEqual(['w-khon-2', 'sense']);
  for (const days of [1, 4]) {
    travelTo(learner, days);
    await answer(learner, await learner('GET', `${SET}&mode=review`));
  }
  expect(await kinds()).toContainEqual(['w-khon-2', 'sense']);
  expect(await kinds()).not.toContainEqual(['w-khon-3', 'sense']);
});

test.each([
  ['thai-to-chinese', 'thai_to_meaning'],
  ['audio-to-chinese', 'thai_to_meaning'],
  ['syllable-assembly', 'assemble_word'],
  ['chinese-to-thai', 'meaning_to_thai'],
  ['chinese-to-write', 'meaning_to_writing'],
  ['oral-practice', 'speech_repeat'],
])('practice of %s asks learned words, due or not', async (questionType, type) => {
  const learner = await studentOf('shared-fruit');
  await answer(learner, await learner('GET', `${SET}&mode=learn`));
  const set = await learner('GET', `${SET}&mode=review&questionType=${questionType}`);
  expect(set.questions.length).toBeGreaterThan(0);
  for (const question of set.questions) {
    expect(question.type).toBe(type);
    expect(set.vocabulary).toContainEqual(expect.objectContaining({ slug: question.targetSlug }));
  }
});

test('refusals: a list that was left or is private, an old set, a meaning that is gone, strange answers', async () => {
  const learner = await studentOf('shared-fruit');
  const refusal = async (method: string, path: string, body?: unknown) => {
    const { status, code } = await learner(method, path, body);
    return [status, code];
  };
  expect(await refusal('GET', `${SET}&currentWordListId=official-food`)).toEqual([
    403,
    'CURRENT_WORD_LIST_NOT_SUBSCRIBED',
  ]);
  expect(await refusal('GET', `${SET}&mode=learn&wordListId=secret`)).toEqual([403, 'ACCESS_DENIED']);
  expect((await refusal('GET', `${SET}&mode=cram`))[0]).toBe(400);
  expect((await refusal('GET', `${SET}&questionType=constructor`))[0]).toBe(400);

  const { session } = await learner('GET', `${SET}&mode=learn`);
  const report = { sessionId: session.id, globalWordId: 'w-som', isCorrect: true, timeSpent: 1 };
  expect((await refusal('POST', '/api/study/session', { ...report, globalWordId: ['w-som'] }))[0]).toBe(403);
  expect((await refusal('POST', '/api/study/session', { ...report, isCorrect: 'yes' }))[0]).toBe(400);
  expect(await refusal('POST', '/api/study/session', { ...report, senseKey: 'w-som-own' })).toEqual([
    403,
    'SENSE_CARD_UNAVAILABLE',
  ]);
  setNow(learner.id, new Date(2030, 3, 2, 13));
  expect(await refusal('POST', '/api/study/session', report)).toEqual([403, 'LEARN_SESSION_EXPIRED']);
});

test('no wrong answer is right, too', () => {
  for (const word of words) {
    const wrong = wrongAnswersFor(word, []);
    expect(wrong).toHaveLength(3);
    const glosses = [word, ...wrong].flatMap((each) => [...new Set(glossesOf(each, 'en'))]);
    expect(new Set(glosses).size).toBe(glosses.length);
  }
});

test('neither could it close the same sentence', () => {
  const drawn = Array.from({ length: 200 }, () => wrongAnswersFor(wordById('w-kha-question')!, [])).flat();
  expect(drawn.map(({ id }) => id)).not.toContain('w-khrap');
});

test('neither is a synonym', () => {
  const drawn = Array.from({ length: 200 }, () => wrongAnswersFor(wordById('w-phoem')!, [])).flat();
  expect(drawn.map(({ id }) => id)).not.toContain('w-toem');
});

test('a word that is heard stands among those that sound like it', () => {
  const wrong = wrongAnswersFor(wordById('w-ma-horse')!, [], () => 0, { toldBy: 'sound' });
  expect(wrong.map(({ thai }) => thai)).toEqual(expect.arrayContaining(['มา', 'หมา']));
});
