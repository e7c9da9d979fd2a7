/**
 * What every game's engine is: pure functions from state to state. The server plays each run again with the same seed,
 * words and actions and has to arrive at the same score, so an engine reads no clock and draws only from
 * `gameKit/seededRandom`.
 */
import type { z } from 'zod';

import type { Difficulty, GameId, GameMode, ItemKind } from '@/features/gameKit/vocabulary';
import type { GameDeal } from '@/features/gameKit/wireSchemas';

export type {
  ConsonantProgress,
  CrosswordPuzzle,
  CrosswordPuzzleEntry,
  DealtConsonant,
  GameCard,
  GameDeal,
} from '@/features/gameKit/wireSchemas';

/** "needs-revive": lost, unless a revive is spent. */
export type GameStatus = 'playing' | 'needs-revive' | 'ended';

/** What became of a card. It never goes back from "solved" or "failed". */
export type CardOutcome =
  /** `assisted`: with an item's help, after an error or a reveal. */
  | { result: 'solved'; assisted: boolean; /** In the word guess. */ attempts?: number }
  | { result: 'failed' }
  /** Met, but not resolved. */
  | { result: 'touched' };

export interface AnsweredCard {
  cardId: string;
  outcome: CardOutcome;
}

export interface GameAction {
  type: string;
}

export interface GridCell {
  row: number;
  col: number;
}

/** What the host does after a step, in the order of the list. `Step` are the engine's own later actions. */
export type GameEffect<Step extends GameAction = GameAction> =
  | { type: 'cardResolved'; cardId: string; outcome: CardOutcome }
  | {
      type: 'playAudio';
      cardId: string;
      part?: 'word' | 'syllable';
      /** Of the syllable. */
      index?: number;
      /** The player asked for it: it is heard with the sound switched off too. */
      onDemand?: boolean;
    }
  | { type: 'haptic'; kind: 'success' | 'error' | 'selection' }
  | {
      type: 'scoreGain';
      cardId: string;
      points: number;
      comboBonus: number;
      combo: number;
      cascade?: number;
      cell?: GridCell;
    }
  | { type: 'flashError'; target: string }
  /** The engine gets this action after that much game time. It is never recorded. */
  | { type: 'schedule'; afterMs: number; action: Step };

export interface GameSummary {
  /** With the bonuses of the end. */
  score: number;
  /** No mistake was made. */
  isPerfect: boolean;
  /** The crossword's own play time, else 0. */
  durationMs: number;
  mistakes: number;
  maxCombo: number;
  /** Each card with an outcome once. */
  cards: AnsweredCard[];
  /** Only those that were spent. */
  items: Partial<Record<ItemKind, number>>;
  infiniteUsed: boolean;
  won: boolean;
  /** The game's own figures. */
  stats: Record<string, number>;
}

export interface GameInit<Config extends object = object> {
  /** The first batch. */
  deal: GameDeal;
  /** The game's default configuration; empty where it has none. */
  config: Config;
  /** Absent in games without difficulties. */
  difficulty?: Difficulty;
  mode: GameMode;
  seed: number;
}

export interface Transition<State, Step extends GameAction = GameAction> {
  /** The very same record when nothing changed. */
  state: State;
  effects: GameEffect<Step>[];
}

/**
 * `Action` is what the player does, `Step` what the engine schedules for itself. States hold plain data only, lists in
 * place of sets: the host compares them as JSON.
 */
export interface GameEngine<
  State extends object,
  Action extends GameAction,
  Step extends GameAction = never,
  Config extends object = object,
> {
  id: GameId;
  actionSchema: z.ZodType<Action>;
  /** The step that completes an attempt. Answers that follow each other too quickly are dropped. */
  isAnswerAction(state: State, action: Action | Step): boolean;
  /** Whether what the action names exists. */
  canApply(state: State, action: Action | Step): boolean;
  init(start: GameInit<Config>): State;
  /** An action that doesn't apply changes nothing and has no effects. */
  reduce(state: State, action: Action | Step): Transition<State, Step>;
  append(state: State, deal: GameDeal): State;
  /** The game can't go on without further words. */
  needsDeal(state: State): boolean;
  status(state: State): GameStatus;
  revive(state: State): State;
  /** Only in games with infinite mode. */
  enterInfinite?(state: State): State;
  /** Called after every change. */
  summarize(state: State): GameSummary;
}

/** For those who run any game: the session and the server. */
export type AnyGameEngine = GameEngine<object, GameAction, GameAction>;

/** A recorded action. */
export interface GameEvent {
  /** Milliseconds of game time since the start. */
  t: number;
  a: GameAction;
}
