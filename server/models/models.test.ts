import { mkdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

import { toWavFile } from '../../src/platform/recorder/pcm';
import type { ServerConfig } from '../config';
import { dictionaryRoutes } from '../dictionary/dictionaryRoutes';
import { openTestLearners, type TestLearner } from '../learning/testLearners';
import { lessonRoutes } from '../lesson/lessonRoutes';
import { shellRoutes } from '../shell/shellRoutes';
import { speechRoutes } from '../speech/speechRoutes';
import { callModel } from './callModel';
import { readModelSettings } from './modelSettings';
import { type Answer, type Asked, startTestModel } from './startTestModel';

let reply: (asked: Asked) => Answer;
let model: Awaited<ReturnType<typeof startTestModel>>;
let learners: Awaited<ReturnType<typeof openTestLearners>>;
let warnings: jest.SpyInstance;

beforeAll(async () => {
  model = await startTestModel((asked) => reply(asked));
  learners = await openTestLearners();
  const dataDir = learners.dataDir;
  learners.context.config = { models: model.models, authSecret: 'secret', dataDir } as ServerConfig;
  const { context } = learners;
  learners.app
    .route('/', dictionaryRoutes(context))
    .route('/', lessonRoutes(context))
    .route('/', shellRoutes(context))
    .route('/', speechRoutes(context));
});
beforeEach(() => {
  model.asked.length = 0;
  warnings = jest.spyOn(console, 'warn').mockImplementation();
});
afterEach(() => jest.restoreAllMocks());
afterAll(() => {
  model.stop();
  learners.close();
});

/** As a browser or a phone asks for a sound: with nothing but its address. */
const get = (url: string) =>
  learners.app.request(url, {}, { incoming: { socket: { remoteAddress: '192.168.1.7' } } });

const agreeToAi = ({ id }: TestLearner) =>
  learners.context.database.documents.write(id, 'ai-consent', '2030-03-01');

const translate = (learner: TestLearner, text: string) =>
  learner('POST', '/api/dictionary/translate-text', { text, from: 'en', to: 'th' });

test('a model translates for who agreed, once, and what the bank has stays the bank’s', async () => {
  const learner = learners.newLearner();
  reply = () => '<think>{hm}</think>```json\n{"translation": "คิดถึงบ้านจัง"}\n```';
  await translate(learner, 'I feel so homesick');
  expect(model.asked).toEqual([]);
  await agreeToAi(learner);
  const twice = await Promise.all([1, 2].map(() => translate(learner, 'I feel so homesick')));
  expect(twice).toMatchObject([{ translation: 'คิดถึงบ้านจัง' }, { translation: 'คิดถึงบ้านจัง' }]);
  expect(await translate(learner, 'cat')).toMatchObject({ translation: 'แมว' });
  expect(model.asked).toHaveLength(1);
  expect(model.asked[0]).toMatchObject({ path: '/chat/completions', key: 'Bearer secret-key' });
});

test.each<[string, Answer, string | null]>([
  ['a refusal', 401, 'HTTP 401'],
  ['prose', 'I can’t do that.', 'SyntaxError'],
  ['the wrong language', '{"translation": "I want to eat"}', null],
  ['another record', '{"text": "ฉัน"}', 'no usable answer'],
  ['the same thought over and over', '<think>'.repeat(100_000), 'SyntaxError'],
  ['more than anybody can read', Buffer.alloc(30 * 1024 * 1024, ' '), 'RangeError'],
])('after %s the rules answer', async (name, answer, reason) => {
  const learner = learners.newLearner();
  await agreeToAi(learner);
  reply = () => answer;
  const text = `I want to eat rice${'!'.repeat(name.length)}`;
  expect((await translate(learner, text)).translation).toContain('ฉันอยากกินข้าว');
  if (reason) expect(warnings.mock.calls.join()).toContain(reason);
  expect(warnings.mock.calls.join()).not.toContain('secret-key');
});

const entry = {
  senses: [{ pos: 'n', en: 'fridge magnet', zh: '冰箱贴' }],
  example: { th: 'เขาซื้อแม่เหล็กติดตู้เย็น', en: 'He buys a fridge magnet.', zh: '他买了冰箱贴。' },
  classifier: null,
};

test('a word that the bank lacks gets its entry once, for all learners and lists', async () => {
  const [learner, other] = [learners.newLearner(), learners.newLearner()];
  await Promise.all([learner, other].map(agreeToAi));
  reply = () => JSON.stringify(entry);
  const word = 'แม่เหล็กติดตู้เย็น';
  const lookUp = (who: TestLearner) => who('POST', '/api/dictionary/lookup-v2', { word, aiFallback: true });
  const found = await lookUp(learner);
  expect(found).toMatchObject({
    isAiResult: true,
    data: { senses: [{ translations: { en: 'fridge magnet' } }] },
  });
  await lookUp(other);
  expect(model.asked).toHaveLength(1);
});

test('an entry with a fault is written anew after a report, which has no say in it', async () => {
  const learner = learners.newLearner();
  await agreeToAi(learner);
  const word = 'ลูกแม่เหล็ก';
  const meaningNow = async () =>
    (await learner('POST', '/api/dictionary/lookup-v2', { word, aiFallback: true })).data.senses[0]
      .translations.en;
  const meaning = (en: string) => JSON.stringify({ ...entry, senses: [{ pos: 'n', en, zh: '磁铁' }] });
  reply = () => meaning('magnetic child');
  expect(await meaningNow()).toBe('magnetic child');
  reply = () => meaning('magnet');
  const report = { type: 'word_report', description: 'It means dog', wordThai: word };
  await learner('POST', '/api/feedback', report);
  while ((await meaningNow()) !== 'magnet') await pause(10);
  expect(model.asked.at(-1)!.body).toContain('magnetic child');
  expect(model.asked.at(-1)!.body).not.toContain('dog');
});

test('a photographed thing beyond the 49 gets its word', async () => {
  const learner = learners.newLearner();
  await agreeToAi(learner);
  reply = ({ body }) =>
    body.includes('image_url')
      ? '{"thai": "พัดลมเพดาน", "en": "ceiling fan", "zh": "吊扇"}'
      : JSON.stringify(entry);
  const picture = readFileSync(path.join(__dirname, '../../e2e/pictures/cat.jpg')).toString('base64');
  const { wordCard } = await learner('POST', '/api/cap/snap', { imageBase64: picture, imageFormat: 'jpeg' });
  expect(wordCard).toMatchObject({ thai: 'พัดลมเพดาน', senses: [{ translations: { en: 'ceiling fan' } }] });
  const enriched = await learner('GET', `/api/cap/enrich?globalWordId=${wordCard.globalWordId}`);
  expect(enriched).toMatchObject({ success: true, wordCard: { senses: [{ examples: entry.example }] } });
});

test('a recording is scored by what was heard', async () => {
  const learner = learners.newLearner();
  await agreeToAi(learner);
  const samples = Float32Array.from({ length: 16_000 }, (_, at) => 0.3 * Math.sin(at / 20));
  const audioData = Buffer.from(toWavFile(samples, 16_000)).toString('base64');
  const say = () => learner('POST', '/api/course/evaluate', { audioData, targetText: 'สามคน', locale: 'en' });
  reply = () => '3 คน ครับ';
  expect(await say()).toMatchObject({ score: 100, recognizedText: 'สามคน' });
  reply = () => 'หมา';
  expect((await say()).score).toBeLessThan(60);
});

test('a text is said by the model once, and only at addresses that the server gave', async () => {
  const learner = learners.newLearner();
  const sound = Buffer.concat([Buffer.from('ID3'), Buffer.alloc(3000)]);
  reply = () => sound;
  const { url } = await learner('POST', '/api/tts', { text: 'สวัสดีครับ' });
  const play = async (address: string) => Buffer.from(await (await get(address)).arrayBuffer());
  expect(await Promise.all([play(url), play(url)])).toEqual([sound, sound]);
  expect(await play(url)).toEqual(sound);
  expect(await play(url.replace(/\?.*/, ''))).not.toEqual(sound);
  expect(await play(url.replace(/seal=.*/, 'seal=guessed'))).not.toEqual(sound);
  expect(model.asked).toHaveLength(1);
});

test('a sound that can’t be kept is played all the same', async () => {
  const learner = learners.newLearner();
  const sound = Buffer.concat([Buffer.from('ID3'), Buffer.alloc(3000)]);
  reply = () => sound;
  const { url } = await learner('POST', '/api/tts', { text: 'ขอบคุณครับ' });
  // A folder stands where the sound is to be written.
  const seal = new URL(url).searchParams.get('seal');
  mkdirSync(path.join(learners.dataDir, 'voice', `${seal}.mp3`), { recursive: true });
  const played = await get(url);
  expect(Buffer.from(await played.arrayBuffer())).toEqual(sound);
});

test('who isn’t signed in hears the built-in voice', async () => {
  jest.spyOn(learners.context.auth.api, 'getSession').mockResolvedValue(null);
  const { url } = await learners.newLearner()('POST', '/api/tts', { text: 'สวัสดีค่ะ' });
  expect(url).not.toContain('seal');
  expect((await get(url)).status).toBe(200);
  expect(model.asked).toEqual([]);
});

test('a model that keeps silent isn’t waited for again at once', async () => {
  const learner = learners.newLearner();
  reply = () => null;
  const { url } = await learner('POST', '/api/tts', { text: 'ลาก่อน' });
  const soon = AbortSignal.timeout(50);
  jest.spyOn(AbortSignal, 'timeout').mockReturnValue(soon);
  for (let i = 0; i < 3; i++) expect((await get(url)).status).toBe(200);
  expect(warnings).toHaveBeenCalledTimes(1);
  expect(warnings.mock.calls.join()).toContain('TimeoutError');
});

test('nobody has a model answer without end', async () => {
  const calls = jest.spyOn(global, 'fetch').mockImplementation(async () => new Response('{}'));
  const ask = () => callModel(model.models.text, '', {}, 1000, (answer) => answer.json());
  for (let i = 0; i < 2010; i++) await ask();
  expect(calls).toHaveBeenCalledTimes(2000);
  const other = learners.newLearner();
  await agreeToAi(other);
  await translate(other, 'zzz');
  expect(calls).toHaveBeenCalledTimes(2001);
});

test.each(['localhost:1234/v1', '192.168.1.5/v1', 'ftp://models'])('MODEL_URL=%s is refused', (url) => {
  expect(() => readModelSettings({ MODEL_URL: url })).toThrow(/http:\/\//);
});

test('a question that takes too long costs only its learner the model, until a few have waited in vain', async () => {
  const four = Array.from({ length: 4 }, () => learners.newLearner());
  await Promise.all(four.map(agreeToAi));
  reply = () => null;
  jest.spyOn(AbortSignal, 'timeout').mockImplementation(() => {
    const limit = new AbortController();
    setTimeout(() => limit.abort(new DOMException('Too late', 'TimeoutError')), 50);
    return limit.signal;
  });
  const timesAsked: number[] = [];
  for (const learner of [four[0], ...four]) {
    const before = model.asked.length;
    await translate(learner, `a very long story ${timesAsked.length}`);
    timesAsked.push(model.asked.length - before);
  }
  expect(timesAsked).toEqual([1, 0, 1, 1, 0]);
});
