import { defineGame } from '../defineGame';
import { MemoryBoard } from './MemoryBoard';
import {
  memoryAudioCards,
  memoryHud,
  memoryRecentWords,
  memoryResultStats,
  memoryResultWord,
} from './memoryViews';

export const memoryMatch = defineGame({
  Board: MemoryBoard,
  hud: memoryHud,
  recentWords: memoryRecentWords,
  recentRow: true,
  audioCards: memoryAudioCards,
  resultStats: memoryResultStats,
  resultWord: memoryResultWord,
  displayToggles: [
    { key: 'colorHint', defaultValue: true },
    { key: 'ipa', defaultValue: true },
  ],
  headerAssist: 'peek',
  pausedTimer: ({ phase, memoryTimeRemaining }) =>
    phase === 'memorizing' ? { seconds: memoryTimeRemaining } : null,
});
