// The Thai letters with their sounds, written as in the word bank's readings.
import type { ToneName } from '../content/types';

type ConsonantGroup = 'mid' | 'high' | 'low';
type ConsonantRow = readonly [
  letter: string,
  name: string,
  en: string,
  zh: string,
  group: ConsonantGroup,
  initial: string,
  final: string,
];

/** In the order of the alphabet. "–" where a letter never ends a syllable. */
export const consonants: ConsonantRow[] = [
  ['ก', 'ไก่', 'chicken', '鸡', 'mid', 'g', 'k'],
  ['ข', 'ไข่', 'egg', '蛋', 'high', 'k', 'k'],
  ['ฃ', 'ขวด', 'bottle (obsolete)', '瓶子（已废弃）', 'high', 'k', 'k'],
  ['ค', 'ควาย', 'buffalo', '水牛', 'low', 'k', 'k'],
  ['ฅ', 'คน', 'person (obsolete)', '人（已废弃）', 'low', 'k', 'k'],
  ['ฆ', 'ระฆัง', 'bell', '钟', 'low', 'k', 'k'],
  ['ง', 'งู', 'snake', '蛇', 'low', 'ng', 'ng'],
  ['จ', 'จาน', 'plate', '盘子', 'mid', 'j', 't'],
  ['ฉ', 'ฉิ่ง', 'cymbals', '小钹', 'high', 'ch', '–'],
  ['ช', 'ช้าง', 'elephant', '大象', 'low', 'ch', 't'],
  ['ซ', 'โซ่', 'chain', '链子', 'low', 's', 't'],
  ['ฌ', 'เฌอ', 'tree', '树', 'low', 'ch', '–'],
  ['ญ', 'หญิง', 'woman', '女人', 'low', 'y', 'n'],
  ['ฎ', 'ชฎา', 'headdress', '尖顶冠', 'mid', 'd', 't'],
  ['ฏ', 'ปฏัก', 'goad', '刺棒', 'mid', 'dt', 't'],
  ['ฐ', 'ฐาน', 'pedestal', '底座', 'high', 't', 't'],
  ['ฑ', 'มณโฑ', 'Montho, a queen', '曼陀（王后名）', 'low', 't', 't'],
  ['ฒ', 'ผู้เฒ่า', 'old man', '老人', 'low', 't', 't'],
  ['ณ', 'เณร', 'novice monk', '小沙弥', 'low', 'n', 'n'],
  ['ด', 'เด็ก', 'child', '孩子', 'mid', 'd', 't'],
  ['ต', 'เต่า', 'turtle', '乌龟', 'mid', 'dt', 't'],
  ['ถ', 'ถุง', 'bag', '袋子', 'high', 't', 't'],
  ['ท', 'ทหาร', 'soldier', '士兵', 'low', 't', 't'],
  ['ธ', 'ธง', 'flag', '旗', 'low', 't', 't'],
  ['น', 'หนู', 'mouse', '老鼠', 'low', 'n', 'n'],
  ['บ', 'ใบไม้', 'leaf', '树叶', 'mid', 'b', 'p'],
  ['ป', 'ปลา', 'fish', '鱼', 'mid', 'bp', 'p'],
  ['ผ', 'ผึ้ง', 'bee', '蜜蜂', 'high', 'p', '–'],
  ['ฝ', 'ฝา', 'lid', '盖子', 'high', 'f', '–'],
  ['พ', 'พาน', 'tray', '高脚盘', 'low', 'p', 'p'],
  ['ฟ', 'ฟัน', 'tooth', '牙齿', 'low', 'f', 'p'],
  ['ภ', 'สำเภา', 'junk (ship)', '帆船', 'low', 'p', 'p'],
  ['ม', 'ม้า', 'horse', '马', 'low', 'm', 'm'],
  ['ย', 'ยักษ์', 'giant', '夜叉', 'low', 'y', 'i'],
  ['ร', 'เรือ', 'boat', '船', 'low', 'r', 'n'],
  ['ล', 'ลิง', 'monkey', '猴子', 'low', 'l', 'n'],
  ['ว', 'แหวน', 'ring', '戒指', 'low', 'w', 'o'],
  ['ศ', 'ศาลา', 'pavilion', '亭子', 'high', 's', 't'],
  ['ษ', 'ฤๅษี', 'hermit', '隐士', 'high', 's', 't'],
  ['ส', 'เสือ', 'tiger', '老虎', 'high', 's', 't'],
  ['ห', 'หีบ', 'chest', '箱子', 'high', 'h', '–'],
  ['ฬ', 'จุฬา', 'kite', '风筝', 'low', 'l', 'n'],
  ['อ', 'อ่าง', 'basin', '盆', 'mid', '(silent)', '–'],
  ['ฮ', 'นกฮูก', 'owl', '猫头鹰', 'low', 'h', '–'],
];

type VowelRow = readonly [short: string, long: string, sound: string, example: string];

/** Written around the consonant อ, which is silent. */
export const vowelPairs: VowelRow[] = [
  ['อะ', 'อา', 'a · aa', 'ตา'],
  ['อิ', 'อี', 'i · ii', 'มี'],
  ['อึ', 'อือ', 'ʉ · ʉʉ', 'มือ'],
  ['อุ', 'อู', 'u · uu', 'หมู'],
  ['เอะ', 'เอ', 'e · ee', 'เท'],
  ['แอะ', 'แอ', 'ɛ · ɛɛ', 'แม่'],
  ['โอะ', 'โอ', 'o · oo', 'โต'],
  ['เอาะ', 'ออ', 'ɔ · ɔɔ', 'พ่อ'],
  ['เออะ', 'เออ', 'ə · əə', 'เธอ'],
  ['เอียะ', 'เอีย', 'ia', 'เบียร์'],
  ['เอือะ', 'เอือ', 'ʉa', 'เสือ'],
  ['อัวะ', 'อัว', 'ua', 'ตัว'],
];

export const vowelsWithFinal: readonly (readonly [sign: string, sound: string, example: string])[] = [
  ['อำ', 'am', 'ทำ'],
  ['ไอ', 'ai', 'ไป'],
  ['ใอ', 'ai', 'ใจ'],
  ['เอา', 'ao', 'เขา'],
];

type ToneCell = readonly [tone: ToneName, example: string] | null;

/** What makes the tone, for a first consonant of the middle, the high and the low class. */
export const toneRules: readonly (readonly [
  rule: readonly [en: string, zh: string, mark?: string],
  mid: ToneCell,
  high: ToneCell,
  low: ToneCell,
])[] = [
  [
    ['Live syllable', '活音节'],
    ['mid', 'ตา'],
    ['rising', 'ขา'],
    ['mid', 'มา'],
  ],
  [
    ['Dead, short vowel', '死音节，短元音'],
    ['low', 'จะ'],
    ['low', 'ผัก'],
    ['high', 'รัก'],
  ],
  [
    ['Dead, long vowel', '死音节，长元音'],
    ['low', 'ปาก'],
    ['low', 'ขาด'],
    ['falling', 'มาก'],
  ],
  [
    ['With mark', '声调符号', '◌่'],
    ['low', 'ไก่'],
    ['low', 'ไข่'],
    ['falling', 'แม่'],
  ],
  [
    ['With mark', '声调符号', '◌้'],
    ['falling', 'บ้าน'],
    ['falling', 'ข้าว'],
    ['high', 'น้ำ'],
  ],
  [['With mark', '声调符号', '◌๊'], ['high', 'โต๊ะ'], null, null],
  [['With mark', '声调符号', '◌๋'], ['rising', 'เดี๋ยว'], null, null],
];
