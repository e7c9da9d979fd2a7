// Thai as people write it, in the words of the lines.
import { MENS_I, POLITE_ENDINGS } from '../../thai/spokenWords';
import { rewrite, type Rewriting } from '../rewrite';
import { SOFTENERS } from './patterns';
import { readTokens, type Token } from './tokens';

const OWNED =
  'แม่|พ่อ|ลูก|ลูกชาย|ลูกสาว|พี่ชาย|พี่สาว|น้องชาย|น้องสาว|แฟน|สามี|ภรรยา|เมีย|เพื่อน|บ้าน|รถ|ห้อง|กระเป๋า|มือถือ|โทรศัพท์|หนังสือเดินทาง|พาสปอร์ต|กุญแจ';
const OWNER = `(ฉัน|${MENS_I}|คุณ(?!พ่อ|แม่|ปู่|ย่า|ตา|ยาย|ลุง|ป้า|หมอ|ครู|ภาพ)|เขา|เธอ|เรา)`;

const END = `(?=(?:${[...POLITE_ENDINGS, 'นะ'].join('|')})*\\s*$)`;

const AS_IN_LINES: Rewriting[] = [
  [/เช็ค(?=อิน|เอา)/g, 'เช็ก'],
  [/(?<=เช็ก)เอ้?าท์/g, 'เอาต์'],
  // Whose it is may stand right behind it: แฟนคุณ.
  [new RegExp(`(?<=${OWNED})${OWNER}`, 'g'), 'ของ$1'],
  [new RegExp(`^หน้า${OWNER}`), 'ใบหน้าของ$1'],
  [/อยู่ไหน(?!แล้ว)/g, 'อยู่ที่ไหน'],
  [/^ลงที่ไหน/, 'ลงตรงไหน'],
  [/ราคา(?=เท่า)/g, ''],
  [/ไซส์/g, 'ไซซ์'],
  // "So" is "very", and what one is doing goes on anyway.
  [new RegExp(`จัง(?:เลย)?${END}`), 'มาก'],
  [new RegExp(`(?<=กำลัง.*)อยู่${END}`), ''],
  [new RegExp(`(จาน|แก้ว|ขวด|ชาม|ถ้วย|ชิ้น|อัน|ใบ|ถุง|กล่อง)(?:นึง|หนึ่ง)${END}`), 'หนึ่ง$1'],
  // An order: เอาข้าวผัดหนึ่งจาน, ขอบิลด้วย.
  [new RegExp(`^เอา(?=.*(?:จาน|แก้ว|ขวด|ชาม|ถ้วย|ที่|ชิ้น)${END})`), 'ขอ'],
  [new RegExp(`(?<=^ขอ.+)ด้วย${END}`), 'หน่อย'],
  [new RegExp(`(?<=^ไป.+)กัน${END}`), 'กันเถอะ'],
  // เสาร์นี้, but อาทิตย์นี้ is this week.
  [/(?<!วัน|พระ)(?=(?:จันทร์|อังคาร|พุธ|ศุกร์|เสาร์)(?:นี้|หน้า))/g, 'วัน'],
  [/พูด(?=ไทย|จีน|อังกฤษ|ญี่ปุ่น|เกาหลี)/g, 'พูดภาษา'],
  // Guavas don't speak.
  [/ฝรั่ง(?=คน|พูด)/g, 'ชาวต่างชาติ'],
  // One does it there: เรียนอยู่ที่ลอนดอน.
  [/(?<=(?<!นัก|โรง|ห้อง)(?:เรียน|ทำงาน|รอ|นั่ง|นอน|พัก))อยู่(?=ที่|ใน|บน|ข้าง|หน้า|แถว)/g, ''],
  // Hair is long or short, where men are tall; and it is a grandfather who goes or eats, no eye.
  [/^ผม(?=ยาว|สั้น|หงอก|หยิก)/, 'เส้นผมของฉัน'],
  [/^ตา(?=ไป|มา|กิน|นอน|ชอบ|ทำ|พูด|แก่|เดิน)/, 'คุณตา'],
  // So children and young women call themselves.
  [/^หนู(?=ไม่|อยาก|จะ|ชื่อ|ชอบ|หิว|เหนื่อย|ง่วง|กลัว|รัก|คิดถึง|เป็น)/, 'ฉัน'],
];

const CALLED = /^(?:พี่|น้อง|ลุง|ป้า)(?!น้อง|ชาย|สาว|สะใภ้|เขย|เลี้ยง|ของ|คน|เขา|ฉัน|ผม|คุณ|ๆ)/;

/** Whoever is asked may be called a brother or an aunt, and is "you". */
export const withoutCalling = (question: string): string => question.trim().replace(CALLED, 'คุณ');

const UNSPOKEN = [...POLITE_ENDINGS, ...SOFTENERS];

export const thaiToken = (text: string): Token => ({ text, base: text });

/** Without what only makes it polite, and with the "I" of anybody. */
export const spokenTokens = (thai: string): Token[] =>
  // "My" is one word.
  readTokens(thai.replace(/ของ(?:ผม|ดิฉัน)/g, 'ของฉัน'), 'th')
    .filter(({ base }, _at, { length }) => length === 1 || !UNSPOKEN.includes(base))
    .map((token) => (/^(?:ผม|ดิฉัน)$/.test(token.text) ? thaiToken('ฉัน') : token));

/** The same, in the words that the lines have for it. */
export const asInLines = (thai: string): Token[] => spokenTokens(rewrite(thai, AS_IN_LINES));
