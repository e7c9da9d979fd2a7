// Cuts a Thai word into spoken syllables: from the word bank when it stands there, else by the rules of regular spelling.
import type { BankSyllable } from '../content/types';
import { findWord, readSyllables } from '../content/wordBank';
import { analyseSyllable, consonantClassOf, isOneSyllable, withoutSilentLetters } from '../thai/toneRules';
import { FOLLOWING_SIGN } from './segmentThai';

const LONGEST_PART = 10;
const LEADING_VOWEL = /^[เแโไใ]/;

/** A silenced letter belongs to the syllable before it: แซนด์-วิช. */
const SILENCED = /^[ก-ฮ][ิุ]?์/;

/** The letters of คน carry a vowel without a sign, but a cut that needs no such guess is likelier. */
const GUESSED_VOWEL = /^[ก-ฮ]{2,3}$/;

interface Spelling {
  written: string;
  spoken: string;
}

/** A part of a word: syllables to be analysed in their place, or those of a word that the bank has. */
interface Part {
  syllables: readonly (Spelling | BankSyllable)[];
  cost: number;
}

/** Said otherwise than written when more of the word follows; most come from India: ราชบุรี is ราด-ชะ-บุ-รี. */
const LINKING_PARTS: ReadonlyMap<string, BankSyllable[]> = new Map(
  [
    'รา=ราช ช=ชะ',
    'รั=รัช ช=ชะ',
    'รั=รัต ต=ตะ',
    'วิ=วิท ท=ทะ',
    'วั=วัฒ ฒ=ฒะ',
    'พั=พัฒ ฒ=ฒะ',
    'พุท ธ=ธะ',
    'เอ=เอก ก=กะ',
    'ธรร=ธรรม ม=มะ',
    'กรร=กรรม ม=มะ',
    'วรร=วรรณ ณ=ณะ',
    'สรร=สรรพ พ=พะ',
    'ศา=ศาส ส=สะ',
    'อุ=อุป ป=ปะ',
    'อ=อะ นุ',
    'บ=บอ รม',
    'ป=ปะ ริ',
  ]
    .map(readSyllables)
    .map((syllables) => [syllables.map(({ thai }) => thai).join(''), syllables]),
);

/** A light syllable with the vowel of the next one written before it: เฉลย is ฉะ-เหฺลย. */
const LIGHT_BEFORE_VOWEL = /^([เแโไ])([ขฉถผสตช])([งญนมยรลว](?![าะ]$).*)$/;

/** Ways to say what stands at the end of a syllable but isn't heard. */
const UNHEARD_ENDINGS: [ending: RegExp, heard: string][] = [
  [/[ก-ฮ]{2}[ิุ]?์$/, ''], // จันทร์
  [/([กตท])ร$/, '$1'], // บัตร
  [/(า|เ[ก-ฮ]+)([ตด])[ิุ]$/, '$1$2'], // ชาติ, เหตุ
];

/** Pairs whose ร is only written: ทราบ, สร้าง, ศรี. */
const SILENT_RO = /^([เแโไใ]?)(ทร|สร|ศร)(?=[^ก-ฮ]|ว?[ก-ฮ]$)/;

/** Short ia, ʉa and ua, as in เปี๊ยะ, sound like the long ones with the tone of a short syllable. */
function spellOutShortGlide(spoken: string): string {
  return spoken.replace(
    /^(เ?)([ก-ฮ]+)([ีืั])([ยอว])ะ$/,
    (_, e: string, onset: string, sign: string, glide: string) => {
      const isLow = consonantClassOf(onset[0])?.startsWith('C');
      return `${e}${onset}${sign}${isLow ? '\u0E49' : '\u0E48'}${glide}`;
    },
  );
}

/** ฤ and ฦ are consonants with their vowel: อังกฤษ, พฤกษา, ฤๅษี. */
function spellOutRu(written: string): string {
  return written
    .replace(/([กทปศ])ฤ/, '$1ริ')
    .replace(/[ฤฦ]ๅ?/, (letter) => (letter[0] === 'ฤ' ? 'ร' : 'ล') + (letter[1] ? 'ือ' : 'ึ'));
}

/** What a longer word is made of. */
function knownPart(written: string, isLast: boolean): Part | null {
  const linking = isLast ? undefined : LINKING_PARTS.get(written);
  if (linking) return { syllables: linking, cost: 0.9 };
  const syllables = findWord(written)?.syllables ?? [];
  return syllables.length > 1 ? { syllables, cost: 1 } : null;
}

