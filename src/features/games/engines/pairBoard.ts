/** Memory match and word pair match lay each word on the board twice: in Thai and translated. */
import { type Random, rngFrom, shuffleArray } from '@/features/gameKit/seededRandom';

import type { HeartsRun } from './heartsRun';
import { gridCells, idSequence } from './rules';
import type { GameCard, GridCell } from './types';

export interface PairTile {
  id: string;
  /** The same on both tiles of a card. */
  pairId: string;
  type: string;
  cardId: string;
  /** Two cards may teach two senses of one word. */
  globalWordId: string;
  row: number;
  col: number;
  isMatched: boolean;
  isRemoving: boolean;
  isRemoved: boolean;
}

/** Between two senses of one word, either translation is right. */
export function isMatchingPair(a: PairTile, b: PairTile): boolean {
  return a.pairId === b.pairId || (a.globalWordId === b.globalWordId && a.type !== b.type);
}

/** Of a right pair: the one whose translation was chosen. */
export function solvedCardId(pair: readonly PairTile[]): string {
  return pair.find(({ type }) => type !== 'thai')!.cardId;
}

export interface GridSize {
  gridRows: number;
  gridCols: number;
}

const wordsPerBoard = ({ gridRows, gridCols }: GridSize) => Math.floor((gridRows * gridCols) / 2);

interface PairPlace extends GridCell {
  id: string;
}

/** Where a card's two tiles lie. */
export interface PlacedPair {
  card: GameCard;
  pairId: string;
  colorIndex: number;
  thai: PairPlace;
  translation: PairPlace;
}

interface IdSource {
  prefix: string;
  last: number;
  random: Random;
}

/** As many of the words as the board holds, each on two cells by chance. */
export function placePairs(
  words: readonly GameCard[],
  grid: GridSize,
  { prefix, last, random }: IdSource,
): { pairs: PlacedPair[]; lastId: number } {
  const cells = shuffleArray(gridCells(grid.gridRows, grid.gridCols), random);
  const ids = idSequence(prefix, last, random);
  const pairs = words.slice(0, wordsPerBoard(grid)).map((card, index) => ({
    card,
    pairId: ids.next(),
    colorIndex: index,
    thai: { id: ids.next(), ...cells[2 * index] },
    translation: { id: ids.next(), ...cells[2 * index + 1] },
  }));
  return { pairs, lastId: ids.last() };
}

/** An empty board counts, too. */
export const isCleared = (tiles: readonly PairTile[]) => tiles.every(({ isRemoved }) => isRemoved);

export function changeTiles<Tile extends PairTile>(
  tiles: readonly Tile[],
  ids: readonly string[],
  changes: Partial<Tile>,
): Tile[] {
  return tiles.map((tile) => (ids.includes(tile.id) ? { ...tile, ...changes } : tile));
}

interface DealtWords extends HeartsRun {
  /** Every card dealt so far. */
  words: GameCard[];
  /** Those that wait for a later board. */
  wordQueue: GameCard[];
}

/** Puts further words behind those that wait, or in infinite mode all into a new order. */
export function queueWords(
  state: DealtWords,
  cards: readonly GameCard[],
  /** In infinite mode a word that waits already may wait twice. */
  { repeats }: { repeats: boolean },
): Pick<DealtWords, 'words' | 'wordQueue' | 'rngDraws'> {
  const { words, wordQueue, isInfiniteMode } = state;
  const { random, consumed } = rngFrom(state);
  const without = (known: readonly GameCard[]) =>
    cards.filter((card) => !known.some(({ id }) => id === card.id));

  if (isInfiniteMode) {
    const added = repeats ? cards : without(wordQueue);
    const queue = shuffleArray([...wordQueue, ...added], random);
    return { words: [...words, ...cards], wordQueue: queue, rngDraws: consumed() };
  }
  const queue = [...wordQueue, ...shuffleArray(without(wordQueue), random)];
  return { words: [...words, ...without(words)], wordQueue: queue, rngDraws: consumed() };
}
