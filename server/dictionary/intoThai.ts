import { readEnglish } from './englishWords';
import type { GlossLanguage } from './glosses';
import { createPatternReader } from './patternReader';

/** Nothing longer is a simple sentence. */
const LONGEST_PIECE = 16;

const WITHOUT_THAI_WORD = ['a', 'an', 'the', 'be', 'do', 'to', 'of', 'it', '啊', '地', '着'];

const THAI_LETTERS = new Map(
  [...'bcdfghjklmnopqrstuvwxyzaei'].map((letter, i) => [letter, [...'บคดฟกฮจคลมนอปครสทูววซยซาีิ'][i]]),
);

/** By letters, as names are written. */
function spellInThai(word: string): string {
  const letters = word
    .toLowerCase()
    .replace(/(.)\1/g, '$1')
    .replace(/[^a-z\d]/g, '');
  return letters.replace(/[a-z]/g, (letter, at: number) => {
    const needsCarrier = 'aeiu'.includes(letter) && (at === 0 || 'aeiou'.includes(letters[at - 1]));
    return (needsCarrier ? 'อ' : '') + THAI_LETTERS.get(letter);
  });
}

/** Single characters, but Latin words as a whole. */
function readChinese(clause: string): string[] {
  return clause.match(/[a-z\d]+|\p{L}/giu) ?? [];
}

/** One clause, without punctuation, by the longest pieces that can be understood. Null when it has an unknown word. */
export function clauseIntoThai(clause: string, language: GlossLanguage, names: string[]): string | null {
  const tokens = language === 'en' ? readEnglish(clause) : readChinese(clause);
  const read = createPatternReader(language);
  let thai = '';
  let piecesRead = 0;
  let hasUnread = false;
  for (let start = 0; start < tokens.length;) {
    let end = Math.min(tokens.length, start + LONGEST_PIECE);
    while (end > start + 1 && !read(tokens.slice(start, end))) end--;
    const piece = tokens.slice(start, end);
    start = end;
    const [word] = piece;
    if (WITHOUT_THAI_WORD.includes(word) && piece.length === 1) continue;
    const understood = read(piece);
    const known = understood ?? (/^\d+$/.test(word) ? word : names.includes(word) ? spellInThai(word) : null);
    if (known === null) return null;
    if (understood === null) hasUnread = true;
    else piecesRead++;
    thai += known;
  }
  // Set side by side, parts say something else, if anything. Only names and numbers may stand between them.
  if (piecesRead > 1 && !hasUnread) return null;
  return thai;
}
