import type { AppLocale } from '@/locales/localeStore';
import { hasErrorCode } from '@/platform/failures';
import { apiClient } from '@/services/apiClient';
import { ApiError, hasTimedOut } from '@/services/apiErrors';

import type { ImportBatch } from './importLines';
import type { BatchNotes, ImportBatchReply, ImportBatchResult, ImportPreview } from './types';

/** The server may have to work out what each word means. */
export const IMPORT_BATCH_TIMEOUT_MS = 120_000;

const importPath = (wordListId: string) => `/api/word-lists/${encodeURIComponent(wordListId)}/import`;

export interface PreviewRequest {
  text: string;
  locale: AppLocale;
  /** From 1. */
  previewPage: number;
  previewLimit: number;
}

/** Changes nothing in the list. */
export function postImportPreview(
  wordListId: string,
  { text, locale, previewPage, previewLimit }: PreviewRequest,
): Promise<ImportPreview> {
  const body = { text, preview: true, locale, previewPage, previewLimit };
  return apiClient.post(importPath(wordListId), body);
}

export type ImportBatchOutcome =
  | { kind: 'ok'; data: ImportBatchResult }
  | { kind: 'failed'; status: number; error: string | null; code: string | null }
  /** After a time-out the server may still finish the batch. */
  | { kind: 'network'; timedOut: boolean }
  | { kind: 'no-valid-words'; details?: BatchNotes | null };

const textOrNull = (value: unknown) => (typeof value === 'string' ? value : null);

function failed(status: number, { error, code }: { error?: unknown; code?: unknown } = {}) {
  return { kind: 'failed', status, error: textOrNull(error), code: textOrNull(code) } as const;
}

function refusalOutcome({ status, problem }: ApiError): ImportBatchOutcome {
  if (status === 400 && problem?.code === 'NO_VALID_WORDS') {
    return { kind: 'no-valid-words', details: problem.details as BatchNotes | undefined };
  }
  return failed(status, problem);
}

export async function postImportBatch(
  wordListId: string,
  locale: AppLocale,
  batch: ImportBatch,
): Promise<ImportBatchOutcome> {
  try {
    const reply = await apiClient.post<ImportBatchReply>(
      importPath(wordListId),
      { ...batch, preview: false, locale },
      { timeoutMs: IMPORT_BATCH_TIMEOUT_MS },
    );
    return reply.success ? { kind: 'ok', data: reply.data } : failed(200, reply);
  } catch (error) {
    if (hasTimedOut(error)) return { kind: 'network', timedOut: true };
    if (error instanceof ApiError) return refusalOutcome(error);
    if (hasErrorCode(error, 'NETWORK')) return { kind: 'network', timedOut: false };
    throw error;
  }
}
