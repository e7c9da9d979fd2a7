// Lessons of units that teach letters, vowels or a tone rule: first the signs, then words to read, then writing.
import {
  audioToThai,
  audioToTone,
  grammar,
  ipaBoard,
  type Lesson,
  lesson,
  type Letter,
  meaningToThai,
  meaningToWriting,
  speechRepeat,
  type Step,
  thaiToMeaning,
  tone,
  toneDecision,
  TONES,
  vowel,
  writing,
  writingCheck,
} from '../content/course/compose';
import type { Place, VowelGroup } from '../content/course/records';
import { signsOf } from '../content/course/spelling';
import { taughtExample } from '../content/course/taught';
import type { CourseUnit, Texts, ToneCase } from '../content/course/types';
import type { BankWord, ToneName } from '../content/types';
import { taughtWords, wordById } from '../content/wordBank';
import { shuffled } from '../steadyChance';
import type { ListedUnit } from './catalogue';
import { type WordPool, wordsBefore, wrongByEar, wrongWords } from './choices';
import { letterSteps, matchLetters, nameWord } from './letterSteps';
import { lettersBefore, readerIn } from './reading';
import { pickMeaning, usableSentences } from './sentenceSteps';
import { type Ask, newWords, pairs, putWordTogether } from './wordSteps';

const readAndPick: Ask = (word, pool) => thaiToMeaning(word.thai, wrongWords(word, pool));
const findThai: Ask = (word, pool) => meaningToThai(word.thai, wrongWords(word, pool));
const hearAndFind: Ask = (word, pool) => audioToThai(word.thai, wrongByEar(word, pool));

// Signs

const hasSign = (word: BankWord, sign: string) =>
  word.syllables.some(({ thai }) => signsOf(thai).includes(sign));

/** ก็ has the sound of "-็อ-", but is written without อ. */
const showsSign = (word: BankWord, sign: string) =>
  word.syllables.some(
    ({ thai }) =>
      signsOf(thai).includes(sign) && [...sign].every((part) => part === '-' || thai.includes(part)),
  );

/** A word of the unit to show a vowel with, best one without other new vowels. The bank has none with some rare ones. */
function sampleFor(vowelPattern: string, { vowels = [], words: ids }: CourseUnit): BankWord | null {
  const newVowels = (word: BankWord) => vowels.filter((each) => hasSign(word, each)).length;
  const own = ids.map((id) => wordById(id)!).filter((word) => showsSign(word, vowelPattern));
  const [simplest] = own.toSorted((a, b) => newVowels(a) - newVowels(b) || a.thai.length - b.thai.length);
  return simplest ?? taughtWords.find((word) => showsSign(word, vowelPattern)) ?? null;
}

const DIPHTHONGS = ['เ-ีย', 'เ-ียะ', 'เ-ือ', 'เ-ือะ', '-ัว', '-ัวะ', '-ว-'];
const SHORT = ['-ะ', '-ั-', '-ิ', '-ึ', '-ุ', 'เ-ะ', 'แ-ะ', 'โ-ะ', 'เ-าะ', 'เ-อะ', 'เ-็-', 'แ-็-', '-็อ-'];
const SHORT_GLIDES = ['เ-า', 'ไ-', 'ใ-', '-ำ', 'ฤ', 'รร'];

function vowelGroup(pattern: string): VowelGroup {
  if (DIPHTHONGS.includes(pattern)) return 'diphthong';
  return SHORT.includes(pattern) || SHORT_GLIDES.includes(pattern) ? 'short' : 'long';
}

/** Where the signs stand around their letter; null where no one place says it. What follows a second "-" closes the syllable. */
function vowelPlace(pattern: string): Place | null {
  if (pattern.startsWith('ฤ')) return null;
  if (pattern === 'รร') return 'right';
  const [left, right = ''] = pattern.split('-');
  if (left && right) return 'surround';
  if (left) return 'left';
  if (/^[ัิีึื็]/.test(right)) return right.length === 1 ? 'above' : null;
  return /^[ุู]$/.test(right) ? 'below' : 'right';
}

const FIRST_WORDS = 4;

