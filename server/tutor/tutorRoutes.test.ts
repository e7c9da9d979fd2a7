import { randomUUID } from 'node:crypto';

import type { ConversationFileRef, ConversationMessage } from '../../src/features/tutor/types';
import { toWavFile } from '../../src/platform/recorder/pcm';
import { findWord } from '../content/wordBank';
import { learnedWords, learnWords } from '../learning/learnedWords';
import { openTestLearners, type TestLearner, travelTo } from '../learning/testLearners';
import { readModelSettings } from '../models/modelSettings';
import { type Answer, type Asked, startTestModel } from '../models/startTestModel';
import { privateFileRoutes } from '../privateFiles';
import { wishReplies } from './streamReply';
import { tutorRoutes } from './tutorRoutes';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
  learners.app
    .route('/', tutorRoutes(learners.context))
    .route('/', privateFileRoutes(learners.context.files));
});
afterAll(() => learners.close());

const CHAT = '/api/ai/conversation/chat';
const JPEG = Buffer.from('ffd8ffe0aabbccdd', 'hex');
const GREETING = { userMessage: 'hello', locale: 'en', style: 'free', memoryEnabled: false };

async function newLearner(): Promise<TestLearner> {
  const learner = learners.newLearner();
  await learners.context.database.documents.write(learner.id, 'ai-consent', '2030-03-01');
  wishReplies(learner.id, { pauseMs: 0 });
  return learner;
}

/** Answers the conversation's id, and Tiko's text as it streams in. */
async function say(learner: TestLearner, fields: object): Promise<{ id: string; text: string }> {
  const reply = await learners.app.request(CHAT, {
    method: 'POST',
    headers: { user: learner.id },
    body: JSON.stringify({ ...GREETING, ...fields }),
  });
  const lines = (await reply.text()).split('\n').filter((line) => line.startsWith('data: {'));
  const chunks = lines.map((line) => JSON.parse(line.slice('data: '.length)));
  const text = chunks.flatMap(({ type, delta }) => (type === 'text-delta' ? delta : [])).join('');
  return { id: reply.headers.get('X-Conversation-Id')!, text };
}

async function upload(learner: TestLearner, file: File): Promise<ConversationFileRef & { status: number }> {
  const body = new FormData();
  body.set('file', file);
  const headers = { user: learner.id, 'X-Locale': 'en' };
  const reply = await learners.app.request('/api/conversation/upload', { method: 'POST', headers, body });
  return { status: reply.status, ...(await reply.json()) };
}

const uploadPicture = (learner: TestLearner) =>
  upload(learner, new File([JPEG], 'image.jpg', { type: 'image/jpeg' }));

const sendingPicture = ({ fileKey }: ConversationFileRef) => ({
  userMessage: 'image',
  fileKey,
  fileMediaType: 'image/jpeg',
});

const open = (learner: TestLearner, { fileKey }: ConversationFileRef) =>
  learners.app.request(`/api/conversation/file?key=${fileKey}`, { headers: { user: learner.id } });

const read = async (learner: TestLearner, id: string): Promise<ConversationMessage[]> =>
  (await learner('GET', `/api/conversation/${id}`)).messages;

function recording(seconds = 1): string {
  const samples = Float32Array.from({ length: 16_000 * seconds }, (_, at) => 0.3 * Math.sin(at / 20));
  return Buffer.from(toWavFile(samples, 16_000)).toString('base64');
}

