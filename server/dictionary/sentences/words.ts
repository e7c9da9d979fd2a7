// Single words in the gaps of a sentence: those of the bank, names and numbers.
import type { BankWord } from '../../content/types';
import { findWord, isTaught } from '../../content/wordBank';
import { readWord, splitSyllables } from '../../speech/thaiSyllables';
import { type GlossLanguage, meaningsOf, senseGlosses, wordUsedAs, writtenGlosses } from '../glosses';
import type { Line } from './lines';
import { inLatin, isFirstName, nameFromThai, nameInThai, servingOf } from './names';
import { clockFromThai, clockInThai, inThai, numberIn, thaiNumber } from './numbers';
import type { Language, Token } from './tokens';

/** Some sentences are only said of these. A name may be a person's or a place's. */
export type Kind = 'person' | 'food' | 'supply' | 'place' | 'name' | 'time';

export interface Said {
  text: string;
  /** Of a thing: what it is counted by. */
  classifier?: string;
  kind?: Kind;
  /** By which it was read. */
  line?: Line;
}

/** What these say of a thing depends on the thing. */
const MEAN_MANY = new Set(
  (
    'right like well first last final only next long strong hard light mild single few little thin firm flat sharp smart ' +
    'cool mad mean moving touching rising acting fixed net constant yes no true certain beginning straight great general ' +
    'main local happy glad fine near far wild 对 好 还 再 很 太 最 多 是 不是'
  ).split(' '),
);

const PEOPLE = /family|occupation|relationship/;

export const classifierOf = (thai: string): string | undefined =>
  /\((.+?)\)/.exec(findWord(thai)?.classifier ?? '')?.[1];

function kindOf({ senses: [{ domain = '' }], classifier = '' }: BankWord): Kind | undefined {
  if (classifier.includes('(คน)') || PEOPLE.test(domain)) return 'person';
  if (domain.includes('food')) return 'food';
  if (domain.includes('time')) return 'time';
  return domain.includes('geography') ? 'place' : undefined;
}

const textOf = (tokens: Token[], language: GlossLanguage): string =>
  tokens.map(({ text }) => text).join(language === 'en' ? ' ' : '');

/** The forms in which the bank may have it, likeliest first. */
function formsOf(tokens: Token[], language: GlossLanguage): string[] {
  const typed = textOf(tokens, language);
  if (language === 'zh') return [typed];
  // "Looking" is no look, and "closing" not closed.
  const basic = /(?:ing|ed)$/.test(typed) ? typed : tokens.map(({ base }) => base).join(' ');
  // The bank has some things only in the plural: "egg noodles".
  return [typed, basic, typed.replace(/s$/, ''), ...(tokens.length > 1 ? [`${typed}s`] : [])];
}

/**
 * Things have whole names, such as 火车站, whatever 火, 车 and 站 are. Rarer words only stand for their first meaning, or
 * for what is too long to be anything else.
 */
function thingMeant(form: string, language: GlossLanguage): BankWord | undefined {
  return meaningsOf(form, language).find(
    ({ word, sense }) =>
      sense.pos === 'n' &&
      !sense.en.includes('in compounds') &&
      (isTaught(word) ||
        (language === 'zh' && form.length > 2) ||
        (form.length > 1 && senseGlosses(sense, language)[0] === form)),
  )?.word;
}

/** English nouns that rather say how, where or that one does it. */
const NO_THINGS = new Set(
  'well home here there out in on off up down back more much lot to late early fast now then fine right kind mean can may will might second moment look looks taste cold date dates left 需要'.split(
    ' ',
  ),
);

function nounSaid(tokens: Token[], language: GlossLanguage): Said | null {
  if (tokens.some(({ text, isName }) => isName || NO_THINGS.has(text))) return null;
  const meant = formsOf(tokens, language).flatMap((form) => thingMeant(form, language) ?? []);
  // "Friends" are each a friend, though a rarer word means them all.
  const word = meant.find(isTaught) ?? meant[0];
  return word ? { text: word.thai, classifier: classifierOf(word.thai), kind: kindOf(word) } : null;
}

function adjectiveSaid(tokens: Token[], language: GlossLanguage): Said | null {
  const forms = formsOf(tokens, language);
  if (forms.some((form) => MEAN_MANY.has(form))) return null;
  const [word] = forms.flatMap((form) => wordUsedAs(['adj'], form, language) ?? []);
  return word ? { text: word.thai } : null;
}

/** Unknown names stay in their own letters. */
function nameSaid(tokens: Token[], language: GlossLanguage): Said | null {
  const typed = tokens.map(({ text }) => text).join(language === 'en' ? ' ' : '');
  const known = nameInThai(typed);
  if (known) {
    const classifier = servingOf(typed);
    return { text: known, classifier, kind: classifier ? 'food' : isFirstName(known) ? 'person' : 'place' };
  }
  const isName = tokens[0].name && tokens.every(({ name, text }) => name || /^\d+$/.test(text));
  return isName
    ? { text: ` ${tokens.map(({ name, text }) => name ?? text).join(' ')} `, kind: 'name' }
    : null;
}

