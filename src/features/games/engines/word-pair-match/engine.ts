/** Words and their translations lie mixed on the board; tapping one of each removes the pair. */
import { z } from 'zod';

import { perGameItemLimit } from '@/features/gameKit/itemAllowances';
import { rngFrom } from '@/features/gameKit/seededRandom';

import { answeredCards, dealOfKind } from '../cards';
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
  summarizeRun,
  withChanges,
} from '../heartsRun';
import {
  changeTiles,
  isCleared,
  isMatchingPair,
  type PairTile,
  type PlacedPair,
  placePairs,
  queueWords,
  solvedCardId,
} from '../pairBoard';
import { heartsStatus, plainAction, tappedId, unchanged } from '../rules';
import type { CardOutcome, GameCard, GameDeal, GameEngine, GameInit, Transition } from '../types';
import {
  calculateMatchScore,
  DIFFICULTY_CONFIGS,
  GAME_TYPE,
  type PairDifficulty,
  requirePairDifficulty,
  TIMING,
} from './rules';

export interface PairBlock extends PairTile {
  type: 'thai' | 'translation';
  content: string;
  ipa?: string;
  /** Which of the word's senses the card teaches, of how many. */
  senseOrdinal?: number;
  senseCount?: number;
  /** The word's place on this board. */
  colorIndex: number;
  isSelected: boolean;
}

export interface PairState extends HeartsRun {
  difficulty: PairDifficulty;
  /** Of this board, with those removed. */
  blocks: PairBlock[];
  /** As they were tapped, two at most. */
  selectedIds: string[];
  words: GameCard[];
  wordQueue: GameCard[];
  /** By card id. */
  outcomes: Record<string, CardOutcome>;
  /** Card ids, the oldest first. */
  completedOrder: string[];
  errorBlockIds: string[];
  /** The pair of the hint on show. */
  hintedBlockIds: string[];
  pairsMatched: number;
  mistakeCount: number;
  hintUsed: number;
  hintLimit: number;
  /** The server had no further words. */
  exhausted: boolean;
  /** Of the board. */
  roundNumber: number;
  /** The number in the last block's id. */
  blockSeq: number;
}

export const PairActionSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('selectBlock'), blockId: tappedId }),
  plainAction('hint'),
  plainAction('clearHint'),
  ...RUN_ACTIONS,
]);
export type PairAction = z.infer<typeof PairActionSchema>;

type PairStep =
  | { type: 'judge' }
  | { type: 'beginRemove' | 'finishRemove'; blockIds: string[] }
  | { type: 'clearError' };

type PairTransition = Transition<PairState, PairStep>;

// Boards

function blocksOf({ card, pairId, colorIndex, thai, translation }: PlacedPair): PairBlock[] {
  const shared = {
    pairId,
    cardId: card.id,
    globalWordId: card.globalWordId,
    senseOrdinal: card.senseOrdinal,
    senseCount: card.senseCount,
    colorIndex,
    isSelected: false,
    isMatched: false,
    isRemoving: false,
    isRemoved: false,
  };
  return [
    { ...shared, ...thai, type: 'thai', content: card.thai, ...(card.ipa && { ipa: card.ipa }) },
    { ...shared, ...translation, type: 'translation', content: card.translation },
  ];
}

function dealBoard(
  state: Pick<PairState, 'difficulty' | 'seed' | 'rngDraws' | 'blockSeq'>,
  words: GameCard[],
) {
  const { random, consumed } = rngFrom(state);
  const ids = { prefix: 'b', last: state.blockSeq, random };
  const { pairs, lastId } = placePairs(words, DIFFICULTY_CONFIGS[state.difficulty], ids);
  return {
    blocks: pairs.flatMap(blocksOf),
    wordQueue: words.slice(pairs.length),
    selectedIds: [],
    blockSeq: lastId,
    rngDraws: consumed(),
  } satisfies Partial<PairState>;
}