test('a talk is stored as it was streamed, and goes on where it was', async () => {
  const learner = await newLearner();
  const first = await say(learner, {
    userMessage: 'Roleplay ordering at a coffee shop, in Bangkok or elsewhere',
  });
  const second = await say(learner, { userMessage: 'an iced coffee please', conversationId: first.id });
  expect(second).toEqual({ id: first.id, text: expect.stringContaining('ขอกาแฟเย็น') });
  const messages = await read(learner, first.id);
  expect(messages.map(({ role }) => role)).toEqual(['user', 'assistant', 'user', 'assistant']);
  expect(messages[3].parts).toEqual([{ type: 'text', text: second.text }]);
  const { translations, audioUrls } = messages[3].metadata!;
  expect(Object.keys(audioUrls!)).toEqual(translations!.map(({ thai }) => thai));

  const other = await say(learner, {});
  const { conversations } = await learner('GET', '/api/conversation/list?limit=21&offset=0');
  expect(conversations).toEqual([
    { id: other.id, title: 'hello' },
    { id: first.id, title: 'Roleplay ordering at a coffee shop, in B…' },
  ]);
  expect((await learner('GET', '/api/conversation/list?limit=21&offset=1')).conversations).toHaveLength(1);
});

test('a quiz asks for due words, also with memory off, and moves no review', async () => {
  const learner = await newLearner();
  const ids = ['แมว', 'ครับ', 'ผู้หญิง'].map((thai) => findWord(thai)!.id);
  await learnWords(learners.context, learner.id, ids);
  travelTo(learner, 1);
  const before = await learnedWords(learners.context, learner.id);
  const { id, text } = await say(learner, { userMessage: 'Quiz me on my words' });
  expect(text).toMatch(/due.*แมว\nmɛɛo$/s);
  expect((await say(learner, { userMessage: 'cat', conversationId: id })).text).toMatch(
    /^Right!.*All of them/s,
  );
  expect(await learnedWords(learners.context, learner.id)).toEqual(before);
});

test('without consent nothing is stored', async () => {
  const learner = learners.newLearner();
  expect(await learner('POST', CHAT, GREETING)).toMatchObject({ status: 451, code: 'AI_CONSENT_REQUIRED' });
  expect((await learner('GET', '/api/conversation/list')).conversations).toEqual([]);
});

test('a full conversation says so, under its id', async () => {
  const learner = await newLearner();
  const messages = Array.from({ length: 200 }, (_, id) => ({ id: `${id}`, role: 'user', parts: [] }));
  await learners.context.database.documents.write(
    learner.id,
    'conversation',
    { messages, place: null },
    'long',
  );
  const reply = await learner('POST', CHAT, { ...GREETING, conversationId: 'long' });
  expect(reply).toMatchObject({ status: 409, code: 'CONVERSATION_FULL' });
  expect((await say(learner, { conversationId: 'long' })).id).toBe('long');
  expect(await read(learner, 'long')).toHaveLength(200);
});

test('nobody reaches what belongs to another', async () => {
  const [owner, other] = [await newLearner(), await newLearner()];
  const picture = await uploadPicture(owner);
  const { id } = await say(owner, sendingPicture(picture));
  const topic = await owner('POST', '/api/conversation/scenarios/create', { name: 'Cats', opening: 'Cats!' });
  expect(await other('GET', '/api/conversation/scenarios')).toEqual({ status: 200, scenarios: [] });
  const tries = [
    other('GET', `/api/conversation/${id}`),
    other('DELETE', `/api/conversation/${id}`),
    other('POST', CHAT, { ...GREETING, conversationId: id }),
    other('POST', CHAT, { ...GREETING, ...sendingPicture(picture) }),
    other('DELETE', `/api/conversation/scenarios/${topic.id}`),
    open(other, picture),
  ];
  expect((await Promise.all(tries)).map(({ status }) => status)).toEqual(tries.map(() => 404));
  expect(await read(owner, id)).toHaveLength(2);
  expect((await owner('GET', '/api/conversation/scenarios')).scenarios).toMatchObject([{ name: 'Cats' }]);
});

