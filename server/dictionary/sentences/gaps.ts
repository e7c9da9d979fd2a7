// What may stand in the gaps of lines, beside the lines that `parts/` has for them.
import type { Language } from './lines';
import { parts } from './parts';
import type { Kind, Said } from './said';
import type { Token } from './tokens';
import { WORDS_FROM_THAI } from './wordsFromThai';
import { WORDS_INTO_THAI } from './wordsIntoThai';

/** Gaps that take only some of what another one takes. */
export const NARROWER: Record<string, { part: string; kinds?: (Kind | undefined)[]; least?: number }> = {
  // In Chinese 小票 is a receipt, and no small ticket.
  word: { part: 'noun', least: 2 },
  // "It is ten" may tell how many.
  hour: { part: 'clock', least: 2 },
  person: { part: 'thing', kinds: ['person', 'name'] },
  // One goes to somebody, but an unknown name is rather that of a place.
  somebody: { part: 'thing', kinds: ['person'] },
  food: { part: 'thing', kinds: ['food'] },
  order: { part: 'thing', kinds: ['food', 'supply'] },
  role: { part: 'noun', kinds: ['person'] },
  city: { part: 'thing', kinds: ['place', 'name'] },
  device: { part: 'thing', kinds: [undefined] },
  place: { part: 'thing', kinds: [undefined, 'place', 'name'] },
  object: { part: 'thing', kinds: [undefined, 'place', 'name', 'food', 'supply'] },
  doing: { part: 'action' },
  done: { part: 'action' },
};

/** Actions that are said in a certain way. "在这里" says where, and not that one is doing it. */
export const FORMS: Record<string, Partial<Record<Language, (first: Token, said: Said) => boolean>>> = {
  doing: {
    en: ({ text }) => text.endsWith('ing'),
    zh: (_, { line }) => !/\{(?:where|time|clock)\}/.test(line?.[0] ?? ''),
  },
  done: { en: ({ text, base }) => text !== base || /^(?:come|cut|put|read|hurt|lost|left|been)$/.test(text) },
};

/** What may stand in a gap without a line of its own. */
export function wordIn(part: string, tokens: Token[], from: Language, to: Language): Said | null {
  if (from !== 'th') return WORDS_INTO_THAI[part]?.(tokens, from) ?? null;
  return to === 'th' ? null : (WORDS_FROM_THAI[part]?.(tokens, to) ?? null);
}

/** Whether a gap may have this name. */
export function isGap(name: string): boolean {
  const part = name.replace(/\d$/, '');
  return [parts, NARROWER, WORDS_INTO_THAI, WORDS_FROM_THAI].some((known) => part in known);
}
