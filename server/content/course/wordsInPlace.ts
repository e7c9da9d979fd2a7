// What words mean where they stand: ผม is "I", but hair in ตัดผม. Learners read it under sentences, and in hints after a
// wrong answer.
import { segmentThai } from '../../speech/segmentThai';
import type { BankWord } from '../types';
import { findTaughtWord } from '../wordBank';
import { gai, khao, pla } from './people';
import { taughtSense } from './taught';
import type { Texts } from './types';

/** A sense of the bank, counted from 1, or a text of its own, and the places that call for it. The first that fits counts. */
type Meaning = [sense: number | Texts, ...places: string[]];

/**
 * In a place "_" is the word itself, "a|b" one of several words beside it, "…" any number of words, and "." where a
 * phrase begins or ends. NUMBER, THIS, PERSON and VERB are below. Where no place fits, the word means what the course
 * teaches of it.
 */
const MEANINGS: Record<string, Meaning[]> = {
  // Counting words that are things, too
  ลูก: [[2, 'NUMBER _', '_ THIS', '. _ ที่']],
  ใบ: [[2, 'NUMBER _', '_ THIS|เล็ก|ใหญ่']],
  ไม้: [[2, 'NUMBER _', '_ ละ']],
  ตัว: [[1, 'ทั้ง|คน|ถูก|เงิน _', '_ เขียว|ยาว']],
  เรื่อง: [[2, 'หนัง _ THIS']],
  ข้าง: [[3, 'NUMBER _', '_ เดียว']],
  หลัง: [
    [3, 'บ้าน|เรือน _ THIS', 'NUMBER _'],
    [2, 'ปวด|เจ็บ|ประตู _'],
  ],
  สาย: [[2, 'รถเมล์ _', '_ ไหน']],
  เที่ยว: [[2, 'NUMBER _', '_ THIS']],
  รอบ: [[2, 'NUMBER _']],
  ต้น: [
    [['Ton (a name)', '阿敦（人名）'], 'ชื่อ _'],
    [2, 'ใต้ _', '_ ส้ม|มะม่วง'],
  ],
  ข้อ: [[2, 'คำถาม _', 'NUMBER _']],

  // Things and people
  ผม: [[2, 'ตัด|สระ|สี _', '_ ยาว|สั้น', '_ ของ|ของฉัน|ของคุณ|ของเขา']],
  ของ: [[2, 'วาง|ซื้อ|ขาย|ยก|เก็บ _', '. _ ดี']],
  หนู: [[['you, little one; I (a child)', '你（对孩子）；我（孩子自称）'], '_ VERB|ไม่|จะ']],
  เย็น: [[1, 'ตอน|ข้าว|กินข้าว|มื้อ|โมง|จน _', '. _ .']],
  หน้า: [
    [3, 'ปี|เดือน|อาทิตย์|สัปดาห์|วันจันทร์ _'],
    [['page', '页'], '_ NUMBER|แรก', 'หนังสือ _'],
    [2, 'อยู่|วาง _'],
  ],
  เครื่อง: [[['plane', '飞机'], 'ขึ้น|ลง _']],
  ใต้: [[2, 'ทาง|ภาค _', 'หรือ ไป _']],
  เหนือ: [[2, 'อยู่ _']],
  พิเศษ: [],
  ขโมย: [[2, 'หมา|ดำ|PERSON _']],
  สัญญา: [[2, 'เซ็น|ทำ|ต่อ _']],

  // Deeds and qualities
  จริง: [[['really', '真的'], 'VERB|ได้ _']],
  ไป: [[2, 'แพง|ยาว|สั้น|ดัง|เบา|ช้า|เร็ว|ใหญ่|เล็ก|หวาน|เผ็ด|ร้อน|หนาว _ .|ครับ|ค่ะ|คะ|นะ|หน่อย']],
  กลับบ้าน: [
    [2, 'ใส่กล่อง|กล่อง _', 'เอา|ห่อ … _'],
    [1, '_'],
  ],
  คน: [[3, '. _ เร็ว']],
  ชื่อ: [[2, 'PERSON|ของฉัน|ของคุณ|ของเขา _', '_ อะไร']],
  ถูก: [
    [['right; correctly', '对'], 'ตอบ|พูด|เดา|เขียน|ทำ _'],
    [2, '_ ตัว'],
  ],
  ถึง: [
    [2, 'NUMBER _', 'เขียน|จดหมาย|โมง|ทุ่ม|เย็น _'],
    [2, '. _ พนักงาน|เจ้าของ'],
    [2, 'มกราคม|มีนาคม|มิถุนายน|พฤศจิกายน _'],
  ],
  คืน: [[2, 'มา|ส่ง|ต้อง _']],
  ใหม่: [[2, 'สอบ|ทำ|ลอง|อ่าน|เขียน|โทร _', 'อ่าน ประโยค _']],
  หมด: [[2, 'ไหม้|กิน _', 'กิน ไม่ _']],
  บาง: [[2, 'แบบ|โรตี|THIS|บ้าง _']],
  แก้: [[1, '_ คำ|ปัญหา']],
  หวี: [[3, '_ ผม']],
  ปู: [[2, '_ ผ้า|เตียง']],
  ต่อ: [[2, 'ดี _', '_ คน|คืน']],
  แพ้: [
    [['to lose (a game)', '输'], '_ อีก', 'คน … _'],
    [['to be allergic', '过敏'], '_'],
  ],
  ใส่: [
    [['to wear', '穿；戴'], '_ เสื้อ|หมวก|รองเท้า|ถุงเท้า|กางเกง|ชุด|แว่น|ไป|นอน|แล้ว'],
    [['to put in', '放入；加'], '_'],
  ],
  หาย: [
    [['to recover; to stop', '痊愈；不再'], '. _ แล้ว', '_ ปวด|เจ็บ', 'แผล|ไม่ _'],
    [['to be lost; to be gone', '丢失；不见'], '_'],
  ],
  ขึ้น: [[['to get on', '上（车、船、飞机）'], '_ รถ|รถไฟ|รถเมล์|เครื่อง|เรือ']],
  ลง: [[['to get off', '下（车、床）'], '_ จาก']],
  เป็น: [
    [['to know how to', '会'], 'VERB|รถ|ข้อความ|ไม่ _ .|แล้ว|ครับ|ค่ะ|นะ|ไหม'],
    [['to have (an illness)', '得（病）'], '_ หวัด'],
    [['into; as', '成；作'], 'เปลี่ยน|แบ่ง|เขียน … _'],
  ],

  // Small words
  อยู่: [
    [['anyway', '本来就'], 'ไหว _ แล้ว'],
    [['still', '还'], 'ยัง แรง|ร้อน _'],
    [2, 'นอน|หลับ|รอ|ยิ้ม|อ่าน|ดู _'],
  ],
  ที่: [
    [['for', '因为'], 'ขอโทษ|ขอบคุณ|ยินดี|ดีใจ _ VERB'],
    [['(first, second …)', '第……'], '_ NUMBER'],
    [2, '_ VERB|ไม่|ยัง|เคย|จะ|คุณ|ผม|ฉัน|เรา', '_ ทำ|เจ้าหน้าที่'],
  ],
  ให้: [
    [['so that it is', '使；要'], '_ จบ|อร่อย'],
    [1, '_ อะไร|อาหาร'],
    [['to let; to make', '让；使'], 'อยาก|ขอ|รอ _', 'อย่า|ไม่ _ VERB|PERSON|มัน'],
    [1, 'อย่า|ไม่|ต้อง _'],
    [2, 'VERB … _ PERSON|หน่อย|ได้|แล้ว|.', 'VERB _ หน่อย|ได้|แล้ว|.', 'เล่า … _', 'ทำอาหาร|อาบน้ำ|แกงจืด|ส้มตำ _'],
  ],
  ได้: [
    [['can; may', '能；可以'], 'เลือก ไม่ _'],
    [['to get', '得到；拿到'], 'อยาก|จะ|เลย _', '_ เงินเดือน|พระจันทร์|ร่ม'],
    [['(did) not', '（没、不是）'], 'ไม่ _ VERB'],
    [['is fine', '（……就行）'], 'ก็ _'],
    [['ready', '好了'], 'ผัดไทย _ แล้ว'],
    [['to pass', '通过'], 'สอบ _'],
    [['yes; of course', '行；可以'], '. _'],
    [['can; may', '能；可以'], '_'],
  ],
  แล้ว: [[['then; and', '然后；那么'], '. _', '_ VERB|ไม่|อย่า|จะ|ก็']],
  ก่อน: [
    [['in the past', '从前'], 'เมื่อ _'],
    [['ago', '以前'], 'NUMBER ปี|เดือน|วัน _'],
    [2, '_ .|นะ|นะคะ|ค่ะ|ครับ|สิ|แล้ว|ได้ไหม'],
  ],
  ด้วย: [
    [['together', '一起'], '_ กัน'],
    [2, '_ มือ|แชมพู'],
    [3, 'เช็กบิล|ช่วย _', 'ช่วย … _'],
    [1, '_'],
  ],
  เลย: [
    [2, 'ก็ _'],
    [['at all', '完全（不）'], 'ไม่|ไม่มี|ไม่เคย|ไม่รู้จัก … _'],
    [2, 'PERSON _'],
    [['really (stresses it)', '真；太（加强语气）'], 'สี|สุดยอด|ที่สุด|วัน|อยู่ _'],
    [['right away; just', '直接；马上'], '_'],
  ],
  ขอ: [[['may it be so (a wish)', '祝；愿'], '_ ให้']],
  แต่: [[['only', '只'], 'มี|เหลือ _']],
  อีก: [[['another; more', '再（来）；另外'], '_ NUMBER|แก้ว|คัน|ตัว|ชิ้น|ผืน|รูป|ต้น|นิดหน่อย']],
  ก็: [[['then', '就'], 'ถ้า … _', 'ทุกวัน _']],
  เพราะ: [[2, 'เสียง|เพลง _']],
};

