import { apiClient } from '@/services/apiClient';
import { ApiError, TimeoutError } from '@/services/apiErrors';
import { captureError } from '@/services/telemetry';

import { dealGameSession, fetchGameLeaderboard, unexpectedGamesError } from './api';

jest.mock('@/services/telemetry');
jest.mock('@/services/apiClient');

const problem = (status: number, code?: string) => new ApiError(status, { detail: 'Says the server', code });
const deal = () => dealGameSession('s1', { batch: 2 });

beforeEach(() => jest.resetAllMocks());

test.each([
  [problem(503, 'GAME_SESSION_EXPIRED'), 'network', 'Says the server'],
  [problem(401, 'GAME_SESSION_CLOSED'), 'unauthorized', 'Says the server'],
  [problem(409, 'GAME_SESSION_CLOSED'), 'closed', 'Says the server'],
  [problem(400, 'GAME_RESULT_INVALID'), 'invalid', 'Says the server'],
  [problem(429), 'network', 'Says the server'],
  [new TimeoutError('/api', 30_000), 'network', 'Please check your connection and try again'],
  [problem(403, 'NONCE_REUSED'), 'network', 'Please check your connection and try again'],
])('%s is told apart as "%s"', async (failure, kind, message) => {
  jest.mocked(apiClient.post).mockRejectedValueOnce(failure);
  await expect(deal()).resolves.toEqual({ ok: false, error: { kind, message } });
});

test.each([
  [problem(400, 'SOMETHING_ELSE'), 'Says the server'],
  [new ApiError(404), 'An error occurred'],
])('%s rejects, and is reported by whoever asked', async (failure, message) => {
  jest.mocked(apiClient.post).mockRejectedValueOnce(failure);
  await expect(deal()).rejects.toBe(failure);
  expect(unexpectedGamesError(failure, 'game-deal', { batch: 2 })).toEqual({ kind: 'unexpected', message });
  expect(captureError).toHaveBeenCalledWith(failure, 'api', { batch: 2, scope: 'game-deal' });
});

test('a reply is checked, and loses what nobody knows', async () => {
  jest.mocked(apiClient.post).mockResolvedValueOnce({ deal: null, exhausted: true, more: 1 });
  await expect(deal()).resolves.toEqual({ ok: true, data: { deal: null, exhausted: true } });
  jest.mocked(apiClient.post).mockResolvedValueOnce({ deal: null });
  await expect(deal()).rejects.toThrow();
});

test('a leaderboard is asked for by what is given', async () => {
  jest.mocked(apiClient.get).mockRejectedValue(problem(500));
  const page = { gameId: 'memory-match', limit: 50, offset: 0 } as const;
  await fetchGameLeaderboard({ ...page, type: 'weekly', variant: 'easy:infinite' });
  await fetchGameLeaderboard(page);
  expect(jest.mocked(apiClient.get).mock.calls).toEqual([
    ['/api/games/leaderboard?gameId=memory-match&type=weekly&variant=easy%3Ainfinite&limit=50&offset=0'],
    ['/api/games/leaderboard?gameId=memory-match&limit=50&offset=0'],
  ]);
});
