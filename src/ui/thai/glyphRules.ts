/** How Thai signs are shown that can't stand alone, and how stacked marks are ordered. */

/** Stands for any consonant. */
export const DOTTED_CIRCLE = '\u25cc';
export const THAI_RANGE_RE = /[\u0e00-\u0e7f]/;

const COMBINING_MARK = /^[\u0e31\u0e34-\u0e3a\u0e47-\u0e4e]$/;
const ABOVE_BELOW_VOWEL = /^[\u0e31\u0e34-\u0e3a\u0e47]$/;
/** เ แ โ ใ ไ */
const STARTS_WITH_LEADING_VOWEL = /^[\u0e40-\u0e44]/;
/** า ะ ำ */
const STARTS_WITH_FOLLOWING_VOWEL = /^[\u0e30\u0e32\u0e33]/;
/** ๆ, ฯ and the marks that are known by their names. */
const SIGN_KNOWN_BY_NAME = /[\u0e2f\u0e46-\u0e4c]/;
const SARA_AM = '\u0e33';

export function isThaiCombiningMark(ch: string): boolean {
  return COMBINING_MARK.test(ch);
}

export function isAboveBelowThaiVowel(ch: string): boolean {
  return ABOVE_BELOW_VOWEL.test(ch);
}

export function needsThaiBaseGlyph(ch: string): boolean {
  return isThaiCombiningMark(ch) || ch === SARA_AM;
}

export function thaiDisplayForm(text: string): string {
  return needsThaiBaseGlyph(text.charAt(0)) ? DOTTED_CIRCLE + text : text;
}

/** A letter, sign or vowel pattern ("เ-าะ") with the circle where its consonant goes. */
export function thaiLetterDisplayForm(text: string): string {
  if (text === '' || text.includes(DOTTED_CIRCLE)) return text;
  if (text.includes('-')) return text.replaceAll('-', DOTTED_CIRCLE);
  if (STARTS_WITH_LEADING_VOWEL.test(text)) return text[0] + DOTTED_CIRCLE + text.slice(1);
  if (STARTS_WITH_FOLLOWING_VOWEL.test(text)) return DOTTED_CIRCLE + text;
  return thaiDisplayForm(text);
}

/** The label of a letter's sound row: its spoken name where that tells which letter it is, else the letter. */
export function thaiSoundLabel(letter: string, sound: string): string {
  if (sound === '') return thaiLetterDisplayForm(letter);
  if (SIGN_KNOWN_BY_NAME.test(letter)) return sound;
  const written = [...letter].filter((ch) => ch !== DOTTED_CIRCLE && ch !== '-');
  const covered = written.length > 0 && written.every((ch) => sound.includes(ch));
  return covered ? sound : thaiLetterDisplayForm(letter);
}

/** Vowels before tone marks in every stack, so that spellings compare equal however they were typed. */
export function canonicalizeThaiMarks(chars: readonly string[]): string[] {
  const ordered: string[] = [];
  let otherMarks: string[] = [];
  for (const ch of chars) {
    if (isThaiCombiningMark(ch) && !isAboveBelowThaiVowel(ch)) {
      otherMarks.push(ch);
      continue;
    }
    if (!isThaiCombiningMark(ch)) {
      ordered.push(...otherMarks);
      otherMarks = [];
    }
    ordered.push(ch);
  }
  return [...ordered, ...otherMarks];
}

export function containsThaiScript(text: string): boolean {
  return THAI_RANGE_RE.test(text);
}