test.each<[string, File, object]>([
  ['a picture', new File([JPEG], 'a.jpg', { type: 'image/jpeg' }), { mediaType: 'image/jpeg', fileSize: 8 }],
  [
    'a picture named after another type',
    new File([JPEG], 'a.png', { type: 'image/png' }),
    { mediaType: 'image/jpeg' },
  ],
  [
    'a name from a phone',
    new File(['กา'], '%E0%B8%81%E0%B8%B2%20%281%29.txt', { type: 'text/plain;charset=utf-8' }),
    { mediaType: 'text/plain', fileName: 'กา (1).txt' },
  ],
  [
    'a name with a percent sign',
    new File(['a'], '100%.txt', { type: 'text/plain' }),
    { fileName: '100%.txt' },
  ],
  [
    'no picture',
    new File(['GIF?'], 'a.gif', { type: 'image/gif' }),
    { status: 400, code: 'invalid_content' },
  ],
  ['nothing', new File([], 'a.txt', { type: 'text/plain' }), { status: 400, code: 'invalid_content' }],
  [
    'a page',
    new File(['<html>'], 'a.html', { type: 'text/html' }),
    { status: 415, code: 'unsupported_type' },
  ],
  [
    'the largest document',
    new File(['a'.repeat(10_485_760)], 'a.txt', { type: 'text/plain' }),
    { status: 200, fileSize: 10_485_760 },
  ],
  [
    'a larger one',
    new File(['a'.repeat(10_485_761)], 'a.txt', { type: 'text/plain' }),
    { status: 413, code: 'too_large' },
  ],
])('%s is uploaded or refused', async (_, file, expected) => {
  expect(await upload(await newLearner(), file)).toMatchObject(expected);
});

test('a learner can have two hundred topics', async () => {
  const learner = await newLearner();
  const create = () =>
    learner('POST', '/api/conversation/scenarios/create', { name: 'Cats', opening: 'Cats!' });
  for (let count = 0; count < 200; count++) await create();
  expect(await create()).toMatchObject({ status: 409, title: expect.stringContaining('Delete one first') });
});

test('of files that were never sent, the latest twenty stay', async () => {
  const learner = await newLearner();
  const sent = await uploadPicture(learner);
  await say(learner, sendingPicture(sent));
  const unsent: ConversationFileRef[] = [];
  for (let count = 0; count < 21; count++) unsent.push(await uploadPicture(learner));
  const statuses = await Promise.all([sent, unsent[0], unsent[1]].map((file) => open(learner, file)));
  expect(statuses.map(({ status }) => status)).toEqual([302, 404, 302]);
});

test('a file goes with the last conversation that it was sent in, and after a day if it never was', async () => {
  const learner = await newLearner();
  const [sent, unsent] = [await uploadPicture(learner), await uploadPicture(learner)];
  const talks = [await say(learner, sendingPicture(sent)), await say(learner, sendingPicture(sent))];
  travelTo(learner, 2);
  await uploadPicture(learner);
  const opened = await open(learner, sent);
  expect(opened.status).toBe(302);
  const address = opened.headers.get('Location')!;
  const status = async () => (await learners.app.request(address)).status;
  expect((await open(learner, unsent)).status).toBe(404);
  // Learners typed nothing, so no "image" stands there as their words.
  const [{ parts }] = await read(learner, talks[0].id);
  expect(parts).toEqual([
    { type: 'file', mediaType: 'image/jpeg', url: `r2-key://${sent.fileKey}`, filename: 'image.jpg' },
  ]);

  await learner('DELETE', `/api/conversation/${talks[0].id}`);
  expect(await status()).toBe(200);
  await learner('DELETE', `/api/conversation/${talks[1].id}`);
  expect(await status()).toBe(404);
  expect((await open(learner, sent)).status).toBe(404);
});

test.each<[string, object, number]>([
  ['a blank text', { userMessage: ' ' }, 400],
  ['a record in place of the text', { userMessage: { a: 1 } }, 400],
  ['a book', { userMessage: 'a'.repeat(10_001) }, 400],
  ['no recording', { audioData: 'bm90aGluZw==' }, 400],
  ['an unknown conversation', { conversationId: randomUUID() }, 404],
  ['an unknown file', { fileKey: '../1' }, 404],
  [
    'strange settings',
    { conversationId: 7, locale: [], style: {}, memoryEnabled: 'yes', fileKey: null },
    200,
  ],
])('the chat takes %s for what it is', async (_, fields, status) => {
  const learner = await newLearner();
  expect((await learner('POST', CHAT, { ...GREETING, ...fields })).status).toBe(status);
  const { conversations } = await learner('GET', '/api/conversation/list');
  expect(conversations).toHaveLength(status === 200 ? 1 : 0);
});

