/** Thai words as the spelling games ask for them: one character a cell, vowels and marks too. */
import { canonicalizeThaiMarks as orderMarkRuns } from '@/ui/thai/glyphRules';
import { keyForChar } from '@/ui/thai/kedmanee';

const SARA_AM = '\u0e33';
const TONE_MARK = /^[\u0e48-\u0e4b]$/;
const CONSONANT = /^[\u0e01-\u0e2e]$/;
const THAI_CHARACTER = /^[\u0e01-\u0e5b]$/;

export const isThaiConsonant = (char: string): boolean => CONSONANT.test(char);

export const isTypeableThaiChar = (char: string): boolean =>
  THAI_CHARACTER.test(char) && keyForChar(char) !== null;

/** น ำ ้ as it is typed becomes น ้ ำ as it is written. */
export function placeToneBeforeSaraAm(cells: readonly string[]): string[] {
  const placed = [...cells];
  for (let index = 1; index + 1 < placed.length; index++) {
    const [before, cell, after] = placed.slice(index - 1, index + 2);
    if (cell !== SARA_AM || !TONE_MARK.test(after) || !isThaiConsonant(before)) continue;
    placed[index] = after;
    placed[index + 1] = cell;
    index++;
  }
  return placed;
}

/** In whatever order marks are typed on a consonant, the cells compare equal. */
export const canonicalizeThaiMarks = (cells: readonly string[]): string[] =>
  placeToneBeforeSaraAm(orderMarkRuns(cells));

export const canonicalizeThaiText = (text: string): string => canonicalizeThaiMarks([...text]).join('');

/** Sara am is one character, also where it was written as two. */
export const normalizeThaiSpelling = (text: string): string =>
  text.normalize('NFC').replaceAll('\u0e4d\u0e32', SARA_AM);

export const toSpellingCells = (text: string): string[] => [...normalizeThaiSpelling(text)];

export function isSpellableWord(
  word: unknown,
  { minChars, maxChars }: { minChars: number; maxChars: number },
): boolean {
  if (typeof word !== 'string') return false;
  const cells = toSpellingCells(word.trim());
  return cells.length >= minChars && cells.length <= maxChars && cells.every(isTypeableThaiChar);
}
