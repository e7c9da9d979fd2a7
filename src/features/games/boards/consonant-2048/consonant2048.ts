import { defineGame } from '../defineGame';
import {
  consonant2048AudioCards,
  consonant2048Hud,
  consonant2048RecentWords,
  consonant2048ResultStats,
  consonant2048ResultWord,
} from './c2048Views';
import { Consonant2048Board } from './Consonant2048Board';

export const consonant2048 = defineGame({
  Board: Consonant2048Board,
  hud: consonant2048Hud,
  recentWords: consonant2048RecentWords,
  recentRow: true,
  audioCards: consonant2048AudioCards,
  resultStats: consonant2048ResultStats,
  resultWord: consonant2048ResultWord,
  displayToggles: [{ key: 'classHint', defaultValue: true }],
  headerAssist: 'restart',
});