describe('with a model', () => {
  let reply: (asked: Asked) => Answer;
  let model: Awaited<ReturnType<typeof startTestModel>>;
  beforeAll(async () => {
    model = await startTestModel((asked) => reply(asked));
    learners.context.config.models = model.models;
  });
  afterAll(() => {
    model.stop();
    learners.context.config.models = readModelSettings({});
  });

  const translations = [{ thai: 'แมวน่ารัก', translation: 'The cat is cute.' }];
  const answer = JSON.stringify({ text: 'แมวน่ารัก!', translations, words: ['แมว', 'แมวอวกาศ'] });

  test('it answers what was typed, said and photographed, and the rules when it stops', async () => {
    const learner = await newLearner();
    reply = ({ path }) => (path === '/audio/transcriptions' ? 'I have a cat' : answer);
    const spoken = { userMessage: 'voice', audioData: recording(), audioFormat: 'wav', style: 'learning' };
    const { id, text } = await say(learner, spoken);
    expect(text).toBe('แมวน่ารัก!\nmɛɛo nâa-rák!');
    const [hearing, writing] = model.asked;
    expect(hearing.body).not.toContain('"language"');
    expect(writing.body).toContain('I have a cat');
    const [said, answered] = await read(learner, id);
    expect(said.parts).toMatchObject([
      { type: 'text', text: 'I have a cat' },
      { type: 'file', mediaType: 'audio/wav', url: expect.stringMatching(/^http.*wav$/) },
    ]);
    expect(said.metadata).toMatchObject({ isVoice: true, audioUrl: expect.stringMatching(/^http.*wav$/) });
    expect(answered.parts[1]).toMatchObject({ type: 'tool-lookupVocab', input: { words: ['แมว'] } });

    const picture = await uploadPicture(learner);
    await say(learner, { ...sendingPicture(picture), conversationId: id });
    expect(model.asked.at(-1)!.body).toContain(JPEG.toString('base64'));

    jest.spyOn(console, 'warn').mockImplementation();
    reply = () => 500;
    const later = await say(learner, { userMessage: 'how do you say 250', conversationId: id });
    expect(later.text).toContain('สองร้อยห้าสิบ');
  });

  test('it learns which words are due only with memory on; else the rules ask them', async () => {
    const learner = await newLearner();
    await learnWords(learners.context, learner.id, [findWord('แมว')!.id]);
    travelTo(learner, 1);
    reply = () => answer;
    const asked = model.asked.length;
    expect((await say(learner, { userMessage: 'quiz me' })).text).toMatch(/แมว\nmɛɛo$/);
    expect(model.asked).toHaveLength(asked);
    await say(learner, { userMessage: 'quiz me', memoryEnabled: true });
    expect(model.asked.at(-1)!.body).toContain('wordsDueForReview');
  });

  test('a long talk about a long document is shortened for it', async () => {
    const learner = await newLearner();
    reply = () => answer;
    const document = await upload(learner, new File(['แมว\n'.repeat(9000)], 'a.txt', { type: 'text/plain' }));
    let id: string | undefined;
    for (let turn = 0; turn < 8; turn++) {
      ({ id } = await say(learner, { userMessage: `${turn} ${'word "'.repeat(900)}`, conversationId: id }));
    }
    const asked = model.asked.length;
    const last = { userMessage: 'File selected', fileKey: document.fileKey, fileMediaType: 'text/plain' };
    expect((await say(learner, { ...last, conversationId: id })).text).toContain('แมวน่ารัก!');
    expect(model.asked).toHaveLength(asked + 1);
  });
});
