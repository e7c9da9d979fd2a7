/** Words that the learner has marked as mastered: neither learned nor reviewed until the mark is taken back. */
import { ApiError, apiClient } from '@/services/apiClient';

const SUSPENDED_WORDS_PATH = '/api/study/suspended-words';

export interface UnsuspendWordResult {
  /** Null when the word is a new one again. */
  nextReview: string | null;
}

export interface SuspendBatchResult {
  suspendedIds: string[];
  /** No longer available. */
  skippedIds: string[];
  suspendedAt: string;
}

export interface UndoSuspendBatchResult {
  /** Back with their earlier progress. */
  restoredIds: string[];
  /** New words again. */
  deletedIds: string[];
  skippedIds: string[];
}

export function suspendedWordUrl(globalWordId: string): string {
  return `${SUSPENDED_WORDS_PATH}/${encodeURIComponent(globalWordId)}`;
}

export function suspendWord(globalWordId: string): Promise<unknown> {
  return apiClient.put(suspendedWordUrl(globalWordId));
}

/** `undo` puts the word back as it was before a mark made moments ago. */
export function unsuspendWord(
  globalWordId: string,
  { undo = false }: { undo?: boolean } = {},
): Promise<UnsuspendWordResult> {
  return apiClient.delete(`${suspendedWordUrl(globalWordId)}${undo ? '?undo=1' : ''}`);
}

export function suspendWords(globalWordIds: string[]): Promise<SuspendBatchResult> {
  return apiClient.post(SUSPENDED_WORDS_PATH, { action: 'suspend', globalWordIds });
}

export function undoSuspendWords(globalWordIds: string[]): Promise<UndoSuspendBatchResult> {
  return apiClient.post(SUSPENDED_WORDS_PATH, { action: 'undo', globalWordIds });
}

/** The mark was already gone, so whoever wanted to take it back has what they asked for. */
export function isWordNotSuspended(error: unknown): boolean {
  return error instanceof ApiError && error.status === 404 && error.problem?.code === 'WORD_NOT_SUSPENDED';
}
