// Thai as people write it, in the words of the lines.
import { MENS_I, POLITE_ENDINGS } from '../../thai/spokenWords';
import { rewrite, type Rewriting } from '../rewrite';
import { SOFTENERS } from './patterns';
import { readTokens, type Token } from './tokens';

const OWNED =
  'แม่|พ่อ|ลูก|ลูกชาย|ลูกสาว|พี่ชาย|พี่สาว|น้องชาย|น้องสาว|แฟน|สามี|ภรรยา|เมีย|เพื่อน|บ้าน|รถ|ห้อง|กระเป๋า|มือถือ|หนังสือเดินทาง|พาสปอร์ต|กุญแจ';
const OWNER = `(ฉัน|${MENS_I}|คุณ(?!พ่อ|แม่|ปู่|ย่า|ตา|ยาย|ลุง|ป้า|หมอ|ครู|ภาพ)|เขา|เธอ|เรา)`;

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

const CALLED = /^(?:พี่|น้อง|ลุง|ป้า)(?!น้อง|ชาย|สาว|สะใภ้|เขย|เลี้ยง|ของ|คน|เขา|ฉัน|ผม|คุณ|ๆ)/;

/** Whoever is asked may be called a brother or an aunt, and is "you". */
export const withoutCalling = (question: string): string => question.trim().replace(CALLED, 'คุณ');

const UNSPOKEN = [...POLITE_ENDINGS, ...SOFTENERS];

export const thaiToken = (text: string): Token => ({ text, base: text });

/** Without what only makes it polite, and with the "I" of anybody. */
export const spokenTokens = (thai: string): Token[] =>
  readTokens(thai, 'th')
    .filter(({ base }, _at, { length }) => length === 1 || !UNSPOKEN.includes(base))
    .map((token) => (/^(?:ผม|ดิฉัน)$/.test(token.text) ? thaiToken('ฉัน') : token));

/** The same, in the words that the lines have for it. */
export const asInLines = (thai: string): Token[] => spokenTokens(rewrite(thai, AS_IN_LINES));
