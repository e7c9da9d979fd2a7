/** The syllables of several words lie mixed on the board; tapping them in order spells the words. */
import { z } from 'zod';

import { type Random, rngFrom, shuffleArray } from '@/features/gameKit/seededRandom';

import { dealOfKind } from '../cards';
import {
  afterHit,
  afterMistake,
  beginHeartsRun,
  changeRun,
  errorEffects,
  gainEffect,
  type HeartsRun,
  resolvedEffect,
  RUN_ACTIONS,
  scoreWithCombo,
  summarizeRun,
  withChanges,
} from '../heartsRun';
import { heartsStatus, idSequence, tappedId, unchanged } from '../rules';
import type { GameCard, GameDeal, GameEngine, GameInit, GameSummary, GridCell, Transition } from '../types';
import {
  ERROR_FLASH_MS,
  GAME_TYPE,
  GRID_CELLS,
  GRID_SIZE,
  MAX_SYLLABLES,
  MIN_SYLLABLES,
  REFILL_DELAY_MS,
  REMOVE_ANIMATION_MS,
  SCORE_PER_SYLLABLE,
} from './rules';

export interface SyllableWord {
  /** The card's id. */
  wordId: string;
  thai: string;
  translation: string;
  audioUrl?: string;
  syllables: { thai: string; ipa?: string }[];
  /** Spelled. */
  isCompleted: boolean;
}

/** One syllable on the board. */
export interface SyllableBlock extends GridCell {
  id: string;
  syllable: string;
  ipa?: string;
  wordId: string;
  /** The place in its word, from 0. */
  position: number;
  totalSyllables: number;
  /** The word's place in this layout. */
  colorIndex: number;
  status: 'active' | 'removing';
}

export interface SyllableState extends HeartsRun {
  blocks: SyllableBlock[];
  /** Words for a later layout. */
  wordQueue: SyllableWord[];
  /** Every word of the run. */
  gameWords: SyllableWord[];
  /** Ids of spelled words, the oldest first. */
  completedOrder: string[];
  dealtIds: string[];
  /** Ids of blocks, as they were tapped. */
  selected: string[];
  errorBlockIds: string[];
  wordsMatched: number;
  mistakes: number;
  /** The number in the last block's id. */
  blockSeq: number;
}

export const SyllableActionSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('selectBlock'), blockId: tappedId }),
  ...RUN_ACTIONS,
]);
export type SyllableAction = z.infer<typeof SyllableActionSchema>;

type SyllableStep =
  | { type: 'removeMatched'; blockIds: string[] }
  | { type: 'refill' }
  | { type: 'clearError' };

type SyllableTransition = Transition<SyllableState, SyllableStep>;

// Words and their layout

function playableWords(deal: GameDeal): SyllableWord[] {
  return dealOfKind(deal, 'cards', '音节游戏只发词卡').cards.flatMap((card) => {
    const syllables = syllablesOf(card);
    if (syllables.length < MIN_SYLLABLES || syllables.length > MAX_SYLLABLES) return [];
    const { id, thai, translation, audioUrl } = card;
    return {
      wordId: id,
      thai,
      translation,
      ...(audioUrl && { audioUrl }),
      syllables: syllables.map((syllable) => ({ ...syllable })),
      isCompleted: false,
    };
  });
}

function syllablesOf({ id, syllables }: GameCard) {
  if (!syllables) throw new Error(`音节游戏需要卡带音节拆分：${id}`);
  return syllables;
}

interface Layout {
  blocks: SyllableBlock[];
  placed: SyllableWord[];
  blockSeq: number;
}

