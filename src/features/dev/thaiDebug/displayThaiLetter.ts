import { DOTTED_CIRCLE, isThaiCombiningMark } from '@/ui/thai/glyphRules';

/** A mark that stands alone gets a base to stand on. What begins with a letter has one. */
export const displayThaiLetter = (letter: string): string =>
  isThaiCombiningMark(letter.charAt(0)) ? DOTTED_CIRCLE + letter : letter;

/** Of the first character only. */
export const codePointLabel = (text: string): string =>
  `U+${text.charCodeAt(0).toString(16).toUpperCase().padStart(4, '0')}`;