/** Their other senses stand in no lesson. */
const MEAN_ONE_THING =
  'เขา วัด ชา ไข่ แก้ว จาน ชาม ขวด ถ้วย กล่อง หลอด ชุด เปิด ปิด คัน มัน หก ฟอง ดวง เกาะ กำลัง พัน กะ เรือน ตาม รูป ' +
  'ธรรมดา ท้อง อย่าง เยี่ยม วง สระ จน เส้น ตี เชือก';

/** Nicknames are words. In a sentence about the people they are no chicken, fish or rice. */
const NAMES: Record<string, Texts> = { ไก่: gai.name, ปลา: pla.name, ข้าว: khao.name, เกลือ: ['Salt', '阿盐'] };

type Place = BankWord | 'unknown' | null;

const hasKind = (word: BankWord, ...kinds: string[]) => kinds.includes(taughtSense(word).pos);
const KINDS: Record<string, (word: BankWord) => boolean> = {
  NUMBER: (word) => hasKind(word, 'num') || ['กี่', 'หลาย', 'ทุก', 'อีก'].includes(word.thai),
  THIS: ({ thai }) => ['นี้', 'นั้น', 'ไหน', 'ละ', 'เดียว', 'แรก'].includes(thai),
  PERSON: (word) => hasKind(word, 'pron') || word.classifier?.includes('คน') === true,
  VERB: (word) => hasKind(word, 'v', 'adj'),
};