function init(start: GameInit): PairState {
  const { cards } = dealOfKind(start.deal, 'cards', '单词配对只发词卡');
  const difficulty = requirePairDifficulty(start.difficulty);
  const run = beginHeartsRun(GAME_TYPE, start);
  return {
    ...run,
    difficulty,
    ...dealBoard({ ...run, difficulty, blockSeq: 0 }, cards),
    words: [...cards],
    outcomes: {},
    completedOrder: [],
    errorBlockIds: [],
    hintedBlockIds: [],
    pairsMatched: 0,
    mistakeCount: 0,
    hintUsed: 0,
    hintLimit: perGameItemLimit(GAME_TYPE, 'hint'),
    exhausted: false,
    roundNumber: 1,
  };
}

/** The next board, once this one is cleared. */
function refillBoard(state: PairState): PairState {
  if (state.wordQueue.length === 0 || !isCleared(state.blocks)) return state;
  return { ...state, ...dealBoard(state, state.wordQueue), roundNumber: state.roundNumber + 1 };
}

function append(state: PairState, deal: GameDeal): PairState {
  const { cards } = dealOfKind(deal, 'cards', '单词配对只发词卡');
  if (heartsStatus(state) === 'ended') return state;
  if (cards.length === 0 && !state.isInfiniteMode) return withChanges(state, { exhausted: true });
  return refillBoard({ ...state, ...queueWords(state, cards, { repeats: false }) });
}

// Pairs

const isActive = ({ isMatched, isRemoving, isRemoved }: PairBlock) => !isMatched && !isRemoving && !isRemoved;

const activeBlock = (state: PairState, blockId: string) =>
  state.blocks.find((block) => block.id === blockId && isActive(block));

function selectBlock(state: PairState, blockId: string): PairTransition {
  const { blocks, selectedIds } = state;
  const block = activeBlock(state, blockId);
  if (!block || heartsStatus(state) !== 'playing') return unchanged(state);
  const withSelection = (ids: string[]): PairState => ({
    ...state,
    selectedIds: ids,
    blocks: blocks.map((one) =>
      one.isSelected === ids.includes(one.id) ? one : { ...one, isSelected: !one.isSelected },
    ),
  });
  if (block.isSelected) return unchanged(withSelection(selectedIds.filter((id) => id !== blockId)));
  if (selectedIds.length >= 2) return unchanged(state);

  // A second one of the same kind takes the place of the first.
  const others = selectedIds.filter((id) => blocks.find((one) => one.id === id)?.type !== block.type);
  const next = withSelection([...others, blockId]);
  return {
    state: next,
    effects:
      next.selectedIds.length === 2
        ? [{ type: 'schedule', afterMs: TIMING.judgeDelay, action: { type: 'judge' } }]
        : [],
  };
}

function judgeSelection(state: PairState): PairTransition {
  const { blocks, selectedIds } = state;
  if (selectedIds.length !== 2) return unchanged(state);
  const [first, second] = selectedIds.map((blockId) => blocks.find(({ id }) => id === blockId));
  if (!first || !second) throw new Error(`判定的块不在盘面上：${selectedIds.join(' / ')}`);
  return isMatchingPair(first, second) ? matchPair(state, [first, second]) : missPair(state);
}

function matchPair(state: PairState, pair: PairBlock[]): PairTransition {
  const { selectedIds: blockIds } = state;
  const solved = solvedCardId(pair);
  const score = calculateMatchScore(state.difficulty, state.combo);
  const resolved = resolvedEffect(solved);
  const next: PairState = {
    ...state,
    ...afterHit(state, score),
    pairsMatched: state.pairsMatched + 1,
    selectedIds: [],
    blocks: changeTiles(state.blocks, blockIds, { isSelected: false, isMatched: true }),
    outcomes: { ...state.outcomes, [solved]: resolved.outcome },
    completedOrder: [...state.completedOrder, solved],
  };
  return {
    state: next,
    effects: [
      resolved,
      { type: 'haptic', kind: 'success' },
      gainEffect(solved, score, next.combo),
      { type: 'playAudio', cardId: solved, part: 'word' },
      { type: 'schedule', afterMs: TIMING.matchGlow, action: { type: 'beginRemove', blockIds } },
    ],
  };
}

