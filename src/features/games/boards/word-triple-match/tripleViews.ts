import { fitFontSize } from '@/features/gameKit/tileText';
import { ipaLineHeight } from '@/ui/thai/IpaText';
import { thaiLineBoxHeight } from '@/ui/thai/ThaiRNText';

import { cardAudioCards, cardResultWord, type GameAudioCard, type ResultWord } from '../../engines/cards';
import type { GameSummary, GridCell } from '../../engines/types';
import type { TripleState } from '../../engines/word-triple-match/engine';
import type { TripleConfig } from '../../engines/word-triple-match/rules';
import type { GameFigure, GameHudModel, GamesTranslate } from '../../types';
import { isLowBoard } from '../lowBoard';
import { lastWords } from '../tiles/heartsViews';
import type { TileSize } from '../tiles/tileSizes';

export const TILE_GAP = 4;
export const TIMER_HEIGHT = 28;
export const FOOTER_HEIGHT = 34;

const times = (count: number) => `×${count}`;

export function tripleHud(state: TripleState, t: GamesTranslate): GameHudModel {
  const { batchValidSwaps: current, batchTarget: total } = state;
  return {
    title: t('native.triple.levelTitle', { game: t('wordTripleMatch.title'), n: state.batchesCompleted + 1 }),
    primary: { value: state.score },
    secondary: [{ value: times(state.maxCombo), label: t('native.result.stat.maxCombo') }],
    counter: { label: `${current} / ${total}`, progress: { current, total } },
  };
}

export const tripleResultWord = ({ words }: TripleState, cardId: string): ResultWord =>
  cardResultWord(words, cardId);

export const tripleRecentWords = (state: TripleState): ResultWord[] =>
  lastWords(state.clearedOrder, (cardId) => tripleResultWord(state, cardId));

export const tripleAudioCards = ({ words }: TripleState): GameAudioCard[] => cardAudioCards(words);

export function tripleResultStats(
  { cards, maxCombo }: GameSummary,
  _playedMs: number,
  t: GamesTranslate,
): GameFigure[] {
  return [
    {
      value: cards.length,
      unit: t('native.result.stat.wordUnit', { count: cards.length }),
      label: t('native.result.stat.cleared'),
    },
    { value: times(maxCombo), label: t('native.result.stat.maxCombo') },
  ];
}

// Sizes

/** Squares. On a low board these would be too small to read, so there the tiles take its whole width. */
export function tripleTileSize(board: TileSize, { gridRows, gridCols }: TripleConfig): TileSize {
  const isLow = isLowBoard(board);
  const room = (length: number, count: number) => Math.floor((length - TILE_GAP * (count - 1)) / count);
  const width = room(board.width, gridCols);
  const height = room(board.height - TIMER_HEIGHT - (isLow ? 0 : FOOTER_HEIGHT), gridRows);
  const side = Math.min(width, height);
  return { width: isLow ? width : side, height: side };
}

export const gridLength = (tileSize: number, count: number): number =>
  tileSize * count + TILE_GAP * (count - 1);

/** Lower tiles have room for the word alone. */
export const LOWEST_WITH_MARKS = 40;
const SMALLEST = 8;
const TOP_PADDING = 8;
const readingMax = (thaiSize: number) => Math.max(SMALLEST, Math.round(0.6 * thaiSize));

/** The room for a tile's texts, and the size at which they fill its height. */
export function tripleTextBox(
  { width, height }: TileSize,
  showIpa: boolean,
): { thaiMax: number; textWidth: number } {
  const room = height - 4 - (height < LOWEST_WITH_MARKS ? 0 : TOP_PADDING);
  const heightAt = (thai: number) =>
    thaiLineBoxHeight(thai, true) + (showIpa ? ipaLineHeight(readingMax(thai)) : 0);
  let thaiMax = Math.max(SMALLEST, Math.round(0.32 * width));
  while (thaiMax > SMALLEST && heightAt(thaiMax) > room) thaiMax--;
  return { thaiMax, textWidth: width - 8 };
}

const oneLine = { height: Infinity, maxLines: 1, minSize: SMALLEST };

/** By an estimate that errs on the safe side, whether a word has to be measured. */
export const mayOverflow = (thai: string, textWidth: number, thaiMax: number): boolean =>
  fitFontSize(thai, { ...oneLine, width: 0.85 * textWidth, maxSize: thaiMax }) < thaiMax;

export const tripleIpaSize = (ipa: string, textWidth: number, thaiSize: number): number =>
  fitFontSize(ipa, { ...oneLine, width: textWidth, maxSize: readingMax(thaiSize) });

// Gestures

/** The neighbour that a swipe points to. */
export function swipeTarget({ row, col }: GridCell, way: { x: number; y: number }): GridCell {
  return Math.abs(way.x) >= Math.abs(way.y)
    ? { row, col: col + (way.x > 0 ? 1 : -1) }
    : { row: row + (way.y > 0 ? 1 : -1), col };
}
