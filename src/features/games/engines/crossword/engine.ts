/** Crossing Thai words, typed from their meanings, board after board. */
import { z } from 'zod';

import { perGameItemLimit } from '@/features/gameKit/itemAllowances';

import { dealOfKind, isEndedCard } from '../cards';
import { heartsStatus, spentItems, typedChar, unchanged, wholePercent } from '../rules';
import type {
  AnsweredCard,
  GameDeal,
  GameEffect,
  GameEngine,
  GameInit,
  GameStatus,
  GameSummary,
  Transition,
} from '../types';
import {
  CROSSWORD_HINT_KINDS,
  GAME_TYPE,
  MAX_WORDS_PER_GAME,
  PREFETCH_REMAINING_WORDS,
  REVIVE_CONFIG,
} from './rules';
import {
  backspace,
  boardCards,
  createCrosswordSession,
  type CrosswordSession,
  isComplete,
  nextBoard,
  revealCurrentCell,
  revealEntry,
  reviveHearts,
  selectCell,
  selectEntry,
  sessionScore,
  solvedOutcome,
  spendHintAssist,
  stepEntry,
  settledOutcome,
  toggleDirection,
  typeChar,
} from './session';

/** Game time since the start. The session writes it in. */
const atMs = z.int().min(0);
const timedAction = <Type extends string>(type: Type) => z.object({ type: z.literal(type), atMs });

export const CrosswordActionSchema = z.discriminatedUnion('type', [
  timedAction('selectCell').extend({ key: z.string().regex(/^\d,\d$/) }),
  timedAction('selectEntry').extend({ entry: z.int().min(0) }),
  timedAction('toggleDirection'),
  timedAction('stepEntry').extend({ step: z.union([z.literal(1), z.literal(-1)]) }),
  timedAction('typeChar').extend({ char: typedChar }),
  timedAction('backspace'),
  timedAction('spendHintAssist').extend({ kind: z.enum(CROSSWORD_HINT_KINDS) }),
  timedAction('revealCurrentCell'),
  timedAction('revealEntry'),
  timedAction('revive'),
  timedAction('giveUp'),
  timedAction('pause'),
  timedAction('resume'),
]);
export type CrosswordAction = z.infer<typeof CrosswordActionSchema>;

type CrosswordTransition = Transition<CrosswordSession, never>;

const WRONG_DEAL = '填字只发棋盘';

function init({ deal }: GameInit): CrosswordSession {
  return createCrosswordSession(dealOfKind(deal, 'crossword', WRONG_DEAL).puzzle, {
    assistLimit: perGameItemLimit(GAME_TYPE, 'spellingAssist'),
    revealWordLimit: perGameItemLimit(GAME_TYPE, 'revealWord'),
    reviveLimit: perGameItemLimit(GAME_TYPE, 'revive'),
  });
}

/** The board's time stands still from its last word on. */
export const advance = (state: CrosswordSession, now: number): CrosswordSession =>
  isComplete(state) || now <= state.atMs ? state : { ...state, atMs: now };

/** What a step did to the words: mistakes and solutions. */
export const judgedEffects = (before: CrosswordSession, after: CrosswordSession): GameEffect<never>[] =>
  after.puzzle.entries.flatMap(({ id }, index) => {
    const effects: GameEffect<never>[] = [];
    if (after.errors[index] > before.errors[index]) {
      effects.push({ type: 'flashError', target: id }, { type: 'haptic', kind: 'error' });
    }
    if (after.solved[index] && !before.solved[index]) {
      const outcome = solvedOutcome(after, index);
      effects.push(
        { type: 'cardResolved', cardId: id, outcome },
        { type: 'haptic', kind: outcome.result === 'failed' ? 'error' : 'success' },
      );
    }
    return effects;
  });

/** `after` is null for what was refused. */
const judged = (before: CrosswordSession, after: CrosswordSession | null): CrosswordTransition =>
  after ? { state: after, effects: judgedEffects(before, after) } : unchanged(before);

export function reviveSession(state: CrosswordSession): CrosswordSession {
  const { items, reviveLimit } = state;
  if (items.revive >= reviveLimit) return state;
  const revived = reviveHearts(state, REVIVE_CONFIG.HEARTS_TO_RESTORE);
  return revived === state ? state : { ...revived, items: { ...items, revive: items.revive + 1 } };
}

