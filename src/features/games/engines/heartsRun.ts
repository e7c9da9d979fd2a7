/**
 * What syllable match, memory match and word pair match have in common: a run goes on board by board until the hearts are
 * gone, and each hit right after another is worth more.
 */
import { perGameItemLimit } from '@/features/gameKit/itemAllowances';
import type { GameId } from '@/features/gameKit/vocabulary';
import { REVIVE_LIMITS } from '@/services/featureLimits';

import { heartsStatus, plainAction, reviveHearts, spentItems, wholePercent } from './rules';
import type { AnsweredCard, GameEffect, GameInit, GameSummary } from './types';

export const HEARTS_RULES = { comboMultiplier: 0.5, heartsPerGame: 5, perfectBonus: 500 } as const;

/** A revive never gives back more than the run began with. */
export const REVIVE_HEARTS = REVIVE_LIMITS.HEARTS_TO_RESTORE;

export interface HeartsRun {
  score: number;
  /** Hits in a row. */
  combo: number;
  maxCombo: number;
  hearts: number;
  maxHearts: number;
  /** Until the first mistake. */
  isPerfect: boolean;
  reviveUsed: number;
  reviveLimit: number;
  isInfiniteMode: boolean;
  ended: boolean;
  isVictory: boolean;
  seed: number;
  rngDraws: number;
}

export function beginHeartsRun(gameId: GameId, { mode, seed }: GameInit): HeartsRun {
  return {
    score: 0,
    combo: 0,
    maxCombo: 0,
    hearts: HEARTS_RULES.heartsPerGame,
    maxHearts: HEARTS_RULES.heartsPerGame,
    isPerfect: true,
    reviveUsed: 0,
    reviveLimit: perGameItemLimit(gameId, 'revive'),
    isInfiniteMode: mode === 'infinite',
    ended: false,
    isVictory: false,
    seed,
    rngDraws: 0,
  };
}

/** The very same state when the changes are none: a list that was empty stays the same empty list. */
export function withChanges<State extends object>(state: State, changes: Partial<State>): State {
  const isSame = (before: unknown, after: unknown) =>
    before === after ||
    (Array.isArray(before) && Array.isArray(after) && before.length === 0 && after.length === 0);
  const names = Object.keys(changes) as (keyof State)[];
  return names.every((name) => isSame(state[name], changes[name])) ? state : { ...state, ...changes };
}

// Hits and mistakes

export interface MatchScore {
  baseScore: number;
  comboBonus: number;
  totalScore: number;
}

/** `combo`: the hits in a row before this one. */
export function scoreWithCombo(baseScore: number, combo: number): MatchScore {
  const comboBonus = Math.floor(combo * HEARTS_RULES.comboMultiplier * baseScore);
  return { baseScore, comboBonus, totalScore: baseScore + comboBonus };
}

export function afterHit({ score, combo, maxCombo }: HeartsRun, { totalScore }: MatchScore) {
  return { score: score + totalScore, combo: combo + 1, maxCombo: Math.max(maxCombo, combo + 1) };
}

export function afterMistake({ hearts }: HeartsRun) {
  return { hearts: Math.max(0, hearts - 1), combo: 0, isPerfect: false };
}

export const resolvedEffect = (cardId: string) =>
  ({ type: 'cardResolved', cardId, outcome: { result: 'solved', assisted: false } }) satisfies GameEffect;

export const gainEffect = (cardId: string, { baseScore, comboBonus }: MatchScore, combo: number) =>
  ({ type: 'scoreGain', cardId, points: baseScore, comboBonus, combo }) satisfies GameEffect;

/** In the order in which they were tapped. */
export const errorEffects = (targets: readonly string[]): GameEffect<never>[] => [
  ...targets.map((target) => ({ type: 'flashError', target }) as const),
  { type: 'haptic', kind: 'error' },
];

// What ends a run or lets it go on

export const RUN_ACTIONS = [
  plainAction('revive'),
  plainAction('enterInfinite'),
  plainAction('giveUp'),
  plainAction('endWithVictory'),
] as const;

export type RunActionType = 'revive' | 'enterInfinite' | 'giveUp' | 'endWithVictory';

/** `reset` is what the end, or infinite mode, takes back: a selection, a hint on show. */
export function changeRun<State extends HeartsRun>(
  state: State,
  type: RunActionType,
  reset: Partial<State>,
): State {
  if (heartsStatus(state) === 'ended') return state;
  switch (type) {
    case 'revive':
      return reviveHearts(state, REVIVE_HEARTS);
    case 'enterInfinite':
      return withChanges(state, { ...reset, isInfiniteMode: true });
    case 'giveUp':
      return { ...state, ...reset, ended: true };
    case 'endWithVictory':
      return { ...state, ...reset, ended: true, isVictory: true };
  }
}

interface RunFigures {
  /** Words spelled or pairs found. */
  hits: number;
  mistakes: number;
  cards: AnsweredCard[];
  /** Besides the revive. */
  items?: GameSummary['items'];
}

/** `hitsName` is how the result names the hits. */
export function summarizeRun(
  state: HeartsRun,
  hitsName: 'wordsMatched' | 'pairsMatched',
  { hits, mistakes, cards, items }: RunFigures,
): GameSummary {
  const bonus = state.isPerfect && hits > 0 ? HEARTS_RULES.perfectBonus : 0;
  return {
    score: state.score + bonus,
    isPerfect: state.isPerfect,
    durationMs: 0,
    mistakes,
    maxCombo: state.maxCombo,
    cards,
    items: spentItems({ revive: state.reviveUsed, ...items }),
    infiniteUsed: state.isInfiniteMode,
    won: state.isVictory,
    stats: { [hitsName]: hits, accuracy: wholePercent(hits, hits + mistakes, 100) },
  };
}
