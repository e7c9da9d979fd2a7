import { defineGame } from '../defineGame';
import { WordleBoard } from './WordleBoard';
import { WordleSplitAside } from './WordleSplitAside';
import {
  wordleAudioCards,
  wordleHintTarget,
  wordleHud,
  wordleRecentWords,
  wordleResultStats,
  wordleResultWord,
} from './wordleViews';

export const wordle = defineGame({
  Board: WordleBoard,
  SplitAside: WordleSplitAside,
  hud: wordleHud,
  recentWords: wordleRecentWords,
  recentRow: false,
  audioCards: wordleAudioCards,
  resultStats: wordleResultStats,
  resultWord: wordleResultWord,
  hintTarget: wordleHintTarget,
  displayToggles: [],
  headerAssist: 'hint',
  settlesOnBoard: true,
  pageScroll: true,
});
