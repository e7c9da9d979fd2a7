// Words that people want to learn together, such as the days of the week.
import { findWord } from '../content/wordBank';
import type { Heard } from './hear';
import { type Now, resume } from './play';
import type { TutorReply } from './types';

/** What names the group, and its words. */
const GROUPS: [RegExp, string][] = [
  [
    /\b(?:useful|important|basic|essential|common|key|travel|tourist|good|new|first|few|some|\d+) (?:thai )?(?:phrases|words|expressions|sentences)\b|\bphrases\b.*\b(?:trip|travel\w*|tourists?|holiday|vacation)\b|\bwhat (?:thai )?(?:should|must|do) i (?:need to )?(?:learn|know) (?:first|before|today|next|now)\b|\bnew word\b|\bword of the day\b|\btoday s words?\b|每日一词|新的?(?:单[词字]|词)|今天学(?:点|些)?什么|旅游(?:用语|短语|泰语)|先学(?:什么|哪些)/,
    'สวัสดี ขอบคุณ ขอโทษ ไม่เป็นไร เท่าไหร่ เช็กบิล ไม่เผ็ด อร่อย ช่วยด้วย แล้วเจอกัน',
  ],
  [
    /\b(?:count|numbers) (?:from (?:1|one) |up )?to (?:10|ten)\b|从?一数?到十|泰[语文]的?数字/,
    'หนึ่ง สอง สาม สี่ ห้า หก เจ็ด แปด เก้า สิบ',
  ],
  [/\bcolou?rs\b|颜色/, 'แดง สีส้ม เหลือง เขียว น้ำเงิน ชมพู ขาว ดำ'],
  [
    /\b(?:days of the week|weekdays|week days)\b|(?<![上下这]个?)星期几?|周一到周[日末]/,
    'วันจันทร์ วันอังคาร วันพุธ วันพฤหัสบดี วันศุกร์ วันเสาร์ วันอาทิตย์',
  ],
  [
    /(?<!\b(?:\d+|two|three|four|five|six|few|couple of|several|for) )\bmonths\b|月份|十二个月/,
    'มกราคม กุมภาพันธ์ มีนาคม เมษายน พฤษภาคม มิถุนายน กรกฎาคม สิงหาคม กันยายน ตุลาคม พฤศจิกายน ธันวาคม',
  ],
  [/\banimals\b|动物/, 'หมา แมว นก ปลา ไก่ หมู วัว ช้าง ลิง งู'],
  [/\b(?:body parts|parts of the body|body words)\b|身体/, 'หัว ตา หู จมูก ปาก มือ แขน ท้อง ขา เท้า'],
  [/\bclothes\b|衣服|服装/, 'เสื้อ กางเกง กระโปรง รองเท้า ถุงเท้า หมวก'],
  [/\bfruits?\b|水果/, 'มะม่วง กล้วย ส้ม แตงโม สับปะรด มะพร้าว มังคุด ทุเรียน'],
  [/\bdrinks\b|饮料/, 'น้ำเปล่า กาแฟ ชา นม น้ำส้ม เบียร์'],
  [/\bfamily (?:words|members|vocabulary)\b|家庭成员|家人的?称呼/, 'พ่อ แม่ พี่ชาย พี่สาว น้องชาย น้องสาว ลูก'],
  [/\bquestion words\b|疑问词/, 'อะไร ใคร ที่ไหน เมื่อไหร่ ทำไม ยังไง เท่าไหร่'],
];

const ASKS_FOR_WORDS =
  /\b(?:teach|count|learn|know|words?|phrases|vocabulary|names?|list|what are|how (?:do|can|to) (?:i |you |we )?say)\b|数|教|学|单词|词汇|怎么说|有哪些|名称/;

export const wordGroups: string[][] = GROUPS.map(([, words]) => words.split(' '));

/** The words that somebody asks for by their common name. */
export function groupIn({ plain }: Heard): string[] | null {
  const index = GROUPS.findIndex(([name]) => {
    const named = name.exec(plain)?.[0];
    return named && (ASKS_FOR_WORDS.test(plain) || plain.replace(/^the /, '') === named);
  });
  return wordGroups[index] ?? null;
}

export function tellGroup(now: Now, group: string[]): TutorReply {
  const { talk, question } = now;
  talk.remark('wordGroup');
  for (const thai of group) {
    const [translation] = findWord(thai)!.senses[0][question.locale].split(/ ?[;；(（]/);
    talk.explain({ thai, translation });
  }
  return resume(now, group);
}