function partByRule(written: string, isLast: boolean): Part | null {
  const said = (spoken: string, cost: number): Part => ({ syllables: [{ written, spoken }], cost });
  if (FOLLOWING_SIGN.test(written) || SILENCED.test(written)) return null;
  // A consonant alone is said with a short a; at the end of a word it is rather a final.
  if (/^[ก-ฮ]$/.test(written) && !/[ฤฦ]/.test(written)) return said(`${written}ะ`, isLast ? 2.6 : 1.6);
  const known = findWord(written);
  if (known?.syllables.length === 1) return said(known.syllables[0].spoken, 1);
  const heard = spellOutShortGlide(spellOutRu(written)).replace(
    SILENT_RO,
    (_, vowel: string, pair: string) => vowel + (pair === 'ทร' ? 'ซ' : pair[0]),
  );
  const guess = GUESSED_VOWEL.test(withoutSilentLetters(written)) ? 0.7 : 0;
  if (isOneSyllable(heard)) return said(heard, 1 + guess);
  for (const [ending, replacement] of UNHEARD_ENDINGS) {
    const shorter = heard.replace(ending, replacement);
    if (shorter !== heard && isOneSyllable(shorter)) return said(shorter, 1.3 + guess);
  }
  const [, vowel, light, rest] = LIGHT_BEFORE_VOWEL.exec(written) ?? [];
  if (!light || !isOneSyllable(vowel + rest)) return null;
  const syllables = [
    { written: vowel + light, spoken: `${light}ะ` },
    { written: rest, spoken: vowel + rest },
  ];
  return { syllables, cost: 1.9 };
}

/** The cut with the fewest and most regular syllables. */
function cheapestCut(word: string): Part['syllables'] | null {
  const best: (Part | null)[] = [{ cost: 0, syllables: [] }];
  for (let end = 1; end <= word.length; end++) {
    best[end] = null;
    for (let start = Math.max(0, end - LONGEST_PART); start < end; start++) {
      const before = best[start];
      const written = word.slice(start, end);
      const isLast = end === word.length;
      // What the bank says of the whole word isn't asked here.
      const part =
        before && ((written !== word && knownPart(written, isLast)) || partByRule(written, isLast));
      if (!part) continue;
      const cost = before.cost + part.cost;
      if (cost < (best[end]?.cost ?? Infinity))
        best[end] = { cost, syllables: [...before.syllables, ...part.syllables] };
    }
  }
  return best[word.length]?.syllables ?? null;
}

/** A lone high or middle consonant raises the m, n, r, l ... after it: ขนม is said ขะ-หฺนม. */
function analyseAfter(previous: BankSyllable | null, { written, spoken }: Spelling): BankSyllable {
  const initial = spoken.replace(LEADING_VOWEL, '')[0];
  const isLight = previous?.spoken === `${previous?.initial}ะ` && !previous.thai.endsWith('ะ');
  const canRaise = isLight && 'AB'.includes(previous.consonantClass);
  if (canRaise && consonantClassOf(initial) === 'C1') {
    const raised = spoken.replace(initial, `ห${initial}`);
    if (isOneSyllable(raised)) {
      const syllable = analyseSyllable(raised, written, previous);
      if (previous.consonantClass === 'A' || syllable.tone !== 'rising') return syllable;
    }
  }
  return analyseSyllable(spoken, written, previous);
}

/** Null when the letters make no regular syllables. */
export function splitByRule(word: string): BankSyllable[] | null {
  // A letter by itself is called by its name.
  if (/^[ก-ฮ]$/.test(word) && !/[ฤฦ]/.test(word))
    return isOneSyllable(`${word}อ`) ? [analyseSyllable(`${word}อ`, word)] : null;
  const syllables: BankSyllable[] = [];
  // What the bank has lends its class to nothing outside it.
  let lender: BankSyllable | null = null;
  for (const part of cheapestCut(word) ?? []) {
    const isKnown = 'ipa' in part;
    const syllable: BankSyllable = isKnown ? part : analyseAfter(lender, part);
    syllables.push(syllable);
    lender = isKnown ? null : syllable;
  }
  return syllables.length > 0 ? syllables : null;
}

export function splitSyllables(word: string): BankSyllable[] | null {
  return findWord(word)?.syllables ?? splitByRule(word);
}

export function readWord(syllables: BankSyllable[]): string {
  return syllables.map((syllable) => syllable.ipa).join('-');
}
