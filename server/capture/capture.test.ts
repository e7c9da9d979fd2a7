import { readFileSync } from 'node:fs';
import path from 'node:path';

import sharp from 'sharp';

import { openTestLearners, type TestLearner } from '../learning/testLearners';

const cat = readFileSync(path.join(__dirname, '../../e2e/pictures/cat.jpg')).toString('base64');

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
});
afterAll(() => learners.close());

const agreeToAi = ({ id }: TestLearner) =>
  learners.context.database.documents.write(id, 'ai-consent', '2030-03-01');
const pathOf = (address: string) => new URL(address).pathname;

test('a photographed cat gets its word, then its example and classifier', async () => {
  const learner = learners.newLearner();
  const snap = (imageBase64: string) =>
    learner('POST', '/api/cap/snap', { imageBase64, imageFormat: 'jpeg' });
  expect((await snap(cat)).status).toBe(451);
  await agreeToAi(learner);

  const grey = sharp({ create: { width: 300, height: 300, channels: 3, background: 'grey' } });
  const nothing = (await grey.jpeg().toBuffer()).toString('base64');
  const broken = Buffer.from(cat, 'base64').subarray(0, 100).toString('base64');
  jest.spyOn(console, 'warn').mockImplementation(); // of the broken picture
  const [first, second, third, fourth] = await Promise.all([cat, nothing, broken, 'aGVsbG8='].map(snap));
  expect(first).toMatchObject({
    success: true,
    wordCard: { globalWordId: 'w-maeo', thai: 'แมว', senses: [{ examples: null }], needsEnrich: true },
  });
  expect(second).toMatchObject({
    success: false,
    error: { message: expect.stringContaining('object in the middle') },
  });
  expect([third.status, fourth.status]).toEqual([422, 400]);

  const enriched = await learner('GET', '/api/cap/enrich?globalWordId=w-maeo');
  expect(enriched.wordCard).toMatchObject({
    senses: [{ examples: { th: expect.stringContaining('แมว') } }],
    metadata: { classifier: expect.stringContaining('ตัว') },
  });
  expect(await learner('GET', '/api/cap/enrich?globalWordId=w-unknown')).toMatchObject({ success: false });
});

test('of a large photo no more is kept than its stamp shows', async () => {
  const learner = learners.newLearner();
  const photo = sharp({ create: { width: 1152, height: 1536, channels: 3, background: 'green' } });
  const imageBase64 = (await photo.webp().toBuffer()).toString('base64');
  await learner('POST', '/api/cap/collect', { globalWordId: 'w-maeo', imageBase64, imageFormat: 'webp' });
  const [{ imageUrl }] = (await learner('GET', '/api/cap/entries')).entries;
  const { bytes } = (await learners.context.files.read(pathOf(imageUrl)))!;
  expect(await sharp(bytes).metadata()).toMatchObject({ width: 810, height: 1080 });
});

test('a collected word joins the word book and stays there without its photo', async () => {
  const [learner, other] = [learners.newLearner(), learners.newLearner()];
  const collect = (fields: object) =>
    learner('POST', '/api/cap/collect', { imageBase64: cat, imageFormat: 'jpeg', ...fields });
  const list = (query = '') => learner('GET', `/api/cap/entries?limit=2${query}`);

  expect(await collect({ globalWordId: 'w-maeo', thai: 'แมว', aspect: 'square' })).toMatchObject({
    success: true,
    isNewWord: true,
  });
  // The second time as after a lost reply.
  for (let sent = 0; sent < 2; sent++) {
    expect(await collect({ globalWordId: 'w-maeo', thai: 'แมว' })).toMatchObject({ isNewWord: false });
  }
  await collect({ globalWordId: '', thai: 'ฟฟฟ' }); // corrected by hand
  expect(await collect({ globalWordId: '', thai: 'cat' })).toMatchObject({ status: 404 });

  const first = await list();
  expect(first).toMatchObject({
    entries: [{ globalWord: { thai: 'ฟฟฟ' } }, { globalWord: { thai: 'แมว' }, aspect: 'portrait' }],
    nextCursor: first.entries[1].id,
    stats: { words: 2, photos: 3 },
  });
  const last = await list(`&cursor=${first.nextCursor}`);
  expect(last).toMatchObject({ entries: [{ aspect: 'square' }], nextCursor: null });

  const [{ id, imageUrl }] = last.entries;
  const gone = { globalWordId: 'w-gone', imagePath: '/media/x', aspect: 'square', createdAt: '' } as const;
  await learners.context.database.documents.write(other.id, 'cap-entry', gone, 'old');
  expect(await other('GET', '/api/cap/entries')).toMatchObject({ status: 200, entries: [] });
  const { files } = learners.context;
  expect((await files.read(pathOf(imageUrl)))?.bytes.toString('base64')).toBe(cat);
  const address = `/api/cap/entries?entryId=${id}`;
  expect((await learner('GET', address)).entry.id).toBe(id);
  expect((await other('GET', address)).status).toBe(404);
  await other('DELETE', address);
  expect((await list()).stats.photos).toBe(3);

  await learner('DELETE', address);
  expect((await learner('GET', address)).status).toBe(404);
  expect(await files.read(pathOf(imageUrl))).toBeNull();
  const [wordBook] = (await learner('GET', '/api/word-lists')).data;
  expect(wordBook.wordCount).toBe(2);
});

