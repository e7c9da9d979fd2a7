import { apiClient } from '@/services/apiClient';

import type { TypingSessionResponse } from './types';

const SESSION_PATH = '/api/training/typing/v3/session';

/** With a limit of 0 for the figures alone. */
export function fetchTypingSession(level: number, limit: number): Promise<TypingSessionResponse> {
  const query = new URLSearchParams({ level: String(level), limit: String(limit) });
  return apiClient.get(`${SESSION_PATH}?${query}`);
}

export const postTypedWord = (globalWordId: string, isCorrect: boolean): Promise<void> =>
  apiClient.post(SESSION_PATH, { globalWordId, isCorrect });
