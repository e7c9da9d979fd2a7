import { ApiError, TimeoutError } from '@/services/apiErrors';

import { snapPhoto } from '../api';
import type { CapWordCard } from '../types';
import {
  enrichedCard,
  explainSnapFailure,
  isIncomplete,
  normalizeWordCard,
  recognizeSnap,
} from './recognition';

jest.mock('../api');
const snap = jest.mocked(snapPhoto);
const upload = { uri: 'file:///stamp.jpg', base64: 'abcd', format: 'jpeg' } as const;

const example = { th: 'แมวนอน', en: 'The cat sleeps' };
const card: CapWordCard = {
  globalWordId: 'w-cat',
  thai: 'แมว',
  ipa: 'mɛːw',
  senses: [{ translations: { en: 'cat' }, examples: example }],
  isAiGenerated: true,
  metadata: { classifier: 'ตัว' },
  needsEnrich: false,
};

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

test('a recognised photo carries its own bytes and format', async () => {
  snap.mockResolvedValueOnce({
    success: true,
    wordCard: { globalWordId: 'w', thai: 'แมว' },
    confidence: 0.8,
  });
  await expect(recognizeSnap(upload, 'square')).resolves.toMatchObject({
    wordCard: { thai: 'แมว', confidence: 0.8, isAiGenerated: true, senses: [] },
    matchMethod: null,
    imageBase64: 'abcd',
    imageFormat: 'jpeg',
    aspect: 'square',
  });
});

test.each([
  ['no word', { success: false, error: { message: 'Try again' } }, { kind: 'other', message: 'Try again' }],
  ['no card', { success: true }, { kind: 'other', message: undefined }],
])('a reply with %s is a failure', async (_, reply, failure) => {
  snap.mockResolvedValueOnce(reply);
  const error = await recognizeSnap(upload, 'square').catch((thrown: unknown) => thrown);
  expect(explainSnapFailure(error)).toEqual(failure);
});

test.each([
  ['a missing consent', new ApiError(451), { kind: 'consent' }],
  [
    'a locked feature',
    new ApiError(403, { code: 'AI_LOCKED_LEARN_WORDS', detail: 'Learn first' }),
    { kind: 'other', message: 'Learn first' },
  ],
  ['a fault of the server', new ApiError(500, { detail: 'Not for people' }), { kind: 'other' }],
  ['a late reply', new TimeoutError('/api/cap/snap', 30_000), { kind: 'timeout' }],
])('%s', (_, error, failure) => {
  expect(explainSnapFailure(error)).toEqual(failure);
});

test('a card’s own fields win over the reply’s', () => {
  const given = { globalWordId: 'w', thai: 'แมว', ipa: '', confidence: 0.5, needsEnrich: false };
  expect(normalizeWordCard(given, 0.9, true)).toMatchObject({ ipa: '', confidence: 0.5, needsEnrich: false });
});

test.each([
  ['complete', card, false],
  ['marked as pending', { ...card, needsEnrich: true }, true],
  ['without an example', { ...card, senses: [{ translations: {} }] }, true],
  ['without an id', { ...card, globalWordId: '', needsEnrich: true }, false],
])('a card %s', (_, given, incomplete) => {
  expect(isIncomplete(given)).toBe(incomplete);
});

test('what the server adds replaces the senses and keeps what it left out', () => {
  const senses = [{ translations: { en: 'cat' } }, { translations: { en: 'kitten' } }];
  const reply = { success: true, wordCard: { senses, ipa: '', metadata: null } };
  expect(enrichedCard(card, reply)).toEqual({ ...card, senses });
  expect(enrichedCard(card, { success: true, wordCard: { senses: [] } })).toBeNull();
});
