import { fitFontSize, FIT_LINE_HEIGHT_RATIO } from '@/features/gameKit/tileText';
import { ipaLineHeight } from '@/ui/thai/IpaText';
import { thaiLineBoxHeight } from '@/ui/thai/ThaiRNText';

import type { GameAudioCard, ResultWord } from '../../engines/cards';
import type { SyllableState } from '../../engines/syllable-match/engine';
import { GAME_TYPE, GRID_COLS, GRID_ROWS } from '../../engines/syllable-match/rules';
import type { GameSummary } from '../../engines/types';
import type { GameFigure, GameHudModel, GamesTranslate } from '../../types';
import { heartsFigure, lastWords, scoreTitle } from '../tiles/heartsViews';
import { TILE_GAP, tileRoom, type TileSize } from '../tiles/tileSizes';

export function syllableHud(state: SyllableState, t: GamesTranslate): GameHudModel {
  return {
    title: scoreTitle(GAME_TYPE, t),
    primary: { value: state.score },
    secondary: [
      heartsFigure(state, t('native.syllable.hearts')),
      { value: state.wordsMatched, label: t('native.syllable.matched') },
      { value: state.combo, label: t('native.syllable.combo') },
    ],
    counter: { label: t('native.shell.counter.word', { n: state.wordsMatched + 1 }) },
  };
}

export function syllableResultWord({ gameWords }: SyllableState, cardId: string): ResultWord {
  const word = gameWords.find(({ wordId }) => wordId === cardId);
  if (!word) throw new Error(`词不在本局词表里：${cardId}`);
  const { thai, translation, syllables } = word;
  const ipa = syllables.every((syllable) => syllable.ipa) && syllables.map((one) => one.ipa).join('-');
  return { cardId, thai, translation, ...(ipa && { ipa }) };
}

export const syllableRecentWords = (state: SyllableState): ResultWord[] =>
  lastWords(state.completedOrder, (cardId) => syllableResultWord(state, cardId));

export function syllableResultStats(
  { stats, maxCombo }: GameSummary,
  _playedMs: number,
  t: GamesTranslate,
): GameFigure[] {
  return [
    {
      value: stats.wordsMatched,
      unit: t('native.result.stat.wordUnit', { count: stats.wordsMatched }),
      label: t('native.result.stat.spelled'),
    },
    { value: maxCombo, label: t('native.result.stat.maxCombo') },
  ];
}

export const syllableAudioCards = ({ gameWords }: SyllableState): GameAudioCard[] =>
  gameWords.map(({ wordId, thai, audioUrl, syllables }) => ({
    id: wordId,
    thai,
    ...(audioUrl && { audioUrl }),
    syllables,
  }));

// Sizes

/** Below the grid, for the chosen syllables. */
export const STRIP_HEIGHT = 40;

/** Lower than that, a square is too small for a finger. */
const SMALLEST_SQUARE = 48;

/** Square, but wider on a phone that lies on its side. */
export function syllableTileSize({ width, height }: TileSize): TileSize {
  const widest = Math.floor(tileRoom(width, GRID_COLS));
  const size = Math.min(widest, Math.floor(tileRoom(height - STRIP_HEIGHT - TILE_GAP, GRID_ROWS)));
  return { width: size < SMALLEST_SQUARE ? Math.min(widest, 2 * size) : size, height: size };
}

interface TileTextSizes {
  thaiSize: number;
  ipaSize: number;
  glossSize: number;
}

interface TileLines {
  hasIpa: boolean;
  /** Absent without a translation line. */
  gloss?: string;
}

const SMALLEST: TileTextSizes = { thaiSize: 12, ipaSize: 8, glossSize: 8 };
/** Of a tile's side: borders and the room beside the text. */
export const TILE_EDGES = 9;

function linesHeight({ thaiSize, ipaSize, glossSize }: TileTextSizes, { hasIpa, gloss }: TileLines): number {
  return (
    thaiLineBoxHeight(thaiSize, true) +
    (hasIpa ? ipaLineHeight(ipaSize) : 0) +
    (gloss ? Math.ceil(glossSize * FIT_LINE_HEIGHT_RATIO) : 0)
  );
}

const oneLine = { height: Infinity, maxLines: 1, minSize: SMALLEST.glossSize };

/** Without its last meanings where the line is too short for all: the end would be missing. */
function fittingGloss(gloss: string, width: number): string {
  const fits = fitFontSize(gloss, { ...oneLine, width, maxSize: oneLine.minSize + 1 }) > oneLine.minSize;
  const end = gloss.search(/[;；][^;；]*$/);
  return fits || end < 0 ? gloss : fittingGloss(gloss.slice(0, end), width);
}

/** Without those lines that a small tile has no room for: the word's colour tells as much as its translation. */
export function fittingLines(tileSize: number, { hasIpa, gloss }: TileLines): TileLines {
  const room = tileSize - TILE_EDGES;
  const fits = (some: TileLines) => linesHeight(SMALLEST, some) <= room;
  const all = { hasIpa, gloss: gloss && fittingGloss(gloss, room) };
  return [all, { hasIpa }].find(fits) ?? { hasIpa: false };
}

/** All three lines shrink together until they fit the tile, then the translation until it fits its line. */
export function tileTextSizes(tileSize: number, lines: TileLines): TileTextSizes {
  const room = tileSize - TILE_EDGES;
  const first: TileTextSizes = {
    thaiSize: Math.max(16, Math.round(tileSize * 0.32)),
    ipaSize: Math.max(10, Math.round(tileSize * 0.17)),
    glossSize: Math.max(10, Math.round(tileSize * 0.15)),
  };
  const scaled = (ratio: number): TileTextSizes => ({
    thaiSize: Math.max(SMALLEST.thaiSize, Math.floor(first.thaiSize * ratio)),
    ipaSize: Math.max(SMALLEST.ipaSize, Math.floor(first.ipaSize * ratio)),
    glossSize: Math.max(SMALLEST.glossSize, Math.floor(first.glossSize * ratio)),
  });
  const isSmallest = ({ thaiSize, ipaSize, glossSize }: TileTextSizes) =>
    thaiSize + ipaSize + glossSize === SMALLEST.thaiSize + SMALLEST.ipaSize + SMALLEST.glossSize;

  let sizes = first;
  for (let ratio = room / linesHeight(first, lines); linesHeight(sizes, lines) > room; ratio -= 0.02) {
    if (isSmallest(sizes)) break;
    sizes = scaled(ratio);
  }
  if (!lines.gloss) return sizes;
  const glossSize = fitFontSize(lines.gloss, { ...oneLine, width: room, maxSize: sizes.glossSize });
  return { ...sizes, glossSize };
}