/** Whoever tells a name may have any. */
const calledSaid = (tokens: Token[], language: GlossLanguage): Said | null => {
  const typed = textOf(tokens, language);
  const isChineseName = language === 'zh' && tokens.length <= 4 && !/[不没我你的了吗呢是]/.test(typed);
  return nameSaid(tokens, language) ?? (isChineseName ? { text: ` ${typed} `, kind: 'name' } : null);
};

/** A word that one asks about stays as it is. */
const typedSaid = (tokens: Token[], language: GlossLanguage): Said | null => {
  const typed = textOf(tokens, language);
  return /^(?:my|your|his|her|our|their|this|that|these|those|it)\b|^[你我他她这那]/.test(typed)
    ? null
    : { text: ` "${typed}" ` };
};

const numberSaid = (text: string, language: GlossLanguage): Said | null => {
  const number = numberIn(text, language);
  return number === null ? null : { text: inThai(number) };
};

const clockSaid = (text: string, language: GlossLanguage): Said | null => {
  const thai = clockInThai(text, language);
  return thai ? { text: thai } : null;
};

type WordGap = (tokens: Token[], language: GlossLanguage) => Said | null;

const INTO_THAI: Record<string, WordGap> = {
  noun: nounSaid,
  adjective: adjectiveSaid,
  name: nameSaid,
  called: calledSaid,
  typed: typedSaid,
  number: (tokens, language) => numberSaid(textOf(tokens, language), language),
  digits: (tokens) =>
    tokens.length === 1 && /^\d+$/.test(tokens[0].text) ? { text: ` ${tokens[0].text} ` } : null,
  clock: (tokens, language) => clockSaid(textOf(tokens, language), language),
};

/** The word's meaning as this part of speech, as it stands in a sentence. */
function glossSaid(tokens: Token[], to: GlossLanguage, pos: string): Said | null {
  // What follows ที่ tells which one or why: ขอโทษที่มาช้า.
  if (tokens[0].text === 'ที่') return null;
  const text = textOf(tokens, 'zh');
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
  const name = nameFromThai(textOf(tokens, 'zh'), to);
  return name ? { text: name, kind: 'name' } : null;
};

const GOES_ON = 'มา จาก อายุ เป็น อยู่ และ แต่ ไม่ อะไร ใคร ไหม'.split(' ');
const LONGEST_NAME = 3;

/** Whoever tells a name may have any: ฉันชื่ออันนา is Anna, and no rice field. */
const toldName = (tokens: Token[], to: GlossLanguage): Said | null => {
  const known = spokenName(tokens, to);
  if (known || tokens.some(({ text }) => GOES_ON.includes(text))) return known;
  const syllables = splitSyllables(textOf(tokens, 'zh')) ?? [];
  return syllables.length === 0 || syllables.length > LONGEST_NAME
    ? null
    : { text: inLatin(readWord(syllables)), kind: 'name' };
};

const spokenClock = (tokens: Token[], to: GlossLanguage): Said | null => {
  const clock = clockFromThai(textOf(tokens, 'zh'), to);
  return clock ? { text: clock } : null;
};

/** Behind a thing they rather say what it does, why, or how many there are. */
const NO_ATTRIBUTES = 'เปิด ปิด เพราะ เยอะ น้อย เก่ง มัน'.split(' ');

const FROM_THAI: Record<string, WordGap> = {
  name: spokenName,
  called: toldName,
  clock: spokenClock,
  digits: ([{ text }, ...others]) => (/^\d+$/.test(text) && others.length === 0 ? { text } : null),
  noun: (tokens, to) => glossSaid(tokens, to, 'n'),
  adjective: (tokens, to) => (NO_ATTRIBUTES.includes(tokens[0].text) ? null : glossSaid(tokens, to, 'adj')),
  number: (tokens) => {
    const number = thaiNumber(tokens.map(({ text }) => text).join(''));
    return number === null ? null : { text: String(number) };
  },
  classifier: (tokens) => (glossSaid(tokens, 'en', 'classifier') ? { text: '' } : null),
};

export const hasWords = (part: string): boolean => part in INTO_THAI || part in FROM_THAI;

/** What may stand in a gap without a line of its own. */
export function wordIn(part: string, tokens: Token[], from: Language, to: Language): Said | null {
  if (from !== 'th') return INTO_THAI[part]?.(tokens, from) ?? null;
  return to === 'th' ? null : (FROM_THAI[part]?.(tokens, to) ?? null);
}
