import { words } from '../content/wordBank';
import { toHant } from '../dictionary/chineseScripts';
import { openTestLearners, type TestLearner } from '../learning/testLearners';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
});
afterAll(() => learners.close());

async function newList(owner: TestLearner): Promise<string> {
  const { data } = await owner('POST', '/api/word-lists', {
    name: 'Pasted',
    inputLocale: 'en',
    isPublic: true,
  });
  return `/api/word-lists/${data.id}`;
}

const send = (owner: TestLearner, list: string, text: string, fields = {}) =>
  owner('POST', `${list}/import`, { text, preview: false, locale: 'en', ...fields });

const meaningsIn = async (reader: TestLearner, list: string) => {
  const { data } = await reader('GET', `${list}?includeWords=true`);
  return data.words.data.map(
    ({ globalWord, boundSense, userEntry }: (typeof data.words.data)[number]) =>
      `${globalWord.thai} ${boundSense.translations.en}${userEntry ? ' (own)' : ''}`,
  );
};

test('the preview says what the import adds, and changes nothing', async () => {
  const owner = learners.newLearner();
  const list = await newList(owner);
  await send(owner, list, 'น้ำ');
  expect((await send(owner, list, 'กิน\nฟฟฟ', { preview: true })).data.warnings).toEqual([
    expect.stringMatching(/^"ฟฟฟ": Not in the dictionary/),
  ]);
  const text = '# drinks\nน้ำ\nกิน\thave a bite\n\nกิน\nกระปูด coucal\nhello\nกิน ข้าว\nฉันอยากกินข้าวผัด I am hungry';
  const { data } = await send(owner, list, text, { preview: true, previewPage: 1, previewLimit: 2 });
  expect(data).toMatchObject({
    words: [
      {
        lineNumber: 3,
        thai: 'กิน',
        source: 'database',
        lineTranslation: 'have a bite',
        primaryTranslation: 'to eat',
      },
      { lineNumber: 6, thai: 'กระปูด', source: 'ai_pending', senseCount: 0, lineTranslation: 'coucal' },
    ],
    pagination: { page: 1, totalPages: 2, total: 3 },
    summary: {
      newWords: 3,
      alreadyInList: 1,
      duplicateLines: 1,
      fromDatabase: 1,
      pendingAi: 2,
      sentences: 1,
    },
    skipLineNumbers: [2, 5, 7, 8],
    parseErrors: [
      { lineNumber: 7, error: 'The line has to begin with a Thai word' },
      { lineNumber: 8, error: 'Write one Thai word a line, without spaces in it' },
    ],
  });
  expect(await meaningsIn(owner, list)).toEqual(['น้ำ water']);
});

test('own definitions stay with their owner, and so do words that mean nothing else', async () => {
  const [owner, other] = [learners.newLearner(), learners.newLearner()];
  const list = await newList(owner);
  const text = 'กิน have a bite\nดื่ม sip\nกระปูด a bird that calls at dawn\nฟฟฟ\nน้ำ';
  const { data } = await send(owner, list, text, {
    translationOverrides: { น้ำ: { en: 'agua' }, หมู: { en: 'pig' } },
    suppressLineTranslations: ['ดื่ม'],
  });
  expect(data).toMatchObject({
    imported: 4,
    skipped: 0,
    overridesApplied: 3,
    overridesTruncated: 1,
    overridesSkipped: [{ thai: 'หมู', reason: 'key-not-matched' }],
    enrichErrors: [{ thai: 'ฟฟฟ', error: expect.any(String) }],
  });
  expect(await meaningsIn(owner, list)).toEqual([
    'กิน have a bite (own)',
    'ดื่ม to drink',
    'กระปูด a bird that calls at (own)',
    'น้ำ agua (own)',
  ]);
  expect(await meaningsIn(other, list)).toEqual(['กิน to eat', 'ดื่ม to drink', 'น้ำ water']);
  expect((await other('GET', list)).data.wordCount).toBe(3);
  expect((await other('GET', `${list}?format=text&locale=en`)).text).not.toMatch(/bird|agua/);
});

test('a translation counts that stands in a later batch than its word, or says another of its meanings', async () => {
  const owner = learners.newLearner();
  const list = await newList(owner);
  const other = words.find(({ senses }) => senses.length > 1)!;
  await send(owner, list, `กิน\nน้ำ`);
  const { data } = await send(owner, list, `กิน have a bite\n${other.thai} ${other.senses[1].en}`);
  expect(data).toMatchObject({ imported: 1, skipped: 1, overridesApplied: 2 });
  expect(await meaningsIn(owner, list)).toEqual([
    'กิน have a bite (own)',
    'น้ำ water',
    `${other.thai} ${other.senses[1].en} (own)`,
  ]);
});

test('the whole word bank can be exported and imported again, without becoming own definitions', async () => {
  const owner = learners.newLearner();
  const [from, to] = [await newList(owner), await newList(owner)];
  await send(owner, from, words.map((word) => word.thai).join('\n'));
  const exported = async (list: string, locale: string) =>
    (await owner('GET', `${list}?format=text&locale=${locale}`)).text;
  const [english, chinese] = [await exported(from, 'en'), await exported(from, 'zh')];
  for (const text of [english, chinese, toHant(chinese)]) {
    const { data } = await send(owner, to, text);
    expect(data).toMatchObject({ overridesApplied: 0, parseErrors: [], enrichErrors: [] });
  }
  expect(await exported(to, 'en')).toBe(english);
});

test('all lists of a learner together have an end', async () => {
  const owner = learners.newLearner();
  const syllables = [...'กขคงจชซดตถทนบปผฝพฟภมยรลวสหอฮ'].map((consonant) => `${consonant}า`);
  const pairs = syllables.flatMap((first) => syllables.map((second) => first + second));
  const invented = pairs.flatMap((pair) => syllables.map((third) => `${pair}${third} name`));
  const [half, rest] = [invented.slice(0, 11_000), invented.slice(11_000)].map((some) => some.join('\n'));
  expect(await send(owner, await newList(owner), half)).toMatchObject({ success: true });
  expect(await send(owner, await newList(owner), rest)).toMatchObject({ code: 'WORD_LIST_FULL' });
});

test('refused: a list in place of the text, somebody else’s list, and a batch without a word', async () => {
  const [owner, other] = [learners.newLearner(), learners.newLearner()];
  const list = await newList(owner);
  expect((await send(owner, list, ['น้ำ'] as unknown as string)).status).toBe(400);
  expect((await send(other, list, 'น้ำ')).status).toBe(403);
  expect(await send(owner, list, 'hello\nฟฟฟ')).toMatchObject({
    status: 400,
    code: 'NO_VALID_WORDS',
    details: { parseErrors: [{ line: 'hello' }], enrichErrors: [{ thai: 'ฟฟฟ' }] },
  });
});
