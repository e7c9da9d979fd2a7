/** Game time: the milliseconds in which the game was really in front of the player. Runs are replayed by it. */
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';

import type { GameId } from '@/features/gameKit/vocabulary';
import { getAppState, subscribeAppState } from '@/platform/appState/appState';
import { performanceNow } from '@/platform/performanceClock/performanceClock';
import { useStableCallback } from '@/platform/useStableCallback';

import type { GameAction } from '../engines/types';
import type { PauseControl } from '../types';

type PauseReason = Parameters<PauseControl['pause']>[0];

/** Never goes back, as the device's clock does when it is set. */
const steadyNow = () => performanceNow() ?? Date.now();

/** Runs from the start. `holdOnReturn` is asked when the app leaves the screen: whether the game then waits. */
export function createGameClock(holdOnReturn: () => boolean = () => false) {
  const shown = createStore(() => ({ paused: false, held: false }));
  const holds = new Map<PauseReason, number>();
  let passed = 0;
  let runningSince: number | null = steadyNow();
  let isInBackground = false;

  const now = () => passed + (runningSince === null ? 0 : steadyNow() - runningSince);

  function pause(reason: PauseReason): void {
    holds.set(reason, (holds.get(reason) ?? 0) + 1);
    if (runningSince === null) return;
    passed = now();
    runningSince = null;
    shown.setState({ paused: true });
  }

  function resume(reason: PauseReason): void {
    const count = holds.get(reason) ?? 0;
    if (count > 1) holds.set(reason, count - 1);
    else holds.delete(reason);
    if (holds.size > 0 || runningSince !== null) return;
    runningSince = steadyNow();
    shown.setState({ paused: false });
  }

  function followApp(isActive: boolean): void {
    if (isInBackground !== isActive) return;
    isInBackground = !isActive;
    if (shown.getState().held) return;
    if (isActive) {
      resume('background');
      return;
    }
    pause('background');
    if (holdOnReturn()) shown.setState({ held: true });
  }

  return {
    now,
    isPaused: () => runningSince === null,
    pause,
    resume,
    /** Lets a game that waited after its return go on. */
    continueAfterBackground() {
      if (!shown.getState().held) return;
      shown.setState({ held: false });
      if (!isInBackground) resume('background');
    },
    /** `paused`, and `held` while the game waits for the player after its return. */
    shown,
    /** Gives back what ends it. */
    watchApp() {
      followApp(getAppState() === 'active');
      return subscribeAppState((state) => followApp(state === 'active'));
    },
  };
}

export type GameClock = ReturnType<typeof createGameClock>;

export function useGamePause({ holdOnReturn }: { holdOnReturn?: () => boolean } = {}) {
  const latestTest = useStableCallback(() => holdOnReturn?.() ?? false);
  const [clock] = useState(() => createGameClock(latestTest));
  useEffect(() => clock.watchApp(), [clock]);
  return { clock, ...useStore(clock.shown) };
}

/** Answers that follow the last one sooner, in game time, are dropped. */
export const ANSWER_GAP_MS: Readonly<Record<GameId, number>> = {
  'syllable-match': 250,
  'memory-match': 250,
  'word-pair-match': 250,
  'word-triple-match': 250,
  'consonant-2048': 50,
  wordle: 250,
  crossword: 250,
};

/** Two engines read the time from their actions. `lastEventAt` is that of the last recorded one. */
export function withEventTimes(
  gameId: GameId,
  action: GameAction,
  now: number,
  lastEventAt: number,
): GameAction {
  if (gameId === 'word-triple-match') return { ...action, elapsedMs: now - lastEventAt } as GameAction;
  if (gameId === 'crossword') return { ...action, atMs: now } as GameAction;
  return action;
}
