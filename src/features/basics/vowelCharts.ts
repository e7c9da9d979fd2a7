import { VOWEL_GROUPS, VOWEL_TABLE, type VowelEntry } from '@/ui/thai/script/vowelGroups';

import { found } from './found';

export interface VowelPairCell {
  ipa: string;
  pattern: string;
  display: string;
  /** How it is written before a final, which "-" stands for; null when nothing changes. */
  closedDisplay: string | null;
  audio: VowelEntry;
}

const vowelEntries = VOWEL_GROUPS.flatMap(({ vowels }) => vowels);

const displayOf = ({ pattern, speakExample, example }: VowelEntry) =>
  found(speakExample || example || undefined, `vowels 的 ${pattern} 没有展示音节`);

function pairCell(ipa: string, closedDisplay: string | null): VowelPairCell {
  const audio = found(
    vowelEntries.find((entry) => entry.ipa === ipa),
    `vowels 里没有 ${ipa} 这条元音`,
  );
  return { ipa, pattern: audio.pattern, display: displayOf(audio), closedDisplay, audio };
}

type ClosedForm = string | null;

const PAIRS: [long: string, ClosedForm, short: string, ClosedForm][] = [
  ['aa', null, 'a', 'อั-'],
  ['ii', null, 'i', null],
  ['ʉʉ', 'อื-', 'ʉ', null],
  ['uu', null, 'u', null],
  ['ee', null, 'e', 'เอ็-'],
  ['ɛɛ', null, 'ɛ', 'แอ็-'],
  ['oo', null, 'o', 'อ-'],
  ['ɔɔ', null, 'ɔ', 'อ็อ-'],
  ['əə', 'เอิ-', 'ə', null],
  ['ia', null, 'iaˈ', null],
  ['ʉa', null, 'ʉaˈ', null],
  ['ua', 'อว-', 'uaˈ', null],
];

export const VOWEL_PAIRS: readonly { long: VowelPairCell; short: VowelPairCell }[] = PAIRS.map(
  ([long, closedLong, short, closedShort]) => ({
    long: pairCell(long, closedLong),
    short: pairCell(short, closedShort),
  }),
);

export interface SpecialVowel {
  ipa: string;
  display: string;
  pattern: string;
  obsolete: boolean;
  /** Of the words that are written with it. */
  wordListId: 'maiMuan' | null;
  /** Null when there is no recording. */
  audio: VowelEntry | null;
}

function specialVowel(pattern: string): SpecialVowel {
  const audio = found(
    vowelEntries.find((entry) => entry.pattern === pattern),
    `vowels 里没有 ${pattern} 这条元音`,
  );
  return {
    ipa: audio.ipa,
    display: displayOf(audio),
    pattern,
    obsolete: pattern.startsWith('ฦ'),
    wordListId: pattern === 'ใ◌' ? 'maiMuan' : null,
    audio,
  };
}

/** เ◌ย, which no group of vowels lists. */
const eeiVowel: SpecialVowel = {
  ipa: found(
    VOWEL_TABLE.find(({ id }) => id === 'V007B'),
    'core vowel-table 里没有 V007B',
  ).ipa,
  display: 'เอย',
  pattern: 'เ◌ย',
  obsolete: false,
  wordListId: null,
  audio: null,
};

export const SPECIAL_VOWELS: readonly SpecialVowel[] = [
  ...['◌ำ', 'ไ◌', 'ใ◌', 'เ◌า'].map(specialVowel),
  eeiVowel,
  ...['ฤ', 'ฤๅ', 'ฦ', 'ฦๅ'].map(specialVowel),
];
