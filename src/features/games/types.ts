/** What the game screen and each game's board give each other. */
import type { TFunction } from 'i18next';
import type { ComponentType } from 'react';

import type { useGameColors } from '@/features/exercises/keyboard/useGameColors';
import type { HeaderAssist } from '@/features/gameKit/itemAllowances';

import type { GameAudioCard, ResultWord } from './engines/cards';
import type { GameAction, GameEffect, GameSummary } from './engines/types';

/** Of the texts of the games. */
export type GamesTranslate = TFunction<'games'>;

export type GameColors = ReturnType<typeof useGameColors>;

/** Every effect of the engine passes here, but those that it schedules for itself. */
export interface GameEffectsChannel {
  /** Gives back what unsubscribes. */
  subscribe: (listener: (effect: GameEffect) => void) => () => void;
}

/** Holds and releases the game's clock. Each reason is counted. */
export interface PauseControl {
  pause: (reason: 'dialog' | 'background') => void;
  resume: (reason: 'dialog' | 'background') => void;
}

export type DisplayToggle = 'colorHint' | 'translation' | 'ipa' | 'classHint';

interface PlayProps<State, Action> {
  state: State;
  /** Dropped while the game is paused or over. */
  dispatch: (action: Action) => void;
  effects: GameEffectsChannel;
  paused: boolean;
  reducedMotion: boolean;
  colors: GameColors;
  /** Only the game's own toggles are there. */
  display: Partial<Record<DisplayToggle, boolean>>;
  /** There once a run is over that is settled from the board. */
  onSettle?: () => void;
}

export interface GameBoardProps<State = object, Action = GameAction> extends PlayProps<State, Action> {
  /** The measured room for the board. */
  boardSize: { width: number; height: number };
  /** Below the score, or beside it. */
  layout: 'stack' | 'split';
  /** The window is low. */
  short: boolean;
  /** There when the page scrolls: the board says how much height it needs at least. */
  onMinHeight?: (height: number) => void;
}

/** Under the score, where the board stands beside it. */
export interface GameAsideProps<State = object, Action = GameAction> extends PlayProps<State, Action> {
  width: number;
  height: number;
  short: boolean;
}

export interface GameFigure {
  value: number | string;
  unit?: string;
  label: string;
}

export interface GameHudModel {
  title: string;
  primary: { value: number | string; unit?: string };
  secondary: { value: number | string; label: string; isAnnounced?: boolean }[];
  /** In the header. */
  counter?: { label: string; progress?: { current: number; total: number } };
}

/** What the hint menu can do for the current word. */
export interface HintTarget {
  cardId: string;
  hasIpa: boolean;
  /** Paid for with this word already. */
  audioUsed: boolean;
  ipaUsed: boolean;
  canReveal: boolean;
  canEliminate: boolean;
}

/** What tells one game from another on the game screen. */
export interface GameDefinition<State = object, Action = GameAction> {
  Board: ComponentType<GameBoardProps<State, Action>>;
  SplitAside?: ComponentType<GameAsideProps<State, Action>>;
  hud(state: State, t: GamesTranslate): GameHudModel;
  /** The newest first. */
  recentWords(state: State): ResultWord[];
  /** The score keeps a row for them below it. */
  recentRow: boolean;
  /** Every word dealt so far. */
  audioCards(state: State): GameAudioCard[];
  resultStats(summary: GameSummary, playedMs: number, t: GamesTranslate): GameFigure[];
  /** Throws for a card that the run doesn't have. */
  resultWord(state: State, cardId: string): ResultWord;
  /** null when no word can take a hint now. */
  hintTarget?(state: State): HintTarget | null;
  displayToggles: { key: DisplayToggle; defaultValue: boolean }[];
  headerAssist: HeaderAssist;
  /** The run is settled from the board, not by itself. */
  settlesOnBoard?: boolean;
  /** The screen scrolls as one page. */
  pageScroll?: boolean;
  /** While it gives something, a game that comes back from the background waits for the player. */
  pausedTimer?(state: State): { seconds: number | null } | null;
}
