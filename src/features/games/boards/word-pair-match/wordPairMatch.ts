import { defineGame } from '../defineGame';
import { PairBoard } from './PairBoard';
import { pairAudioCards, pairHud, pairRecentWords, pairResultStats, pairResultWord } from './pairViews';

export const wordPairMatch = defineGame({
  Board: PairBoard,
  hud: pairHud,
  recentWords: pairRecentWords,
  recentRow: true,
  audioCards: pairAudioCards,
  resultStats: pairResultStats,
  resultWord: pairResultWord,
  displayToggles: [{ key: 'ipa', defaultValue: true }],
  headerAssist: 'hint',
});
