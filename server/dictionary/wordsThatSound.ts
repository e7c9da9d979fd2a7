// Thai words that somebody types as they hear them: "sawadee", "khao pad", "mai pen rai".
import type { BankWord } from '../content/types';
import { isRare, isTaught, words } from '../content/wordBank';
import { POLITE_IN_LATIN } from '../thai/spokenWords';
import type { Meaning } from './glosses';
import { editDistance } from './nearWords';
import { plainReading, readingKey, typedKey } from './soundKey';
import { typedMeanings } from './typedMeanings';

const LONGEST_TYPED = 40;
const MOST_SOUNDING = 5;
const SHORTEST_BEHIND_ENGLISH = 3;
const PLACES_FOR_SOUNDS = 2;
/** Of a sound. One letter more or less makes another word of a shorter one, and of two short words. */
const SHORTEST_NEAR = { one: 5, several: 6 };
const SHORTEST_BEGINNING = 3;

let wordsBySound: Map<string, BankWord[]> | null = null;

function indexSounds(): Map<string, BankWord[]> {
  const index = new Map<string, BankWord[]>();
  for (const word of words) {
    const key = readingKey(word.ipa);
    const found = index.get(key);
    if (found) found.push(word);
    else index.set(key, [word]);
  }
  return index;
}

const soundIndex = (): Map<string, BankWord[]> => (wordsBySound ??= indexSounds());

/** Long vowels count as short ones, in the spelling of readings as in that of learners: "moo" and "mǔu" are both "mu". */
const shortened = (reading: string): string => plainReading(reading).replace(/([eiou])\1/g, '$1');

const spelledAsHeard = (letters: string): string =>
  letters
    .replace(/ee/g, 'i')
    .replace(/oo/g, 'u')
    .replace(/eu/g, 'ue')
    .replace(/aa/g, 'a')
    .replace(/(?<=[aou])y/g, 'i')
    .replace(/(?:aw|or|oh)(?![aeiou])/g, 'o')
    .replace(/([pt])h|bp|dt/g, (pair, letter) => letter ?? pair[1]);

/** On road signs "k" is ก and "kh" ข, and "ch" is จ as well as ช. Others write "g", "k", "j" and "ch" for them. */
const spellingsOf = (letters: string): string[] => {
  const heard = spelledAsHeard(letters);
  const signs = heard.replace(/k(?!h)/g, 'g').replace(/ch/g, 'j');
  return [...new Set([heard, signs])].map((spelling) => spelling.replace(/kh/g, 'k'));
};

function byLikeness(found: readonly BankWord[], letters: string): Sounding[] {
  const spellings = spellingsOf(letters);
  return found
    .map((word) => {
      const reading = shortened(word.ipa);
      return { word, distance: Math.min(...spellings.map((spelling) => editDistance(reading, spelling))) };
    })
    .sort((a, b) => a.distance - b.distance);
}

const lettersOf = (typed: string): string => typed.toLowerCase().replace(/[^a-z]/g, '');

export interface Sounding {
  word: BankWord;
  /** In how many letters it differs from what was typed. */
  distance: number;
}

/** What a word in Latin letters may be, likeliest first: "khao" is rice, white, news and more. */
export function likeSounding(typed: string): Sounding[] {
  const letters = lettersOf(typed);
  const found = byLikeness(soundIndex().get(typedKey(typed)) ?? [], letters);
  const least = found[0]?.distance ?? 0;
  const most = Math.min(least && least + 1, letters.length / 3);
  return found.filter(({ distance }) => distance <= most);
}

export const wordsThatSound = (typed: string): BankWord[] => likeSounding(typed).map(({ word }) => word);

const POLITE_END = new RegExp(`(?<=\\S)\\s+(?:${POLITE_IN_LATIN})$`, 'i');

/** Without what only makes it polite, and said once: "kob kun krap", "jai yen yen". */
const plainly = (typed: string): string =>
  typed
    .trim()
    .replace(POLITE_END, '')
    .replace(/\b(\w+)(?: \1\b)+/gi, '$1');

