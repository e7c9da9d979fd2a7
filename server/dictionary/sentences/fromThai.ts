// Thai sentences in English and Chinese, by the same lines that give their Thai.
import { findWord } from '../../content/wordBank';
import type { GlossLanguage } from '../glosses';
import { rewrite, type Rewriting } from '../rewrite';
import { calledInThai } from './address';
import { feelings, weathers } from './parts/states';
import { SOFTENERS } from './patterns';
import { createReader, LONGEST_CLAUSE } from './reader';
import { readTokens, type Token } from './tokens';
import { asSentence, joinSaid, sayTo } from './wording';

const POLITE = ['ครับ', 'ค่ะ', 'คะ', 'จ้ะ', 'จ๊ะ', 'จ้า', 'ครับผม', ...SOFTENERS];

const word = (text: string): Token => ({ text, base: text });

const ASKS = /ไหม(?!้)|มั้ย|เหรอ|อะไร|ไหน|ใคร|กี่|ทำไม|ยังไง|เท่าไ|เมื่อไ|หรือเปล่า|หรือยัง/;

/** Somebody does it, though nobody is named; a verb alone may be looked up. */
const TELLS = /ไม่|แล้ว|อยาก|จะ|ได้|ยัง|เคย|กำลัง|ต้อง|ครับ|ค่ะ/;

const asks = (thai: string): boolean => ASKS.test(thai.replace(/ไม่.*(?:ใคร|อะไร)/, ''));

const IS_PAST = /เมื่อ(?:วาน|คืน|เช้า)|ที่แล้ว|(?:นาที|ชั่วโมง|วัน|อาทิตย์|เดือน|ปี)ก่อน/;

/** Of a thing or the weather, and not of oneself. */
const isOfThings = (thai: string): boolean =>
  weathers.some(([weather]) => thai.includes(weather)) ||
  !feelings.some(([feeling]) => thai.includes(feeling));

const OWNED =
  'แม่|พ่อ|ลูก|ลูกชาย|ลูกสาว|พี่ชาย|พี่สาว|น้องชาย|น้องสาว|แฟน|สามี|ภรรยา|เมีย|เพื่อน|บ้าน|รถ|ห้อง|กระเป๋า|มือถือ|หนังสือเดินทาง|พาสปอร์ต|กุญแจ';
const OWNER = '(ฉัน|ผม(?!ยาว|สั้น|หงอก|หยิก)|คุณ(?!พ่อ|แม่|ปู่|ย่า|ตา|ยาย|ลุง|ป้า|หมอ|ครู|ภาพ)|เขา|เธอ|เรา)';

/** As the lines write it. */
const AS_IN_LINES: Rewriting[] = [
  [/เช็ค(?=อิน|เอา)/g, 'เช็ก'],
  [/(?<=เช็ก)เอ้?าท์/g, 'เอาต์'],
  // Whose it is may stand right behind it: แฟนคุณ.
  [new RegExp(`(?<=${OWNED})${OWNER}`, 'g'), 'ของ$1'],
  [new RegExp(`^หน้า${OWNER}`), 'ใบหน้าของ$1'],
  [/อยู่ไหน(?!แล้ว)/g, 'อยู่ที่ไหน'],
  [/ราคา(?=เท่า)/g, ''],
  [/พูด(?=ไทย|จีน|อังกฤษ|ญี่ปุ่น|เกาหลี)/g, 'พูดภาษา'],
  // Guavas don't speak.
  [/ฝรั่ง(?=คน|พูด)/g, 'ชาวต่างชาติ'],
  // One does it there: เรียนอยู่ที่ลอนดอน.
  [/(?<=(?<!นัก|โรง|ห้อง)(?:เรียน|ทำงาน|รอ|นั่ง|นอน|พัก))อยู่(?=ที่|ใน|บน|ข้าง|หน้า|แถว)/g, ''],
  // So children and young women call themselves.
  [/^หนู(?=ไม่|อยาก|จะ|ชื่อ|ชอบ|หิว|เหนื่อย|ง่วง|กลัว|รัก|คิดถึง|เป็น)/, 'ฉัน'],
  // Men's "my" is the same word.
  [/ของ(?:ผม|ดิฉัน)/g, 'ของฉัน'],
];

/** Who is asked may be called a brother or an aunt. */
const ASKED = /^(?:พี่|น้อง|ลุง|ป้า)(?!น้อง|ชาย|สาว|สะใภ้|เขย|เลี้ยง|ของ|คน|เขา|ฉัน|ผม|คุณ|ๆ)/;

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
  return [...tokens.slice(0, start), word(isIt ? 'มัน' : isQuestion ? 'คุณ' : 'ฉัน'), ...rest];
}

