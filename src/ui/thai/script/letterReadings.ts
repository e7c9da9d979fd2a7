/** How letters are called, and fixed readings of the words that explain the script. */
import { INITIAL_LETTERS_DATA, type InitialLetterData } from './initialConsonants';
import { WORD_GLOSSES } from './letterTexts';

/** Where a reading was taken from. */
export type IpaSource = 'engine' | 'export';

export interface LetterReading {
  letter: string;
  name: { thai: string; ipa: string; ipaSource: IpaSource };
  /** The word that the letter is called by; none for the obsolete ones. */
  sample: { thai: string; ipa: string; ipaSource: IpaSource; imageAssetId: string } | null;
}

export interface BilingualText {
  zh: string;
  en: string;
}

export interface WordReading {
  thai: string;
  ipa: string;
  ipaSource: IpaSource;
  meaning: BilingualText;
}

// prettier-ignore
const SAMPLES: [letter: string, thai: string, ipa: string, pictureKey: string][] = [
  ['ก', 'ไก่', 'gài', 'dba8f346'],
  ['จ', 'จาน', 'jaan', '96ad6f7b'],
  ['ด', 'เด็ก', 'dèk', '74f01a30'],
  ['ฎ', 'ชฎา', 'chá-daa', 'b8546c01'],
  ['ต', 'เต่า', 'dtào', '642c840f'],
  ['ฏ', 'ปฏัก', 'bpà-dtàk', '990a78de'],
  ['บ', 'ใบไม้', 'bai-máai', '863f2ee2'],
  ['ป', 'ปลา', 'bplaa', '6fdb8989'],
  ['อ', 'อ่าง', 'àang', 'f481b10f'],
  ['ข', 'ไข่', 'kài', 'f83f8bcc'],
  ['ฉ', 'ฉิ่ง', 'chìng', '8b971b7b'],
  ['ถ', 'ถุง', 'tǔng', '38edc828'],
  ['ผ', 'ผึ้ง', 'pʉ̂ng', '1b3bafbe'],
  ['ฝ', 'ฝา', 'fǎa', '90c2a034'],
  ['ศ', 'ศาลา', 'sǎa-laa', '194f16c7'],
  ['ษ', 'ฤๅษี', 'rʉʉ-sǐi', '7abd4a26'],
  ['ส', 'เสือ', 'sʉ̌a', '8014666f'],
  ['ห', 'หีบ', 'hìip', '80bef2cf'],
  ['ค', 'ควาย', 'kwaai', 'ff074853'],
  ['ฆ', 'ระฆัง', 'rá-kang', '0b9b627d'],
  ['ช', 'ช้าง', 'cháang', '7a167621'],
  ['ฌ', 'เฌอ', 'chəə', '62dbcfab'],
  ['ท', 'ทหาร', 'tá-hǎan', '2cbf903b'],
  ['ธ', 'ธง', 'tong', '570a2534'],
  ['ฐ', 'ฐาน', 'tǎan', '134a32cd'],
  ['ฑ', 'มณโฑ', 'mon-too', '525d1c0d'],
  ['ฒ', 'ผู้เฒ่า', 'pûu-tâo', 'b373b524'],
  ['พ', 'พาน', 'paan', '094a9e78'],
  ['ภ', 'สำเภา', 'sǎm-pao', '8e5cbcab'],
  ['ฟ', 'ฟัน', 'fan', '97c7ea65'],
  ['ซ', 'โซ่', 'sôo', 'e91da279'],
  ['ฮ', 'นกฮูก', 'nók-hûuk', 'd7fd6c0f'],
  ['ง', 'งู', 'nguu', '9b4332b4'],
  ['น', 'หนู', 'nǔu', 'd4da9fa2'],
  ['ณ', 'เณร', 'neen', '71668bde'],
  ['ม', 'ม้า', 'máa', '59071ccb'],
  ['ย', 'ยักษ์', 'yák', 'f683d56b'],
  ['ญ', 'หญิง', 'yǐng', '8eb1c452'],
  ['ร', 'เรือ', 'rʉa', '85a023e1'],
  ['ล', 'ลิง', 'ling', 'fce7d805'],
  ['ฬ', 'จุฬา', 'jù-laa', 'a1144eda'],
  ['ว', 'แหวน', 'wɛ̌ɛn', 'bc6f1791'],
];

const NAMES_FROM_EXPORT = 'จขคทพร';

function nameOf({
  thaiLetter,
  initialSound,
  class: consonantClass,
}: InitialLetterData): LetterReading['name'] {
  const onset = initialSound === 'ʔ' ? '' : initialSound;
  return {
    thai: `${thaiLetter}อ`,
    ipa: onset + (consonantClass === 'A' ? 'ɔ̌ɔ' : 'ɔɔ'),
    ipaSource: NAMES_FROM_EXPORT.includes(thaiLetter) ? 'export' : 'engine',
  };
}

function sampleOf(letter: string): LetterReading['sample'] {
  const row = SAMPLES.find(([one]) => one === letter);
  if (!row) return null;
  const [, thai, ipa, pictureKey] = row;
  return { thai, ipa, ipaSource: 'export', imageAssetId: `th_${pictureKey}_s0` };
}

export const LETTER_READINGS: readonly LetterReading[] = INITIAL_LETTERS_DATA.map((data) => ({
  letter: data.thaiLetter,
  name: nameOf(data),
  sample: sampleOf(data.thaiLetter),
}));

const WITH_MAI_MUAN =
  'glâi krai krâi jai châi chái dai dtâai nai bai bâi fài yai sà-pái sǎi sài hâi yài mài lǒng-lǎi';
const WITH_SILENT_O = 'yàa yùu yàang yàak';
const TRANSCRIPTION_EXAMPLES = ['sà-wàt-dii', 'mii sà-dtì'];

function readingsOf(ipas: string[], first: number): ReadonlyMap<string, WordReading> {
  return new Map(
    ipas.map((ipa, at) => {
      const [thai, zh, en] = WORD_GLOSSES[first + at];
      return [thai, { thai, ipa, ipaSource: 'engine', meaning: { zh, en } }];
    }),
  );
}

const fixedReadings = `${WITH_MAI_MUAN} ${WITH_SILENT_O}`.split(' ');

/** The 20 words that are written with ใ, then the 4 that begin with a silent อ before ย. */
export const FIXED_WORD_READINGS = readingsOf(fixedReadings, 0);

/** One word of three syllables, and two words. */
export const TRANSCRIPTION_EXAMPLE_READINGS = readingsOf(TRANSCRIPTION_EXAMPLES, fixedReadings.length);
