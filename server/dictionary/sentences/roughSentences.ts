// What shows how a rough, old-fashioned or literary word is used isn't what one should say to anybody.
import { words } from '../../content/wordBank';

const ROUGH_WORDS = 'กู มึง เอ็ง ข้า แก อั๊ว ลื้อ ไอ้ จัก เถิด วะ ว่ะ โว้ย เว้ย ย่ะ รึ ข้าพเจ้า มิ มิได้ เช่นนั้น หรือไม่'.split(' ');

const sentences = new Set(
  words.filter(({ thai }) => ROUGH_WORDS.includes(thai)).map(({ example }) => example.th),
);

/** มึงอยู่ไหน can be explained, but isn't the answer to how to ask where somebody is. */
export const isRough = (sentence: string): boolean => sentences.has(sentence);