/** Short ones: these are read letter by letter. */
const firstToRead = (words: readonly BankWord[]): BankWord[] =>
  words.toSorted((a, b) => a.thai.length - b.thai.length).slice(0, FIRST_WORDS);

const FEWEST_ASKED = 3;
const FEWEST_STEPS = 12;
const SIGNS_A_CARD = 3;
const WRITTEN_BY_HAND = 3;

/** Letters, then vowels, then the first words that are written with them. */
function signLesson(plan: CourseUnit, words: readonly BankWord[], { known, letters }: Before): Step[] {
  const { letters: newLetters = [], vowels = [] } = plan;
  const vowelCards = vowels.map((pattern) =>
    vowel(pattern, vowelGroup(pattern), vowelPlace(pattern), sampleFor(pattern, plan)?.thai ?? null),
  );
  const firstWords = firstToRead(words);
  const samples = words.filter((word) => vowels.some((pattern) => sampleFor(pattern, plan) === word));
  const shown = [...new Set([...samples, ...firstWords])];
  const asked = shown.slice(0, Math.max(FEWEST_ASKED, vowels.length));
  const pool = { fresh: shown, known };
  const title: Texts = ['Now you can read these', '这些词你会读了'];
  const note: Texts = [
    'Read each one letter by letter. Then hear whether you were right.',
    '先一个字母一个字母地读，再听听自己读对了没有。',
  ];
  const written = [
    ...newLetters.map((letter): Letter => ({ letter, sample: nameWord(letter).thai })),
    ...vowels.flatMap((letter): Letter[] => {
      const sample = sampleFor(letter, plan);
      return sample ? [{ letter, sample: sample.thai }] : [];
    }),
  ];
  const steps = [
    ...letterSteps(newLetters, letters),
    ...vowelCards,
    ipaBoard(
      title,
      firstWords.map(({ thai }) => ({ word: thai })),
      note,
    ),
    ...asked.map((word) => hearAndFind(word, pool)),
    ...(newLetters.length >= SIGNS_A_CARD ? [matchLetters(newLetters.slice(0, 4))] : []),
  ];
  for (let start = 0; start < written.length; start += SIGNS_A_CARD) {
    steps.push(writing(...written.slice(start, start + SIGNS_A_CARD)));
  }
  steps.push(...written.slice(0, WRITTEN_BY_HAND).map((letter) => writingCheck(letter)));
  const again = [...firstWords, ...known].slice(0, Math.max(0, FEWEST_STEPS - steps.length));
  return [...steps, ...again.map((word) => readAndPick(word, pool))];
}

// Tone rules

/** As the app calls them everywhere. */
const CLASS_NAMES: Record<ToneCase['initialClass'], Texts> = {
  A: ['High class', '高辅音'],
  B: ['Middle class', '中辅音'],
  C: ['Low class', '低辅音'],
};

function fits(
  word: BankWord,
  { initialClass, leadingH, mark, ending, vowelLength, tone: name }: ToneCase,
): boolean {
  const [syllable, ...others] = word.syllables;
  if (others.length > 0 || syllable.classSource === 'special' || syllable.tone !== name) return false;
  const letterClass = syllable.consonantClass.startsWith('C') ? 'C' : syllable.consonantClass;
  return (
    letterClass === initialClass &&
    (syllable.classSource === 'leading-h') === (leadingH === true) &&
    (syllable.toneMark ?? undefined) === mark &&
    (ending === undefined || syllable.syllableType === ending) &&
    (vowelLength === undefined || syllable.vowelLength === vowelLength)
  );
}

function explainCase({ initialClass, leadingH, mark, ending, vowelLength, tone: name }: ToneCase): Texts {
  const [en, zh] = leadingH ? ['A silent ห in front', '前面有不发音的 ห'] : CLASS_NAMES[initialClass];
  const length =
    vowelLength && { short: ['a short vowel', '短元音'], long: ['a long vowel', '长元音'] }[vowelLength];
  const end =
    ending && { live: ['an ending to hum on', '能拖长的结尾'], dead: ['a sudden stop', '突然收住'] }[ending];
  const conditions = [[en, zh], mark && [`the mark ◌${mark}`, `符号 ◌${mark}`], length, end].filter(
    Boolean,
  ) as string[][];
  const [toneEn, toneZh] = TONES[name];
  return [
    `${conditions.map(([text]) => text).join(', ')}: ${toneEn.toLowerCase()}`,
    `${conditions.map(([, text]) => text).join('，')}：${toneZh}`,
  ];
}

