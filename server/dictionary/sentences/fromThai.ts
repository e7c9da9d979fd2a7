// Thai sentences in English and Chinese, by the same lines that give their Thai.
import { asksInThai, POLITE_ENDINGS } from '../../thai/spokenWords';
import type { GlossLanguage } from '../glosses';
import { calledInThai } from './address';
import { joinedFromThai } from './joinedFromThai';
import { createReader, LONGEST_CLAUSE } from './reader';
import { asInLines, spokenTokens, thaiToken, withoutCalling } from './spokenThai';
import { isOfThings } from './subjects';
import type { Token } from './tokens';
import { asSentence, sayTo } from './wording';

/** Somebody does it, though nobody is named; a verb alone may be looked up. */
const TELLS = /ไม่|แล้ว|อยาก|จะ|ได้|ยัง|เคย|กำลัง|ต้อง|ครับ|ค่ะ/;

const IS_PAST = /เมื่อ(?:วาน|คืน|เช้า)|ที่แล้ว|(?:นาที|ชั่วโมง|วัน|อาทิตย์|เดือน|ปี)ก่อน/;

/** The day may as well stand at the end. The lines have it in front. */
function dayFirst(tokens: Token[]): Token[] {
  const read = createReader(tokens, 'th', 'en');
  for (let start = 1; start < tokens.length; start++) {
    if (read('day', start)) return [...tokens.slice(start), ...tokens.slice(0, start)];
  }
  return tokens;
}

/** With its subject, which Thai leaves out where it is clear. It stands behind the day. */
function withSubject(tokens: Token[], isQuestion: boolean): Token[] {
  const read = createReader(tokens, 'th', 'en');
  let start = tokens.length - 1;
  while (start > 0 && !read('day', 0, start)) start--;
  const rest = tokens.slice(start);
  const said = rest.map(({ text }) => text).join('');
  const isHow = read('quality', start, tokens.length - (said.endsWith('ไหม') ? 1 : 0)) !== null;
  const isIt = /^(?:ฝน|หิมะ)/.test(said) || (isHow && isOfThings(said));
  return [...tokens.slice(0, start), thaiToken(isIt ? 'มัน' : isQuestion ? 'คุณ' : 'ฉัน'), ...rest];
}

function readThai(clause: string, to: GlossLanguage, parts: string[]): string | null {
  const isQuestion = asksInThai(clause);
  const typed = isQuestion ? withoutCalling(clause) : clause;
  const said = asInLines(typed);
  if (said.length === 0 || said.length > LONGEST_CLAUSE) return null;
  const tokens = dayFirst(said);
  const isTold = TELLS.test(clause);
  // "At all" and "so" needn't be said.
  const plain = tokens.length > 1 && tokens.at(-1)!.base === 'เลย' ? tokens.slice(0, -1) : tokens;
  const ways: [string[], () => Token[]][] = [
    [['phrase'], () => spokenTokens(typed)],
    [isTold ? parts.filter((part) => part !== 'action') : parts, () => tokens],
    // "You" in a question and "I" elsewhere go without saying in what people say as a whole.
    [tokens[0].base === (isQuestion ? 'คุณ' : 'ฉัน') ? ['phrase'] : [], () => tokens.slice(1)],
    [parts, () => withSubject(tokens, isQuestion)],
    [parts, () => withSubject(plain, isQuestion)],
  ];
  for (const [wholes, way] of ways) {
    const read = createReader(way(), 'th', to, IS_PAST.test(clause));
    for (const part of wholes) {
      const text = read(part)?.text.replace(/\bcan not\b/g, 'cannot');
      if (text) return ['phrase', 'sentence'].includes(part) ? asSentence(text, to, isQuestion) : text;
    }
  }
  return null;
}

const readSentence = (thai: string, to: GlossLanguage): string | null =>
  readThai(thai, to, ['phrase', 'sentence']);

/** Whether Thai says it so: a sentence of the tables, with words in its gaps. */
export const isThaiSentence = (thai: string): boolean => readSentence(thai, 'en') !== null;

const WHOLES = ['phrase', 'time', 'sentence', 'thing', 'action', 'where'];

/** "Have you eaten yet?" in short: กินข้าวยัง. */
const ASKS_WHETHER_YET = new RegExp(
  `(?<=[\\u0e00-\\u0e7f])(?<!หรือ)ยัง(?=(?:${POLITE_ENDINGS.join('|')})?\\s*$)`,
);

/** Null unless every clause is understood; between them Thai has blanks. */
export function fromThai(typed: string, to: GlossLanguage): string | null {
  const thai = typed.replace(ASKS_WHETHER_YET, 'หรือยัง');
  const called = calledInThai(thai, to);
  const told = called && readSentence(called.rest, to);
  if (told) return sayTo(called.call, told, to);
  const whole = readThai(thai, to, WHOLES) ?? joinedFromThai(thai, to, (half) => readSentence(half, to));
  if (whole) return whole;
  const said: string[] = [];
  for (const clause of thai.trim().split(/\s+/)) {
    const found = readThai(clause, to, WHOLES);
    if (found === null) return null;
    said.push(found);
  }
  return said.join(to === 'en' ? ' ' : '');
}
