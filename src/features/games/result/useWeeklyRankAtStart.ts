import { useEffect, useRef, useState } from 'react';

import type { GameId } from '@/features/gameKit/vocabulary';
import { appLogger } from '@/services/telemetry';

import { fetchXpLeaderboard } from '../leaderboard/xpLeaderboard';
import type { GameLifecycleState } from '../session/lifecycle';

type Phase = GameLifecycleState['phase'];

/** The learner's place on the week's board when the game began; null when it isn't known. */
export function useWeeklyRankAtStart(gameId: GameId, phase: Phase): number | null {
  const [rank, setRank] = useState<number | null>(null);
  const lastPhase = useRef(phase);
  const isShown = useRef(true);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  useEffect(() => {
    const begins = lastPhase.current === 'starting' && phase === 'playing';
    lastPhase.current = phase;
    if (!begins) return;
    const keep = (next: number | null) => {
      if (isShown.current) setRank(next);
    };
    // That of the last game would make a wrong gain.
    keep(null);
    fetchXpLeaderboard({ type: 'weekly', limit: 1 }).then(
      ({ myRank }) => keep(myRank ?? null),
      (failure: unknown) => {
        const error = failure instanceof Error ? failure.message : String(failure);
        appLogger.warn('Game start weekly XP rank fetch failed', { game: gameId, error });
        keep(null);
      },
    );
  }, [gameId, phase]);
  return rank;
}