function isOne(word: Place | undefined, names: string): boolean {
  return names.split('|').some((name) => {
    if (name === '.') return !word;
    return word && word !== 'unknown' && (KINDS[name]?.(word) ?? word.thai === name);
  });
}

/** Whether the words begin as named. */
function begins(words: readonly Place[], [first, ...others]: readonly string[]): boolean {
  if (!first) return true;
  if (first !== '…') return isOne(words[0], first) && begins(words.slice(1), others);
  const end = words.indexOf(null);
  return words.slice(0, end < 0 ? words.length : end).some((_, at) => begins(words.slice(at), others));
}

function stands(words: readonly Place[], at: number, place: string): boolean {
  const parts = place.split(' ');
  const own = parts.indexOf('_');
  return (
    begins(words.slice(at + 1), parts.slice(own + 1)) &&
    begins(words.slice(0, at).toReversed(), parts.slice(0, own).toReversed())
  );
}

export interface WordInPlace {
  word: BankWord;
  /** A ๆ after it says it once more: เด็กๆ. */
  isRepeated: boolean;
  meaning: Texts;
  /** Not what the course teaches of it. */
  isOther: boolean;
}

/** The words of a line, each with what it means there. The English line tells whether a word is somebody's name. */
export function wordsInPlace(thai: string, english = ''): WordInPlace[] {
  const tokens = segmentThai(thai, findTaughtWord).filter(({ kind }) => kind !== 'repeat');
  const places = tokens.map(({ kind, text }): Place =>
    kind === 'word' ? (findTaughtWord(text) ?? 'unknown') : null,
  );
  const isAlone = places.length === 1;
  return places.flatMap((word, at) => {
    if (word === null) return [];
    if (word === 'unknown') throw new Error(`The word bank lacks a word of ${thai}`);
    const said = { word, isRepeated: thai[tokens[at].end] === 'ๆ' };
    const name = NAMES[word.thai];
    if (name && new RegExp(`\\b${name[0]}\\b`).test(english))
      return { ...said, meaning: name, isOther: true };
    const usual = taughtSense(word);
    const meanings = isAlone ? [] : (MEANINGS[word.thai] ?? []);
    const [sense] =
      meanings.find(([, ...fitting]) => fitting.some((place) => stands(places, at, place))) ?? [];
    const meant = typeof sense === 'number' ? word.senses[sense - 1] : sense;
    if (!meant || meant === usual) return { ...said, meaning: [usual.en, usual.zh], isOther: false };
    return { ...said, meaning: Array.isArray(meant) ? meant : [meant.en, meant.zh], isOther: true };
  });
}

/** For the check of the lessons: whether somebody has looked where the word means what. */
export const isLookedAt = ({ thai, senses }: BankWord): boolean =>
  senses.length === 1 || thai in MEANINGS || MEAN_ONE_THING.split(' ').includes(thai);
