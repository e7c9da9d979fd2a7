/**
 * Thai as it is usually stored, from what keyboards, web pages and text recognition make of it: ำ in two signs, แ as two
 * เ, a tone mark before its vowel, which looks the same, and unseen blanks between words.
 */
export function typedThai(text: string): string {
  return text
    .normalize('NFC')
    .replace(/[\u200B-\u200D\u2060\uFEFF]/g, '')
    .replace(/\u0E4D([\u0E48-\u0E4B]?)\u0E32/g, '$1\u0E33')
    .replace(/([\u0E48-\u0E4B])([\u0E31\u0E34-\u0E39\u0E47])/g, '$2$1')
    .replaceAll('เเ', 'แ')
    .trim();
}
