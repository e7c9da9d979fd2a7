// Lessons of units that teach letters, vowels or a tone rule: first the signs, then words to read, then writing.
import {
  audioToThai,
  audioToTone,
  conceptChoice,
  consonant,
  grammar,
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
import type { CourseUnit, Texts, ToneCase } from '../content/course/types';
import type { BankWord, ToneName } from '../content/types';
import { findTaughtWord, taughtWords, wordById } from '../content/wordBank';
import { readWord, splitSyllables } from '../speech/thaiSyllables';
import { shuffled, type WordPool, wrongByEar, wrongWords } from './choices';
import { exampleOf, pickMeaning, usableSentences } from './sentenceSteps';
import { type Ask, newWords, pairs, putWordTogether } from './wordSteps';

const readAndPick: Ask = (word, pool) => thaiToMeaning(word.thai, wrongWords(word, pool));
const findThai: Ask = (word, pool) => meaningToThai(word.thai, wrongWords(word, pool));
const hearAndFind: Ask = (word, pool) => audioToThai(word.thai, wrongByEar(word, pool));

// Signs

/** Two letters that no word of today has are still called by their old words. */
const OLD_NAMES: Record<string, string> = { ฃ: 'ขวด', ฅ: 'คน' };

/** Else the learner looks for the letter in a word that is written without it. */
function explainOldName(letter: string): Texts | undefined {
  const word = OLD_NAMES[letter];
  if (!word) return undefined;
  return [
    `No word is written with it any more. Its name still comes from an old spelling: today it is ${word}.`,
    `现在已经没有词用这个字母了。它的名字来自从前的写法，今天写作 ${word}。`,
  ];
}

const hasSign = (word: BankWord, sign: string) =>
  word.syllables.some(({ thai }) => signsOf(thai).includes(sign));

/** The word to show a sign with: one of the unit, best one that begins with it. */
function sampleFor(sign: string, words: readonly BankWord[]): BankWord | null {
  const old = OLD_NAMES[sign];
  return (
    (old ? findTaughtWord(old) : null) ??
    words.find(({ thai }) => thai.startsWith(sign)) ??
    words.find((word) => hasSign(word, sign)) ??
    taughtWords.find((word) => hasSign(word, sign)) ??
    null
  );
}

const DIPHTHONGS = ['เ-ีย', 'เ-ียะ', 'เ-ือ', 'เ-ือะ', '-ัว', '-ัวะ', '-ว-'];
const SHORT = ['-ะ', '-ั-', '-ิ', '-ึ', '-ุ', 'เ-ะ', 'แ-ะ', 'โ-ะ', 'เ-าะ', 'เ-อะ', 'เ-็-', 'แ-็-', '-็อ-'];
const SHORT_GLIDES = ['เ-า', 'ไ-', 'ใ-', '-ำ', 'ฤ', 'รร'];

function vowelGroup(pattern: string): VowelGroup {
  if (DIPHTHONGS.includes(pattern)) return 'diphthong';
  return SHORT.includes(pattern) || SHORT_GLIDES.includes(pattern) ? 'short' : 'long';
}

/** Where the signs stand around their letter. What follows a second "-" closes the syllable. */
function vowelPlace(pattern: string): Place {
  const [left, right = ''] = pattern.split('-');
  if (left && right) return 'surround';
  if (left) return 'left';
  if (/^[ัิีึื็]$/.test(right)) return 'above';
  return /^[ุู]$/.test(right) ? 'below' : 'right';
}

interface Sign {
  letter: string;
  /** No word taught has some rare vowels. */
  sample: BankWord | null;
  card: Step;
  /** As its letter is called; null for vowels. */
  name: string | null;
}

const letterName = (letter: string) => readWord(splitSyllables(`${letter}อ`) ?? []);

function newSigns({ letters = [], vowels = [], words: ids }: CourseUnit): Sign[] {
  const words = ids.map((id) => wordById(id)!);
  const consonants = letters.flatMap((letter): Sign[] => {
    const sample = sampleFor(letter, words);
    if (!sample) return [];
    const card = consonant(letter, sample.thai, explainOldName(letter));
    return [{ letter, sample, name: letterName(letter), card }];
  });
  const others = vowels.map((pattern): Sign => {
    const sample = sampleFor(pattern, words);
    const card = vowel(pattern, vowelGroup(pattern), vowelPlace(pattern), sample?.thai ?? null);
    return { letter: pattern, sample, name: null, card };
  });
  return [...consonants, ...others];
}

const plain = (text: string): Texts => [text, text];

/** Where a letter is easily found in its word. */
function placeIn(word: BankWord, letter: string): Texts | null {
  if (word.thai.startsWith(letter)) return ['first', '第一个'];
  return word.thai.endsWith(letter) ? ['last', '最后一个'] : null;
}

/** The wrong names are those of the new letters, and of letters that known words begin with. */
function askForName(
  { letter, name, sample }: Sign,
  shown: readonly Sign[],
  known: readonly BankWord[],
): Step[] {
  const place = sample && placeIn(sample, letter);
  if (!name || !place) return [];
  const names = [
    ...shown.flatMap((other) => other.name ?? []),
    ...known.map(({ thai }) => letterName(/[ก-ฮ]/.exec(thai)![0])),
  ];
  const wrong = [...new Set(names)].filter((other) => other !== name).slice(0, 3);
  const ask: Texts = [`What is the ${place[0]} letter called?`, `${place[1]}字母叫什么？`];
  return [conceptChoice(ask, plain(name), wrong.map(plain), sample.thai)];
}

const FEWEST_STEPS = 12;
const WRITTEN_BY_HAND = 3;

function signLesson(plan: CourseUnit, known: readonly BankWord[]): Step[] {
  const signs = newSigns(plan);
  const shown: BankWord[] = [];
  const steps = signs.flatMap((sign, index): Step[] => {
    const { card, sample } = sign;
    if (sample) shown.unshift(sample);
    return [
      card,
      ...(sample ? [hearAndFind(sample, { fresh: [...shown], known })] : []),
      ...askForName(sign, signs.slice(0, index), known),
    ];
  });
  const written = signs.flatMap(({ letter, sample }): Letter[] =>
    sample ? [{ letter, sample: sample.thai }] : [],
  );
  steps.push(writing(...written), ...written.slice(0, WRITTEN_BY_HAND).map((letter) => writingCheck(letter)));
  const again = [...shown, ...known].slice(0, Math.max(0, FEWEST_STEPS - steps.length));
  return [...steps, ...again.map((word) => readAndPick(word, { fresh: shown, known }))];
}

// Tone rules

const CLASS_NAMES: Record<ToneCase['initialClass'], Texts> = {
  A: ['a high letter', '高辅音'],
  B: ['a middle letter', '中辅音'],
  C: ['a low letter', '低辅音'],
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
  const [en, zh] = leadingH ? ['a silent ห in front', '前面有不发音的 ห'] : CLASS_NAMES[initialClass];
  const length =
    vowelLength && { short: ['a short vowel', '短元音'], long: ['a long vowel', '长元音'] }[vowelLength];
  const end =
    ending && { live: ['an ending to hum on', '能拖长的结尾'], dead: ['a sudden stop', '突然收住'] }[ending];
  const conditions = [[en, zh], mark && [`the mark ◌${mark}`, `符号 ◌${mark}`], length, end].filter(
    Boolean,
  ) as string[][];
  const [toneEn, toneZh] = TONES[name];
  return [
    `${conditions.map(([text]) => text).join(', ')}: ${toneEn.toLowerCase()}`.replace(/^a/, 'A'),
    `${conditions.map(([, text]) => text).join('，')}：${toneZh}`,
  ];
}

const ALL_TONES: ToneName[] = ['mid', 'low', 'falling', 'high', 'rising'];

function toneLesson({ toneRule = [], words: ids }: CourseUnit, before: readonly BankWord[]): Step[] {
  const words = [...ids.map((id) => wordById(id)!), ...before];
  const cases = toneRule.flatMap((rule) => {
    const samples = words.filter((word) => fits(word, rule)).slice(0, 4);
    return samples.length > 0 ? [{ rule, samples }] : [];
  });
  const cards = cases.map(({ rule, samples }) => tone(samples[0].thai, explainCase(rule)));
  const practised = shuffled(
    cases.flatMap(({ samples }) => samples),
    'tones',
    ({ id }) => id,
  ).slice(0, 8);
  const shownAlready = new Set(cases.map(({ samples }) => samples[0]));
  return [
    grammar(),
    ...cards,
    ...practised.map((word) => toneDecision(word.thai)),
    ...practised
      .filter((word) => shownAlready.has(word) || practised.length < 8)
      .map((word) => {
        const { tone: right } = word.syllables[0];
        const wrong = ALL_TONES.filter((name) => name !== right);
        return audioToTone(word.thai, shuffled(wrong, word.id, String).slice(0, 2));
      }),
  ];
}

// Reading and writing

const LONGEST_TO_TYPE = 6;

function readAndWrite(plan: CourseUnit, words: readonly BankWord[], pool: WordPool): Step[] {
  const lines = usableSentences(plan.grammar?.examples ?? []);
  const others = [...lines, ...usableSentences(words.map(exampleOf))];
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

export function scriptLessons(plan: CourseUnit, before: BankWord[]): Lesson[] {
  const words = plan.words.map((id) => wordById(id)!);
  const readWords = lesson(
    ['Read words', '认读单词'],
    newWords(words, before, [hearAndFind, readAndPick, findThai]),
  );
  const write = lesson(
    ['Read and write', '读一读，写一写'],
    readAndWrite(plan, words, { fresh: words, known: before }),
  );
  // A tone rule explains words that were heard before; signs come before the words that are written with them.
  return plan.toneRule
    ? [readWords, lesson(['The tone rule', '声调规则'], toneLesson(plan, before)), write]
    : [lesson(['New signs', '新的字母和元音'], signLesson(plan, before)), readWords, write];
}
