/** The one table from a game to its rules. The server plays runs again by it, so it holds only what runs there too. */
import type { GameId } from '@/features/gameKit/vocabulary';

import { type Consonant2048State, engine as consonant2048, hasPlayed } from './consonant-2048/engine';
import { DEFAULT_CONFIG as C2048_CONFIG } from './consonant-2048/rules';
import { engine as crossword, shouldPrefetchNextBoard } from './crossword/engine';
import type { CrosswordSession } from './crossword/session';
import { engine as memoryMatch } from './memory-match/engine';
import { engine as syllableMatch } from './syllable-match/engine';
import type { AnyGameEngine } from './types';
import { engine as wordPairMatch } from './word-pair-match/engine';
import { engine as wordTripleMatch } from './word-triple-match/engine';
import { DEFAULT_CONFIG as TRIPLE_CONFIG } from './word-triple-match/rules';
import { engine as wordle } from './wordle/engine';

export interface GameRules {
  engine: AnyGameEngine;
  /** What the engine begins with: its DEFAULT_CONFIG, or nothing. */
  config: object;
  /** In a game that is left for good from its first move on, whether or not a card is resolved. */
  hasPlayed?(state: object): boolean;
  /** Whether the next words are worth asking for ahead of need. */
  shouldPrefetchNextBoard?(state: object): boolean;
}

export const GAME_ENGINES: Readonly<Record<GameId, GameRules>> = {
  'syllable-match': { engine: syllableMatch, config: {} },
  'memory-match': { engine: memoryMatch, config: {} },
  'word-pair-match': { engine: wordPairMatch, config: {} },
  'word-triple-match': { engine: wordTripleMatch, config: TRIPLE_CONFIG },
  wordle: { engine: wordle, config: {} },
  'consonant-2048': {
    engine: consonant2048,
    config: C2048_CONFIG,
    hasPlayed: (state) => hasPlayed(state as Consonant2048State),
  },
  crossword: {
    engine: crossword,
    config: {},
    shouldPrefetchNextBoard: (state) => shouldPrefetchNextBoard(state as CrosswordSession),
  },
};

export const gameRules = (gameId: GameId): GameRules => GAME_ENGINES[gameId];
