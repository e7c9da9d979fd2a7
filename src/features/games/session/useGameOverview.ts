import { useEffect, useState } from 'react';

import type { GameId } from '@/features/gameKit/vocabulary';
import { useLatest } from '@/platform/latest';
import { useStableCallback } from '@/platform/useStableCallback';

import { fetchGamesOverview, unexpectedGamesError } from '../api';
import type { GameOverviewHandle } from './types';

type Overview = Omit<GameOverviewHandle, 'reload'>;

async function loadOverview(gameId: GameId): Promise<Overview> {
  try {
    const reply = await fetchGamesOverview();
    if (!reply.ok) return { entry: null, error: reply.error };
    const entry = reply.data.games.find((game) => game.gameId === gameId);
    if (!entry) throw new Error(`总览里没有 ${gameId}`);
    return { entry, error: null };
  } catch (failure) {
    return { entry: null, error: unexpectedGamesError(failure, 'game-overview', { gameId }) };
  }
}

export function useGameOverview(gameId: GameId): GameOverviewHandle {
  const [overview, setOverview] = useState<Overview>({ entry: null, error: null });
  const latest = useLatest();
  const load = useStableCallback(async () => {
    const signal = latest.begin();
    const loaded = await loadOverview(gameId);
    if (!signal.aborted) setOverview(loaded);
  });
  const reload = useStableCallback(() => {
    setOverview(({ entry }) => ({ entry, error: null }));
    void load();
  });
  useEffect(() => void load(), [gameId, load]);
  return { ...overview, reload };
}
