import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { Hono } from 'hono';

import { findWord } from '../content/wordBank';
import type { ServerContext } from '../context';
import { openDatabase } from '../database';
import { readModelSettings } from '../models/modelSettings';
import { wordListRoutes } from '../wordLists/wordListRoutes';
import { dictionaryRoutes } from './dictionaryRoutes';
import { analyseWord, explainTranslation } from './explanations';
import { editDistance } from './nearWords';
import { readingOf } from './soundKey';
import { translate } from './translate';

const dataDir = mkdtempSync(path.join(tmpdir(), 'velmarion-dictionary-'));
const USER = 'learner';
let context: ServerContext;
let app: Hono;

beforeAll(async () => {
  const database = await openDatabase(dataDir);
  const auth = { api: { getSession: async () => ({ user: { id: USER } }) } };
  context = { config: { models: readModelSettings({}) }, database, auth } as unknown as ServerContext;
  app = new Hono().route('/', dictionaryRoutes(context)).route('/', wordListRoutes(context));
});
afterAll(() => {
  context.database.client.close();
  rmSync(dataDir, { recursive: true });
});
beforeEach(() => context.database.documents.write(USER, 'ai-consent', 'now'));

async function call(method: string, address: string, body?: unknown) {
  const reply = await app.request(`http://localhost${address}`, {
    method,
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  return { status: reply.status, ...(await reply.json()) };
}
const lookUp = (word: string, flags = {}) => call('POST', '/api/dictionary/lookup-v2', { word, ...flags });

test('a word has its entry, with everything that the screens draw', async () => {
  const reply = await lookUp('ดอกไม้');
  expect(reply).toMatchObject({
    outcome: 'entry',
    globalWordId: expect.any(String),
    isAiResult: false,
    savable: true,
    inMyWordLists: false,
    inVocabularyBook: false,
    data: { thai: 'ดอกไม้', syllables: ['ดอก', 'ไม้'], audioUrl: expect.stringMatching(/^http.*\.mp3$/) },
  });
  expect(reply.data.wordParts.map((part: { thai: string }) => part.thai)).toEqual(['ดอก', 'ไม้']);
  expect(reply.data.toneBreakdown).toHaveLength(2);
});

test('a misspelt word brings near ones, and with AI an entry of its own, for which consent is needed', async () => {
  expect(await lookUp('กินน')).toMatchObject({ outcome: 'suggestions', suggestions: [{ thai: 'กิน' }] });
  expect(await lookUp('ฮฮฮฮฮ')).toMatchObject({ outcome: 'not_found' });
  const guessed = await lookUp('กินน', { aiFallback: true });
  expect(guessed).toMatchObject({ outcome: 'entry', isAiResult: true, source: 'ai-fallback' });
  expect(guessed.globalWordId).toBeUndefined();
  expect(await lookUp('eat', { allowTranslate: true })).toMatchObject({
    outcome: 'entry',
    data: { thai: 'กิน' },
  });

  await context.database.documents.remove(USER, 'ai-consent');
  expect(await lookUp('กินน', { aiFallback: true })).toMatchObject({
    status: 451,
    code: 'AI_CONSENT_REQUIRED',
  });
  expect(await lookUp('กิน', { aiFallback: true })).toMatchObject({ status: 200, outcome: 'entry' });
});

test('Thai is found however it was typed, without unseen signs', async () => {
  for (const [typed, thai] of [
    ['นํ้า', 'น้ำ'],
    ['น้ํา', 'น้ำ'],
    ['เเม่', 'แม่'],
    ['ข\u0E49\u0E36น', 'ขึ้น'],
    ['\u200bกิน\u200b', 'กิน'],
  ]) {
    expect(await lookUp(typed)).toMatchObject({ outcome: 'entry', data: { thai } });
  }
});

test('the reply names no vowel length where the tone rule goes by the sign', async () => {
  for (const thai of ['ไม่', 'เรา', 'ทำ', 'เสาร์']) {
    expect((await lookUp(thai)).data.toneBreakdown).toMatchObject([
      { syllableType: 'live', finalSound: null, vowelLength: null },
    ]);
  }
  expect((await lookUp('กิน')).data.toneBreakdown).toMatchObject([{ vowelLength: 'short' }]);
});

test('suggestions and the reverse look-up find words in both languages', async () => {
  const suggest = async (query: string, locale = 'en') =>
    (await call('GET', `/api/dictionary/suggest?q=${encodeURIComponent(query)}&limit=3&locale=${locale}`))
      .data;
  expect(await suggest('กิ')).toContainEqual(expect.objectContaining({ thai: 'กิน', translation: 'to eat' }));
  expect(await suggest('ea')).toHaveLength(3);
  expect(await suggest('凤梨', 'zh')).toContainEqual(expect.objectContaining({ thai: 'สับปะรด' }));
  for (const [word, locale] of [
    ['eat', 'en'],
    ['吃', 'zh'],
    ['eat', 'zh'],
  ]) {
    const { data } = await call('POST', '/api/dictionary/reverse-lookup', {
      word,
      locale,
      aiFallback: false,
    });
    expect(data.chinese).toBe(word);
    expect(data.entries[0]).toMatchObject({ thai: 'กิน', origin: 'dictionary' });
  }
});

test.each([
  ['to eat', 'กิน', 'to eat'],
  ['a dog', 'หมา', 'dog'],
  ['dogs', 'หมา', 'dog'],
  ['hello!', 'สวัสดี', 'hello'],
  ['color', 'สี', 'colour'],
  ['beef; meat', 'เนื้อ', 'beef; meat'],
  ['the moon', 'พระจันทร์', 'moon'],
  ['egg noodle', 'บะหมี่', 'egg noodles'],
  ['headache', 'ปวดหัว', 'to have a headache'],
  ['phone', 'โทรศัพท์', 'telephone; phone'],
  ['threw', 'โยน', 'to throw'],
  ['safely', 'ปลอดภัย', 'safe'],
  ['neighbor', 'เพื่อนบ้าน', 'neighbour'],
  ['put', 'วาง', 'to put down'],
  // Rather several of a usual thing than one rare word.
  ['children', 'เด็ก', 'child; kid'],
  // The meaning that was asked for, not the word's first one.
  ['poor', 'จน', 'poor'],
  ['hair', 'ผม', 'hair'],
])('"%s" finds %s as "%s"', async (word, thai, translation) => {
  const { data } = await call('POST', '/api/dictionary/reverse-lookup', { word, locale: 'en' });
  expect(data.entries).toContainEqual(expect.objectContaining({ thai, translation }));
});

test.each([
  ['极了', 'ฉิบหาย'],
  ['blink', 'กระพริบ'],
])('crude words and second spellings come last: "%s" finds %s, too', async (word, last) => {
  const { data } = await call('POST', '/api/dictionary/reverse-lookup', { word, locale: 'en' });
  expect(data.entries.length).toBeGreaterThan(1);
  expect(data.entries.at(-1).thai).toBe(last);
});

test('the beginning of a word is no translation, but is completed while typing', async () => {
  const { data } = await call('POST', '/api/dictionary/reverse-lookup', { word: 'elepha', locale: 'en' });
  expect(data.entries).toEqual([]);
  const { data: offered } = await call('GET', '/api/dictionary/suggest?q=elepha&locale=en');
  expect(offered).toContainEqual(expect.objectContaining({ thai: 'ช้าง', translation: 'elephant' }));
});

test.each([
  ['sawadee krap', 'สวัสดี'],
  ['khao pad', 'ข้าวผัด'],
  ['mai pen rai', 'ไม่เป็นไร'],
  ['kob kun ka', 'ขอบคุณ'],
  ['hong nam', 'ห้องน้ำ'],
  ['phad thai', 'ผัดไทย'],
  ['som tum', 'ส้มตำ'], // nearly
  ['moo', 'หมู'],
  // As road signs write จ and ก
  ['ching', 'จริง'],
  ['kai', 'ไก่'],
])('Thai typed as it sounds: "%s" finds %s', async (word, thai) => {
  const { data } = await call('POST', '/api/dictionary/reverse-lookup', { word, locale: 'en' });
  expect(data.entries).toContainEqual(expect.objectContaining({ thai, origin: 'dictionary' }));
  const { data: offered } = await call(
    'GET',
    `/api/dictionary/suggest?q=${encodeURIComponent(word)}&locale=en`,
  );
  expect(offered).toContainEqual(expect.objectContaining({ thai }));
  expect((await lookUp(word)).suggestions).toContainEqual(expect.objectContaining({ thai }));
});

test.each([
  ['dee', 'ดี'],
  ['pai', 'ไป'],
  ['pain', 'ปวด'],
  ['ship', 'เรือ'],
])('while one types "%s", %s is offered first', async (typed, thai) => {
  const { data } = await call('GET', `/api/dictionary/suggest?q=${typed}&locale=en`);
  expect(data[0].thai).toBe(thai);
});

test.each([
  ['man', 'ผู้ชาย', ['มัน']],
  ['pen', 'ปากกา', ['เป็น']],
  ['bang', 'ตูม', []],
  ['ship', 'เรือ', []],
  ['dog', 'หมา', []],
])('English words stay English: "%s" is %s first', async (word, thai, sounding) => {
  const { data } = await call('POST', '/api/dictionary/reverse-lookup', { word, locale: 'en' });
  const found = data.entries.map((entry: { thai: string }) => entry.thai);
  expect(found[0]).toBe(thai);
  expect(found.filter((other: string) => ['มัน', 'เป็น', 'ดอก'].includes(other))).toEqual(sounding);
});

test.each([
  ['大夫', 'หมอ'],
  ['找', 'หา ทอน'], // rather to look for than to give change
  ['看电影', 'ดู หนัง'],
  ['不贵', 'ไม่ แพง'],
  ['太热了', 'ร้อน เกินไป'],
  ['太漂亮了', 'สวย มาก'], // is praise
  ['没听见', 'ไม่ ได้ยิน'],
  ['没钱', 'ไม่มี เงิน'],
  ['太空', 'อวกาศ'], // isn't too empty
])('whoever types %s finds %s', async (word, thai) => {
  const { data } = await call('POST', '/api/dictionary/reverse-lookup', { word, locale: 'zh' });
  expect(data.entries.map((entry: { thai: string }) => entry.thai).join(' ')).toBe(thai);
  const address = `/api/dictionary/suggest?q=${encodeURIComponent(word)}&locale=zh`;
  expect((await call('GET', address)).data[0].thai).toBe(thai.split(' ')[0]);
});

test.each([
  ['mai khao jai', 'ไม่เข้าใจ', "I don't understand."],
  // "Chue arai" also sounds like ชั่วร้าย, "evil".
  ['khun chue arai', 'คุณชื่ออะไร', "What's your name?"],
])('the AI search understands "%s"', async (word, thai, translation) => {
  const body = { word, locale: 'en', aiFallback: true };
  const { data } = await call('POST', '/api/dictionary/reverse-lookup', body);
  expect(data.entries[0]).toMatchObject({ thai, translation, origin: 'ai' });
});

test('an AI entry for a sentence has its translation', async () => {
  const { data } = await lookUp('ฉันกินข้าวทุกวัน', { aiFallback: true });
  expect(data.senses[0].translations).toEqual({ zh: '我每天吃米饭。', en: 'I eat rice every day.' });
});

test('an AI entry is saved by its text, and lists are chosen as a whole', async () => {
  const { globalWordId } = await call('POST', '/api/dictionary/save', { thai: 'กินน', aiResult: true });
  expect(await call('POST', '/api/dictionary/save', { globalWordId })).toMatchObject({ alreadyExists: true });
  expect(await lookUp('กินน')).toMatchObject({ globalWordId, isAiResult: true, inMyWordLists: true });

  const { data: created } = await call('POST', '/api/word-lists', { name: ' Trip ', inputLocale: 'en' });
  const choices = async () =>
    (await call('GET', `/api/dictionary/word-lists?globalWordId=${globalWordId}`)).data.lists;
  expect(await choices()).toMatchObject([
    { name: '生词本', isDefault: true, containsWord: true, wordCount: 1 },
    { name: 'Trip', isDefault: false, containsWord: false, wordCount: 0 },
  ]);
  const choose = (wordListIds: string[]) =>
    call('PUT', '/api/dictionary/word-lists', { globalWordId, wordListIds });
  expect(await choose([created.id])).toMatchObject({ data: { inMyWordLists: true } });
  expect((await choices()).map((list: { containsWord: boolean }) => list.containsWord)).toEqual([
    false,
    true,
  ]);
  // Only the word book itself is told of and touched by saving and removing.
  expect(await lookUp('กินน')).toMatchObject({ inMyWordLists: true, inVocabularyBook: false });
  const removeFromWordBook = () => call('DELETE', '/api/dictionary/save', { thai: 'กินน' });
  expect(await removeFromWordBook()).toMatchObject({ inMyWordLists: true });
  expect(await lookUp('กินน')).toMatchObject({ inMyWordLists: true });
  expect(await choose(['of somebody else'])).toMatchObject({ status: 404 });
  expect(await choose([])).toMatchObject({ data: { inMyWordLists: false } });
  expect(await removeFromWordBook()).toMatchObject({ inMyWordLists: false });
});

test('an analysis arrives in pieces of one JSON text', async () => {
  const reply = await app.request('http://localhost/api/dictionary/analysis-stream', {
    method: 'POST',
    body: JSON.stringify({ word: 'กิน', locale: 'zh', note: '怎么记？' }),
  });
  expect(reply.headers.get('Content-Type')).toMatch('text/plain');
  const decoder = new TextDecoder();
  const pieces: string[] = [];
  const reader = reply.body!.getReader();
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
    pieces.push(decoder.decode(piece.value, { stream: true }));
  }
  expect(pieces.length).toBeGreaterThan(10);
  expect(JSON.parse(pieces.join(''))).toMatchObject({
    usage: { examples: expect.any(Array) },
    synonyms: { words: expect.arrayContaining([expect.objectContaining({ thai: 'ทาน' })]) },
    personalNote: expect.stringContaining('怎么记'),
  });
});

test('who reads Chinese may have English translated as well', async () => {
  const body = { text: 'I want to eat rice', from: 'zh', to: 'th' };
  expect(await call('POST', '/api/dictionary/translate-text', body)).toMatchObject({
    translation: 'ฉันอยากกินข้าว',
  });
});

test('a text too long to be cut into words is not explained', async () => {
  const body = { source: 'cat', translation: 'แมว'.repeat(5000), from: 'en', to: 'th', locale: 'en' };
  expect(await call('POST', '/api/dictionary/translate-explain', body)).toMatchObject({ status: 400 });
});

test.each([
  ['Hello', 'en', 'th', 'สวัสดี'],
  ['This film is great fun.', 'en', 'th', 'หนังเรื่องนี้สนุกมาก'], // rather than ภาพยนตร์
  ['I eat rice.', 'en', 'th', 'ฉันกินข้าว'],
  ['我每天吃米饭。', 'zh', 'th', 'ฉันกินข้าวทุกวัน'],
  ['ฉันกินข้าว', 'th', 'en', 'I eat rice.'],
  ['เขาว่ายน้ำไม่ได้', 'th', 'en', 'He cannot swim.'],
  ['I want to eat rice', 'en', 'th', 'ฉันอยากกินข้าว'],
  ["Hello, where's the big hotel?", 'en', 'th', 'สวัสดี โรงแรมใหญ่อยู่ที่ไหน'],
  ['She went to the market with my two friends yesterday.', 'en', 'th', 'เมื่อวานเธอไปตลาดกับเพื่อนสองคนของฉัน'],
  ['这只猫很可爱，你的朋友会做饭吗？', 'zh', 'th', 'แมวตัวนี้น่ารักมาก เพื่อนของคุณทำอาหารได้ไหม'],
  ['Yesterday Tom ate fish', 'en', 'th', 'เมื่อวานทอมกินปลา'],
  ['My name is Tom', 'en', 'th', 'ฉันชื่อทอม'],
  ['Tom likes fish', 'en', 'th', 'ทอมชอบปลา'],
  ['My house is bigger than this house', 'en', 'th', 'บ้านของฉันใหญ่กว่าบ้านหลังนี้'],
  ['She is the tallest', 'en', 'th', 'เธอสูงที่สุด'],
  ['I stay for two days', 'en', 'th', 'ฉันพักสองวัน'],
  ['Where is the train station?', 'en', 'th', 'สถานีรถไฟอยู่ที่ไหน'],
  ["I'm lost", 'en', 'th', 'หลงทาง'],
  ['Two beers, please', 'en', 'th', 'ขอเบียร์สองขวด'],
  ["I can't eat peanuts", 'en', 'th', 'ฉันกินถั่วไม่ได้'],
  ['I left my bag in the taxi', 'en', 'th', 'ลืมกระเป๋าไว้ในแท็กซี่'],
  ['请问地铁站怎么走？', 'zh', 'th', 'ไปสถานีรถไฟฟ้ายังไง'],
  ['明天几点出发？', 'zh', 'th', 'พรุ่งนี้ออกเดินทางกี่โมง'],
  ['飯店很貴', 'zh', 'th', 'โรงแรมแพงมาก'],
  ['洗手間在哪裡', 'zh', 'th', 'ห้องน้ำอยู่ไหน'],
  ['我是台灣人', 'zh', 'th', 'เป็นคนไต้หวัน'],
  ['我要打拋豬飯一份', 'zh', 'th', 'ขอกะเพราหมูสับหนึ่งที่'],
  ['我聽不懂泰文', 'zh', 'th', 'ไม่เข้าใจภาษาไทย'],
  ['我想搭計程車去機場', 'zh', 'th', 'ฉันอยากนั่งแท็กซี่ไปสนามบิน'],
  // An example has them in words that are rude to strangers.
  ['Where are you?', 'en', 'th', 'อยู่ที่ไหน'],
  ['你要去哪儿？', 'zh', 'th', 'คุณจะไปไหน'],
  // Pieces of a question ask nothing.
  ['Which of these buses is the right one?', 'en', 'th', ''],
  ['他没去，我们在吃饭', 'zh', 'th', 'เขาไม่ได้ไป เรากำลังกินข้าว'],
  ['这辆车很贵', 'zh', 'th', 'รถคันนี้แพงมาก'],
  ['我有三只cat', 'zh', 'th', ''],
  // A word that the bank lacks leaves no invented one behind.
  ['The government helps farmers', 'en', 'th', 'รัฐบาลช่วยเกษตรกร'],
  // The taught word, not a rarer one.
  ['The picture is on the wall', 'en', 'th', 'รูปอยู่บนกำแพง'],
  ['xylophone', 'en', 'th', ''],
  ['Xylophone', 'en', 'th', ''],
  ['I have a xylophone', 'en', 'th', ''],
  ['สมชาย', 'th', 'en', ''],
  ['ข้าวผัดหมู 50 บาท', 'th', 'en', 'Pork fried rice 50 baht'],
  ['ความ', 'th', 'zh', ''], // only described, in brackets
  ['ฉันรักเธอ', 'th', 'en', 'I love her.'],
  ['ใส่ไข่ 10 บาท', 'th', 'en', 'With egg 10 baht'],
  // What isn't understood as a whole doesn't pass for a sentence.
  ['อาหารร้านนี้อร่อยแต่แพงมาก', 'th', 'zh', '食物 · 这商店 · 好吃 · 但是 · 很贵'],
  ['กรุงเทพฯ วันจันทร์ 9.00-21.00 น.', 'th', 'en', 'Bangkok Monday 9.00-21.00'],
  ['鼎', 'zh', 'th', ''],
] as const)('%s (%s → %s) is %s', (text, from, to, translation) => {
  expect(translate(text, from, to)).toBe(translation);
});

test('an analysis names only real synonyms and sentences with the word itself', () => {
  const lamp = analyseWord(findWord('ไฟ')!, 'en'); // "light" is also เบา, not heavy
  expect(lamp.synonyms?.words?.map(({ thai }) => thai)).toEqual(['เพลิง']);
  const come = analyseWord(findWord('มา')!, 'en');
  expect(come.usage?.examples).toHaveLength(3);
  expect(JSON.stringify(come.usage?.examples)).not.toContain('มาก');
});

test('two tickets are explained without leaves', () => {
  expect(explainTranslation('ตั๋วสองใบ', 'en').keyPoints.at(-1)).toMatch(/^ใบ .*tickets/);
});

test.each([
  ['กิน', 'กิน', 0],
  ['กิน', 'กิ', 1],
  ['', 'กิน', 3],
  ['ข้าว', 'เขา', 3],
])('from %s to %s are %i letters', (a, b, distance) => {
  expect(editDistance(a, b)).toBe(distance);
});

test.each([
  ['มาจากเฉิงตู', 'maa jàak chə̌əng-dtuu'],
  ['ฉันชื่อทอม', 'chǎn chʉ̂ʉ tɔm'],
  // A term has no Tom in it.
  ['เทอมนี้ยาก', 'təəm níi yâak'],
])('%s is read %s', (thai, reading) => {
  expect(readingOf(thai)).toBe(reading);
});
