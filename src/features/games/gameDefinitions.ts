/** What tells the seven games from each other on the game screen. Each board adds its entry, by `defineGame`. */
import type { GameId } from '@/features/gameKit/vocabulary';

import { consonant2048 } from './boards/consonant-2048/consonant2048';
import { crossword } from './boards/crossword/crossword';
import { memoryMatch } from './boards/memory-match/memoryMatch';
import { syllableMatch } from './boards/syllable-match/syllableMatch';
import { wordPairMatch } from './boards/word-pair-match/wordPairMatch';
import { wordTripleMatch } from './boards/word-triple-match/wordTripleMatch';
import { wordle } from './boards/wordle/wordle';
import type { GameDefinition } from './types';

export const GAME_DEFINITIONS: Readonly<Record<GameId, GameDefinition>> = {
  'syllable-match': syllableMatch,
  'memory-match': memoryMatch,
  'word-pair-match': wordPairMatch,
  'word-triple-match': wordTripleMatch,
  'consonant-2048': consonant2048,
  wordle,
  crossword,
};

export const getGameDefinition = (gameId: GameId): GameDefinition => GAME_DEFINITIONS[gameId];
