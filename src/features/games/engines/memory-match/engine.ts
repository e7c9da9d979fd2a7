/** Cards show themselves for some seconds, then turn face down; two at a time are turned to find the pairs. */
import { z } from 'zod';

import { perGameItemLimit } from '@/features/gameKit/itemAllowances';
import { rngFrom } from '@/features/gameKit/seededRandom';
import type { Difficulty } from '@/features/gameKit/vocabulary';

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
import { calculateMatchScore, DIFFICULTY_CONFIGS, GAME_TYPE, TIMING } from './rules';

export interface MemoryTile extends PairTile {
  /** "chinese" is the translation, in whichever language. */
  type: 'thai' | 'chinese';
  content: string;
  ipa?: string;
  /** The word's place on this board. */
  colorIndex: number;
  /** Face up. */
  isFlipped: boolean;
}

export interface MemoryState extends HeartsRun {
  difficulty: Difficulty;
  /** Of this board. */
  cards: MemoryTile[];
  /** Ids of the cards turned in this attempt, two at most. */
  flipped: string[];
  words: GameCard[];
  wordQueue: GameCard[];
  /** By card id. */
  outcomes: Record<string, CardOutcome>;
  /** Card ids, the oldest first. */
  completedOrder: string[];
  errorCardIds: string[];
  phase: 'memorizing' | 'playing';
  /** Seconds. */
  memoryTimeRemaining: number;
  pairsMatched: number;
  mistakeCount: number;
  peekUsed: number;
  peekLimit: number;
  /** Of the board. */
  roundNumber: number;
  /** The number in the last card's id. */
  cardSeq: number;
}

export const MemoryActionSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('flipCard'), cardId: tappedId }),
  /** A second of the countdown. */
  plainAction('tick'),
  plainAction('peek'),
  ...RUN_ACTIONS,
]);
export type MemoryAction = z.infer<typeof MemoryActionSchema>;

type MemoryStep =
  | { type: 'judge' }
  | { type: 'beginRemove' | 'finishRemove' | 'flipBack'; cardIds: string[] }
  | { type: 'clearError' };

type MemoryTransition = Transition<MemoryState, MemoryStep>;

// Boards

function tilesOf({ card, pairId, colorIndex, thai, translation }: PlacedPair): MemoryTile[] {
  const shared = {
    pairId,
    cardId: card.id,
    globalWordId: card.globalWordId,
    colorIndex,
    isFlipped: true,
    isMatched: false,
    isRemoving: false,
    isRemoved: false,
  };
  return [
    { ...shared, ...thai, type: 'thai', content: card.thai, ...(card.ipa && { ipa: card.ipa }) },
    { ...shared, ...translation, type: 'chinese', content: card.translation },
  ];
}

function dealBoard(
  state: Pick<MemoryState, 'difficulty' | 'seed' | 'rngDraws' | 'cardSeq'>,
  words: GameCard[],
) {
  const config = DIFFICULTY_CONFIGS[state.difficulty];
  const { random, consumed } = rngFrom(state);
  const { pairs, lastId } = placePairs(words, config, { prefix: 'c', last: state.cardSeq, random });
  return {
    cards: pairs.flatMap(tilesOf),
    wordQueue: words.slice(pairs.length),
    flipped: [],
    phase: 'memorizing',
    memoryTimeRemaining: config.memoryDuration,
    cardSeq: lastId,
    rngDraws: consumed(),
  } satisfies Partial<MemoryState>;
}

function init(start: GameInit): MemoryState {
  const { cards } = dealOfKind(start.deal, 'cards', '记忆翻牌只发词卡');
  const { difficulty } = start;
  if (!difficulty) throw new Error('记忆翻牌需要开局难度（会话层记这一局选的档位）');
  const run = beginHeartsRun(GAME_TYPE, start);
  return {
    ...run,
    difficulty,
    ...dealBoard({ ...run, difficulty, cardSeq: 0 }, cards),
    words: [...cards],
    outcomes: {},
    completedOrder: [],
    errorCardIds: [],
    pairsMatched: 0,
    mistakeCount: 0,
    peekUsed: 0,
    peekLimit: perGameItemLimit(GAME_TYPE, 'peek'),
    roundNumber: 1,
  };
}

/** The next board, once this one is cleared. */
function refillBoard(state: MemoryState): MemoryState {
  if (state.wordQueue.length === 0 || !isCleared(state.cards)) return state;
  return { ...state, ...dealBoard(state, state.wordQueue), roundNumber: state.roundNumber + 1 };
}

function append(state: MemoryState, deal: GameDeal): MemoryState {
  const { cards } = dealOfKind(deal, 'cards', '记忆翻牌只发词卡');
  if (heartsStatus(state) === 'ended' || (cards.length === 0 && !state.isInfiniteMode)) return state;
  return refillBoard({ ...state, ...queueWords(state, cards, { repeats: true }) });
}

// Memorising

function tick(state: MemoryState): MemoryState {
  if (state.phase !== 'memorizing' || heartsStatus(state) === 'ended') return state;
  const memoryTimeRemaining = state.memoryTimeRemaining - 1;
  if (memoryTimeRemaining > 0) return { ...state, memoryTimeRemaining };
  return {
    ...state,
    memoryTimeRemaining: 0,
    phase: 'playing',
    flipped: [],
    cards: state.cards.map((card) => (card.isMatched ? card : { ...card, isFlipped: false })),
  };
}

function peek(state: MemoryState): MemoryState {
  if (heartsStatus(state) === 'ended' || state.peekUsed >= state.peekLimit) return state;
  return {
    ...state,
    phase: 'memorizing',
    memoryTimeRemaining: DIFFICULTY_CONFIGS[state.difficulty].memoryDuration,
    cards: state.cards.map((card) => (card.isRemoved ? card : { ...card, isFlipped: true })),
    flipped: [],
    peekUsed: state.peekUsed + 1,
  };
}

