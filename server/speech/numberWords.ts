// Numbers in digits as Thai words.

const DIGITS = ['ศูนย์', 'หนึ่ง', 'สอง', 'สาม', 'สี่', 'ห้า', 'หก', 'เจ็ด', 'แปด', 'เก้า'];
const PLACES = ['', 'สิบ', 'ร้อย', 'พัน', 'หมื่น', 'แสน'];
const MILLION = 'ล้าน';

function belowMillion(digits: string): string[] {
  return [...digits].flatMap((letter, i) => {
    const digit = Number(letter);
    const place = digits.length - 1 - i;
    if (digit === 0) return [];
    if (place === 1) return [...(digit === 1 ? [] : [digit === 2 ? 'ยี่' : DIGITS[digit]]), PLACES[1]];
    if (place === 0) return [digit === 1 && Number(digits) > 1 ? 'เอ็ด' : DIGITS[digit]];
    return [DIGITS[digit], PLACES[place]];
  });
}

/** Digits only, Thai or Western. Telephone numbers and the like are said digit by digit. */
export function numberWords(number: string): string[] {
  const digits = number.replace(/[๐-๙]/g, (digit) => String(digit.charCodeAt(0) - 0x0e50));
  if (digits.length > 12 || digits.startsWith('0')) return [...digits].map((digit) => DIGITS[Number(digit)]);
  const millions = belowMillion(digits.slice(0, -6));
  return [...millions, ...(millions.length > 0 ? [MILLION] : []), ...belowMillion(digits.slice(-6))];
}
