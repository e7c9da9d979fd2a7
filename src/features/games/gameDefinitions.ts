/** What tells the seven games from each other on the game screen. Each board adds its entry, by `defineGame`. */
import type { GameId } from '@/features/gameKit/vocabulary';

import { consonant2048 } from './boards/consonant-2048/consonant2048';
import { memoryMatch } from './boards/memory-match/memoryMatch';
import { syllableMatch } from './boards/syllable-match/syllableMatch';
import type { GameDefinition } from './boards/types';
import { wordPairMatch } from './boards/word-pair-match/wordPairMatch';
import { wordTripleMatch } from './boards/word-triple-match/wordTripleMatch';
import { wordle } from './boards/wordle/wordle';

/** Games whose board doesn't stand yet have no entry. */
export const GAME_DEFINITIONS: Partial<Record<GameId, GameDefinition>> = {
  'syllable-match': syllableMatch,
  'memory-match': memoryMatch,
  'word-pair-match': wordPairMatch,
  'word-triple-match': wordTripleMatch,
  'consonant-2048': consonant2048,
  wordle,
};

export function getGameDefinition(gameId: GameId): GameDefinition {
  const definition = GAME_DEFINITIONS[gameId];
  if (!definition) throw new Error(`${gameId} 没有界面定义`);
  return definition;
}
