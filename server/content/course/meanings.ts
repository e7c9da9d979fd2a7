import type { BankWord } from '../types';
import type { Texts } from './types';

/** The meanings that a text lists; a whole sentence is one. A note in brackets and 1,200 hold commas of their own. */
export const glosses = (text: string): string[] =>
  (/[.!?。！？]$/.test(text) ? [text] : text.replace(/\(.*?\)|（.*?）/g, '').split(/[;；，/]|,(?!\d)/))
    .map((gloss) =>
      gloss
        .toLowerCase()
        .replace(/^\s*(to|a|an|the) /, '')
        .trim(),
    )
    .filter((gloss) => gloss !== '');

/** "o'clock (evening; one is 7 p.m.)" is one meaning. */
const firstOf = (text: string) => /^(?:\(.*?\)|（.*?）|[^;；])+/.exec(text)?.[0] ?? text;

/** The first meaning in each language. A classifier keeps all: 只 by itself may as well be "only". */
export const firstMeaning = ([en, zh]: Texts): Texts =>
  en.startsWith('classifier') ? [en, zh] : [firstOf(en), firstOf(zh)];

const glossesOfWords = new WeakMap<BankWord, string[]>();

export function wordGlosses(word: BankWord): string[] {
  const known = glossesOfWords.get(word);
  if (known) return known;
  const read = word.senses.flatMap(({ en, zh }) => [...glosses(en), ...glosses(zh)]);
  glossesOfWords.set(word, read);
  return read;
}

/** Words that a learner could take for each other by their meaning, though no gloss is shared. */
const NEARLY_THE_SAME = [
  'ช่วย ช่วยด้วย',
  'รถ แท็กซี่',
  'มือถือ โทรศัพท์',
  'เรือ สำเภา',
  'ว่าว จุฬา',
  'ฟุตบอล ลูกบอล',
  'ทางออก ทางหนีไฟ',
  'คืน กลางคืน ค่ำ',
  'เดี๋ยวนี้ ช่วงนี้',
  'เดี๋ยวนี้ ทันที',
  'ค่า ราคา',
  'เสร็จ จบ',
  'ชาม ถ้วย',
  'แมลง ยุง',
  'แมลง ผีเสื้อ',
  'เสื้อ เสื้อผ้า ชุด',
  'ตังค์ เงินสด',
  'กะเพรา ผัดกะเพรา',
  'เส้นเล็ก เส้นหมี่',
  'ต้มยำ ต้มยำกุ้ง',
  'ซุป แกงจืด ต้มยำ',
  'ยำ ลาบ',
  'ซอส น้ำจิ้ม',
  'เบอร์ เบอร์โทร',
  'เที่ยว เดินทาง',
  'ปีใหม่ สงกรานต์',
  'ชาวต่างชาติ ฝรั่ง นักท่องเที่ยว',
  // Both ask where the toilet is.
  'ไหน ที่ไหน',
  // Most people say them alike.
  'ฉัน ชั้น',
  'ไหม มั้ย เหรอ ใช่ไหม จริงเหรอ',
  // Any of them may close the same sentence.
  'ครับ ค่ะ คะ นะ จ้ะ เนอะ',
  'คะ ล่ะ',
  'เหงา คนเดียว',
  'เบื่อ เซ็ง น่าเบื่อ',
  'ร้อง ร้องไห้ ร้องเพลง',
  'ตกใจ แปลกใจ',
  'สาว เด็กผู้หญิง ผู้หญิง',
  'สู้ พยายาม',
  'สามารถ ไหว ได้',
  'คง บางที อาจ อาจจะ',
  'ลูก ลูกสาว',
  'ลูก ลูกชาย',
  'เข้าใจ ทราบ',
].map((words) => words.split(' '));

export const areNearlyTheSame = (a: string, b: string): boolean =>
  NEARLY_THE_SAME.some((words) => words.includes(a) && words.includes(b));

/** Whether one would do as the answer where the other is right. */
export function meanTheSame(a: BankWord, b: BankWord): boolean {
  if (a.synonyms?.includes(b.thai) || b.synonyms?.includes(a.thai)) return true;
  if (areNearlyTheSame(a.thai, b.thai)) return true;
  const meanings = new Set(wordGlosses(a));
  return wordGlosses(b).some((gloss) => meanings.has(gloss));
}
