/** The games' calls. What a game screen knows how to show comes back as a result; anything else rejects. */
import type { z } from 'zod';

import {
  type DealRequest,
  DealResponseSchema,
  type GameLeaderboardRequest,
  GameLeaderboardResponseSchema,
  OverviewResponseSchema,
  type SettleRequest,
  SettleResponseSchema,
  type StartSessionRequest,
  StartSessionResponseSchema,
  type UseAssistRequest,
  UseAssistResponseSchema,
} from '@/features/gameKit/wireSchemas';
import { i18n } from '@/locales/i18n';
import { apiClient } from '@/services/apiClient';
import { ApiError, isNetworkFailure } from '@/services/apiErrors';
import { captureError } from '@/services/telemetry';

type GamesErrorKind =
  | 'network'
  | 'unauthorized'
  /** The server no longer knows the rules that this app plays by. */
  | 'outdated'
  | 'expired'
  | 'closed'
  | 'notFound'
  | 'itemLimit'
  | 'invalid'
  | 'unexpected';

export interface GamesApiError {
  kind: GamesErrorKind;
  /** For the player. */
  message: string;
}

export type GamesApiResult<Data> = { ok: true; data: Data } | { ok: false; error: GamesApiError };

const KIND_OF_CODE: Readonly<Partial<Record<string, GamesErrorKind>>> = {
  GAME_CLIENT_OUTDATED: 'outdated',
  GAME_SESSION_EXPIRED: 'expired',
  GAME_SESSION_CLOSED: 'closed',
  GAME_SESSION_NOT_FOUND: 'notFound',
  GAME_ITEM_LIMIT: 'itemLimit',
  GAME_RESULT_INVALID: 'invalid',
};

/** Too slow, or too many requests: later the same one succeeds. */
const PASSING_STATUSES: readonly number[] = [408, 429];

function errorKind(failure: ApiError): GamesErrorKind | undefined {
  if (failure.status >= 500 || PASSING_STATUSES.includes(failure.status)) return 'network';
  if (failure.isUnauthorized) return 'unauthorized';
  return KIND_OF_CODE[failure.problem?.code ?? ''];
}

function knownError(failure: unknown): GamesApiError | null {
  if (isNetworkFailure(failure)) return { kind: 'network', message: i18n.t('common:networkCheckRetry') };
  if (!(failure instanceof ApiError)) return null;
  const kind = errorKind(failure);
  return kind ? { kind, message: failure.userMessage } : null;
}

async function call<Schema extends z.ZodType>(
  request: Promise<unknown>,
  schema: Schema,
): Promise<GamesApiResult<z.infer<Schema>>> {
  try {
    return { ok: true, data: schema.parse(await request) };
  } catch (failure) {
    const error = knownError(failure);
    if (error) return { ok: false, error };
    throw failure;
  }
}

const SESSIONS = '/api/games/sessions';

export const startGameSession = (body: StartSessionRequest) =>
  call(apiClient.post(SESSIONS, body), StartSessionResponseSchema);

export const dealGameSession = (sessionId: string, body: DealRequest) =>
  call(apiClient.post(`${SESSIONS}/${sessionId}/deal`, body), DealResponseSchema);

export const requestGameAssist = (sessionId: string, body: UseAssistRequest) =>
  call(apiClient.post(`${SESSIONS}/${sessionId}/assist`, body), UseAssistResponseSchema);

export const settleGameSession = (sessionId: string, body: SettleRequest) =>
  call(apiClient.post(`${SESSIONS}/${sessionId}/settle`, body), SettleResponseSchema);

export const fetchGamesOverview = () => call(apiClient.get('/api/games/overview'), OverviewResponseSchema);

export function fetchGameLeaderboard({ gameId, type, variant, limit, offset }: GameLeaderboardRequest) {
  const fields = Object.entries({ gameId, type, variant, limit, offset }).flatMap(([name, value]) =>
    value === undefined ? [] : [[name, String(value)]],
  );
  const query = new URLSearchParams(fields);
  return call(apiClient.get(`/api/games/leaderboard?${query}`), GameLeaderboardResponseSchema);
}

type GamesCall =
  | 'game-overview'
  | 'game-start'
  | 'game-deal'
  | 'game-assist'
  | 'game-settle'
  | 'game-intro-board';

/** Reports a failure that none of the calls above knows, and puts it into words. */
export function unexpectedGamesError(
  failure: unknown,
  scope: GamesCall,
  context: Record<string, string | number>,
): GamesApiError {
  captureError(failure instanceof Error ? failure : new Error(String(failure)), 'api', { ...context, scope });
  const message = failure instanceof ApiError ? failure.userMessage : i18n.t('common:error');
  return { kind: 'unexpected', message };
}