function missPair(state: PairState): PairTransition {
  const { selectedIds } = state;
  return {
    state: {
      ...state,
      ...afterMistake(state),
      mistakeCount: state.mistakeCount + 1,
      selectedIds: [],
      blocks: changeTiles(state.blocks, selectedIds, { isSelected: false }),
      errorBlockIds: selectedIds,
    },
    effects: [
      ...errorEffects(selectedIds),
      { type: 'schedule', afterMs: TIMING.errorFlash, action: { type: 'clearError' } },
    ],
  };
}

/** Shows a pair by chance. */
function showHint(state: PairState): PairState {
  const { blocks, hintedBlockIds, hintUsed, hintLimit } = state;
  const active = blocks.filter(isActive);
  if (heartsStatus(state) !== 'playing' || hintUsed >= hintLimit) return state;
  if (hintedBlockIds.length > 0 || active.length < 2) return state;
  const { random, consumed } = rngFrom(state);
  const picked = active[Math.floor(random() * active.length)];
  const partner = active.find((block) => block !== picked && isMatchingPair(picked, block));
  return {
    ...state,
    ...(partner && { hintedBlockIds: [picked.id, partner.id], hintUsed: hintUsed + 1 }),
    rngDraws: consumed(),
  };
}

function reduce(state: PairState, action: PairAction | PairStep): PairTransition {
  switch (action.type) {
    case 'selectBlock':
      return selectBlock(state, action.blockId);
    case 'hint':
      return unchanged(showHint(state));
    case 'clearHint':
      return unchanged(withChanges(state, { hintedBlockIds: [] }));
    case 'judge':
      return judgeSelection(state);
    case 'beginRemove': {
      const { blockIds } = action;
      return {
        state: { ...state, blocks: changeTiles(state.blocks, blockIds, { isRemoving: true }) },
        effects: [
          { type: 'schedule', afterMs: TIMING.removeDuration, action: { type: 'finishRemove', blockIds } },
        ],
      };
    }
    case 'finishRemove': {
      const blocks = changeTiles(state.blocks, action.blockIds, { isRemoving: false, isRemoved: true });
      return unchanged(refillBoard({ ...state, blocks }));
    }
    case 'clearError':
      return unchanged(withChanges(state, { errorBlockIds: [] }));
    case 'enterInfinite':
      return unchanged(enterInfinite(state));
    default:
      return unchanged(changeRun(state, action.type, { selectedIds: [], hintedBlockIds: [] }));
  }
}

const enterInfinite = (state: PairState) => changeRun(state, 'enterInfinite', { exhausted: false });

export const engine: GameEngine<PairState, PairAction, PairStep> = {
  id: GAME_TYPE,
  actionSchema: PairActionSchema,
  isAnswerAction: (state, action) => {
    if (action.type !== 'selectBlock' || heartsStatus(state) !== 'playing') return false;
    const { blocks, selectedIds } = state;
    const block = activeBlock(state, action.blockId);
    const selected = blocks.find(({ id }) => id === selectedIds[0]);
    return selectedIds.length === 1 && !!block && !!selected && selected.type !== block.type;
  },
  canApply: ({ blocks }, action) =>
    action.type !== 'selectBlock' || blocks.some(({ id }) => id === action.blockId),
  init,
  reduce,
  append,
  needsDeal: (state) =>
    heartsStatus(state) === 'playing' &&
    state.blocks.length > 0 &&
    isCleared(state.blocks) &&
    state.wordQueue.length === 0,
  status: heartsStatus,
  revive: (state) => changeRun(state, 'revive', {}),
  enterInfinite,
  summarize: (state) =>
    summarizeRun(state, 'pairsMatched', {
      hits: state.pairsMatched,
      mistakes: state.mistakeCount,
      cards: answeredCards(state),
      items: { hint: state.hintUsed },
    }),
};