function reduce(before: CrosswordSession, action: CrosswordAction): CrosswordTransition {
  switch (action.type) {
    case 'pause':
    case 'resume': {
      const paused = action.type === 'pause';
      return unchanged(before.paused === paused ? before : advance({ ...before, paused }, action.atMs));
    }
    case 'giveUp':
      return unchanged(before.ended ? before : { ...before, ended: true });
    case 'revive':
      return unchanged(reviveSession(before));
  }
  if (before.paused) return unchanged(before);
  const state = advance(before, action.atMs);
  switch (action.type) {
    case 'selectCell':
      return unchanged(selectCell(state, action.key));
    case 'selectEntry':
      return unchanged(selectEntry(state, action.entry));
    case 'toggleDirection':
      return unchanged(toggleDirection(state));
    case 'stepEntry':
      return unchanged(stepEntry(state, action.step));
    case 'typeChar':
      return judged(state, typeChar(state, action.char));
    case 'backspace':
      return judged(state, backspace(state));
    case 'spendHintAssist': {
      const helped = spendHintAssist(state, action.kind);
      if (!helped || action.kind === 'ipa') return unchanged(helped ?? state);
      const { id: cardId } = state.puzzle.entries[state.selected.entry];
      return { state: helped, effects: [{ type: 'playAudio', cardId, part: 'word', onDemand: true }] };
    }
    case 'revealCurrentCell':
      return judged(state, revealCurrentCell(state));
    case 'revealEntry':
      return judged(state, revealEntry(state));
  }
}

export function statusOf(state: CrosswordSession): GameStatus {
  const status = heartsStatus({ ...state, reviveUsed: state.items.revive });
  const isOver = state.wordsDealt >= MAX_WORDS_PER_GAME && isComplete(state);
  return status === 'playing' && isOver ? 'ended' : status;
}

function append(state: CrosswordSession, deal: GameDeal): CrosswordSession {
  const { puzzle } = dealOfKind(deal, 'crossword', WRONG_DEAL);
  if (statusOf(state) === 'ended') return state;
  if (!isComplete(state)) throw new Error('上一盘还没填完，不能换盘');
  const excess = state.wordsDealt + puzzle.entries.length - MAX_WORDS_PER_GAME;
  if (excess > 0) throw new Error(`一局最多 ${MAX_WORDS_PER_GAME} 个词，这一盘超出 ${excess} 个`);
  return nextBoard(state, puzzle);
}

/** Asked after every change: true from a board's last words on. */
export function shouldPrefetchNextBoard(state: CrosswordSession): boolean {
  const open = state.solved.filter((isSolved) => !isSolved).length;
  return statusOf(state) === 'playing' && open > 0 && open <= PREFETCH_REMAINING_WORDS;
}

function summarize(state: CrosswordSession): GameSummary {
  const settled = state.history.flatMap(({ entries }) => entries);
  const cards: AnsweredCard[] = [
    ...settled.map(({ entry, outcome }) => ({ cardId: entry.id, outcome: settledOutcome(outcome) })),
    ...boardCards(state),
  ];
  const ended = cards.filter(isEndedCard);
  const solved = ended.flatMap(({ outcome }) => (outcome.result === 'solved' ? outcome : []));
  const clean = solved.filter(({ assisted }) => !assisted);
  const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);
  return {
    score: sessionScore(state),
    isPerfect: ended.length > 0 && clean.length === ended.length,
    durationMs: sum(state.history.map(({ elapsedMs }) => elapsedMs)) + state.atMs - state.boardStartedAtMs,
    mistakes: sum([...settled.map(({ errors }) => errors), ...state.errors]),
    maxCombo: clean.length,
    cards,
    items: spentItems(state.items),
    infiniteUsed: false,
    won: state.hearts > 0,
    stats: { wordsMatched: solved.length, accuracy: wholePercent(solved.length, ended.length, 0) },
  };
}

export const engine: GameEngine<CrosswordSession, CrosswordAction> = {
  id: GAME_TYPE,
  actionSchema: CrosswordActionSchema,
  isAnswerAction: (state, action) =>
    action.type === 'typeChar' && judgedEffects(state, typeChar(state, action.char)).length > 0,
  canApply(state, action) {
    if (action.type === 'selectCell') return Object.hasOwn(state.cells, action.key);
    return action.type !== 'selectEntry' || action.entry < state.puzzle.entries.length;
  },
  init,
  reduce,
  append,
  needsDeal: (state) => statusOf(state) === 'playing' && isComplete(state),
  status: statusOf,
  revive: reviveSession,
  summarize,
};
