import { ApiError } from '@/services/apiErrors';

/** The word that a window was asked by has left the queue. */
export function isListenCursorNotFound(error: unknown): boolean {
  return error instanceof ApiError && error.problem?.code === 'LISTEN_CURSOR_NOT_FOUND';
}

export function isListenBadRequest(error: unknown): boolean {
  return error instanceof ApiError && error.status === 400;
}

/** One of the words that were asked for can't be played. */
export function isListenInvalidWord(error: unknown): boolean {
  return isListenBadRequest(error) && (error as ApiError).problem?.code === 'LISTEN_INVALID_WORD';
}

/** What the log and the usage events call a failure. */
export function errorCodeOf(error: unknown): string {
  if (error instanceof ApiError) return error.problem?.code ?? `HTTP_${error.status}`;
  return error instanceof Error ? error.name : typeof error;
}
