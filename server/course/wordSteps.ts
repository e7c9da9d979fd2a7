// Steps about words that all lessons made from the plan are put together from.
import { howToSay } from '../content/course/byReading';
import {
  assembleWord,
  conceptChoice,
  type Line,
  matching,
  type Step,
  vocab,
  vocabBuilder,
} from '../content/course/compose';
import { taughtSense } from '../content/course/taught';
import type { BankWord } from '../content/types';
import { findTaughtWord } from '../content/wordBank';
import { shuffled } from '../steadyChance';
import { areTooAlike, type WordPool, wrongByEar, wrongWords } from './choices';
import type { CanRead } from './reading';

export type Ask = (word: BankWord, pool: WordPool) => Step;

const MAX_STEPS = 24;

/** New words two by two, each asked for at once in one of the given ways. */
export function newWords(words: readonly BankWord[], known: readonly BankWord[], ways: Ask[]): Step[] {
  // More words than fit with a card each: the last ones share one.
  const alone = 2 * words.length <= MAX_STEPS ? words.length : words.length - 3;
  const steps: Step[] = [];
  for (let start = 0; start < alone; start += 2) {
    const pair = words.slice(start, Math.min(start + 2, alone));
    const pool = { fresh: words.slice(0, Math.min(start + 2, alone)), known };
    steps.push(...pair.map(({ thai }) => vocab(thai)));
    steps.push(...pair.map((word, index) => ways[(start / 2 + index) % ways.length](word, pool)));
  }
  const together = words.slice(alone);
  if (together.length === 0) return steps;
  return [
    ...steps,
    vocabBuilder(...together.map(({ thai }): [string] => [thai])),
    // Only who taps its words has heard them: the pairs say them before one is asked for.
    pairs([...together, ...words]),
    ...together.slice(1).map((word) => ways[0](word, { fresh: words, known })),
  ];
}

const PAIRS = 4;

/** Words whose meanings can't be mixed up. */
export function pairs(words: readonly BankWord[]): Step {
  const chosen: BankWord[] = [];
  for (const word of words) {
    if (chosen.length < PAIRS && !chosen.some((other) => areTooAlike(other, word))) chosen.push(word);
  }
  return matching(chosen.map(({ thai }) => thai));
}

/** From its syllables, among which one is of another word. */
export const putWordTogether: Ask = (word, { fresh, known }) => {
  const own = word.syllables.map(({ thai }) => thai);
  const shown = [...fresh, ...known];
  const shownThai = new Set(shown.map(({ thai }) => thai));
  const others = shown
    .flatMap(({ syllables }) => syllables.map(({ thai }) => thai))
    // One that is a word by itself must be a word that the learner knows. หั and คื can't stand without their ends.
    .filter((syllable) => !own.includes(syllable) && !/[ัื]$/.test(syllable))
    .filter((syllable) => shownThai.has(syllable) || !findTaughtWord(syllable));
  return assembleWord(word.thai, shuffled(others, word.id, String).slice(0, 1));
};

/** As an answer: how it sounds, without Thai letters. */
export const asHeard = ({ thai, ipa }: Pick<BankWord, 'thai' | 'ipa'>): Line => [thai, ipa, ipa];

/** Reads a meaning, picks how the word sounds. */
export const recallSound: Ask = (word, pool) => {
  const wrong = wrongWords(word, pool).map((thai) => asHeard(findTaughtWord(thai)!));
  const { en, zh } = taughtSense(word);
  return conceptChoice(howToSay([en, zh]), asHeard(word), wrong);
};

/** Hears a word, picks how it is spelt by its sound. */
export const spellSound: Ask = (word, pool) => {
  const wrong = wrongByEar(word, pool).map((thai) => asHeard(findTaughtWord(thai)!));
  const { en, zh } = taughtSense(word);
  return conceptChoice(['Which word do you hear?', '你听到的是哪个词？'], asHeard(word), wrong, [
    word.thai,
    en,
    zh,
  ]);
};

/** In Thai letters where the learner can read all answers, else by their sound. */
export const inScriptOr =
  (inScript: Ask, bySound: Ask, canRead: CanRead): Ask =>
  (word, pool) => {
    const readable = { fresh: pool.fresh.filter(canRead), known: pool.known.filter(canRead) };
    const isReadable = canRead(word) && wrongWords(word, readable).length === wrongWords(word, pool).length;
    return isReadable ? inScript(word, readable) : bySound(word, pool);
  };
