// Words that somebody may have meant or may be about to type.
import type { BankWord } from '../content/types';
import { findWord, isTaught, words } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { withMeantOtherwise } from './chineseSearches';
import { readChinese } from './chineseWords';
import { withWordsMeant } from './englishSearches';
import { type GlossLanguage, isLastChoice, type Meaning, senseGlosses } from './glosses';

const MOST_NEAR_WORDS = 5;
const BEHIND_TAUGHT_WORDS = 100;

/** How many letters have to be added, left out or changed. */
export function editDistance(a: string, b: string): number {
  let row = Array.from({ length: b.length + 1 }, (_, i) => i);
  for (let i = 1; i <= a.length; i++) {
    const next = [i];
    for (let j = 1; j <= b.length; j++) {
      const changed = row[j - 1] + Number(a[i - 1] !== b[j - 1]);
      next.push(Math.min(changed, row[j] + 1, next[j - 1] + 1));
    }
    row = next;
  }
  return row[b.length];
}

export const hasSameLetters = (a: string, b: string): boolean =>
  a.length === b.length && [...a].sort().join('') === [...b].sort().join('');

/** One letter wrong, or two in the wrong order. Nobody mistypes the first. */
export const isMistyped = (typed: string, meant: string): boolean =>
  typed[0] === meant[0] &&
  Math.abs(typed.length - meant.length) < 2 &&
  (editDistance(typed, meant) === 1 || hasSameLetters(typed, meant));

/** For a Thai text without an entry: words spelt nearly like it, then the words that it is made of. */
export function nearWords(text: string): BankWord[] {
  const allowed = Math.max(1, Math.floor(text.length / 3));
  const similar = words
    .filter((word) => Math.abs(word.thai.length - text.length) <= allowed)
    .map((word) => ({ word, distance: editDistance(word.thai, text) }))
    .filter(({ distance }) => distance <= allowed)
    .sort((a, b) => a.distance - b.distance)
    .map(({ word }) => word);
  const parts = segmentThai(text).flatMap((token) => (token.kind === 'word' && findWord(token.text)) || []);
  return [...new Set([...similar, ...parts])].slice(0, MOST_NEAR_WORDS);
}

/** Where the typed text begins in a meaning: 0 for the whole of it, -1 for nowhere. */
function placeIn(name: string, typed: string, isEnglish: boolean): number {
  if (name === typed) return 0;
  const at = name.indexOf(typed);
  // In English, only the beginning of a word counts.
  if (at > 0 && isEnglish && name[at - 1] !== ' ') return -1;
  return at + Number(at >= 0);
}

/** Short taught words are offered first. The others stand in the order of use. */
const lateness = ({ word, sense }: Meaning) =>
  isTaught(word) ? word.thai.length : BEHIND_TAUGHT_WORDS + Number(isLastChoice(sense));

function meaningsHolding(query: string, language: GlossLanguage, limit: number): Meaning[] {
  const typed = query.toLowerCase().replace(/^(to be|to|an?|the) (?=\S)/, '');
  const isThai = /[\u0e00-\u0e7f]/.test(typed);
  const found: (Meaning & { place: number })[] = [];
  for (const word of words) {
    let best: (typeof found)[number] | null = null;
    for (const sense of isThai ? word.senses.slice(0, 1) : word.senses) {
      for (const name of isThai ? [word.thai] : senseGlosses(sense, language)) {
        const place = placeIn(name, typed, language === 'en' && !isThai);
        if (place >= 0 && place < (best?.place ?? Infinity)) best = { word, sense, place };
      }
    }
    if (best) found.push(best);
  }
  found.sort((a, b) => a.place - b.place || lateness(a) - lateness(b));
  return withWordsMeant(typed, found).slice(0, limit);
}

/** For what has been typed so far, in Thai or in the user's language. Best first. */
export function completions(query: string, language: GlossLanguage, limit: number): Meaning[] {
  const found = withMeantOtherwise(meaningsHolding(query, language, limit), query).slice(0, limit);
  // In Taiwan a pineapple is 凤梨.
  return found.length > 0 ? found : meaningsHolding(readChinese(query), language, limit);
}
