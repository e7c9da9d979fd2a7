// Numbers and hours, in words or digits.
import { numberWords } from '../../speech/numberWords';
import type { Language } from './lines';

const ONES =
  'zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen'.split(
    ' ',
  );
const TENS = 'twenty thirty forty fifty sixty seventy eighty ninety'.split(' ');
const CHINESE_DIGITS = '零一二三四五六七八九';
const CHINESE_PLACES: Record<string, number> = { 十: 10, 百: 100, 千: 1000, 万: 10_000 };

const SCALES: Record<string, number> = { hundred: 100, thousand: 1000, million: 1_000_000 };

function englishNumber(text: string): number | null {
  let whole = 0;
  let sum = 0;
  /** What follows says less than what stands before it. */
  let room = Infinity;
  for (const word of text.split(/[ -]/).filter((part) => part !== 'and')) {
    const scale = SCALES[word];
    const value = TENS.includes(word)
      ? (TENS.indexOf(word) + 2) * 10
      : ONES.includes(word)
        ? ONES.indexOf(word)
        : Number(word);
    if (scale === 100 && sum < 10) [sum, room] = [(sum || 1) * 100, 100];
    else if (scale > 100) [whole, sum, room] = [whole + (sum || 1) * scale, 0, scale];
    else if (value < room) [sum, room] = [sum + value, value >= 20 && value % 10 === 0 ? 10 : 1];
    else return null;
  }
  return whole + sum;
}

function chineseNumber(text: string): number | null {
  let sum = 0;
  let digit = 0;
  for (const sign of text.replaceAll('两', '二')) {
    const place = CHINESE_PLACES[sign];
    if (place) {
      sum = place === 10_000 ? (sum + digit) * place : sum + (digit || 1) * place;
      digit = 0;
    } else if (CHINESE_DIGITS.includes(sign)) digit = CHINESE_DIGITS.indexOf(sign);
    else return null;
  }
  // 一千五 is 1500.
  const last = CHINESE_PLACES[text.at(-2) ?? ''];
  return sum + digit * (last > 10 ? last / 10 : 1);
}

export function numberIn(text: string, language: Language): number | null {
  if (/^\d{1,9}$/.test(text)) return Number(text);
  if (!text) return null;
  return language === 'zh' ? chineseNumber(text) : language === 'en' ? englishNumber(text) : null;
}

const THAI_DIGITS = 'ศูนย์ หนึ่ง สอง สาม สี่ ห้า หก เจ็ด แปด เก้า'.split(' ');
const THAI_PLACES: Record<string, number> = {
  สิบ: 10,
  ร้อย: 100,
  พัน: 1000,
  หมื่น: 10_000,
  แสน: 100_000,
  ล้าน: 1_000_000,
};
const THAI_NUMBER = new RegExp(`${THAI_DIGITS.join('|')}|เอ็ด|ยี่|${Object.keys(THAI_PLACES).join('|')}`, 'g');

export function thaiNumber(text: string): number | null {
  if (/^\d+$/.test(text)) return Number(text);
  const parts = text.match(THAI_NUMBER) ?? [];
  if (text === '' || parts.join('') !== text) return null;
  let sum = 0;
  let digit = 0;
  for (const part of parts) {
    const place = THAI_PLACES[part];
    if (place === 1_000_000) [sum, digit] = [(sum + digit || 1) * place, 0];
    else if (place) [sum, digit] = [sum + (digit || 1) * place, 0];
    else digit = part === 'เอ็ด' ? 1 : part === 'ยี่' ? 2 : THAI_DIGITS.indexOf(part);
  }
  return sum + digit;
}

export const inThai = (number: number): string => numberWords(String(number)).join('');

/** Thai counts the hours of the day in four parts. */
function hourInThai(hour: number): string {
  if (hour === 0 || hour === 24) return 'เที่ยงคืน';
  if (hour < 6) return `ตี${inThai(hour)}`;
  if (hour < 12) return `${inThai(hour)}โมง`;
  if (hour === 12) return 'เที่ยง';
  if (hour === 13) return 'บ่ายโมง';
  if (hour < 16) return `บ่าย${inThai(hour - 12)}โมง`;
  if (hour < 19) return `${inThai(hour - 12)}โมงเย็น`;
  return `${inThai(hour - 18)}ทุ่ม`;
}

const HOURS_IN_THAI = Array.from({ length: 24 }, (_, hour) => hourInThai(hour));

const ENGLISH_CLOCK =
  /^(?:half past )?(.+?)(?: (30|thirty))?(?: oclock)?(?: (am|pm|in morning|in afternoon|in evening|at night))?$/;
const CHINESE_CLOCK = /^(早上|上午|凌晨|中午|下午|傍晚|晚上)?(.+?)点(?:钟|(半))?$/;

const IN_MORNING = ['am', 'in morning', '早上', '上午', '凌晨'];

/** Without a part of the day, from one to five is in the afternoon. */
export function clockInThai(text: string, language: Language): string | null {
  const [, first, second, third] = (language === 'zh' ? CHINESE_CLOCK : ENGLISH_CLOCK).exec(text) ?? [];
  const [hourText, half, part] = language === 'zh' ? [second, third, first] : [first, second, third];
  const hour = hourText ? numberIn(hourText, language) : null;
  if (hour === null || hour > 24) return null;
  const isAfternoon = part ? !IN_MORNING.includes(part) : hour < 6;
  const isHalf = half !== undefined || text.startsWith('half past ');
  return hourInThai(isAfternoon && hour < 12 ? hour + 12 : hour) + (isHalf ? 'ครึ่ง' : '');
}

export function clockFromThai(thai: string, to: 'en' | 'zh'): string | null {
  const isHalf = thai.endsWith('ครึ่ง');
  const said = thai.replace(/ครึ่ง$/, '').replace(/^(บ่าย\S+?)(?:โมง)?$/, '$1โมง');
  const hour = HOURS_IN_THAI.indexOf(said);
  if (hour < 0) return null;
  const shown = hour % 12 || 12;
  if (to === 'en') return `${shown}${isHalf ? ':30' : ''} ${hour < 12 ? 'am' : 'pm'}`;
  const part = hour < 6 ? '凌晨' : hour < 12 ? '早上' : hour < 18 ? '下午' : '晚上';
  return `${part}${shown}点${isHalf ? '半' : ''}`;
}
