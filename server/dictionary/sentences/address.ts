// How one calls whom one talks to: "Boss, how much?" doesn't ask for the price of a boss.
import type { GlossLanguage } from '../glosses';
import { type Line, textsOf } from './lines';

/** Shopkeepers, waiters and drivers are elder brothers and sisters. Out of Thai, the first text counts. */
const CALLS: Line[] = [
  ['ที่รัก', 'darling|honey|dear|my dear|babe|baby|sweetheart|my love', '亲爱的|宝贝|老公|老婆'],
  [
    'พี่',
    "excuse me|boss|sir|miss|madam|ma'am|waiter|driver",
    '你好|老板|老板娘|服务员|师傅|司机|帅哥|美女|大哥|大姐|小哥|先生|小姐',
  ],
  ['น้อง', 'excuse me', '你好'],
  ['แม่', 'Mum|mom|mummy|mommy', '妈妈|妈'],
  ['พ่อ', 'Dad|daddy', '爸爸|爸'],
  ['ลุง', 'excuse me|uncle', '大叔|叔叔|伯伯'],
  ['ป้า', 'excuse me|auntie|aunty', '阿姨|大妈'],
  ['หมอ', 'Doctor', '医生|大夫'],
];

/** Whoever says "Excuse me" or 你好 calls nobody in particular, and there are words for it. */
const NOBODY = ['excuse me', '你好'];

export interface Called {
  call: string;
  rest: string;
  isBehind: boolean;
}

function callIn(typed: string, language: GlossLanguage): string | undefined {
  const called = typed.trim().toLowerCase();
  if (NOBODY.includes(called)) return undefined;
  return CALLS.find((line) => textsOf(line, language).some((call) => call.toLowerCase() === called))?.[0];
}

/** In Thai, and what else is said; null if the text calls nobody. */
export function calledIn(text: string, language: GlossLanguage): Called | null {
  const [, first = '', rest = ''] = /^([^,，]+)[,，]\s*(.+)$/su.exec(text.trim()) ?? [];
  const before = callIn(first, language);
  if (before) return { call: before, rest, isBehind: false };
  const [, said = '', last = '', stop = ''] = /^(.+)[,，]([^,，]+?)([.!?。！？]*)$/su.exec(text.trim()) ?? [];
  const behind = callIn(last, language);
  return behind ? { call: behind, rest: said + stop, isBehind: true } : null;
}

/** Thais call also "you" so: แม่หิวไหม, รักแม่นะ. Only lovers are เธอ and คุณ to each other. */
const YOU = /(?<=^รัก)เธอ|(?<!ขอบ)คุณ(?!ภาพ|ค่า)/g;

export function sayInThaiTo({ call, isBehind }: Called, said: string): string {
  const named = call === 'ที่รัก' ? said : said.replace(YOU, call);
  if (named !== said) return named;
  if (!isBehind) return `${call} ${said}`;
  // "Yes, sir" is rather polite than said to a brother.
  return call === 'พี่' ? said : `${said} ${call}`;
}

const THAI = new RegExp(
  `^(?:คุณ(?=แม่|พ่อ|ลุง|ป้า|หมอ))?(${CALLS.map(([thai]) => thai).join('|')})(?:(?:ครับ|คะ|ค่ะ|จ๊ะ|จ๋า)\\s*|\\s+)(\\S.*)$`,
  'su',
);

export function calledInThai(thai: string, to: GlossLanguage): Called | null {
  const [, who, rest] = THAI.exec(thai.trim()) ?? [];
  const line = CALLS.find(([called]) => called === who);
  return line ? { call: textsOf(line, to)[0], rest, isBehind: false } : null;
}
