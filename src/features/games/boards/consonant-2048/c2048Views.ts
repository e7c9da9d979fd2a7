import type { ResultWord, GameAudioCard } from '../../engines/cards';
import type { Consonant2048State, Direction } from '../../engines/consonant-2048/engine';
import { GAME_TYPE, isSameCell } from '../../engines/consonant-2048/rules';
import { gridCells } from '../../engines/rules';
import type { DealtConsonant, GameSummary } from '../../engines/types';
import type { GameFigure, GameHudModel, GamesTranslate } from '../../types';
import { scoreTitle } from '../tiles/heartsViews';
import type { TileSize } from '../tiles/tileSizes';

export function consonant2048Hud(state: Consonant2048State, t: GamesTranslate): GameHudModel {
  return {
    title: scoreTitle(GAME_TYPE, t),
    primary: { value: state.score },
    secondary: figures(state, t),
  };
}

const figures = (
  { highestValue, mergeCount }: Pick<Consonant2048State, 'highestValue' | 'mergeCount'>,
  t: GamesTranslate,
): GameFigure[] => [
  { value: highestValue, label: t('consonant2048.stat.highestValue') },
  { value: mergeCount, label: t('consonant2048.stat.mergeCount') },
];

export const consonant2048ResultStats = (
  { stats: { highestValue, mergeCount } }: GameSummary,
  _playedMs: number,
  t: GamesTranslate,
): GameFigure[] => figures({ highestValue, mergeCount }, t);

/** A letter's full name, as "กอ ไก่". */
const nameOf = ({ thaiName, sampleWord }: Pick<DealtConsonant, 'thaiName' | 'sampleWord'>) =>
  `${thaiName} ${sampleWord}`;

/** What the latest move made, the highest first. */
export function consonant2048RecentWords({ tiles }: Consonant2048State): ResultWord[] {
  return tiles
    .filter(({ isMerged }) => isMerged)
    .sort((a, b) => b.value - a.value)
    .map(({ consonant, initialSound, value, ...tile }) => ({
      cardId: consonant,
      thai: consonant,
      ipa: initialSound,
      translation: `${nameOf(tile)} · ${tile.class} · ${value}`,
    }));
}

export function consonant2048ResultWord({ consonants }: Consonant2048State, cardId: string): ResultWord {
  const consonant = consonants.find(({ thaiLetter }) => thaiLetter === cardId);
  if (!consonant) throw new Error(`字母不在本局辅音表里：${cardId}`);
  return { cardId, thai: cardId, ipa: consonant.initialSound, translation: nameOf(consonant) };
}

export const consonant2048AudioCards = ({ consonants }: Consonant2048State): GameAudioCard[] =>
  consonants.map((consonant) => ({ id: consonant.thaiLetter, thai: nameOf(consonant) }));

// Sizes

export const CELL_GAP = 8;
export const GRID_PADDING = 8;
export const LEGEND_HEIGHT = 44;
export const HINT_HEIGHT = 32;
export const ROW_GAP = 8;

/** `others`: the height of what stands above and below the grid. */
export function consonantTileSize(board: TileSize, rows: number, cols: number, others: number): number {
  const width = board.width - 2 * GRID_PADDING - CELL_GAP * (cols - 1);
  const height = board.height - others - 2 * GRID_PADDING - CELL_GAP * (rows - 1);
  return Math.max(0, Math.floor(Math.min(width / cols, height / rows)));
}

/** Cell by cell, as "ก 4, –, ข 2, –". */
export const spokenGrid = ({ tiles, config }: Pick<Consonant2048State, 'tiles' | 'config'>): string =>
  gridCells(config.gridRows, config.gridCols)
    .map((cell) => tiles.find(({ gridPosition }) => isSameCell(gridPosition, cell)))
    .map((tile) => (tile ? `${tile.consonant} ${tile.value}` : '–'))
    .join(', ');

const SHORTEST_SWIPE = 30;

/** null for what was no swipe. */
export function swipeDirection(dx: number, dy: number): Direction | null {
  const [across, along] = [Math.abs(dx), Math.abs(dy)];
  if (Math.max(across, along) < SHORTEST_SWIPE) return null;
  if (across > along) return dx > 0 ? 'right' : 'left';
  return dy > 0 ? 'down' : 'up';
}
