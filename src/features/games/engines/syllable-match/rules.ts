import { HEARTS_RULES } from '../heartsRun';
import { gridCells } from '../rules';

export { REVIVE_HEARTS } from '../heartsRun';

export const GAME_TYPE = 'syllable-match';

export const GRID_ROWS = 5;
export const GRID_COLS = 4;
export const GRID_SIZE = GRID_ROWS * GRID_COLS;
export const GRID_CELLS = gridCells(GRID_ROWS, GRID_COLS);

export const SCORE_PER_SYLLABLE = 100;
export const COMBO_MULTIPLIER = HEARTS_RULES.comboMultiplier;
export const PERFECT_BONUS = HEARTS_RULES.perfectBonus;
export const HEARTS_PER_GAME = HEARTS_RULES.heartsPerGame;

/** Shorter and longer words are left out of the run. */
export const MIN_SYLLABLES = 2;
export const MAX_SYLLABLES = 5;

/** From a spelled word to its blocks' removal. */
export const REMOVE_ANIMATION_MS = 400;
/** From there to the next layout. */
export const REFILL_DELAY_MS = 200;
export const ERROR_FLASH_MS = 500;
