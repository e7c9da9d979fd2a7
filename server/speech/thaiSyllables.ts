// Cuts a Thai word into spoken syllables: from the word bank when it stands there, else by the rules of regular spelling.
import type { BankSyllable } from '../content/types';
import { findWord } from '../content/wordBank';
import { analyseSyllable, consonantClassOf, withoutSilentLetters } from '../thai/toneRules';
import { FOLLOWING_SIGN } from './segmentThai';

const LONGEST_SYLLABLE = 10;
const LEADING_VOWEL = /^[เแโไใ]/;

/** The letters of คน carry a vowel without a sign, but a cut that needs no such guess is likelier. */
const GUESSED_VOWEL = /^[ก-ฮ]{2,3}$/;

interface Reading {
  written: string;
  spoken: string;
  cost: number;
}

/** Ways to say what stands at the end of a syllable but isn't heard. */
const UNHEARD_ENDINGS: [ending: RegExp, heard: string][] = [
  [/[ก-ฮ]{2}[ิุ]?์$/, ''], // จันทร์
  [/([กตท])ร$/, '$1'], // บัตร
  [/(า|เ[ก-ฮ]+)([ตด])[ิุ]$/, '$1$2'], // ชาติ, เหตุ
];

/** Pairs whose ร is only written: ทราบ, สร้าง, ศรี. */
const SILENT_RO = /^([เแโไใ]?)(ทร|สร|ศร)(?=[^ก-ฮ]|[ก-ฮ]$)/;

function isOneSyllable(spoken: string): boolean {
  try {
    analyseSyllable(spoken);
    return true;
  } catch {
    return false;
  }
}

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

function readPiece(written: string, isLast: boolean): Reading | null {
  if (FOLLOWING_SIGN.test(written)) return null;
  // A consonant alone is said with a short a; at the end of a word it is rather a final.
  if (/^[ก-ฮ]$/.test(written) && !/[ฤฦ]/.test(written))
    return { written, spoken: `${written}ะ`, cost: isLast ? 2.6 : 1.6 };
  const known = findWord(written);
  if (known?.syllables.length === 1) return { written, spoken: known.syllables[0].spoken, cost: 1 };
  const heard = spellOutShortGlide(spellOutRu(written)).replace(
    SILENT_RO,
    (_, vowel: string, pair: string) => vowel + (pair === 'ทร' ? 'ซ' : pair[0]),
  );
  const guess = GUESSED_VOWEL.test(withoutSilentLetters(written)) ? 0.7 : 0;
  if (isOneSyllable(heard)) return { written, spoken: heard, cost: 1 + guess };
  for (const [ending, replacement] of UNHEARD_ENDINGS) {
    const shorter = heard.replace(ending, replacement);
    if (shorter !== heard && isOneSyllable(shorter)) return { written, spoken: shorter, cost: 1.3 + guess };
  }
  return null;
}

/** The cut with the fewest and most regular syllables. */
function cheapestCut(word: string): Reading[] | null {
  const best: ({ cost: number; readings: Reading[] } | null)[] = [{ cost: 0, readings: [] }];
  for (let end = 1; end <= word.length; end++) {
    best[end] = null;
    for (let start = Math.max(0, end - LONGEST_SYLLABLE); start < end; start++) {
      const before = best[start];
      const reading = before && readPiece(word.slice(start, end), end === word.length);
      if (!reading) continue;
      const cost = before.cost + reading.cost;
      if (cost < (best[end]?.cost ?? Infinity)) best[end] = { cost, readings: [...before.readings, reading] };
    }
  }
  return best[word.length]?.readings ?? null;
}

/** A lone high or middle consonant raises the m, n, r, l ... after it: ขนม is said ขะ-หฺนม. */
function analyseAfter(previous: BankSyllable | null, { written, spoken }: Reading): BankSyllable {
  const initial = spoken.replace(LEADING_VOWEL, '')[0];
  const canRaise = previous !== null && previous.thai.length === 1 && 'AB'.includes(previous.consonantClass);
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
  const readings = cheapestCut(word);
  if (!readings) return null;
  const syllables: BankSyllable[] = [];
  for (const reading of readings) syllables.push(analyseAfter(syllables.at(-1) ?? null, reading));
  return syllables;
}

export function splitSyllables(word: string): BankSyllable[] | null {
  return findWord(word)?.syllables ?? splitByRule(word);
}

export function readWord(syllables: BankSyllable[]): string {
  return syllables.map((syllable) => syllable.ipa).join('-');
}
