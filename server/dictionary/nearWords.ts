// Words that somebody may have meant or may be about to type.
import type { BankWord } from '../content/types';
import { findWord, words } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { glossesOf, type GlossLanguage } from './glosses';

const MOST_NEAR_WORDS = 5;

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

/** For what has been typed so far, in Thai or in the user's language. Best first. */
export function completions(query: string, language: GlossLanguage, limit: number): BankWord[] {
  const typed = query.normalize('NFC').toLowerCase();
  const isThai = /[\u0e00-\u0e7f]/.test(typed);
  const rank = (word: BankWord): number => {
    const names = isThai ? [word.thai] : glossesOf(word, language);
    const places = names.map((name) => {
      if (name === typed) return 0;
      const at = name.indexOf(typed);
      // In English, only the beginning of a word counts.
      return at > 0 && language === 'en' && !isThai && name[at - 1] !== ' ' ? -1 : at + Number(at >= 0);
    });
    const found = places.filter((place) => place >= 0);
    return found.length > 0 ? Math.min(...found) : Infinity;
  };
  return words
    .map((word) => ({ word, rank: rank(word) }))
    .filter((candidate) => candidate.rank < Infinity)
    .sort((a, b) => a.rank - b.rank || a.word.thai.length - b.word.thai.length)
    .slice(0, limit)
    .map(({ word }) => word);
}
