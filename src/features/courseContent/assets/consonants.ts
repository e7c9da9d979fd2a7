/** The 42 consonants in use, each with the word that it is called by. */

export interface ConsonantInfo {
  letter: string;
  /** As its name is spoken: กอ */
  letterThaiName: string;
  letterRomanization: string;
  sampleThai: string;
  sampleRomanization: string;
  /** Chinese */
  sampleMeaning: string;
  sampleMeaningEn: string;
}

interface ConsonantGroup {
  title: string;
  description: string;
  colorClass: string;
  consonants: ConsonantInfo[];
}

type Row = [
  letter: string,
  romanization: string,
  sample: string,
  sampleRomanization: string,
  zh: string,
  en: string,
];

function group(title: string, description: string, colorClass: string, rows: Row[]): ConsonantGroup {
  const consonants = rows.map(([letter, romanization, sample, sampleRomanization, zh, en]) => ({
    letter,
    letterThaiName: `${letter}อ`,
    letterRomanization: romanization,
    sampleThai: sample,
    sampleRomanization,
    sampleMeaning: zh,
    sampleMeaningEn: en,
  }));
  return { title, description, colorClass, consonants };
}

/** By class: A, B, C1, C2. */
export const consonantGroups: ConsonantGroup[] = [
  group('Class A · 高辅音', 'leading ห 也归为此类，live 音节多读升调', 'text-red-500', [
    ['ข', 'kɔ̌ɔ', 'ไข่', 'kài', '鸡蛋', 'Egg'],
    ['ฉ', 'chɔ̌ɔ', 'ฉิ่ง', 'chìng', '铙钹', 'Cymbals'],
    ['ฐ', 'tɔ̌ɔ', 'ฐาน', 'tǎan', '底座', 'Base'],
    ['ถ', 'tɔ̌ɔ', 'ถุง', 'tǔng', '袋子', 'Bag'],
    ['ผ', 'pɔ̌ɔ', 'ผึ้ง', 'pʉ̂ng', '蜜蜂', 'Bee'],
    ['ฝ', 'fɔ̌ɔ', 'ฝา', 'fǎa', '盖子', 'Lid'],
    ['ศ', 'sɔ̌ɔ', 'ศาลา', 'sǎalaa', '凉亭', 'Pavilion'],
    ['ษ', 'sɔ̌ɔ', 'ฤๅษี', 'rʉ́ʉsǐi', '仙人', 'Hermit'],
    ['ส', 'sɔ̌ɔ', 'เสือ', 'sʉ̌a', '老虎', 'Tiger'],
    ['ห', 'hɔ̌ɔ', 'หีบ', 'hìip', '箱子', 'Box'],
  ]),
  group('Class B · 中辅音', 'tone mark 直接决定声调', 'text-blue-500', [
    ['ก', 'gɔɔ', 'ไก่', 'gài', '鸡', 'Chicken'],
    ['จ', 'jɔɔ', 'จาน', 'jaan', '盘子', 'Plate'],
    ['ฎ', 'dɔɔ', 'ชฎา', 'chadaa', '皇冠', 'Crown'],
    ['ฏ', 'dtɔɔ', 'ปฏัก', 'bpàtak', '矛', 'Spear'],
    ['ด', 'dɔɔ', 'เด็ก', 'dèk', '孩子', 'Child'],
    ['ต', 'dtɔɔ', 'เต่า', 'dtào', '乌龟', 'Turtle'],
    ['บ', 'bɔɔ', 'ใบไม้', 'bai-máai', '树叶', 'Leaf'],
    ['ป', 'bpɔɔ', 'ปลา', 'bplaa', '鱼', 'Fish'],
    ['อ', 'ɔɔ', 'อ่าง', 'àang', '水盆', 'Water container'],
  ]),
  group('Class C1 · 低辅音 · 响音', 'live 音节常读平调，遇 leading ห 会升类', 'text-green-500', [
    ['ง', 'ngɔɔ', 'งู', 'nguu', '蛇', 'Snake'],
    ['ญ', 'yɔɔ', 'หญิง', 'yǐng', '女子', 'Woman'],
    ['ณ', 'nɔɔ', 'เณร', 'neen', '小沙弥', 'Small monk'],
    ['น', 'nɔɔ', 'หนู', 'nǔu', '老鼠', 'Mouse'],
    ['ม', 'mɔɔ', 'ม้า', 'máa', '马', 'Horse'],
    ['ย', 'yɔɔ', 'ยักษ์', 'yák', '夜叉', 'Giant'],
    ['ร', 'rɔɔ', 'เรือ', 'rʉa', '船', 'Boat'],
    ['ล', 'lɔɔ', 'ลิง', 'ling', '猴子', 'Monkey'],
    ['ว', 'wɔɔ', 'แหวน', 'wɛ̌ɛn', '戒指', 'Ring'],
    ['ฬ', 'lɔɔ', 'จุฬา', 'jùlaa', '风筝', 'Kite'],
  ]),
  group('Class C2 · 低辅音 · 非响音', 'dead 音节多读低调，尾音归并为 p/t/k', 'text-orange-500', [
    ['ค', 'kɔɔ', 'ควาย', 'kwaai', '水牛', 'Buffalo'],
    ['ฆ', 'kɔɔ', 'ระฆัง', 'rákang', '钟', 'Bell'],
    ['ช', 'chɔɔ', 'ช้าง', 'cháang', '大象', 'Elephant'],
    ['ซ', 'sɔɔ', 'โซ่', 'sôo', '铁链', 'Chain'],
    ['ฌ', 'chɔɔ', 'เฌอ', 'chəə', '树木', 'Tree'],
    ['ฑ', 'tɔɔ', 'มณโฑ', 'montoo', '蒙托公主', 'Montho Princess'],
    ['ฒ', 'tɔɔ', 'ผู้เฒ่า', 'pûu-tâo', '老人', 'Old man'],
    ['ท', 'tɔɔ', 'ทหาร', 'tahǎan', '士兵', 'Soldier'],
    ['ธ', 'tɔɔ', 'ธง', 'tong', '旗帜', 'Flag'],
    ['พ', 'pɔɔ', 'พาน', 'paan', '托盘', 'Tray'],
    ['ฟ', 'fɔɔ', 'ฟัน', 'fan', '牙齿', 'Tooth'],
    ['ภ', 'pɔɔ', 'สำเภา', 'sǎmpao', '帆船', 'Sailboat'],
    ['ฮ', 'hɔɔ', 'นกฮูก', 'nók-hûuk', '猫头鹰', 'Owl'],
  ]),
];

export const CONSONANT_BY_LETTER: ReadonlyMap<string, ConsonantInfo> = new Map(
  consonantGroups.flatMap(({ consonants }) => consonants.map((info) => [info.letter, info])),
);

export function getConsonantInfo(letter: string): ConsonantInfo | null {
  return CONSONANT_BY_LETTER.get(letter) ?? null;
}

/** How the letter is called: "กอ ไก่". */
export function getConsonantAudioText(letter: string): string | null {
  const info = getConsonantInfo(letter);
  return info && `${info.letterThaiName} ${info.sampleThai}`;
}