/** Without what only makes it polite. */
const spokenTokens = (thai: string): Token[] =>
  readTokens(thai, 'th')
    .filter(({ base }, _at, { length }) => length === 1 || !POLITE.includes(base))
    .map((token) => (/^(?:ผม|ดิฉัน)$/.test(token.text) ? word('ฉัน') : token));

function readThai(clause: string, to: GlossLanguage, parts: string[]): string | null {
  const isQuestion = asks(clause);
  const typed = isQuestion ? clause.trim().replace(ASKED, 'คุณ') : clause;
  const said = spokenTokens(rewrite(typed, AS_IN_LINES));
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

/** Whether Thai says it so: a sentence of the tables, with words in its gaps. */
export const isThaiSentence = (thai: string): boolean =>
  readThai(thai, 'en', ['phrase', 'sentence']) !== null;

const JOINTS: Record<string, { en: string; zh: string }> = {
  และ: { en: 'and', zh: '' },
  แล้วก็: { en: 'and then', zh: '然后' },
  แต่: { en: 'but', zh: '但是' },
  แต่ว่า: { en: 'but', zh: '但是' },
  เพราะ: { en: 'because', zh: '因为' },
  ก็เลย: { en: 'so', zh: '所以' },
  เพราะฉะนั้น: { en: 'so', zh: '所以' },
};
const PRONOUNS = 'ฉัน ผม ดิฉัน เรา คุณ เขา เธอ พวกเขา มัน'.split(' ');

/** What is too big, or raining, isn't who was named before. */
function isOfNobody(thai: string): boolean {
  const isHow = createReader(readTokens(thai, 'th'), 'th', 'en')('quality') !== null;
  return /^(?:ฝน|หิมะ)ตก/.test(thai) || (isHow && isOfThings(thai));
}

/** The second of two tells of whom the first one names, unless it names somebody itself. Null where that isn't clear. */
function withNamed(first: string[], second: string[]): string | null {
  const text = second.join('');
  const [pos, ofFirst] = [second, first].map(([word]) => findWord(word)?.senses[0].pos ?? 'n');
  const startsAnew = PRONOUNS.includes(second[0]) || ['n', 'pron', 'det'].includes(pos) || isOfNobody(text);
  if (startsAnew) return text;
  if (PRONOUNS.includes(first[0])) return first[0] + text;
  return ['v', 'adj', 'adv'].includes(ofFirst) ? text : null;
}

/** Two sentences joined by a word. */
function readJoined(thai: string, to: GlossLanguage): string | null {
  const words = readTokens(thai, 'th').map(({ text }) => text);
  if (words.length > 2 * LONGEST_CLAUSE) return null;
  for (let at = 1; at < words.length - 1; at++) {
    const length = [2, 1].find((many) => Object.hasOwn(JOINTS, words.slice(at, at + many).join('')));
    if (!length) continue;
    const [before, joint] = [words.slice(0, at), words.slice(at, at + length).join('')];
    // "เราก็เลยไป" has who goes before it.
    const isNamed = joint === 'ก็เลย' && at > 1 && PRONOUNS.includes(words[at - 1]);
    const first = isNamed ? before.slice(0, -1) : before;
    const rest = [...(isNamed ? before.slice(-1) : []), ...words.slice(at + length)];
    const named = rest.length > 0 ? withNamed(first, rest) : null;
    const said = [first.join(''), named].map((half) => half && readThai(half, to, ['phrase', 'sentence']));
    if (said[0] && said[1]) return joinSaid(said[0], JOINTS[joint][to], said[1], to);
  }
  return null;
}

/** "Have you eaten yet?" in short: กินข้าวยัง. */
const ASKS_WHETHER_YET = /(?<=[\u0e00-\u0e7f])(?<!หรือ)ยัง(?=(?:ครับ|คะ)?\s*$)/;

/** Null unless every clause is understood; between them Thai has blanks. */
export function fromThai(typed: string, to: GlossLanguage): string | null {
  const thai = typed.replace(ASKS_WHETHER_YET, 'หรือยัง');
  const called = calledInThai(thai, to);
  const told = called && readThai(called.rest, to, ['phrase', 'sentence']);
  if (told) return sayTo(called.call, told, to);
  const parts = ['phrase', 'time', 'sentence', 'thing', 'action', 'where'];
  const whole = readThai(thai, to, parts) ?? readJoined(thai, to);
  if (whole) return whole;
  const said: string[] = [];
  for (const clause of thai.trim().split(/\s+/)) {
    const found = readThai(clause, to, parts);
    if (found === null) return null;
    said.push(found);
  }
  return said.join(to === 'en' ? ' ' : '');
}
