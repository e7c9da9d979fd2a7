// Steps that all lessons made from the plan are put together from.
import {
  assembleAudio,
  assembleThai,
  assembleWord,
  type Line,
  matching,
  sentence,
  sentenceCloze,
  sentenceToMeaning,
  type Step,
  vocab,
  vocabBuilder,
} from '../content/course/compose';
import type { BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { areTooAlike, shuffled, wrongWords } from './choices';

export type Ask = (word: BankWord, pool: readonly BankWord[]) => Step;

const MAX_STEPS = 24;

/** New words two by two, each asked for at once in one of the given ways. */
export function newWords(words: readonly BankWord[], before: readonly BankWord[], ways: Ask[]): Step[] {
  // More words than fit with a card each: the last ones share one.
  const alone = 2 * words.length <= MAX_STEPS ? words.length : words.length - 3;
  const steps: Step[] = [];
  for (let start = 0; start < alone; start += 2) {
    const pair = words.slice(start, Math.min(start + 2, alone));
    const pool = [...words.slice(0, start + 2), ...before];
    steps.push(...pair.map(({ thai }) => vocab(thai)));
    steps.push(...pair.map((word, index) => ways[(start / 2 + index) % ways.length](word, pool)));
  }
  const together = words.slice(alone);
  if (together.length > 0) steps.push(vocabBuilder(...together.map(({ thai }): [string] => [thai])));
  return [...steps, ...together.map((word, index) => ways[index % ways.length](word, words))];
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
export const putWordTogether: Ask = (word, pool) => {
  const own = word.syllables.map(({ thai }) => thai);
  const known = new Set(pool.map(({ thai }) => thai));
  const others = pool
    .flatMap(({ syllables }) => syllables.map(({ thai }) => thai))
    // One that is a word by itself must be a word that the learner knows.
    .filter((syllable) => !own.includes(syllable) && (known.has(syllable) || !findWord(syllable)));
  return assembleWord(word.thai, shuffled(others, word.id, String).slice(0, 1));
};

interface Sentence {
  line: Line;
  words: BankWord[];
}

function readSentence(line: Line): Sentence | null {
  const tokens = segmentThai(line[0]);
  const words = tokens.filter(({ kind }) => kind === 'word').map(({ text }) => findWord(text));
  // What a learner puts together must be the whole sentence.
  const isWhole = tokens.every(({ kind, text }) => kind === 'word' || text.trim() === '');
  return isWhole && words.every((word) => word !== null) ? { line, words } : null;
}

/** Those that can be taken apart into two to seven words. */
export function usableSentences(lines: readonly Line[]): Sentence[] {
  const seen = new Set<string>();
  return lines.flatMap((line) => {
    const read = seen.has(line[0]) ? null : readSentence(line);
    seen.add(line[0]);
    return read && read.words.length >= 2 && read.words.length <= 7 ? [read] : [];
  });
}

export const exampleOf = ({ example }: BankWord): Line => [example.th, example.en, example.zh];

type AskSentence = (sentence: Sentence, others: readonly Sentence[], pool: readonly BankWord[]) => Step;

const POLITE = ['ครับ', 'ค่ะ', 'คะ', 'นะ'];

/** The newest word of the sentence: the pool begins with those. */
function wordToLeaveOut({ words }: Sentence, pool: readonly BankWord[]): BankWord {
  const fit = words.filter((word) => words.indexOf(word) === words.lastIndexOf(word));
  const newest = pool.find((word) => fit.includes(word) && !POLITE.includes(word.thai));
  return newest ?? words[0];
}

export const pickMeaning: AskSentence = ({ line }, others) => {
  const [thai, en, zh] = line;
  const different = others.filter((other) => other.line[1] !== en && other.line[2] !== zh);
  const wrong = shuffled(different, thai, (other) => other.line[0]).slice(0, 2);
  return sentenceToMeaning(
    line,
    wrong.map((other) => [other.line[1], other.line[2]]),
  );
};

const putTogether: AskSentence = ({ line, words }, _, pool) => assembleThai(line, spare(words, pool));
const putTogetherByEar: AskSentence = ({ line, words }, _, pool) => assembleAudio(line, spare(words, pool));

/** One word too many, which the sentence doesn't hold. */
function spare(words: readonly BankWord[], pool: readonly BankWord[]): string[] {
  return wrongWords(
    words.at(-1)!,
    pool.filter((word) => !words.includes(word)),
    1,
  );
}

const fillIn: AskSentence = (sentenceToFill, _, pool) => {
  const missing = wordToLeaveOut(sentenceToFill, pool);
  const others = pool.filter((word) => !sentenceToFill.words.includes(word) && !POLITE.includes(word.thai));
  return sentenceCloze(sentenceToFill.line, missing.thai, wrongWords(missing, others, 2));
};

const SENTENCE_WAYS = [pickMeaning, putTogether, fillIn, putTogetherByEar];

/** Each sentence is shown, then asked for in two ways. */
export function sentences(chosen: readonly Sentence[], pool: readonly BankWord[]): Step[] {
  return chosen.flatMap((shown, index) => [
    sentence(shown.line),
    SENTENCE_WAYS[(2 * index) % 4](shown, chosen, pool),
    SENTENCE_WAYS[(2 * index + 1) % 4](shown, chosen, pool),
  ]);
}
