import { PEEK_LIMITS, REVIVE_LIMITS } from '@/services/featureLimits';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

import { type Difficulty, type GameId, SPELLING_ASSIST_KINDS, type SpellingAssistKind } from './vocabulary';

/** Uses of all spelling assists together, in one run. */
export const ASSIST_LIMITS = 5;

export type AllowanceKey = 'revive' | 'peek' | 'hint' | 'spellingAssist' | 'skip' | 'revealWord';

type GameName =
  | 'syllableMatch'
  | 'memoryMatch'
  | 'wordPairMatch'
  | 'wordTripleMatch'
  | 'consonant2048'
  | 'wordle'
  | 'crossword';

export interface GameMeta {
  id: GameId;
  /** Of the title, in the texts of the games. */
  i18nKey: `${GameName}.title`;
  icon: VelmarionIconName;
  /** By which the server knows the rules that this app plays by. */
  rulesVersion: number;
  /** The first is the one to begin with. Empty when there is nothing to choose. */
  difficulties: readonly Difficulty[];
  hasInfinite: boolean;
  /** Uses in one run. */
  items: Partial<Record<AllowanceKey, number>>;
  /** Those that share the allowance "spellingAssist". */
  spellingAssistKinds: readonly SpellingAssistKind[];
  defaultLeaderboardPeriod: 'all' | 'weekly';
  /** Of the score above the board. */
  heroSize: 'display-lg' | 'display-md';
}

const revive = REVIVE_LIMITS.PER_GAME_LIMIT;

export const GAME_REGISTRY: Readonly<Record<GameId, GameMeta>> = {
  'syllable-match': {
    id: 'syllable-match',
    i18nKey: 'syllableMatch.title',
    icon: 'extension',
    rulesVersion: 1,
    difficulties: [],
    hasInfinite: true,
    items: { revive },
    spellingAssistKinds: [],
    defaultLeaderboardPeriod: 'all',
    heroSize: 'display-lg',
  },
  'memory-match': {
    id: 'memory-match',
    i18nKey: 'memoryMatch.title',
    icon: 'style',
    rulesVersion: 1,
    difficulties: ['easy', 'medium', 'hard', 'expert'],
    hasInfinite: true,
    items: { revive, peek: PEEK_LIMITS.PER_GAME_LIMIT },
    spellingAssistKinds: [],
    defaultLeaderboardPeriod: 'all',
    heroSize: 'display-lg',
  },
  'word-pair-match': {
    id: 'word-pair-match',
    i18nKey: 'wordPairMatch.title',
    icon: 'swap_horiz',
    rulesVersion: 1,
    difficulties: ['easy', 'medium', 'hard'],
    hasInfinite: true,
    items: { revive, hint: 3 },
    spellingAssistKinds: [],
    defaultLeaderboardPeriod: 'weekly',
    heroSize: 'display-lg',
  },
  'word-triple-match': {
    id: 'word-triple-match',
    i18nKey: 'wordTripleMatch.title',
    icon: 'apps',
    rulesVersion: 1,
    difficulties: [],
    hasInfinite: false,
    items: { revive, hint: 3 },
    spellingAssistKinds: [],
    defaultLeaderboardPeriod: 'weekly',
    heroSize: 'display-lg',
  },
  'consonant-2048': {
    id: 'consonant-2048',
    i18nKey: 'consonant2048.title',
    icon: 'open_with',
    rulesVersion: 1,
    difficulties: [],
    hasInfinite: false,
    items: { revive },
    spellingAssistKinds: [],
    defaultLeaderboardPeriod: 'all',
    heroSize: 'display-lg',
  },
  wordle: {
    id: 'wordle',
    i18nKey: 'wordle.title',
    icon: 'short_text',
    rulesVersion: 1,
    difficulties: [],
    hasInfinite: false,
    items: { revive, spellingAssist: ASSIST_LIMITS, skip: 3 },
    spellingAssistKinds: SPELLING_ASSIST_KINDS,
    defaultLeaderboardPeriod: 'weekly',
    heroSize: 'display-md',
  },
  crossword: {
    id: 'crossword',
    i18nKey: 'crossword.title',
    icon: 'text_fields',
    rulesVersion: 1,
    difficulties: [],
    hasInfinite: false,
    items: { revive, spellingAssist: ASSIST_LIMITS, revealWord: 3 },
    spellingAssistKinds: ['audio', 'ipa', 'reveal'],
    defaultLeaderboardPeriod: 'weekly',
    heroSize: 'display-md',
  },
};

export function getGameMeta(gameId: GameId): GameMeta {
  if (!Object.hasOwn(GAME_REGISTRY, gameId)) throw new Error(`未知游戏 id: ${String(gameId)}`);
  return GAME_REGISTRY[gameId];
}