// Turning cards

/** Whether a tap turns this card. */
function canFlip({ cards, phase }: MemoryState, cardId: string): boolean {
  const card = cards.find(({ id }) => id === cardId);
  return phase === 'playing' && !!card && !card.isMatched && !card.isRemoving && !card.isFlipped;
}

function flipCard(state: MemoryState, cardId: string): MemoryTransition {
  const { cards, flipped } = state;
  if (heartsStatus(state) !== 'playing' || flipped.length >= 2 || !canFlip(state, cardId)) {
    return unchanged(state);
  }
  return {
    state: {
      ...state,
      cards: changeTiles(cards, [cardId], { isFlipped: true }),
      flipped: [...flipped, cardId],
    },
    effects:
      flipped.length === 1
        ? [{ type: 'schedule', afterMs: TIMING.judgeDelay, action: { type: 'judge' } }]
        : [],
  };
}

function judge(state: MemoryState): MemoryTransition {
  const { cards, flipped } = state;
  if (flipped.length !== 2) return unchanged(state);
  const [first, second] = flipped.map((cardId) => cards.find(({ id }) => id === cardId));
  if (!first || !second) throw new Error(`判定的牌不在盘面上：${flipped.join(' / ')}`);
  return isMatchingPair(first, second) ? matchPair(state, [first, second]) : missPair(state, [first, second]);
}

function matchPair(state: MemoryState, pair: MemoryTile[]): MemoryTransition {
  const cardIds = pair.map(({ id }) => id);
  const solved = solvedCardId(pair);
  const score = calculateMatchScore(state.difficulty, state.combo);
  const resolved = resolvedEffect(solved);
  const next: MemoryState = {
    ...state,
    ...afterHit(state, score),
    pairsMatched: state.pairsMatched + 1,
    flipped: [],
    cards: changeTiles(state.cards, cardIds, { isMatched: true }),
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
      { type: 'schedule', afterMs: TIMING.matchGlow, action: { type: 'beginRemove', cardIds } },
    ],
  };
}

/** Both cards stay turned until they turn back, so that no third one can be. */
function missPair(state: MemoryState, pair: MemoryTile[]): MemoryTransition {
  const cardIds = pair.map(({ id }) => id);
  const words = new Set(pair.map(({ cardId }) => cardId));
  const touched = [...words].filter((cardId) => !Object.hasOwn(state.outcomes, cardId));
  const outcome = { result: 'touched' } as const;
  return {
    state: {
      ...state,
      ...afterMistake(state),
      mistakeCount: state.mistakeCount + 1,
      errorCardIds: cardIds,
      outcomes: { ...state.outcomes, ...Object.fromEntries(touched.map((cardId) => [cardId, outcome])) },
    },
    effects: [
      ...touched.map((cardId) => ({ type: 'cardResolved', cardId, outcome }) as const),
      ...errorEffects(cardIds),
      { type: 'schedule', afterMs: TIMING.errorShake, action: { type: 'clearError' } },
      { type: 'schedule', afterMs: TIMING.flipBackDelay, action: { type: 'flipBack', cardIds } },
    ],
  };
}

function flipBack(state: MemoryState, cardIds: string[]): MemoryState {
  const cards = state.cards.map((card) =>
    cardIds.includes(card.id) && !card.isMatched ? { ...card, isFlipped: false } : card,
  );
  return { ...state, cards, flipped: [] };
}

function reduce(state: MemoryState, action: MemoryAction | MemoryStep): MemoryTransition {
  switch (action.type) {
    case 'flipCard':
      return flipCard(state, action.cardId);
    case 'tick':
      return unchanged(tick(state));
    case 'peek':
      return unchanged(peek(state));
    case 'judge':
      return judge(state);
    case 'beginRemove': {
      const { cardIds } = action;
      return {
        state: { ...state, cards: changeTiles(state.cards, cardIds, { isRemoving: true }) },
        effects: [
          { type: 'schedule', afterMs: TIMING.removeDuration, action: { type: 'finishRemove', cardIds } },
        ],
      };
    }
    case 'finishRemove': {
      const cards = changeTiles(state.cards, action.cardIds, { isRemoving: false, isRemoved: true });
      return unchanged(refillBoard({ ...state, cards }));
    }
    case 'flipBack':
      return unchanged(flipBack(state, action.cardIds));
    case 'clearError':
      return unchanged(withChanges(state, { errorCardIds: [] }));
    default:
      return unchanged(changeRun(state, action.type, { flipped: [] }));
  }
}

export const engine: GameEngine<MemoryState, MemoryAction, MemoryStep> = {
  id: GAME_TYPE,
  actionSchema: MemoryActionSchema,
  isAnswerAction: (state, action) =>
    action.type === 'flipCard' &&
    heartsStatus(state) === 'playing' &&
    state.flipped.length === 1 &&
    canFlip(state, action.cardId),
  canApply: ({ phase, cards }, action) =>
    action.type !== 'flipCard' || (phase === 'playing' && cards.some(({ id }) => id === action.cardId)),
  init,
  reduce,
  append,
  needsDeal: (state) =>
    heartsStatus(state) === 'playing' && isCleared(state.cards) && state.wordQueue.length === 0,
  status: heartsStatus,
  revive: (state) => changeRun(state, 'revive', {}),
  enterInfinite: (state) => changeRun(state, 'enterInfinite', { flipped: [] }),
  summarize: (state) =>
    summarizeRun(state, 'pairsMatched', {
      hits: state.pairsMatched,
      mistakes: state.mistakeCount,
      cards: answeredCards(state),
      items: { peek: state.peekUsed },
    }),
};
