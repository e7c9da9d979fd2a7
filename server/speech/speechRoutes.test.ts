import type { ServerContext } from '../context';
import { readModelSettings } from '../models/modelSettings';
import { speechRoutes } from './speechRoutes';
import { spokenAddress } from './spokenAddress';

const ORIGIN = 'http://localhost:3000';
const routes = speechRoutes({ config: { models: readModelSettings({}) } } as ServerContext);

const caller = { incoming: { socket: { remoteAddress: '192.168.1.7' } } };
const get = (url: string) => routes.request(url, {}, caller);

function post(path: string, body: unknown) {
  return routes.request(`${ORIGIN}${path}`, { method: 'POST', body: JSON.stringify(body) }, caller);
}

test('a sentence is cut into tokens that cover it, line breaks and spaces too', async () => {
  const text = 'ฉันกินข้าวผัดมากๆ\r\n👍 คุณล่ะ? OK';
  const reply = await (await post('/api/thai/transcribe', { text, mode: 'sentence' })).json();
  expect(reply.success).toBe(true);
  expect(reply.words.map((word: { thai: string }) => word.thai).join('')).toBe(text);
  for (const { thai, start, end } of reply.words) expect(text.slice(start, end)).toBe(thai);
  const tokens = reply.words.map((word: { thai: string; ipa?: string }) => [word.thai, word.ipa]);
  expect(tokens).toContainEqual(['\r\n', undefined]);
  expect(tokens).toContainEqual(['กิน', 'gin']);
  expect(tokens).toContainEqual(['ๆ', 'mâak']);
  expect(reply.ipa).toMatch(/^chǎn gin .*mâak mâak kun/);
  const price = await (
    await post('/api/thai/transcribe', { text: 'ราคา 1,200 บาท', mode: 'sentence' })
  ).json();
  expect(price.ipa).toBe('raa-kaa nʉ̀ng pan sɔ̌ɔng rɔ́ɔi bàat');
});

test('a word is taken apart with the reasons for its tones, when they are asked for', async () => {
  const word = { text: 'สนุก', mode: 'word' };
  expect(await (await post('/api/thai/transcribe', word)).json()).toEqual({
    success: true,
    ipa: 'sà-nùk',
    syllables: ['ส', 'นุก'],
  });
  const { tones } = await (await post('/api/thai/transcribe', { ...word, withTones: true })).json();
  expect(tones[1]).toEqual({
    thai: 'นุก',
    initial: 'น',
    consonantClass: 'A',
    classSource: 'boss',
    finalConsonant: 'ก',
    finalLetterClass: 'B',
    toneMark: null,
    syllableType: 'dead',
    vowelLength: 'short',
    tone: 'low',
  });
});

test.each([
  ['ผลไม้', ['ผล', 'ล', 'ไม้']], // the ล is heard twice
  ['เเม่นํ้า', ['แม่', 'น้ำ']], // as many type แ and ำ
  ['เด็กๆ ๒๐ คน', ['เด็ก', 'เด็ก', 'ยี่', 'สิบ', 'คน']],
])('the syllables of %s', async (text, syllables) => {
  const reply = await (await post('/api/thai/transcribe', { text, mode: 'word', withTones: true })).json();
  expect(reply).toMatchObject({ syllables, tones: syllables.map((thai) => ({ thai })) });
});

test('a syllable that is live for its vowel sign is not called short', async () => {
  const { tones } = await (
    await post('/api/thai/transcribe', { text: 'เราไม่', mode: 'word', withTones: true })
  ).json();
  expect(tones).toMatchObject([{ vowelLength: null }, { vowelLength: null }]);
});

test.each([
  ['ผมชอบมอคค่า', 'pǒm chɔ̂ɔp mɔ̂ɔk kâa'],
  ['เช็กดูก่อน', 'chék duu gɔ̀ɔn'],
])(
  'the words of %s are read apart, and no letter of an unknown one is called by its name',
  async (text, ipa) => {
    expect(await (await post('/api/thai/transcribe', { text, mode: 'word' })).json()).toMatchObject({ ipa });
  },
);

test('unreadable words keep the reply usable, texts without Thai do not', async () => {
  const transcribe = async (text: string) =>
    (await post('/api/thai/transcribe', { text, mode: 'word', withTones: true })).json();
  expect(await transcribe('ะะ')).toMatchObject({ success: true, tones: null });
  expect(await transcribe('hello')).toMatchObject({ success: false });
});

test.each([
  ['/api/thai/transcribe', { text: 'กิน' }, 'MODE_UNKNOWN'],
  ['/api/thai/transcribe', { text: 'ก'.repeat(2001), mode: 'sentence' }, 'TEXT_TOO_LONG'],
  ['/api/tts', { text: ' ' }, 'TEXT_MISSING'],
  ['/api/tts', null, 'TEXT_MISSING'],
])('%s refuses a bad request', async (path, body, code) => {
  const reply = await post(path, body);
  expect(reply.status).toBe(400);
  expect(await reply.json()).toMatchObject({ code, title: expect.any(String), detail: expect.any(String) });
});

test.each([
  ['female', 'woman'],
  ['male', 'man'],
])(
  'the sound of a text stands at an address on the same origin, for pages of any origin: %s',
  async (gender, speaker) => {
    const { url } = await (
      await post('/api/tts', { text: 'สวัสดีครับ', gender, clientSideSpeed: true, format: 'url' })
    ).json();
    expect(url).toMatch(new RegExp(`^http://localhost:3000/media/tts/${speaker}/[\\w-]+\\.mp3$`));
    const sound = await get(url);
    expect(sound.headers.get('Content-Type')).toBe('audio/mpeg');
    expect(sound.headers.get('Access-Control-Allow-Origin')).toBe('*');
    expect((await sound.arrayBuffer()).byteLength).toBeGreaterThanOrEqual(2000);
    expect((await get(`${ORIGIN}/media/tts/woman/..%2Fx.mp3`)).status).toBe(404);
  },
);

test.each([
  ['Excuse me, where is the toilet?', 'en'],
  ['请问，洗手间在哪里？', 'zh'],
] as const)('%s is read aloud', async (text, language) => {
  const sound = await get(spokenAddress(text, ORIGIN, language));
  // At 4 kB a second.
  expect((await sound.arrayBuffer()).byteLength).toBeGreaterThan(4000);
});
