// Thai words that may stand in the gaps of lines without a line of their own, in English and Chinese.
import { findWord } from '../../content/wordBank';
import { readWord, splitSyllables } from '../../speech/thaiSyllables';
import { type GlossLanguage, writtenGlosses } from '../glosses';
import { inLatin, isFirstName, nameFromThai } from './names';
import { clockFromThai, thaiNumber } from './numbers';
import { classifierOf, kindOf, type Said, textOf, type WordGap } from './said';
import type { Token } from './tokens';

/** The word's meaning as this part of speech, as it stands in a sentence. */
function glossSaid(tokens: Token[], to: GlossLanguage, pos: string): Said | null {
  // What follows ที่ tells which one or why: ขอโทษที่มาช้า.
  if (tokens[0].text === 'ที่') return null;
  const text = textOf(tokens, 'th');
  const word = findWord(text);
  const sense = word?.senses.find((meant) => meant.pos === pos);
  // เขา is rather "he" than a mountain.
  if (!sense || (pos === 'n' && word!.senses[0].pos === 'pron')) return null;
  // ทอม is rather Tom than a "tom".
  if (isFirstName(text) && kindOf(word!) === 'person') return null;
  // Some words are only described, in brackets.
  const gloss = writtenGlosses(sense[to], to)[0]?.replace(/的$/, '');
  if (!gloss || gloss.startsWith('a ')) return null;
  return { text: gloss, classifier: classifierOf(text), kind: kindOf(word!) };
}

const spokenName = (tokens: Token[], to: GlossLanguage): Said | null => {
  const name = nameFromThai(textOf(tokens, 'th'), to);
  return name ? { text: name, kind: 'name' } : null;
};

const GOES_ON = 'มา จาก อายุ เป็น อยู่ และ แต่ ไม่ อะไร ใคร ไหม'.split(' ');
const LONGEST_NAME = 3;

/** Whoever tells a name may have any: ฉันชื่ออันนา is Anna, and no rice field. */
const toldName = (tokens: Token[], to: GlossLanguage): Said | null => {
  const known = spokenName(tokens, to);
  if (known || tokens.some(({ text }) => GOES_ON.includes(text))) return known;
  const syllables = splitSyllables(textOf(tokens, 'th')) ?? [];
  return syllables.length === 0 || syllables.length > LONGEST_NAME
    ? null
    : { text: inLatin(readWord(syllables)), kind: 'name' };
};

const spokenClock = (tokens: Token[], to: GlossLanguage): Said | null => {
  const clock = clockFromThai(textOf(tokens, 'th'), to);
  return clock ? { text: clock } : null;
};

/** Behind a thing they rather say what it does, why, or how many there are. */
const NO_ATTRIBUTES = 'เปิด ปิด เพราะ เยอะ น้อย เก่ง มัน'.split(' ');

export const WORDS_FROM_THAI: Record<string, WordGap<GlossLanguage>> = {
  name: spokenName,
  called: toldName,
  clock: spokenClock,
  digits: ([{ text }, ...others]) => (/^\d+$/.test(text) && others.length === 0 ? { text } : null),
  noun: (tokens, to) => glossSaid(tokens, to, 'n'),
  adjective: (tokens, to) => (NO_ATTRIBUTES.includes(tokens[0].text) ? null : glossSaid(tokens, to, 'adj')),
  number: (tokens) => {
    const number = thaiNumber(textOf(tokens, 'th'));
    return number === null ? null : { text: String(number) };
  },
  classifier: (tokens) => (glossSaid(tokens, 'en', 'classifier') ? { text: '' } : null),
};