/** Words that nearly sound so: "som tum", "tom yum". */
function wordsNearlySounding(typed: string): BankWord[] {
  const sound = typedKey(typed);
  if (sound.length < SHORTEST_NEAR[/\s/.test(typed) ? 'several' : 'one']) return [];
  const near: BankWord[] = [];
  for (const [key, found] of soundIndex()) {
    if (key[0] !== sound[0] || Math.abs(key.length - sound.length) > 1) continue;
    if (editDistance(key, sound) === 1) near.push(...found.filter((word) => !isRare(word)));
  }
  return byLikeness(near, lettersOf(typed))
    .filter(({ distance }) => distance <= 1)
    .map(({ word }) => word);
}

const isTypedSound = (typed: string): boolean =>
  typed.length <= LONGEST_TYPED && /^[a-z][a-z\s'-]+$/i.test(typed);

/** As it was typed, or else without what isn't part of the word. */
export const exactlyHeard = (typed: string): BankWord[] =>
  [typed, plainly(typed)].map(wordsThatSound).find((found) => found.length > 0) ?? [];

/** What somebody may have heard who typed this, best first. */
export function wordsHeard(typed: string): BankWord[] {
  if (!isTypedSound(typed)) return [];
  const exact = exactlyHeard(typed);
  return (exact.length > 0 ? exact : wordsNearlySounding(plainly(typed))).slice(0, MOST_SOUNDING);
}

const asMeaning = (word: BankWord): Meaning => ({ word, sense: word.senses[0] });

/**
 * What is found by its meaning, then by its sound. English words stay English: behind them stand only taught words that are
 * read just so, as เป็น behind "pen".
 */
export function withWordsHeard(found: Meaning[], typed: string): Meaning[] {
  const letters = lettersOf(typed);
  const isReadSo = (word: BankWord) =>
    isTaught(word) && letters.length >= SHORTEST_BEHIND_ENGLISH && shortened(word.ipa) === letters;
  const heard = wordsHeard(typed).filter((word) => !found.some((meaning) => meaning.word === word));
  return [...found, ...(found.length > 0 ? heard.filter(isReadSo) : heard).map(asMeaning)];
}

/** Words that begin as what has been typed so far, shortest first. */
function wordsBeginning(typed: string): BankWord[] {
  const sound = typedKey(typed);
  if (sound.length < SHORTEST_BEGINNING) return [];
  const begun = [...soundIndex()]
    .filter(([key]) => key !== sound && key.startsWith(sound))
    .sort(([a], [b]) => a.length - b.length)
    .flatMap(([, found]) => found.filter((word) => !isRare(word)));
  return [...begun.filter(isTaught), ...begun.filter((word) => !isTaught(word))];
}

/**
 * While somebody types: what begins so in English, and what sounds so. "pai" isn't English yet, and many have just learned
 * it: such words come before "paint" and "pair". Others keep a place behind them, but take none from an English word.
 */
export function withSoundCompletions(found: Meaning[], typed: string, limit: number): Meaning[] {
  if (!isTypedSound(typed)) return found.slice(0, limit);
  const exact = exactlyHeard(typed).slice(0, MOST_SOUNDING);
  const isEnglish = typedMeanings(typed, 'en').length > 0;
  const places = isEnglish ? 0 : Math.min(PLACES_FOR_SOUNDS, exact.length);
  const first = exact.filter(isTaught).slice(0, places);
  const begun = wordsBeginning(typed);
  const heard = [...exact, ...(exact.length + begun.length > 0 ? begun : wordsHeard(typed))];
  const english = found.filter(({ word }) => !first.includes(word)).slice(0, limit - places);
  const others = heard.filter(
    (word) => ![...first, ...english.map((meaning) => meaning.word)].includes(word),
  );
  return [...first.map(asMeaning), ...english, ...others.map(asMeaning)].slice(0, limit);
}
