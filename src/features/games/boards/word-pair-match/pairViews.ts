import { singleLineMaxSize } from '@/features/gameKit/tileText';
import { thaiLineBoxHeight } from '@/ui/thai/ThaiRNText';

import { cardAudioCards, cardResultWord, type GameAudioCard, type ResultWord } from '../../engines/cards';
import type { GridSize } from '../../engines/pairBoard';
import type { GameSummary } from '../../engines/types';
import type { PairBlock, PairState } from '../../engines/word-pair-match/engine';
import { GAME_TYPE } from '../../engines/word-pair-match/rules';
import type { GameFigure, GameHudModel, GamesTranslate } from '../../types';
import { heartsFigure, lastWords, scoreTitle } from '../tiles/heartsViews';
import { tileRoom, type TileSize } from '../tiles/tileSizes';

export function pairHud(state: PairState, t: GamesTranslate): GameHudModel {
  const words = state.blocks.filter(({ type }) => type === 'thai');
  const found = words.filter(({ isMatched, isRemoved }) => isMatched || isRemoved).length;
  return {
    title: scoreTitle(GAME_TYPE, t),
    primary: { value: state.score },
    secondary: [
      heartsFigure(state, t('native.pair.hearts')),
      { value: state.combo, label: t('native.pair.combo') },
    ],
    counter: { label: `${found} / ${words.length}`, progress: { current: found, total: words.length } },
  };
}

export const pairResultWord = ({ words }: PairState, cardId: string): ResultWord =>
  cardResultWord(words, cardId);

export const pairRecentWords = (state: PairState): ResultWord[] =>
  lastWords(state.completedOrder, (cardId) => pairResultWord(state, cardId));

export const pairAudioCards = ({ words }: PairState): GameAudioCard[] => cardAudioCards(words);

export function pairResultStats(
  { stats, maxCombo }: GameSummary,
  _playedMs: number,
  t: GamesTranslate,
): GameFigure[] {
  return [
    {
      value: stats.pairsMatched,
      unit: t('native.result.stat.pairUnit', { count: stats.pairsMatched }),
      label: t('native.result.stat.paired'),
    },
    { value: maxCombo, label: t('native.result.stat.maxCombo') },
  ];
}

// Sizes

export function pairTileSize(board: TileSize, { gridRows, gridCols }: GridSize): TileSize {
  const width = Math.floor(tileRoom(board.width, gridCols));
  return { width, height: Math.floor(Math.min(0.9 * width, tileRoom(board.height, gridRows))) };
}

/** Of the marks above and below a tile's text. */
const MARKS_HEIGHT = 28;
const SMALLEST_LINE = thaiLineBoxHeight(12, true);
/** Of a tile's text with its reading. */
const THAI_PART = 0.65;

/** The room for a tile's text. In low windows it takes the place of the marks, and the reading's. */
export function pairTextBox({ width, height }: TileSize, type: PairBlock['type'], wantsIpa: boolean) {
  const hasMarks = height - MARKS_HEIGHT >= SMALLEST_LINE;
  const room = hasMarks ? height - MARKS_HEIGHT : height - 6;
  const hasIpa = wantsIpa && THAI_PART * room >= SMALLEST_LINE;
  const base = Math.min(0.26 * width, 0.36 * height);
  const maxSize =
    type === 'thai'
      ? singleLineMaxSize(Math.max(15, Math.round(base)), hasIpa ? room * THAI_PART : room)
      : Math.max(13, Math.round(0.8 * base));
  return { width: width - 11, height: room, maxSize, hasMarks, hasIpa };
}

export const pairIpaSize = (thaiSize: number): number => Math.max(10, Math.round(0.6 * thaiSize));
