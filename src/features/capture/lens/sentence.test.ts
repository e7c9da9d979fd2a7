import { ApiError } from '@/services/apiErrors';

import { translateSentence } from '../api';
import {
  fetchSentenceTranslation,
  normalizeLensWords,
  segmentTokensForSentence,
  sentenceErrorText,
} from './sentence';

jest.mock('../api');
const translate = jest.mocked(translateSentence);

test.each([
  ['ฉันกินข้าวแล้ว', ['ฉัน', 'กิน', 'ข้าว', 'แล้ว'], ['ฉัน', 'กิน', 'ข้าว', 'แล้ว']],
  ['ฉัน กินข้าว!', ['ฉัน', 'กิน', 'ข้าว'], ['ฉัน', ' ', 'กิน', 'ข้าว', '!']],
  // A word that only stands before the last one is left in its gap.
  ['กินข้าว', ['ข้าว', 'กิน'], ['กิน', 'ข้าว']],
  ['', [], ['']],
])('%s is cut at %j', (text, tokens, pieces) => {
  expect(segmentTokensForSentence(text, tokens)).toEqual(pieces);
});

const reply = { translation: { zh: '吃饭', en: 'eat' }, tokens: ['กิน', 'ข้าว'], glosses: null };

test.each([
  ['no glosses', reply],
  [
    'a gloss a word',
    {
      ...reply,
      glosses: [
        { zh: '吃', en: 'eat' },
        { zh: '', en: '' },
      ],
    },
  ],
])('a reply with %s is taken as it is', async (_, answer) => {
  translate.mockResolvedValueOnce(answer);
  await expect(fetchSentenceTranslation('กินข้าว', ['กิน'])).resolves.toEqual(answer);
  expect(translate).toHaveBeenLastCalledWith('กินข้าว', ['กิน', 'ข้าว']);
});

test.each([
  ['a blank translation', { ...reply, translation: { zh: '吃', en: ' ' } }],
  ['an empty word', { ...reply, tokens: ['กิน', ''] }],
  ['a missing gloss', { ...reply, glosses: [{ zh: '', en: '' }] }],
  ['no word of glosses', { ...reply, glosses: undefined }],
])('a reply with %s is refused', async (_, answer) => {
  translate.mockResolvedValueOnce(answer);
  await expect(fetchSentenceTranslation('กินข้าว', [])).rejects.toMatchObject({ kind: 'server' });
});

test.each([
  [new Error('offline'), 'network', 'lens.sentence.error.offline'],
  [new ApiError(429, { code: 'USAGE_LIMIT_EXCEEDED' }), 'quota', 'lens.sentence.error.quota'],
  [new ApiError(429), 'rate-limited', 'lens.sentence.error.rateLimited'],
  [new ApiError(451), 'consent', 'lens.sentence.error.consent'],
  [new ApiError(403, { code: 'AI_LOCKED_LEARN_WORDS', detail: 'Learn first' }), 'locked', 'Learn first'],
  [new ApiError(422, { detail: 'Not shown' }), 'server', 'lens.sentence.error.server'],
])('%s is told as %s', async (failure, kind, text) => {
  translate.mockRejectedValueOnce(failure);
  const error = await fetchSentenceTranslation('กิน', []).catch((thrown: unknown) => thrown);
  expect(error).toMatchObject({ name: 'SentenceError', kind });
  expect(sentenceErrorText(error, (key) => key)).toBe(text);
});

test('only words are listed, repeated ones too', () => {
  expect(normalizeLensWords([' กิน ', ' ', '\u0e48', '!', 'กิน', '50'])).toEqual(['กิน', 'กิน', '50']);
});
