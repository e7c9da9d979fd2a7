/** The words in which the app and the server speak of games. */
import type { ConsonantClass } from '@/services/thaiTranscription';

export const GAME_IDS = [
  'syllable-match',
  'memory-match',
  'word-pair-match',
  'word-triple-match',
  'consonant-2048',
  'wordle',
  'crossword',
] as const;
export type GameId = (typeof GAME_IDS)[number];

export const DIFFICULTIES = ['easy', 'medium', 'hard', 'expert'] as const;
export type Difficulty = (typeof DIFFICULTIES)[number];

/** "infinite" goes on after the dealt words have run out. */
export const GAME_MODES = ['training', 'infinite'] as const;
export type GameMode = (typeof GAME_MODES)[number];

/** What a run can spend. "infinite" is the switch into infinite mode. */
export const ITEM_KINDS = [
  'revive',
  'hint',
  'peek',
  'infinite',
  'skip',
  'revealWord',
  'audio',
  'ipa',
  'reveal',
  'eliminate',
] as const;
export type ItemKind = (typeof ITEM_KINDS)[number];

/** Help with spelling a word: hear it, see its IPA, fill in a letter, grey out keys. */
export const SPELLING_ASSIST_KINDS = [
  'audio',
  'ipa',
  'reveal',
  'eliminate',
] as const satisfies readonly ItemKind[];
export type SpellingAssistKind = (typeof SPELLING_ASSIST_KINDS)[number];

/** Paid for once a word: asked for again, they cost nothing. */
export const ONCE_PER_CARD_ASSIST_KINDS = ['audio', 'ipa'] as const satisfies readonly ItemKind[];

export const CROSSWORD_DIRECTIONS = ['across', 'down'] as const;
export type CrosswordDirection = (typeof CROSSWORD_DIRECTIONS)[number];

export const CONSONANT_CLASSES = ['A', 'B', 'C1', 'C2'] as const satisfies readonly ConsonantClass[];
