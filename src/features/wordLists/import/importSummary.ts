import type { TFunction } from 'i18next';

import { USER_TRANSLATION_MAX } from './importLines';
import type { ImportRunResult } from './importRun';

export interface ImportNote {
  text: string;
  tone: 'success' | 'info' | 'error';
}

export interface ImportRunSummary {
  kind: 'success' | 'stopped' | 'error';
  headline: string;
  notes: ImportNote[];
  /** One a word or line that was left out. */
  details: string[];
}

type Translate = TFunction<'word-lists'>;

const MOST_NAMED_WORDS = 5;

function nameSome(words: string[]): string {
  const named = words.slice(0, MOST_NAMED_WORDS).join(', ');
  return words.length > MOST_NAMED_WORDS ? `${named} …` : named;
}

function notesOf(run: ImportRunResult, t: Translate): ImportNote[] {
  const { overridesApplied, overridesTruncated, overridesSkippedUnmatched, notImported, unimported } = run;
  const notes: ImportNote[] = [];
  const add = (tone: ImportNote['tone'], text: string) => notes.push({ text, tone });
  if (overridesApplied > 0) add('success', t('import.overridesApplied', { count: overridesApplied }));
  if (overridesTruncated > 0) {
    add('info', t('import.overridesTruncated', { count: overridesTruncated, max: USER_TRANSLATION_MAX }));
  }
  if (overridesSkippedUnmatched) {
    add('error', t('import.overridesSkippedUnmatched', { count: overridesSkippedUnmatched }));
  }
  if (notImported.length > 0) {
    const words = nameSome(notImported.map(({ text }) => text));
    add('error', t('import.notImported', { count: notImported.length, words }));
  }
  if (unimported) {
    const { notice, words } = unimported;
    add('error', t('import.unimported', { notice, count: words.length, words: nameSome(words) }));
  }
  return notes;
}

function detailsOf({ notImported, unimported }: ImportRunResult, t: Translate): string[] {
  return [
    ...notImported.map(({ text, error }) => t('errors.wordError', { word: text, error })),
    ...(unimported?.words ?? []).map((word) => t('errors.wordError', { word, error: unimported!.notice })),
  ];
}

function completedHeadline(run: ImportRunResult, t: Translate): Pick<ImportRunSummary, 'kind' | 'headline'> {
  const { totalBatches, batchesAllInvalid, invalidCause, imported, skipped } = run;
  if (batchesAllInvalid === totalBatches) {
    const key = invalidCause === 'enrichment' ? 'import.allBatchesNotImported' : 'import.allBatchesInvalid';
    return { kind: 'error', headline: t(key, { batches: totalBatches }) };
  }
  const counts = { imported, skipped, batches: totalBatches - batchesAllInvalid };
  if (totalBatches === 1) return { kind: 'success', headline: t('import.success', counts) };
  if (batchesAllInvalid === 0) return { kind: 'success', headline: t('import.successBatched', counts) };
  const invalidBatches = batchesAllInvalid;
  return { kind: 'success', headline: t('import.successBatchedWithInvalid', { ...counts, invalidBatches }) };
}

function failureHeadline(run: ImportRunResult, t: Translate): string {
  const { end, imported, totalBatches, invalidCause } = run;
  const atBatch = (batchIndex: number, error: string) => {
    if (batchIndex === 0) return error;
    const place = { succeededBatches: batchIndex, totalBatches, failedAt: batchIndex + 1 };
    return t('import.partialSuccess', { ...place, imported, error });
  };
  switch (end.type) {
    case 'early-stop': {
      const { consecutive, remaining } = end;
      const key =
        invalidCause === 'enrichment'
          ? 'import.consecutiveNotImportedAbort'
          : 'import.consecutiveInvalidAbort';
      return t(key, { consecutive, remaining, imported });
    }
    case 'batch-failed':
      // Sending the rest again would meet the same end.
      if (end.code === 'WORD_LIST_FULL' && end.error) {
        return imported > 0 ? t('import.limitReached', { imported, error: end.error }) : end.error;
      }
      return atBatch(end.batchIndex, end.error ?? t('errors.importFailed'));
    case 'invalid-response':
      return atBatch(end.batchIndex, t('errors.invalidServerResponse'));
    case 'network-error':
      if (end.timedOut) return t('import.batchTimeout', { failedAt: end.batchIndex + 1, imported });
      return end.batchIndex > 0 ? t('import.partialNetworkFailure', { imported }) : t('errors.networkError');
    default:
      return '';
  }
}

function headlineOf(run: ImportRunResult, t: Translate): Pick<ImportRunSummary, 'kind' | 'headline'> {
  const { end, completedBatches, totalBatches, imported, skipped } = run;
  if (end.type === 'completed') return completedHeadline(run, t);
  if (end.type === 'cancelled') {
    const counts = { completed: completedBatches, total: totalBatches, imported, skipped };
    return { kind: 'stopped', headline: t('import.cancelledSummary', counts) };
  }
  return { kind: 'error', headline: failureHeadline(run, t) };
}

/** What the learner reads of an import that has ended. */
export function summarizeImportRun(run: ImportRunResult, t: Translate): ImportRunSummary {
  return { ...headlineOf(run, t), notes: notesOf(run, t), details: detailsOf(run, t) };
}
