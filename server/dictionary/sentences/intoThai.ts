// English and Chinese texts in Thai, as one says it to anybody. Callers add what makes it polite.
import { type GlossLanguage, wordsMeaning } from '../glosses';
import { rewrite, type Rewriting } from '../rewrite';
import { calledIn, sayInThaiTo } from './address';
import { joinedIntoThai } from './joinedIntoThai';
import { knownSentence } from './knownSentences';
import { SOFTENERS } from './patterns';
import { createReader, LONGEST_CLAUSE } from './reader';
import type { Said } from './said';
import { namingMe } from './subjects';
import { readTokens, type Token } from './tokens';

/** What a whole text may be. */
const WHOLES = ['sentence', 'thing', 'quality', 'feeling', 'action', 'time', 'duration', 'where', 'number'];

/** Chinese names the day behind who does it: 我明天去. The lines have it in front. */
function dayFirst(tokens: Token[]): Token[] {
  const read = createReader(tokens, 'zh', 'th');
  for (let start = 1; start < tokens.length - 1; start++) {
    for (let end = tokens.length - 1; end > start; end--) {
      if (read('day', start, end) && read('thing', 0, start))
        return [...tokens.slice(start, end), ...tokens.slice(0, start), ...tokens.slice(end)];
    }
  }
  return [];
}

/** One clause without punctuation, and as which part it was read; null unless it is understood as a whole. */
export function readClause(clause: string, language: GlossLanguage): (Said & { part: string }) | null {
  const typed = readTokens(clause, language);
  const plain = typed.filter(({ base }) => !SOFTENERS.includes(base));
  if (plain.length > LONGEST_CLAUSE) return null;
  const ways: [string[], () => Token[]][] = [
    [['phrase', 'request'], () => plain],
    [WHOLES, () => (language === 'zh' ? dayFirst(plain) : [])],
    [WHOLES, () => typed],
    [WHOLES, () => (plain.length < typed.length ? plain : [])],
  ];
  for (const [wholes, way] of ways) {
    const tokens = way();
    const read = createReader(tokens, language, 'th');
    for (const part of tokens.length > 0 ? wholes : []) {
      const said = read(part);
      if (said) return { ...said, part };
    }
  }
  return null;
}

/** As Thais say it: "I call my mother" leaves out whose mother it is. */
const withoutOwner = (thai: string): string =>
  thai.replace(/(?<!ของ|พวก|ภู|ขอบ)(ฉัน|คุณ|เขา|เธอ|เรา|พวกเขา)(?!ของ)(.+?)ของ\1/g, '$1$2');

function clauseIntoThai(clause: string, language: GlossLanguage): string | null {
  // What the bank has as a word is more than its parts, but "Fire!", "Goodbye" and 对 are more than words.
  const [word] = wordsMeaning(clause.replace(/^[\s\p{P}]+|[\s\p{P}]+$/gu, ''), language);
  const sentence = knownSentence(clause, language);
  const isSaid =
    /[.!?。！？]\s*$/.test(clause) ||
    word?.senses[0].pos === 'interj' ||
    /^(?:too much|a little|[是对好行])$/i.test(clause.trim());
  const known = isSaid ? (sentence ?? word?.thai) : (word?.thai ?? sentence);
  if (known) return known;
  const said = readClause(clause, language);
  // "Wait and don't move" asks for both.
  if (said?.part === 'action' && language === 'en' && said.text.includes('และไม่')) return null;
  return said && withoutOwner(said.text).replace(/ {2,}/g, ' ').trim();
}

const STOPS = /([\n.,;:!?，。；：！？、]+)/;
/** Sentences, of which none is a part of the next. */
const SEVERAL = /\n|[!?。！？]\s*\p{L}|\p{Ll}{3,}\.\s+\p{L}/u;

/** One clause, or two that a word joins. */
function saidInThai(text: string, language: GlossLanguage): string | null {
  // With a stop, a half is a sentence: 发烧 is no thing then. "Wait" is still a word.
  const stop = language === 'zh' ? '。' : '.';
  const clause = (half: string) =>
    clauseIntoThai(language === 'zh' || /\w \w/.test(half) ? half + stop : half, language);
  const joined = (half: string) => joinedIntoThai(half, language, { clause, all });
  const all = (half: string) => clause(half) ?? joined(half);
  return clauseIntoThai(text, language) ?? joined(text);
}

const AS_SENTENCES: Rewriting[] = [
  [/\(.*?\)|（.*?）/g, ' '],
  [/,(?= please\b)/gi, ''],
  // In lower case, "the US" are we.
  [/\b(?:the )?(?:US(?! dollar)|USA|usa|U\.S\.(?:A\.)?|United States(?: of America)?)(?!\w)/g, 'America'],
  [/\b(?:the )?(?:UK|uk|U\.K\.|United Kingdom|Great Britain)(?!\w)/g, 'England'],
  // Who says so takes what is offered.
  [/^\s*yes,? please(?=\W*$)/i, 'I want it'],
  // "Hello sir" is rather polite than said to a brother.
  [/(?<=^\s*(?:hello|hi|excuse me|sorry|good \w+)),? (?:sir|madam|ma'am|miss)\b/i, ''],
  // "I like tea, and you?" doesn't like both.
  [/(?<=\w),? and you(?=\s*\?\s*$)/i, '. And you'],
];

/** Null unless all of it is understood. */
export function intoThai(typed: string, language: GlossLanguage): string | null {
  const text = rewrite(typed, AS_SENTENCES);
  const called = calledIn(text, language);
  if (called) {
    const said = intoThai(called.rest, language);
    return said && sayInThaiTo(called, said);
  }
  const whole = SEVERAL.test(text.trim()) ? knownSentence(text, language) : saidInThai(text, language);
  if (whole) return whole;
  let thai = '';
  let before = '';
  for (const [index, part] of text.trim().split(STOPS).entries()) {
    const isStop = index % 2 === 1;
    const said = isStop ? (part.includes('\n') ? '\n' : ' ') : part.trim() && saidInThai(part, language);
    if (said === null) return null;
    thai += isStop ? said : namingMe(said, part, before, language);
    if (!isStop) before = part;
  }
  return thai.trim();
}
