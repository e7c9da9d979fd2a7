import { apiClient } from '@/services/apiClient';

import type { AsrTestResult } from './types';

const TIMEOUT_MS = 60_000;

export interface AsrTestRequest {
  /** A WAV file in base64. */
  audioData: string;
  audioFormat: string;
  context?: string;
  /** What was to be said. */
  hotwords: string[];
  models: string[];
}

export async function testModels(request: AsrTestRequest): Promise<AsrTestResult[]> {
  const { results } = await apiClient.post<{ results?: unknown }>('/api/dev/asr-test', request, {
    timeoutMs: TIMEOUT_MS,
  });
  return Array.isArray(results) ? results : [];
}
