// Steps that teach letters. Thais call each by a word: กอ ไก่, "g as in chicken".
import { getConsonantInfo } from '../../src/features/courseContent/assets/consonants';
import { conceptChoice, consonant, type Line, matching, type Step } from '../content/course/compose';
import type { Texts } from '../content/course/types';
import type { BankWord } from '../content/types';
import { findTaughtWord } from '../content/wordBank';
import { readWord, splitSyllables } from '../speech/thaiSyllables';
import { shuffled } from '../steadyChance';

/** No word of today is written with these two. */
const OLD_NAMES: Record<string, string> = { ฃ: 'ขวด', ฅ: 'คน' };

/** The word that a letter is called by. */
export const nameWord = (letter: string): BankWord =>
  findTaughtWord(OLD_NAMES[letter] ?? getConsonantInfo(letter)!.sampleThai)!;

/** Without remarks in brackets, which may stand first, too: （舞者的）金冠. */
const firstOf = (meanings: string) =>
  meanings
    .replace(/^（.*?）/, '')
    .split(/[;；,，(（]/)[0]
    .trim();

interface Name {
  /** กอ ไก่ */
  thai: string;
  /** gɔɔ gài */
  reading: string;
  /** "g" as in chicken */
  meaning: Texts;
}

function nameOf(letter: string): Name {
  const { thai, ipa, senses } = nameWord(letter);
  const said = readWord(splitSyllables(`${letter}อ`) ?? []);
  const sound = /^[a-z]+/.exec(said)?.[0];
  const [en, zh] = [firstOf(senses[0].en), firstOf(senses[0].zh)];
  return {
    thai: `${letter}อ ${thai}`,
    reading: `${said} ${ipa}`,
    meaning: sound
      ? [`“${sound}” as in ${ipa}, ${en}`, `${ipa}（${zh}）的 ${sound}`]
      : [`silent, as in ${ipa}, ${en}`, `${ipa}（${zh}）开头不发音的字母`],
  };
}

/** Else the learner looks for the letter in a word that is written without it. */
const explainOldName = (word: string): Texts => [
  `No word is written with it any more. Its name still comes from an old spelling: today it is ${word}.`,
  `现在已经没有词用这个字母了。它的名字来自从前的写法，今天写作 ${word}。`,
];

function letterCard(letter: string): Step {
  const { reading, meaning } = nameOf(letter);
  const old = OLD_NAMES[letter];
  const name: Texts = [`Its name is ${reading}: ${meaning[0]}.`, `它叫 ${reading}，也就是 ${meaning[1]}。`];
  return consonant(letter, nameWord(letter).thai, old ? explainOldName(old) : name);
}

/** Letters that are easily taken for each other. */
const LOOK_ALIKE = 'กถภ ขชซ คดตศ งอฮว จฐร ฉณญ ฎฏ บปษ ผพฝฟ ฬพ ยผ นมฆ ธรฐ ลสศ หทฑ ฃข ฅค ฒณ'.split(' ');

function wrongLetters(letter: string, shown: readonly string[]): string[] {
  const others = shown.filter((other) => other !== letter);
  const isAlike = (other: string) =>
    LOOK_ALIKE.some((group) => group.includes(letter) && group.includes(other));
  const latestFirst = others.toReversed();
  const [alike, rest] = [latestFirst.filter(isAlike), latestFirst.filter((other) => !isAlike(other))];
  return [...alike, ...rest].slice(0, 3);
}

const plain = (text: string): Texts => [text, text];

/** After a wrong answer: ก gɔɔ gài · ต dtɔɔ dtào */
const namesOf = (letters: string[]) => ({
  hint: plain(letters.map((letter) => `${letter} ${nameOf(letter).reading}`).join(' · ')),
});

const hearLetter = (letter: string, shown: readonly string[]): Step => {
  const { thai, meaning } = nameOf(letter);
  const wrong = wrongLetters(letter, shown);
  const line: Line = [thai, ...meaning];
  const ask: Texts = ['Which letter do you hear?', '你听到的是哪个字母？'];
  return conceptChoice(ask, plain(letter), wrong.map(plain), line, namesOf([letter, ...wrong]));
};

const nameLetter = (letter: string, shown: readonly string[]): Step => {
  const wrong = wrongLetters(letter, shown);
  const nameIn = (each: string) => plain(nameOf(each).reading);
  const ask: Texts = [`What is ${letter} called?`, `${letter} 叫什么？`];
  return conceptChoice(ask, nameIn(letter), wrong.map(nameIn), undefined, namesOf([letter, ...wrong]));
};

const GROUP = 3;

/** A few cards at a time, then a question on each. All answers are letters that were taught, here or in `before`. */
export function letterSteps(letters: readonly string[], before: readonly string[]): Step[] {
  const steps: Step[] = [];
  for (let start = 0; start < letters.length; start += GROUP) {
    const group = letters.slice(start, start + GROUP);
    const shown = [...before, ...letters.slice(0, start + GROUP)];
    steps.push(...group.map(letterCard));
    if (shown.length < 2) continue;
    const asked = shuffled(group, 'letters', String);
    steps.push(...asked.map((letter, index) => (index % 2 === 0 ? hearLetter : nameLetter)(letter, shown)));
  }
  return steps;
}

/** Letters and the words that they are called by. */
export const matchLetters = (letters: readonly string[]): Step =>
  matching(
    letters.map((letter): Line => {
      const { ipa, senses } = nameWord(letter);
      return [letter, `${ipa}, ${firstOf(senses[0].en)}`, `${ipa}，${firstOf(senses[0].zh)}`];
    }),
  );
