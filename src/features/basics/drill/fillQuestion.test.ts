import { i18n } from '@/locales/i18n';

import { buildDrillSession } from './drillSession';
import { explainFill } from './FillExplanationFeedback';
import type { FillQuestion } from './types';
import { type WordPiece, wordPieces } from './wordPieces';

const show = (piece: WordPiece) =>
  piece.kind === 'text'
    ? piece.text
    : `(${piece.base ?? 'letter'}${piece.above ? ' above' : ''}${piece.below ? ' below' : ''})`;

// The blank's place, then what is drawn.
test.each([
  ['นก', 'fill-consonant', 0, '(letter) ก'],
  ['พัน', 'fill-consonant', 0, '(letter) น'], // its mark goes along
  ['มีด', 'fill-vowel', 1, '(ม above) ด'],
  ['กุ้ง', 'fill-vowel', 1, '(ก below) ง'], // and so does the tone mark
  ['หนึ่ง', 'fill-vowel', 2, 'ห (น above) ง'],
  ['อยู่', 'fill-vowel', 2, 'อ (ย below)'],
] as const)('%s in a %s question at %i: %s', (thai, kind, blankStart, expected) => {
  const word = { thai } as FillQuestion['word'];
  expect(wordPieces({ kind, word, blankStart, blankLength: 1 }).map(show).join(' ')).toBe(expected);
});

test.each([
  // No other letter would give this tone, and the word is spelt with one of two.
  [
    'en',
    'fill-consonant',
    'นก',
    'n is read High tone, a dead syllable with no tone mark, so only class C1 / C2 works. Of the class C1 letters ณ น, this word uses น.',
  ],
  [
    'en',
    'fill-consonant',
    'หู',
    "h is read Rising tone, a live syllable with no tone mark, so only class A works. So it isn't ฮ.",
  ],
  ['zh', 'fill-consonant', 'หู', 'h 读升调，活音又没有声调符号，只能是 A 类，所以不是 ฮ。'],
  ['en', 'fill-vowel', 'หมี', 'This word is mǐi, and the vowel is ii.'],
] as const)('in %s, %s: why %s', async (locale, kind, thai, expected) => {
  await i18n.loadNamespaces('basics');
  const questions = buildDrillSession(kind, { count: 20 }) as FillQuestion[];
  const question = questions.find(({ word }) => word.thai === thai)!;
  expect(explainFill(question, i18n.getFixedT(locale, 'basics'), locale)).toBe(expected);
});
