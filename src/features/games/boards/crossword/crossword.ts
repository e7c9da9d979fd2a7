import { engine } from '../../engines/crossword/engine';
import { defineGame } from '../defineGame';
import { CrosswordBoard } from './CrosswordBoard';
import { CrosswordSplitAside } from './CrosswordSplitAside';
import {
  crosswordAudioCards,
  crosswordHintTarget,
  crosswordHud,
  crosswordRecentWords,
  crosswordResultStats,
  crosswordResultWord,
} from './crosswordViews';

export const crossword = defineGame({
  Board: CrosswordBoard,
  SplitAside: CrosswordSplitAside,
  hud: crosswordHud,
  recentWords: crosswordRecentWords,
  recentRow: false,
  audioCards: crosswordAudioCards,
  resultStats: crosswordResultStats,
  resultWord: crosswordResultWord,
  hintTarget: crosswordHintTarget,
  displayToggles: [],
  headerAssist: 'hint',
  pageScroll: true,
  pausedTimer: (state) => (engine.status(state) === 'ended' ? null : { seconds: null }),
});
