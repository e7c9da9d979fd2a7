import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import type { GameId } from '@/features/gameKit/vocabulary';
import type { SessionSource } from '@/features/gameKit/wireSchemas';
import { useStableCallback } from '@/platform/useStableCallback';
import { firstParam, type RouteParams } from '@/shell/routing/routeQuery';

import { gameRules } from '../engines/gameEngines';
import type { GameSummary } from '../engines/types';
import { useGamePause } from './gameClock';
import { createGameSession } from './gameSession';
import { createSessionFields } from './sessionFields';
import type { GameSessionController, GameSessionOptions } from './types';

/** Everything between a game's screen and the server, for as long as the screen stands. */
export function useGameSession(gameId: GameId, options: GameSessionOptions): GameSessionController {
  const latestOptions = useStableCallback(() => options);
  const [store] = useState(createSessionFields);
  const { clock, paused, held } = useGamePause({
    holdOnReturn() {
      const { lifecycle, state } = store.getState();
      return lifecycle.phase === 'playing' && !!state && !!options.holdAfterBackground?.(state);
    },
  });
  const [session] = useState(() => createGameSession(gameId, { store, clock, options: latestOptions }));
  useEffect(() => session.open(), [session]);

  const { lifecycle, ...fields } = useStore(store);
  return {
    ...fields,
    phase: lifecycle.phase,
    resolvedCards: 'resolvedCards' in lifecycle ? lifecycle.resolvedCards : 0,
    paused,
    heldAfterBackground: held,
    ...session.actions,
  };
}

export const summarizeGame = (gameId: GameId, state: object): GameSummary =>
  gameRules(gameId).engine.summarize(state);

export const gameNeedsDeal = (gameId: GameId, state: object): boolean =>
  gameRules(gameId).engine.needsDeal(state);

/** A game that was opened from a lesson plays with the words of its unit. */
export function sourceFromRouteParams({ from, unitId }: RouteParams): SessionSource {
  const unit = firstParam(unitId);
  return firstParam(from) === 'course' && unit ? { kind: 'unit', unitId: unit } : { kind: 'review' };
}
