/** Sends an import batch after batch, so that a long text neither times out nor is lost whole when one batch fails. */
import type { ImportBatchOutcome } from './api';
import { type ImportBatch, MAX_CONSECUTIVE_ALL_INVALID } from './importLines';
import type { BatchNotes, ImportBatchResult } from './types';

/** A line or word that isn't in the list now, and the server's reason. */
export interface ImportIssue {
  text: string;
  error: string;
}

export interface ImportProgress {
  /** From 1; 0 before the first. */
  currentBatch: number;
  totalBatches: number;
  importedSoFar: number;
  skippedSoFar: number;
}

type ImportRunEnd =
  | { type: 'completed' }
  | { type: 'cancelled' }
  | { type: 'network-error'; batchIndex: number; timedOut: boolean }
  | { type: 'batch-failed'; batchIndex: number; status: number; error: string | null; code: string | null }
  /** Batch after batch held no valid word: the text is no list of words. */
  | { type: 'early-stop'; consecutive: number; remaining: number }
  | { type: 'invalid-response'; batchIndex: number };

export interface ImportRunResult {
  end: ImportRunEnd;
  totalBatches: number;
  /** Answered, with valid words or without. */
  completedBatches: number;
  imported: number;
  skipped: number;
  batchesAllInvalid: number;
  /** Why those held no valid word: "enrichment" when the server failed to fill some in. */
  invalidCause: 'format' | 'enrichment' | null;
  overridesApplied: number;
  overridesTruncated: number;
  /** Edits that met no word; null unless the run went to its end. */
  overridesSkippedUnmatched: number | null;
  notImported: ImportIssue[];
  unimported: { words: string[]; notice: string } | null;
  requestSent: boolean;
}

interface ImportRunOptions {
  batches: ImportBatch[];
  postBatch: (batch: ImportBatch) => Promise<ImportBatchOutcome>;
  /** Whether the learner wants to stop. The batch on its way is still waited for. */
  isCancelled: () => boolean;
  onProgress: (progress: ImportProgress) => void;
}

export function collectIssues(notes?: BatchNotes | null): ImportIssue[] {
  const issues = [
    ...(notes?.parseErrors ?? []).map(({ line, error }) => ({ text: line, error })),
    ...(notes?.enrichErrors ?? []).map(({ thai, error }) => ({ text: thai, error })),
  ];
  return issues.filter(({ text, error }) => typeof text === 'string' && typeof error === 'string');
}

const numberOrZero = (value: unknown) => (typeof value === 'number' ? value : 0);
const overriddenWords = (batch: ImportBatch) => Object.keys(batch.translationOverrides ?? {});

function isValidResult(data: ImportBatchResult | null | undefined): data is ImportBatchResult {
  if (typeof data?.imported !== 'number' || typeof data.skipped !== 'number') return false;
  return !data.unimported?.length || typeof data.unimportedNotice === 'string';
}

export async function runBatchedImport({
  batches,
  postBatch,
  isCancelled,
  onProgress,
}: ImportRunOptions): Promise<ImportRunResult> {
  const run: Omit<ImportRunResult, 'end' | 'overridesSkippedUnmatched'> = {
    totalBatches: batches.length,
    completedBatches: 0,
    imported: 0,
    skipped: 0,
    batchesAllInvalid: 0,
    invalidCause: null,
    overridesApplied: 0,
    overridesTruncated: 0,
    notImported: [],
    unimported: null,
    requestSent: false,
  };
  const unconfirmed = new Set(batches.flatMap(overriddenWords));
  let consecutiveInvalid = 0;

  function countResult(batch: ImportBatch, data: ImportBatchResult): void {
    consecutiveInvalid = 0;
    run.completedBatches++;
    run.imported += data.imported;
    run.skipped += data.skipped;
    run.overridesApplied += numberOrZero(data.overridesApplied);
    run.overridesTruncated += numberOrZero(data.overridesTruncated);
    run.notImported.push(...collectIssues(data));
    if (data.unimported?.length) {
      const words = data.unimported.map(({ thai }) => thai).filter((thai) => typeof thai === 'string');
      run.unimported = {
        words: [...new Set([...(run.unimported?.words ?? []), ...words])],
        notice: data.unimportedNotice!,
      };
    }
    const unmatched = (data.overridesSkipped ?? [])
      .filter(({ reason }) => reason === 'key-not-matched')
      .map(({ thai }) => thai);
    for (const word of overriddenWords(batch)) {
      if (!unmatched.includes(word)) unconfirmed.delete(word);
    }
  }

  function countInvalid(details: BatchNotes | null | undefined): void {
    consecutiveInvalid++;
    run.completedBatches++;
    run.batchesAllInvalid++;
    run.notImported.push(...collectIssues(details));
    if (details?.enrichErrors?.length) run.invalidCause = 'enrichment';
    else run.invalidCause ??= 'format';
  }

  async function sendAll(): Promise<ImportRunEnd> {
    for (const [batchIndex, batch] of batches.entries()) {
      if (isCancelled()) return { type: 'cancelled' };
      onProgress({
        currentBatch: batchIndex + 1,
        totalBatches: batches.length,
        importedSoFar: run.imported,
        skippedSoFar: run.skipped,
      });
      run.requestSent = true;
      const outcome = await postBatch(batch);
      switch (outcome.kind) {
        case 'network':
          if (isCancelled()) return { type: 'cancelled' };
          return { type: 'network-error', batchIndex, timedOut: outcome.timedOut };
        case 'failed': {
          const { status, error, code } = outcome;
          return { type: 'batch-failed', batchIndex, status, error, code };
        }
        case 'no-valid-words': {
          countInvalid(outcome.details);
          const remaining = batches.length - batchIndex - 1;
          if (consecutiveInvalid >= MAX_CONSECUTIVE_ALL_INVALID && remaining > 0) {
            return { type: 'early-stop', consecutive: consecutiveInvalid, remaining };
          }
          break;
        }
        case 'ok':
          if (!isValidResult(outcome.data)) return { type: 'invalid-response', batchIndex };
          countResult(batch, outcome.data);
      }
    }
    return { type: 'completed' };
  }

  const end = await sendAll();
  return { ...run, end, overridesSkippedUnmatched: end.type === 'completed' ? unconfirmed.size : null };
}
