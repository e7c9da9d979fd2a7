/** Decides what somebody is looking for in the pages about the script. */
import { en, zh } from '@/locales/chunks/basics';
import { TRANSCRIBE_MAX_TEXT_LENGTH } from '@/services/thaiTranscription';
import { DOTTED_CIRCLE, THAI_RANGE_RE } from '@/ui/thai/glyphRules';
import type { InitialSound } from '@/ui/thai/script/initialConsonants';
import type { ToneName } from '@/ui/thai/script/toneTable';

import { CONSONANT_CHART, lettersOf } from '../consonantCharts';
import { TONE_LIST } from '../toneCharts';
import { SPECIAL_VOWELS, VOWEL_PAIRS } from '../vowelCharts';

export type BasicsQueryResult =
  | { kind: 'empty' }
  | { kind: 'letter'; tab: 'consonants'; letter: string }
  | { kind: 'sound'; tab: 'consonants'; sound: InitialSound }
  | { kind: 'vowel'; tab: 'vowels'; ipa: string }
  | { kind: 'tone'; tab: 'tones'; tone: ToneName }
  /** A word or more, to be taken apart. */
  | { kind: 'thai'; text: string; truncated: boolean }
  | { kind: 'none' };

/** UTF-16 units. */
export const BASICS_QUERY_MAX_LENGTH = TRANSCRIBE_MAX_TEXT_LENGTH;

const columns = CONSONANT_CHART.flatMap((row) => row.columns);
const letters = new Set(columns.flatMap(lettersOf));
const sounds = new Set<string>(columns.map(({ sound }) => sound));
const isSound = (text: string): text is InitialSound => sounds.has(text);

const vowels = [...VOWEL_PAIRS.flatMap(({ long, short }) => [long, short]), ...SPECIAL_VOWELS];
const vowelSounds = new Set(vowels.map(({ ipa }) => ipa));
/** The first vowel of a spelling keeps it: "เอ" is ee, though it would also be əə without its circle. */
const vowelsBySpelling = new Map(
  vowels
    .flatMap(({ ipa, pattern, display }) => [
      [pattern.replaceAll(DOTTED_CIRCLE, ''), ipa] as const,
      [display, ipa] as const,
    ])
    .reverse(),
);

const tonesByName = new Map(
  TONE_LIST.flatMap((tone) =>
    [
      zh.tones[tone],
      zh.tones[tone].replace(/调$/, ''),
      zh.tones.short[tone],
      en.tones[tone],
      en.tones[tone].replace(/\s*tone$/i, ''),
      en.tones.short[tone],
    ].map((name) => [name.toLowerCase(), tone] as const),
  ),
);

function classifyThai(text: string): BasicsQueryResult {
  if (letters.has(text)) return { kind: 'letter', tab: 'consonants', letter: text };
  const ipa = vowelsBySpelling.get(text);
  if (ipa !== undefined) return { kind: 'vowel', tab: 'vowels', ipa };
  if (text.length === 1) return { kind: 'none' };
  return {
    kind: 'thai',
    text: text.slice(0, BASICS_QUERY_MAX_LENGTH),
    truncated: text.length > BASICS_QUERY_MAX_LENGTH,
  };
}

export function classifyBasicsQuery(query: string): BasicsQueryResult {
  const text = query.trim();
  if (text === '') return { kind: 'empty' };
  if (THAI_RANGE_RE.test(text)) return classifyThai(text);
  // Tones may be named in Traditional script.
  const name = text.toLowerCase().replaceAll('調', '调');
  if (isSound(name)) return { kind: 'sound', tab: 'consonants', sound: name };
  if (vowelSounds.has(name)) return { kind: 'vowel', tab: 'vowels', ipa: name };
  const tone = tonesByName.get(name);
  return tone ? { kind: 'tone', tab: 'tones', tone } : { kind: 'none' };
}
