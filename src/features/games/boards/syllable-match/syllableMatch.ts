import { defineGame } from '../defineGame';
import { SyllableBoard } from './SyllableBoard';
import {
  syllableAudioCards,
  syllableHud,
  syllableRecentWords,
  syllableResultStats,
  syllableResultWord,
} from './syllableViews';

export const syllableMatch = defineGame({
  Board: SyllableBoard,
  hud: syllableHud,
  recentWords: syllableRecentWords,
  recentRow: true,
  audioCards: syllableAudioCards,
  resultStats: syllableResultStats,
  resultWord: syllableResultWord,
  displayToggles: [
    { key: 'colorHint', defaultValue: true },
    { key: 'translation', defaultValue: true },
    { key: 'ipa', defaultValue: true },
  ],
  headerAssist: null,
});
