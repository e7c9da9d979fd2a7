import type { ToneBreakdownSyllable } from '@/features/words/types';
import i18n from '@/locales/i18n';

import { explainSyllableTone } from './toneExplanation';

const kin: ToneBreakdownSyllable = {
  thai: 'กิน',
  ipa: 'kin',
  tone: 'mid',
  consonantClass: 'B',
  classSource: 'plain',
  initial: 'ก',
  syllableType: 'live',
  finalSound: 'n',
  vowelLength: 'short',
};
const ma: ToneBreakdownSyllable = {
  ...kin,
  thai: 'หมา',
  tone: 'rising',
  consonantClass: 'A',
  classSource: 'leading-h',
  initial: 'หม',
  finalSound: null,
  vowelLength: 'long',
};

test.each<[string, ToneBreakdownSyllable, string]>([
  ['a plain initial', kin, 'ก is mid class · Live syllable (final -n, short vowel) · no tone mark → Mid'],
  [
    'a leading ห',
    ma,
    'leading ห → high class · Live syllable (no final, long vowel) · no tone mark → Rising',
  ],
  [
    'a dead syllable without a final sound',
    { ...kin, syllableType: 'dead', finalSound: null, vowelLength: 'long' },
    'ก is mid class · Dead syllable (short vowel) · no tone mark → Mid',
  ],
  [
    'a tone mark, no syllable type',
    { ...kin, syllableType: null, toneMark: '\u0e48', tone: 'low' },
    'ก is mid class · tone mark \u25cc\u0e48 → Low',
  ],
  [
    'a leading อ, which also follows another syllable',
    { ...kin, syllableType: null, initial: 'อย', classSource: 'boss' },
    'leading อ → mid class · no tone mark → Mid',
  ],
  [
    'an irregular reading',
    { ...kin, classSource: 'special' },
    'irregular reading, mid class; tone follows the listed pronunciation → Mid',
  ],
])('%s', (_case, syllable, text) => {
  expect(explainSyllableTone(syllable, i18n.getFixedT('en', 'dictionary', 'toneBreakdown'))).toBe(text);
});
