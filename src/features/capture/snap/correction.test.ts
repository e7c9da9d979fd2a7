import type { DictionaryEntry } from '@/features/words/types';

import type { CapSnapResult } from '../types';
import { correctionFromEntry, correctionFromSuggestion, withCorrection } from './correction';

const entry: DictionaryEntry = {
  thai: 'แมว',
  ipa: 'mɛːw',
  senses: [
    { translations: { en: 'mine' }, isUserDefined: true },
    { translations: { en: 'cat' }, pos: 'n' },
    { translations: { zh: '', en: '' } },
  ],
};

test('a suggestion brings the senses of the dictionary, not the learner’s own', () => {
  const suggestion = { thai: 'แมว', ipa: 'mɛːw', translation: 'cat' };
  expect(correctionFromSuggestion(suggestion, entry)).toEqual({
    ...suggestion,
    translationEn: 'cat',
    senses: [{ translations: { zh: '', en: 'cat' }, pos: 'n', domain: undefined, examples: null }],
  });
});

test('a created word falls back to the language that it has', () => {
  expect(correctionFromEntry(entry, 'zh')).toEqual({
    thai: 'แมว',
    ipa: 'mɛːw',
    translation: 'cat',
    translationEn: 'cat',
  });
});

test.each([
  ['zh', { zh: '猫' }],
  ['en', { zh: '', en: '猫' }],
] as const)('a bare translation stands on the side of the interface: %s', (locale, translations) => {
  const snap = { matchMethod: 'ai', category: 'animal' } as CapSnapResult;
  const corrected = withCorrection(snap, '', { thai: 'แมว', ipa: '', translation: '猫' }, locale);
  expect(corrected).toMatchObject({
    matchMethod: 'user_correction',
    category: 'animal',
    wordCard: { globalWordId: '', isAiGenerated: false, senses: [{ translations }] },
  });
});
