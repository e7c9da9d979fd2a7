import { singleLineMaxSize } from '@/features/gameKit/tileText';
import { formatTime } from '@/ui/numbers/formatTime';

import { cardAudioCards, cardResultWord, type GameAudioCard, type ResultWord } from '../../engines/cards';
import type { MemoryState } from '../../engines/memory-match/engine';
import { GAME_TYPE } from '../../engines/memory-match/rules';
import type { GridSize } from '../../engines/pairBoard';
import type { GameSummary } from '../../engines/types';
import type { GameFigure, GameHudModel, GamesTranslate } from '../../types';
import { heartsFigure, lastWords, scoreTitle } from '../tiles/heartsViews';
import { tileRoom, type TileSize } from '../tiles/tileSizes';

export function memoryHud(state: MemoryState, t: GamesTranslate): GameHudModel {
  const isMemorizing = state.phase === 'memorizing';
  return {
    title: isMemorizing
      ? t('native.memory.memorizeTitle', { game: t('memoryMatch.title') })
      : scoreTitle(GAME_TYPE, t),
    primary: isMemorizing
      ? { value: state.memoryTimeRemaining, unit: t('native.memory.seconds') }
      : { value: state.score },
    secondary: [
      heartsFigure(state, t('native.memory.hearts')),
      { value: state.pairsMatched, label: t('native.memory.paired') },
      { value: state.combo, label: t('native.memory.combo') },
    ],
    counter: { label: t('native.shell.counter.board', { n: state.roundNumber }) },
  };
}

export const memoryResultWord = ({ words }: MemoryState, cardId: string): ResultWord =>
  cardResultWord(words, cardId);

export const memoryRecentWords = (state: MemoryState): ResultWord[] =>
  lastWords(state.completedOrder, (cardId) => memoryResultWord(state, cardId));

export const memoryAudioCards = ({ words }: MemoryState): GameAudioCard[] => cardAudioCards(words);

export function memoryResultStats({ stats }: GameSummary, playedMs: number, t: GamesTranslate): GameFigure[] {
  return [
    {
      value: stats.pairsMatched,
      unit: t('native.result.stat.pairUnit', { count: stats.pairsMatched }),
      label: t('native.result.stat.paired'),
    },
    { value: formatTime(Math.round(playedMs / 1000)), label: t('native.result.stat.time') },
  ];
}

// Sizes

/** The countdown and the room above and below it. */
export const COUNTDOWN = { height: 6, margin: 8 };

export function memoryCardSize(board: TileSize, { gridRows, gridCols }: GridSize): TileSize {
  const width = Math.floor(tileRoom(board.width, gridCols));
  const room = board.height - COUNTDOWN.height - 2 * COUNTDOWN.margin;
  return { width, height: Math.floor(Math.min(width * 1.15, tileRoom(room, gridRows))) };
}

/** Of the texts on a card's face. */
export function memoryTextSizes({ width, height }: TileSize, hasIpa: boolean) {
  const base = Math.max(14, Math.round(Math.min(width * 0.3, height * 0.3)));
  return {
    width: width - 11,
    height: height - 8,
    thai: singleLineMaxSize(base, hasIpa ? height * 0.6 : height - 8),
    ipa: Math.max(10, Math.round(base * 0.55)),
    translation: Math.max(13, base - 2),
  };
}
