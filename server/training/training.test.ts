import { type IpaSessionResponse, SOUND_TYPES } from '../../src/features/training/sounds/types';
import { setNow } from '../clock';
import { findWord } from '../content/wordBank';
import { learnWords } from '../learning/learnedWords';
import { openTestLearners, type TestLearner, travelTo } from '../learning/testLearners';
import { askedSounds } from './askedSounds';
import { toQuestion } from './soundQuiz';
import { trainingRoutes } from './trainingRoutes';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
  learners.app.route('/', trainingRoutes(learners.context));
});
afterAll(() => learners.close());

const wordOf = (thai: string) => findWord(thai)!;

test.each([
  ['initials', 'กลับ', ['ก0 _làp g']],
  ['initials', 'หมู', ['ม1 _ǔu m']],
  ['initials', 'อยู่', ['ย1 _ùu y']],
  ['initials', 'อาหาร', ['อ0 _aa-hǎan ʔ', 'ห2 aa-_ǎan h']],
  ['vowels', 'เพื่อน', ['เ◌ือ0,2,4 p_n ʉa']],
  ['vowels', 'ออก', ['◌อ1 _k ɔɔ']],
  ['vowels', 'มือ', ['◌ื1,2 m_ ʉʉ']],
  ['vowels', 'กัน', []], // ◌ะ looks otherwise here
  ['vowels', 'ฤดู', ['ฤ0 _-duu rʉ', '◌ู2 rʉ́-d_ uu']],
  ['finals', 'ผลไม้', []], // the ล is said twice
  ['finals', 'ข้าว', ['ว3 kâa_ o']],
  ['finals', 'เซลล์', ['ล2 se_ n']],
] as const)('%s of %s', (type, thai, expected) => {
  const asked = askedSounds(type, wordOf(thai));
  expect(
    asked.map(({ item, positions, maskedIpa, sound }) => `${item}${positions} ${maskedIpa} ${sound}`),
  ).toEqual(expected);
});

test.each([
  ['ถาม', 'dt'],
  ['ผัก', 'bp'],
])('the first sound of %s has to be told from %s', (thai, sound) => {
  const word = wordOf(thai);
  const [asked] = askedSounds('initials', word);
  const form = { language: 'en', server: 'http://localhost' } as const;
  expect(toQuestion('initials', { ...asked, word }, form).options).toContain(sound);
});

const sessionOf = (learner: TestLearner, path: string): Promise<IpaSessionResponse> =>
  learner('GET', `/api/${path}`);

test.each(SOUND_TYPES)('a session of %s asks a few new ones, each in other words', async (type) => {
  const { questions } = await sessionOf(learners.newLearner(), `${type}/training/session?limit=15`);
  expect(questions).toHaveLength(15);
  expect(new Set(questions.map(({ word }) => word.id)).size).toBe(15);
  const items = questions.map(({ thaiLetter, vowelPattern }) => thaiLetter ?? vowelPattern);
  expect(new Set(items).size).toBe(5);
  expect(items.some((item, index) => item === items[index + 1])).toBe(false);
  for (const { options, correctAnswer, maskedIpa } of questions) {
    expect(options).toContain(correctAnswer);
    expect(new Set(options).size).toBe(4);
    expect(maskedIpa).toMatch(/^[^_]*_[^_]*$/);
  }
});

test('learned words come first, and a unit keeps to its own', async () => {
  const learner = learners.newLearner();
  const learned = ['w-gin', 'w-pla', 'w-ma', 'w-nam', 'w-du'];
  await learnWords(learners.context, learner.id, learned);
  const ofLearned = await sessionOf(learner, 'initials/training/session?limit=3');
  expect(learned).toContain(ofLearned.questions[0].word.id);
  expect(await learner('GET', '/api/initials/training/session?unitId=none')).toMatchObject({ status: 404 });
});

test('four right answers master a letter; when all are, practice goes on, but a later one waits until they are due', async () => {
  const learner = learners.newLearner();
  const answer = (thaiLetter: string, isCorrect = true) =>
    learner('POST', '/api/finals/training/session', { isCorrect, wordId: 'w-gin', thaiLetter });
  const progress = () => learner('GET', '/api/finals/progress');
  expect(await progress()).toMatchObject({ stats: { total: 28, newCount: 28, masteredCount: 0 } });
  expect(await answer('x')).toMatchObject({ status: 400 });

  await answer('น', false);
  const { finals } = await progress();
  const letters: string[] = finals
    .filter((one: { skipTraining?: boolean }) => !one.skipTraining)
    .map((one: { thaiLetter: string }) => one.thaiLetter);
  for (const letter of letters) for (let times = 0; times < 4; times++) await answer(letter);
  expect(await progress()).toMatchObject({ stats: { masteredCount: 28, learningCount: 0, dueCount: 0 } });
  const path = 'finals/training/session';
  expect((await sessionOf(learner, path)).questions).toHaveLength(15);
  setNow(learner.id, new Date(2030, 2, 1, 13));
  expect(await sessionOf(learner, path)).toMatchObject({ questions: [], meta: { allMastered: true } });

  travelTo(learner, 1);
  expect(await progress()).toMatchObject({ stats: { dueCount: 28 } });
  expect((await sessionOf(learner, path)).questions).toHaveLength(15);
});

test('a cleared group of letters is kept', async () => {
  const learner = learners.newLearner();
  const result = { groupId: 'vowel-short', totalCards: 9, attempts: 12, durationMs: 60_000 };
  expect(await learner('POST', '/api/letter-training/result', result)).toMatchObject({ status: 204 });
  const stored = await learners.context.database.documents.list(learner.id, 'letter-group');
  expect(stored).toMatchObject([{ id: 'vowel-short', value: { attempts: 12 } }]);
  const impossible = { ...result, attempts: 3 };
  expect(await learner('POST', '/api/letter-training/result', impossible)).toMatchObject({ status: 400 });
});
