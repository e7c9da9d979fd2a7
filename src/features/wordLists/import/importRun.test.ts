import type { TFunction } from 'i18next';

import type { ImportBatchOutcome } from './api';
import type { ImportBatch } from './importLines';
import { type ImportProgress, runBatchedImport } from './importRun';
import { summarizeImportRun } from './importSummary';
import type { BatchNotes, ImportBatchResult } from './types';

const ok = (data: Partial<ImportBatchResult> = {}): ImportBatchOutcome => ({
  kind: 'ok',
  data: { imported: 10, skipped: 1, ...data },
});
const invalid = (details?: BatchNotes): ImportBatchOutcome => ({ kind: 'no-valid-words', details });
const unfilled = invalid({ enrichErrors: [{ thai: 'กิน', error: 'no reading' }] });
const refused = (error: string | null, code: string | null = null): ImportBatchOutcome => ({
  kind: 'failed',
  status: 500,
  error,
  code,
});
const full = refused('No room', 'WORD_LIST_FULL');
const network = (timedOut: boolean): ImportBatchOutcome => ({ kind: 'network', timedOut });

/** Keys in the place of texts, with the values that the learner would read. */
const t = ((key: string, values = {}) =>
  `${key} ${JSON.stringify(values)}`) as unknown as TFunction<'word-lists'>;

async function run(
  outcomes: ImportBatchOutcome[],
  { stopDuring = 0, batches }: { stopDuring?: number; batches?: ImportBatch[] } = {},
) {
  let sent = 0;
  const progress: ImportProgress[] = [];
  const result = await runBatchedImport({
    batches: batches ?? outcomes.map(() => ({ text: 'กิน' })),
    postBatch: async () => outcomes[sent++],
    isCancelled: () => stopDuring > 0 && sent >= stopDuring,
    onProgress: (reached) => progress.push(reached),
  });
  return { result, sent, progress, summary: summarizeImportRun(result, t) };
}

test.each<[string, ImportBatchOutcome[], kind: string, headline: string, values: object]>([
  ['one batch', [ok()], 'success', 'import.success', { imported: 10, skipped: 1 }],
  ['several', [ok(), ok()], 'success', 'import.successBatched', { imported: 20, batches: 2 }],
  [
    'invalid ones between good ones',
    [ok(), invalid(), invalid(), ok(), invalid(), invalid()],
    'success',
    'import.successBatchedWithInvalid',
    { batches: 2, invalidBatches: 4 },
  ],
  ['nothing valid', [invalid(), invalid(), invalid()], 'error', 'import.allBatchesInvalid', { batches: 3 }],
  ['nothing filled in', [invalid(), unfilled], 'error', 'import.allBatchesNotImported', { batches: 2 }],
  [
    'three invalid ones in a row',
    [ok(), invalid(), invalid(), invalid(), ok(), ok()],
    'error',
    'import.consecutiveInvalidAbort',
    { consecutive: 3, remaining: 2, imported: 10 },
  ],
  ['a refusal at once', [refused('Too many'), ok()], 'error', 'Too many', {}],
  [
    'a later refusal without a reason',
    [ok(), refused(null)],
    'error',
    'import.partialSuccess',
    { succeededBatches: 1, failedAt: 2, imported: 10, error: 'errors.importFailed {}' },
  ],
  ['a full list', [ok(), full], 'error', 'import.limitReached', { imported: 10, error: 'No room' }],
  ['a list that was full before', [invalid(), full], 'error', 'No room', {}],
  ['a time-out', [ok(), ok(), network(true)], 'error', 'import.batchTimeout', { failedAt: 3, imported: 20 }],
  ['no connection', [network(false), ok()], 'error', 'errors.networkError', {}],
  ['a lost connection', [ok(), network(false)], 'error', 'import.partialNetworkFailure', { imported: 10 }],
  [
    'words left out without a reason',
    [ok(), ok({ unimported: [{ thai: 'กิน' }] })],
    'error',
    'import.partialSuccess',
    { imported: 10, error: 'errors.invalidServerResponse {}' },
  ],
])('%s', async (_case, outcomes, kind, headline, values) => {
  const { summary } = await run(outcomes);
  expect(summary.kind).toBe(kind);
  const [key, json = '{}'] = summary.headline.split(/ (?=\{)(.*)/s);
  expect(key).toBe(headline);
  expect(JSON.parse(json)).toMatchObject(values);
});

test('a stop waits for the batch on its way, and comes too late for the last one', async () => {
  const stopped = await run([ok(), ok(), ok(), ok()], { stopDuring: 2 });
  expect(stopped.sent).toBe(2);
  expect(stopped.summary).toMatchObject({ kind: 'stopped' });
  expect(stopped.summary.headline).toContain('"completed":2,"total":4,"imported":20');
  expect(stopped.progress.map(({ currentBatch, importedSoFar }) => [currentBatch, importedSoFar])).toEqual([
    [1, 0],
    [2, 10],
  ]);
  expect((await run([ok(), ok()], { stopDuring: 2 })).result.end).toEqual({ type: 'completed' });
  // Whoever has stopped doesn't care that the connection went as well.
  expect((await run([ok(), network(false)], { stopDuring: 2 })).result.end).toEqual({ type: 'cancelled' });
});

test('says which words are missing and which edits met none', async () => {
  const parseErrors = ['a', 'b', 'c', 'd', 'e', 'f', 'g'].map((line) => ({ line, error: 'not Thai' }));
  const batches: ImportBatch[] = [
    { text: 'กิน\nไป', translationOverrides: { กิน: { en: 'eat' }, ไป: { en: 'go' } } },
    { text: 'มา', translationOverrides: { มา: { en: 'come' } } },
  ];
  const { summary } = await run(
    [
      ok({ parseErrors, overridesApplied: 1, overridesSkipped: [{ thai: 'ไป', reason: 'key-not-matched' }] }),
      invalid(),
    ],
    { batches },
  );
  expect(summary.notes).toEqual([
    { tone: 'success', text: 'import.overridesApplied {"count":1}' },
    { tone: 'error', text: 'import.overridesSkippedUnmatched {"count":2}' },
    { tone: 'error', text: 'import.notImported {"count":7,"words":"a, b, c, d, e …"}' },
  ]);
  expect(summary.details).toHaveLength(7);
});
