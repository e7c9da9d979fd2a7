import { VOWEL_GROUP_SUBTITLES, VOWEL_TEXTS } from './letterTexts';

/** Shows a vowel where no other consonant is meant. */
export const DEFAULT_VOWEL_CARRIER = 'อ';

export interface VowelEntry {
  /** With ◌ in place of the consonant. */
  pattern: string;
  /** As readings write it. */
  ipa: string;
  length: 'short' | 'long' | 'diphthong' | 'special';
  /** In Chinese. */
  description: string;
  /** The vowel on its carrier. */
  example: string;
  /** What is said and shown in place of the example. */
  speakExample?: string;
}

export interface VowelGroup {
  title: string;
  label: keyof typeof VOWEL_GROUP_SUBTITLES;
  subtitle: string;
  accentColor: string;
  vowels: VowelEntry[];
}

const descriptions = new Map(VOWEL_TEXTS);

/** Without a consonant after it, this vowel takes a second อ. */
const OPEN_UE = '◌ื';

function vowelEntry(length: VowelEntry['length'], pattern: string, ipa: string): VowelEntry {
  const example = pattern.replace('◌', DEFAULT_VOWEL_CARRIER);
  const entry = { pattern, ipa, length, description: descriptions.get(pattern)!, example };
  if (pattern === OPEN_UE) return { ...entry, speakExample: 'อือ' };
  return length === 'special' || /^[ใไ]/.test(pattern) ? { ...entry, speakExample: example } : entry;
}

function group(
  label: VowelGroup['label'],
  title: string,
  accentColor: string,
  vowels: [string, string][],
): VowelGroup {
  const length = label.toLowerCase() as VowelEntry['length'];
  return {
    title,
    label,
    subtitle: VOWEL_GROUP_SUBTITLES[label],
    accentColor,
    vowels: vowels.map(([pattern, ipa]) => vowelEntry(length, pattern, ipa)),
  };
}

export const VOWEL_GROUPS: readonly VowelGroup[] = [
  group('Short', '短母音 · Short Vowels', 'text-rose-500', [
    ['◌ะ', 'a'],
    ['◌ิ', 'i'],
    ['◌ึ', 'ʉ'],
    ['◌ุ', 'u'],
    ['เ◌ะ', 'e'],
    ['แ◌ะ', 'ɛ'],
    ['โ◌ะ', 'o'],
    ['เ◌าะ', 'ɔ'],
    ['เ◌อะ', 'ə'],
  ]),
  group('Long', '长母音 · Long Vowels', 'text-emerald-500', [
    ['◌า', 'aa'],
    ['◌ี', 'ii'],
    ['◌ื', 'ʉʉ'],
    ['◌ู', 'uu'],
    ['เ◌', 'ee'],
    ['แ◌', 'ɛɛ'],
    ['โ◌', 'oo'],
    ['◌อ', 'ɔɔ'],
    ['เ◌อ', 'əə'],
  ]),
  group('Diphthong', '复合母音 · Diphthongs', 'text-sky-500', [
    ['เ◌ียะ', 'iaˈ'],
    ['เ◌ีย', 'ia'],
    ['เ◌ือะ', 'ʉaˈ'],
    ['เ◌ือ', 'ʉa'],
    ['◌ัวะ', 'uaˈ'],
    ['◌ัว', 'ua'],
    ['เ◌า', 'ao'],
    ['ใ◌', 'ai'],
    ['ไ◌', 'ai'],
    ['◌ำ', 'am'],
  ]),
  group('Special', '特殊母音 · Rare Finals', 'text-violet-500', [
    ['ฤ', 'rʉ'],
    ['ฤๅ', 'rʉʉ'],
    ['ฦ', 'lʉ'],
    ['ฦๅ', 'lʉʉ'],
  ]),
];

/** What the groups leave out: เ◌ย. */
export const VOWEL_TABLE: readonly { id: string; ipa: string }[] = [{ id: 'V007B', ipa: 'əəi' }];
