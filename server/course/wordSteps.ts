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
import { findTaughtWord } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { areTooAlike, shuffled, type WordPool, wrongWords } from './choices';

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
  if (together.length > 0) steps.push(vocabBuilder(...together.map(({ thai }): [string] => [thai])));
  return [
    ...steps,
    ...together.map((word, index) => ways[index % ways.length](word, { fresh: words, known })),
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
    // One that is a word by itself must be a word that the learner knows.
    .filter((syllable) => !own.includes(syllable) && (shownThai.has(syllable) || !findTaughtWord(syllable)));
  return assembleWord(word.thai, shuffled(others, word.id, String).slice(0, 1));
};

interface Sentence {
  line: Line;
  words: BankWord[];
}

function readSentence(line: Line): Sentence | null {
  const tokens = segmentThai(line[0], findTaughtWord);
  const words = tokens.filter(({ kind }) => kind === 'word').map(({ text }) => findTaughtWord(text));
  // What a learner puts together must be the whole sentence.
  const isWhole = tokens.every(({ kind, text }) => kind === 'word' || text.trim() === '');
  return isWhole && words.every((word) => word !== null) ? { line, words } : null;
}

/** Whole sentences of two to seven words. Asked for among them, "two rabbits" would give itself away. */
export function usableSentences(lines: readonly Line[]): Sentence[] {
  const seen = new Set<string>();
  return lines.flatMap((line) => {
    const read = seen.has(line[0]) ? null : readSentence(line);
    seen.add(line[0]);
    const isSentence = /[.!?]$/.test(line[1]);
    return read && isSentence && read.words.length >= 2 && read.words.length <= 7 ? [read] : [];
  });
}

export const exampleOf = ({ example }: BankWord): Line => [example.th, example.en, example.zh];

type AskSentence = (sentence: Sentence, others: readonly Sentence[], pool: WordPool) => Step;

const POLITE = ['ครับ', 'ค่ะ', 'คะ', 'จ้ะ', 'นะ'];
const isPolite = ({ thai }: BankWord) => POLITE.includes(thai);

/** Words that the sentence doesn't hold, and that can't end it as well as its own. */
function strangersTo({ words }: Sentence, { fresh, known }: WordPool): WordPool {
  const isStrange = (word: BankWord) => !words.includes(word) && !isPolite(word);
  return { fresh: fresh.filter(isStrange), known: known.filter(isStrange) };
}

/** The newest word of the sentence. */
function wordToLeaveOut({ words }: Sentence, { fresh, known }: WordPool): BankWord {
  const fit = words.filter((word) => words.indexOf(word) === words.lastIndexOf(word) && !isPolite(word));
  return [...fresh, ...known].find((word) => fit.includes(word)) ?? fit[0] ?? words[0];
}

const isSaidIn = (words: readonly BankWord[], sentence: Sentence) =>
  words.every((word) => isPolite(word) || sentence.words.some((other) => areTooAlike(word, other)));

/** รอสักครู่ครับ and รอสักครู่นะคะ, though their translations differ. */
const mayMeanTheSame = (a: Sentence, b: Sentence) =>
  a.line[1] === b.line[1] || a.line[2] === b.line[2] || isSaidIn(a.words, b) || isSaidIn(b.words, a);

/** The wrong meanings are those of sentences that share words with this one, so that one known word isn't enough. */
export const pickMeaning: AskSentence = (each, others) => {
  const sharedWith = ({ words }: Sentence) =>
    words.filter((word) => !isPolite(word) && each.words.includes(word)).length;
  const wrong = shuffled(others, each.line[0], (other) => other.line[0])
    .toSorted((a, b) => sharedWith(b) - sharedWith(a))
    .reduce<Sentence[]>((chosen, other) => {
      const isApart = [each, ...chosen].every((one) => !mayMeanTheSame(one, other));
      return chosen.length < 3 && isApart ? [...chosen, other] : chosen;
    }, []);
  return sentenceToMeaning(
    each.line,
    wrong.map(({ line }) => [line[1], line[2]]),
  );
};

/** With one word too many. */
const spare = (sentenceToBuild: Sentence, pool: WordPool) =>
  wrongWords(sentenceToBuild.words.at(-1)!, strangersTo(sentenceToBuild, pool), 1);

const putTogether: AskSentence = (each, _, pool) => assembleThai(each.line, spare(each, pool));
const putTogetherByEar: AskSentence = (each, _, pool) => assembleAudio(each.line, spare(each, pool));

const fillIn: AskSentence = (each, _, pool) => {
  const missing = wordToLeaveOut(each, pool);
  return sentenceCloze(each.line, missing.thai, wrongWords(missing, strangersTo(each, pool)));
};

const SENTENCE_WAYS = [pickMeaning, fillIn, putTogether, putTogetherByEar];

/** Two by two: both are shown, then each is asked for in two ways. `others` lend their meanings as wrong answers. */
export function sentences(chosen: readonly Sentence[], others: readonly Sentence[], pool: WordPool): Step[] {
  const steps: Step[] = [];
  for (let start = 0; start < chosen.length; start += 2) {
    const pair = chosen.slice(start, start + 2);
    const ask = (round: number) =>
      pair.map((each, index) => SENTENCE_WAYS[2 * round + ((index + start / 2) % 2)](each, others, pool));
    steps.push(...pair.map(({ line }) => sentence(line)), ...ask(0), ...ask(1));
  }
  return steps;
}
