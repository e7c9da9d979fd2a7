import type { GameId } from '@/features/gameKit/vocabulary';
import type { SettleRequest, SettleResponse } from '@/features/gameKit/wireSchemas';
import { appLogger } from '@/services/telemetry';

import { type GamesApiResult, settleGameSession, unexpectedGamesError } from '../api';

/** For a run that the player has left: nobody could send it again, so a lost connection gets one more try at once. */
export async function settleUnattended(
  gameId: GameId,
  sessionId: string,
  request: SettleRequest,
  warning = '游戏退还失败',
): Promise<GamesApiResult<SettleResponse>> {
  const attempt = async (retried: boolean): Promise<GamesApiResult<SettleResponse>> => {
    const reply = await settleGameSession(sessionId, request);
    if (reply.ok) return reply;
    const { kind } = reply.error;
    appLogger.warn(warning, { gameId, sessionId, kind, retried });
    return kind === 'network' && !retried ? attempt(true) : reply;
  };
  return attempt(false);
}

/** The screen had closed before the run began. */
export async function refundAbandonedStart(gameId: GameId, sessionId: string): Promise<void> {
  const ending = 'exited';
  try {
    const request: SettleRequest = { events: [], clientScore: 0, ending };
    await settleUnattended(gameId, sessionId, request, '游戏退还失败（开局在途时已离开）');
  } catch (failure) {
    unexpectedGamesError(failure, 'game-settle', { gameId, sessionId, ending });
  }
}
