import { defineGame } from '../defineGame';
import { TripleBoard } from './TripleBoard';
import {
  tripleAudioCards,
  tripleHud,
  tripleRecentWords,
  tripleResultStats,
  tripleResultWord,
} from './tripleViews';

export const wordTripleMatch = defineGame({
  Board: TripleBoard,
  hud: tripleHud,
  recentWords: tripleRecentWords,
  recentRow: true,
  audioCards: tripleAudioCards,
  resultStats: tripleResultStats,
  resultWord: tripleResultWord,
  displayToggles: [],
  headerAssist: 'hint',
  pausedTimer: ({ status }) => (status === 'playing' ? { seconds: null } : null),
});
