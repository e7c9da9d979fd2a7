const DOTTED_CIRCLE = '\u25cc';
const NEEDS_BASE = /^[\u0e31\u0e34-\u0e3a\u0e47-\u0e4e]/;

/** A mark that stands alone gets a base to stand on. What begins with a letter has one. */
export const displayThaiLetter = (letter: string): string =>
  NEEDS_BASE.test(letter) ? DOTTED_CIRCLE + letter : letter;

/** Of the first character only. */
export const codePointLabel = (text: string): string =>
  `U+${text.charCodeAt(0).toString(16).toUpperCase().padStart(4, '0')}`;