const ALL_TONES: ToneName[] = ['mid', 'low', 'falling', 'high', 'rising'];

const hearTone = (word: BankWord): Step => {
  const wrong = ALL_TONES.filter((name) => name !== word.syllables[0].tone);
  return audioToTone(word.thai, shuffled(wrong, word.id, String).slice(0, 2));
};

const DECISIONS = 4;

/** Each line of the rule is heard twice. Then a few tones are worked out, with words to hear in between. */
function toneLesson({ toneRule = [] }: CourseUnit, words: readonly BankWord[], { known }: Before): Step[] {
  const cases = toneRule.flatMap((rule) => {
    const samples = [...words, ...known].filter((word) => fits(word, rule)).slice(0, 4);
    return samples.length > 0 ? [{ rule, samples }] : [];
  });
  const lines = cases.flatMap(({ rule, samples }) => [
    tone(samples[0].thai, explainCase(rule)),
    hearTone(samples[1] ?? samples[0]),
  ]);
  // One of each line in turn, the newest first.
  const turns = [2, 3, 1, 0].flatMap((turn) => cases.flatMap(({ samples }) => samples[turn] ?? []));
  const decided = turns.slice(0, DECISIONS);
  const heard = turns.slice(DECISIONS, 2 * DECISIONS);
  const markIsGiven = toneRule.every(({ mark }) => !mark);
  const pool = { fresh: words, known };
  const mixed = decided.flatMap((word, index) => [
    toneDecision(word.thai, markIsGiven ? { markIsGiven } : {}),
    ...(heard[index] ? [index % 2 === 0 ? hearAndFind(heard[index], pool) : hearTone(heard[index])] : []),
  ]);
  return [grammar(), ...lines, ...mixed];
}

// Reading and writing

const LONGEST_TO_TYPE = 6;

function readAndWrite(plan: CourseUnit, words: readonly BankWord[], pool: WordPool): Step[] {
  const lines = usableSentences(plan.grammar?.examples ?? []);
  const others = [...lines, ...usableSentences(words.map(taughtExample))];
  const questions = shuffled(words, 'write', ({ id }) => id).map((word, index): Step => {
    if (index % 2 === 0 && word.thai.length <= LONGEST_TO_TYPE) return meaningToWriting(word.thai);
    if (word.syllables.length > 1) return putWordTogether(word, pool);
    return readAndPick(word, pool);
  });
  return [
    ...(plan.toneRule ? [] : [grammar()]),
    pairs(words),
    ...questions,
    ...lines.map((line) => pickMeaning(line, others, pool)),
    speechRepeat(words[0].thai),
    speechRepeat(words.at(-1)!.thai),
    pairs(words.toReversed()),
  ];
}

/** What the learner has read before this unit. */
interface Before {
  known: readonly BankWord[];
  letters: readonly string[];
}

/** Wrong answers are words that the learner can read. */
export function scriptLessons(unit: ListedUnit, plan: CourseUnit): Lesson[] {
  const words = plan.words.map((id) => wordById(id)!);
  const before = { known: wordsBefore(unit).filter(readerIn(unit)), letters: lettersBefore(unit) };
  const readWords = (known: readonly BankWord[]) =>
    lesson(['Read words', '认读单词'], newWords(words, known, [hearAndFind, readAndPick, findThai]));
  const write = lesson(
    ['Read and write', '读一读，写一写'],
    readAndWrite(plan, words, { fresh: words, known: before.known }),
  );
  // A tone rule explains words that were heard before; signs come before the words that are written with them.
  if (plan.toneRule) {
    const rule = lesson(['The tone rule', '声调规则'], toneLesson(plan, words, before));
    return [readWords(before.known), rule, write];
  }
  const signs = lesson(['New signs', '新的字母和元音'], signLesson(plan, words, before));
  return [signs, readWords([...firstToRead(words), ...before.known]), write];
}
