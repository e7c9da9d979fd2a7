// Steps about whole sentences, for the lessons made from the plan.
import { readingWithGap, WHAT_IS_HEARD, whatIsMissing } from '../content/course/byReading';
import {
  assembleAudio,
  assembleThai,
  conceptChoice,
  type Line,
  sentence,
  sentenceCloze,
  sentenceToMeaning,
  sentenceToSound,
  type Step,
} from '../content/course/compose';
import { taughtSense } from '../content/course/taught';
import type { BankWord } from '../content/types';
import { findTaughtWord } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { transcribeSentence } from '../speech/transcribe';
import { shuffled } from '../steadyChance';
import { areTooAlike, type WordPool, wrongByEar, wrongWords } from './choices';
import type { CanRead } from './reading';
import { asHeard } from './wordSteps';

export interface Sentence {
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

type AskSentence = (sentence: Sentence, others: readonly Sentence[], pool: WordPool) => Step;

const POLITE = ['ครับ', 'ค่ะ', 'คะ', 'จ้ะ', 'นะ'];
export const isPolite = ({ thai }: BankWord) => POLITE.includes(thai);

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

/** "Please close the door" is "Close the door, please", and "Which colour do you like?" asks for what colour it is. */
const inAnyOrder = (english: string) =>
  english
    .toLowerCase()
    .replace('which', 'what')
    .match(/[\w']+/g)
    ?.toSorted()
    .join(' ');

/** รอสักครู่ครับ and รอสักครู่นะคะ, though their translations differ. */
const mayMeanTheSame = (a: Sentence, b: Sentence) =>
  inAnyOrder(a.line[1]) === inAnyOrder(b.line[1]) ||
  a.line[2] === b.line[2] ||
  isSaidIn(a.words, b) ||
  isSaidIn(b.words, a);

/** Three that share words with this one, so that one known word isn't enough, but mean something else. */
function unlike(each: Sentence, others: readonly Sentence[]): Sentence[] {
  const sharedWith = ({ words }: Sentence) =>
    words.filter((word) => !isPolite(word) && each.words.includes(word)).length;
  return shuffled(others, each.line[0], (other) => other.line[0])
    .toSorted((a, b) => sharedWith(b) - sharedWith(a))
    .reduce<Sentence[]>((chosen, other) => {
      if (chosen.length === 3) return chosen;
      const isApart = [each, ...chosen].every((one) => !mayMeanTheSame(one, other));
      return isApart ? [...chosen, other] : chosen;
    }, []);
}

export const pickMeaning: AskSentence = (each, others) =>
  sentenceToMeaning(
    each.line,
    unlike(each, others).map(({ line }) => [line[1], line[2]]),
  );

/** Many a sentence is as right with one of these more: ขอส้มตำด้วยครับ, เราไปตลาดกัน. */
const canBeAdded = (word: BankWord) =>
  ['adv', 'part'].includes(taughtSense(word).pos) || ['กัน', 'เอง'].includes(word.thai);

/** With one word too many, of the kind of the newest one. */
function spare(sentenceToBuild: Sentence, pool: WordPool): string[] {
  const { fresh, known } = strangersTo(sentenceToBuild, pool);
  const apart = (words: readonly BankWord[]) => words.filter((word) => !canBeAdded(word));
  return wrongWords(wordToLeaveOut(sentenceToBuild, pool), { fresh: apart(fresh), known: apart(known) }, 1);
}

const PLACES = ['ที่', 'ใน', 'ที่นี่', 'ที่นั่น', 'ข้างใน', 'ข้างนอก', 'ข้างบน'];
const LINKS = ['ก่อน', 'หลังจาก', 'ตอน', 'ถ้า'];
/**
 * "Can I park here?" is as right with "here" in front; so is how much money is left, what hurts, what one has for lunch, or
 * how the light is somewhere. "Twice already" may be "already twice".
 */
const MOVABLE = 'ที่นี่ ที่นั่น ตรงนี้ ตรงนั้น เหลือ ปวด เลี้ยว ไว้ ใส่ ครั้ง อาหารกลางวัน แสง'.split(' ');

/** ยีราฟคอยาว and คอยีราฟยาว: the giraffe and its neck may change places. */
function tellsOfPart(words: readonly BankWord[]): boolean {
  const kinds = words.map((word) => (word.thai === 'นี้' ? 'this' : taughtSense(word).pos));
  return /\bn (?:this )?n adj/.test(kinds.join(' '));
}

/** "On Monday I work", "I work on Monday": a time or place can stand first or last. */
function hasOtherOrder({ words }: Sentence): boolean {
  const said = words.filter((word) => !isPolite(word));
  const tellsTime = ({ senses: [{ domain }] }: BankWord) => domain === 'time' || domain === 'festival';
  return (
    [said[0], ...said.slice(-2)].some(tellsTime) ||
    PLACES.includes(said[0].thai) ||
    tellsOfPart(said) ||
    said.some(({ thai }) => LINKS.includes(thai) || MOVABLE.includes(thai))
  );
}

const putTogetherByEar: AskSentence = (each, _, pool) => assembleAudio(each.line, spare(each, pool));
/** By its meaning, unless another order would be right too. */
const putTogether: AskSentence = (each, others, pool) =>
  hasOtherOrder(each) ? putTogetherByEar(each, others, pool) : assembleThai(each.line, spare(each, pool));

const fillIn: AskSentence = (each, _, pool) => {
  const missing = wordToLeaveOut(each, pool);
  return sentenceCloze(each.line, missing.thai, wrongWords(missing, strangersTo(each, pool)));
};

/** How the sentence sounds, with a gap: by its meaning, or by ear. */
const fillInSound =
  (isHeard: boolean): AskSentence =>
  (each, _, pool) => {
    const { line } = each;
    const missing = wordToLeaveOut(each, pool);
    const reading = readingWithGap(line[0], missing.thai);
    if (!reading) return recallSentence(each, _, pool);
    const wrong = (isHeard ? wrongByEar : wrongWords)(missing, strangersTo(each, pool));
    const answers = wrong.map((thai) => asHeard(findTaughtWord(thai)!));
    return isHeard
      ? conceptChoice(whatIsMissing(reading), asHeard(missing), answers, line)
      : conceptChoice(whatIsMissing(reading, [line[1], line[2]]), asHeard(missing), answers);
  };

const soundOf = ({ line: [thai] }: Sentence): Line => {
  const { ipa } = transcribeSentence(thai, findTaughtWord);
  return [thai, ipa, ipa];
};

/** Reads the meaning, picks how the whole sentence sounds. */
const recallSentence: AskSentence = (each, others) =>
  sentenceToSound(each.line, soundOf(each), unlike(each, others).map(soundOf));

/** Hears the sentence and sees nothing, picks its meaning. */
const hearMeaning: AskSentence = (each, others) =>
  conceptChoice(
    WHAT_IS_HEARD,
    [each.line[1], each.line[2]],
    unlike(each, others).map(({ line }) => [line[1], line[2]]),
    each.line,
  );

/** Each in Thai script, and by sound for sentences that can't be read yet. */
type Way = readonly [inScript: AskSentence, bySound: AskSentence];

export const FILL_IN: Way = [fillIn, fillInSound(false)];
const PUT_TOGETHER: Way[] = [
  [putTogether, recallSentence],
  [putTogetherByEar, fillInSound(true)],
];
const WAYS: readonly Way[] = [[pickMeaning, pickMeaning], FILL_IN, ...PUT_TOGETHER];
/** For sentences that the learner has met: nothing shows what is heard. */
export const REVIEW_WAYS: readonly Way[] = [[hearMeaning, hearMeaning], FILL_IN, ...PUT_TOGETHER];

/** `others` lend their meanings and sounds as wrong answers, `pool` its words. */
export function askSentence(
  [inScript, bySound]: Way,
  each: Sentence,
  others: readonly Sentence[],
  pool: WordPool,
  canRead: CanRead,
): Step {
  if (!each.words.every(canRead)) return bySound(each, others, pool);
  return inScript(each, others, { fresh: pool.fresh.filter(canRead), known: pool.known.filter(canRead) });
}

/** Two by two: both are shown, then each is asked for in two ways. */
export function sentences(
  chosen: readonly Sentence[],
  others: readonly Sentence[],
  pool: WordPool,
  canRead: CanRead,
): Step[] {
  const steps: Step[] = [];
  for (let start = 0; start < chosen.length; start += 2) {
    const pair = chosen.slice(start, start + 2);
    const ask = (round: number) =>
      pair.map((each, index) =>
        askSentence(WAYS[2 * round + ((index + start / 2) % 2)], each, others, pool, canRead),
      );
    steps.push(...pair.map(({ line }) => sentence(line)), ...ask(0), ...ask(1));
  }
  return steps;
}