/** Goes on to later, shorter words when one no longer fits. */
function layOut(words: readonly SyllableWord[], random: Random, lastId: number): Layout {
  const cells = shuffleArray(GRID_CELLS, random);
  const ids = idSequence('b', lastId, random);
  const blocks: SyllableBlock[] = [];
  const placed: SyllableWord[] = [];
  for (const word of words) {
    const { wordId, syllables } = word;
    if (blocks.length + syllables.length > GRID_SIZE) continue;
    for (const [position, { thai, ipa }] of syllables.entries()) {
      blocks.push({
        id: ids.next(),
        syllable: thai,
        ...(ipa && { ipa }),
        wordId,
        position,
        totalSyllables: syllables.length,
        ...cells[blocks.length],
        colorIndex: placed.length,
        status: 'active',
      });
    }
    placed.push(word);
  }
  return { blocks, placed, blockSeq: ids.last() };
}

function init(start: GameInit): SyllableState {
  const run = beginHeartsRun(GAME_TYPE, start);
  const playable = playableWords(start.deal);
  const { random, consumed } = rngFrom(run);
  const gameWords = shuffleArray(playable, random);
  const { blocks, placed, blockSeq } = layOut(gameWords, random, 0);
  const wordQueue = shuffleArray(
    gameWords.filter((word) => !placed.includes(word)),
    random,
  );
  return {
    ...run,
    blocks,
    wordQueue,
    gameWords,
    completedOrder: [],
    dealtIds: playable.map(({ wordId }) => wordId),
    selected: [],
    errorBlockIds: [],
    wordsMatched: 0,
    mistakes: 0,
    rngDraws: consumed(),
    blockSeq,
  };
}

/** The next layout, once every word of the last one is spelled. */
function refillBoard(state: SyllableState): SyllableState {
  const { blocks, wordQueue } = state;
  if (wordQueue.length === 0 || blocks.some(({ status }) => status === 'active')) return state;
  const { random, consumed } = rngFrom(state);
  const layout = layOut(wordQueue, random, state.blockSeq);
  const placedIds = layout.placed.map(({ wordId }) => wordId);
  return {
    ...state,
    blocks: layout.blocks,
    // A word that waits twice is asked once.
    wordQueue: wordQueue.filter(({ wordId }) => !placedIds.includes(wordId)),
    rngDraws: consumed(),
    blockSeq: layout.blockSeq,
  };
}

function append(state: SyllableState, deal: GameDeal): SyllableState {
  const playable = playableWords(deal);
  if (heartsStatus(state) === 'ended' || playable.length === 0) return state;
  const { wordQueue, gameWords, dealtIds, isInfiniteMode } = state;
  const { random, consumed } = rngFrom(state);
  const shuffled = shuffleArray(playable, random);
  const fresh = playable.filter(({ wordId }) => !dealtIds.includes(wordId));
  const next: SyllableState = {
    ...state,
    ...(isInfiniteMode
      ? { wordQueue: shuffled, gameWords: [...gameWords, ...playable] }
      : {
          wordQueue: [...wordQueue, ...shuffled],
          gameWords: [...gameWords, ...fresh],
          dealtIds: [...dealtIds, ...fresh.map(({ wordId }) => wordId)],
        }),
    rngDraws: consumed(),
  };
  return next.blocks.length === 0 ? refillBoard(next) : next;
}

// Spelling

const isNext = (last: SyllableBlock, { wordId, position }: SyllableBlock) =>
  last.wordId === wordId && last.position + 1 === position;

const activeBlock = (state: SyllableState, blockId: string) =>
  state.blocks.find(({ id, status }) => id === blockId && status === 'active');

function selectBlock(state: SyllableState, blockId: string): SyllableTransition {
  const block = activeBlock(state, blockId);
  if (!block || heartsStatus(state) !== 'playing') return unchanged(state);
  const { selected } = state;
  if (selected.length === 0) return unchanged({ ...state, selected: [blockId] });
  const lastId = selected.at(-1);
  if (lastId === blockId) return unchanged({ ...state, selected: selected.slice(0, -1) });
  const last = state.blocks.find(({ id }) => id === lastId);
  if (!last) throw new Error(`选中块不在盘面上：${lastId}`);
  if (!isNext(last, block)) {
    return {
      state: {
        ...state,
        ...afterMistake(state),
        selected: [],
        mistakes: state.mistakes + 1,
        errorBlockIds: selected,
      },
      effects: [
        ...errorEffects(selected),
        { type: 'schedule', afterMs: ERROR_FLASH_MS, action: { type: 'clearError' } },
      ],
    };
  }
  const spelled = [...selected, blockId];
  return spelled.length === block.totalSyllables
    ? completeWord(state, block, spelled)
    : unchanged({ ...state, selected: spelled });
}

