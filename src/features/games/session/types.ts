/** What the game screen gets of a run. */
import type { ItemLedger } from '@/features/gameKit/itemAllowances';
import type { Difficulty, GameMode, ItemKind } from '@/features/gameKit/vocabulary';
import type {
  GameOverview,
  LearnedEmpty,
  SessionSource,
  SettleResponse,
} from '@/features/gameKit/wireSchemas';

import type { GamesApiError } from '../api';
import type { GameAction, GameEffect } from '../engines/types';
import type { PauseControl } from '../types';
import type { GameLifecycleState } from './lifecycle';

export interface GameSessionOptions {
  difficulty?: Difficulty;
  mode?: GameMode;
  source: SessionSource;
  /** One call for the effects of one step. */
  onEffects?: (effects: GameEffect[]) => void;
  /** At the end the board asks for the settle; else it comes by itself. */
  settlesOnBoard?: boolean;
  /** Whether a game that left the screen waits for the player when it comes back. */
  holdAfterBackground?: (state: object) => boolean;
}

export interface GameSessionFields {
  phase: GameLifecycleState['phase'];
  /** The engine's. The last run's stays until the next one stands. */
  state: object | null;
  /** The game clock stands still. */
  paused: boolean;
  /** Cards that were solved or failed. */
  resolvedCards: number;
  /** The game is over, and its board has yet to ask for the settle. */
  runOver: boolean;
  items: ItemLedger | null;
  assistPending: boolean;
  /** The connection broke while an item was being spent. */
  assistUnconfirmed: boolean;
  /** Why there were too few words to begin with. */
  empty: LearnedEmpty | null;
  result: SettleResponse | null;
  /** Game time up to the first attempt to settle. */
  playedMs: number | null;
  error: GamesApiError | null;
  heldAfterBackground: boolean;
}

export interface GameSessionActions extends PauseControl {
  start: () => void;
  retryStart: () => void;
  retryDeal: () => void;
  /** Dropped while the game is paused or over. */
  dispatch: (action: GameAction) => void;
  requestAssist: (kind: ItemKind, cardId?: string) => void;
  retryAssist: () => void;
  revive: () => void;
  enterInfinite: () => void;
  /** As the engine says that the game ended. */
  settle: () => void;
  /** Gives up. */
  endRun: () => void;
  retrySettle: () => void;
  exit: () => void;
  continueAfterBackground: () => void;
}

export interface GameSessionController extends GameSessionFields, GameSessionActions {}

/** What the server knows of the learner in one game. */
export interface GameOverviewHandle {
  /** null until it is there, and after a failure. */
  entry: GameOverview | null;
  error: GamesApiError | null;
  reload: () => void;
}