const scan = {
  imageBase64: cat,
  mimeType: 'image/jpeg',
  clientCaptureId: '0123456789abcdef'.repeat(2),
  width: 400,
  height: 300,
  ocrPayload: {
    lines: [{ text: 'แมว', blockIndex: 0, box: { x: 0, y: 0, w: 1, h: 1 }, tokens: [] }],
    tokens: [],
    alignQuality: 'none',
  },
};

test('a scan that is sent twice is kept once, as it was sent', async () => {
  const [learner, other] = [learners.newLearner(), learners.newLearner()];
  const [first, second] = await Promise.all([1, 2].map(() => learner('POST', '/api/lens/captures', scan)));
  expect(second.capture).toEqual(first.capture);
  expect(first.capture).toMatchObject({ width: 400, height: 300, ocrPayload: scan.ocrPayload });
  expect(await learner('GET', '/api/lens/captures?limit=20')).toMatchObject({
    captures: [first.capture],
    nextCursor: null,
    total: 1,
  });

  const address = `/api/lens/captures/${first.capture.id}`;
  expect((await learner('GET', address)).capture).toEqual(first.capture);
  expect((await other('GET', address)).status).toBe(404);
  await learner('DELETE', address);
  expect((await learner('GET', address)).status).toBe(404);
});

test.each([
  ['no JPEG', { imageBase64: 'UklGRjAwMDBXRUJQ' }, 400],
  ['another identifier', { clientCaptureId: '../../etc' }, 400],
  ['nothing read', { ocrPayload: null }, 400],
  ['a line that is none', { ocrPayload: { lines: [null], tokens: [] } }, 400],
  ['a book', { ocrPayload: { lines: [], tokens: Array(100_000).fill({ text: '' }) } }, 413],
  ['too large', { imageBase64: cat.replace(/=+$/, '').slice(0, 4000) + 'A'.repeat(13_990_000) }, 413],
])('a scan that is not kept: %s', async (_, fields, status) => {
  const reply = await learners.newLearner()('POST', '/api/lens/captures', { ...scan, ...fields });
  expect(reply.status).toBe(status);
});

test('a line of a menu is translated as it is cut', async () => {
  const learner = learners.newLearner();
  const explain = (text: string) => learner('POST', '/api/lens/sentence', { text, tokens: [text] });
  expect((await explain('ข้าวผัดหมู 50 บาท')).status).toBe(451);
  await agreeToAi(learner);
  expect(await explain('ข้าวผัดหมู 50 บาท')).toMatchObject({
    translation: { en: 'Pork fried rice 50 baht', zh: expect.stringContaining('50') },
    tokens: ['ข้าวผัดหมู', ' 50 ', 'บาท'],
    glosses: [{ en: 'pork fried rice' }, { zh: '', en: '' }, { en: 'baht' }],
  });
  expect((await explain('เด็ก ๆ')).tokens.join('').trim()).toBe('เด็ก');
  expect((await explain('ฟฟฟ')).status).toBe(422);
});

test('every word that was asked for has a brief', async () => {
  const learner = learners.newLearner();
  const ask = (words: unknown) => learner('POST', '/api/dictionary/batch', { words });
  const { entries } = await ask(['แมว', '50', '__proto__']);
  expect(entries['แมว']).toEqual({ ipa: 'mɛɛo', translation: 'cat', inDictionary: true });
  for (const unknown of ['50', '__proto__']) {
    expect(Object.entries(entries)).toContainEqual([
      unknown,
      { ipa: null, translation: null, inDictionary: false },
    ]);
  }
  expect((await ask(Array(51).fill('แมว'))).status).toBe(400);
  expect((await ask([''])).status).toBe(400);
});