function completeWord(
  state: SyllableState,
  { wordId, totalSyllables }: SyllableBlock,
  blockIds: string[],
): SyllableTransition {
  if (!state.gameWords.some((word) => word.wordId === wordId)) {
    throw new Error(`盘面上的词不在本局词表里：${wordId}`);
  }
  const score = scoreWithCombo(SCORE_PER_SYLLABLE * totalSyllables, state.combo);
  const next: SyllableState = {
    ...state,
    ...afterHit(state, score),
    wordsMatched: state.wordsMatched + 1,
    selected: [],
    completedOrder: [...state.completedOrder, wordId],
    gameWords: state.gameWords.map((word) =>
      word.wordId === wordId ? { ...word, isCompleted: true } : word,
    ),
    blocks: state.blocks.map((block) =>
      blockIds.includes(block.id) ? { ...block, status: 'removing' } : block,
    ),
  };
  return {
    state: next,
    effects: [
      resolvedEffect(wordId),
      { type: 'playAudio', cardId: wordId, part: 'word' },
      { type: 'haptic', kind: 'success' },
      gainEffect(wordId, score, next.combo),
      { type: 'schedule', afterMs: REMOVE_ANIMATION_MS, action: { type: 'removeMatched', blockIds } },
    ],
  };
}

function reduce(state: SyllableState, action: SyllableAction | SyllableStep): SyllableTransition {
  switch (action.type) {
    case 'selectBlock':
      return selectBlock(state, action.blockId);
    case 'removeMatched':
      return {
        state: { ...state, blocks: state.blocks.filter(({ id }) => !action.blockIds.includes(id)) },
        effects: [{ type: 'schedule', afterMs: REFILL_DELAY_MS, action: { type: 'refill' } }],
      };
    case 'refill':
      return unchanged(refillBoard(state));
    case 'clearError':
      return unchanged(withChanges(state, { errorBlockIds: [] }));
    default:
      return unchanged(changeRun(state, action.type, { selected: [] }));
  }
}

function summarize(state: SyllableState): GameSummary {
  const completed = state.gameWords.filter(({ isCompleted }) => isCompleted);
  return summarizeRun(state, 'wordsMatched', {
    hits: state.wordsMatched,
    mistakes: state.mistakes,
    cards: [...new Set(completed.map(({ wordId }) => wordId))].map((cardId) => ({
      cardId,
      outcome: { result: 'solved', assisted: false },
    })),
  });
}

export const engine: GameEngine<SyllableState, SyllableAction, SyllableStep> = {
  id: GAME_TYPE,
  actionSchema: SyllableActionSchema,
  isAnswerAction: (state, action) => {
    if (action.type !== 'selectBlock') return false;
    const { blocks, selected } = state;
    const last = blocks.find(({ id }) => id === selected.at(-1));
    const block = activeBlock(state, action.blockId);
    return !!last && !!block && isNext(last, block) && selected.length + 1 === block.totalSyllables;
  },
  canApply: ({ blocks }, action) =>
    action.type !== 'selectBlock' || blocks.some(({ id }) => id === action.blockId),
  init,
  reduce,
  append,
  needsDeal: (state) =>
    heartsStatus(state) === 'playing' && state.blocks.length === 0 && state.wordQueue.length === 0,
  status: heartsStatus,
  revive: (state) => changeRun(state, 'revive', {}),
  enterInfinite: (state) => changeRun(state, 'enterInfinite', { selected: [] }),
  summarize,
};
