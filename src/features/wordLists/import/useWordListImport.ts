import { useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { useLatest } from '@/platform/latest';
import { ApiError } from '@/services/apiErrors';
import { captureError } from '@/services/telemetry';

import { postImportBatch, postImportPreview } from './api';
import {
  buildOverridePayload,
  chunkImportText,
  dropImportLines,
  IMPORT_BATCH_SIZE,
  IMPORT_HARD_LIMIT,
  IMPORT_PREVIEW_PAGE_SIZE,
  nextOverrideTexts,
  type OverrideTexts,
  planImportBatches,
} from './importLines';
import { type ImportProgress, runBatchedImport } from './importRun';
import { type ImportNote, type ImportRunSummary, summarizeImportRun } from './importSummary';
import type { ImportPreviewPage, ImportPreviewWord, PreviewNotes } from './types';

export interface ImportNotice {
  /** With "parse-warning" the rest can still be imported. */
  kind: 'fatal' | 'parse-warning';
  lines: string[];
  isExpanded: boolean;
}

export interface ShownPreview extends ImportPreviewPage {
  unrecognizedLines: number;
}

interface ImportState {
  text: string;
  preview: ShownPreview | null;
  notice: ImportNotice | null;
  overrideTexts: OverrideTexts;
  /** The Thai word whose meanings are listed. */
  openWord: string | null;
  isLoadingPreview: boolean;
  /** There exactly while an import runs. */
  progress: ImportProgress | null;
  isStopping: boolean;
  /** Of an import that ended in an error. */
  runNotes: ImportNote[];
  /** Of one that ended well or was stopped. */
  result: ImportRunSummary | null;
}

const BLANK: ImportState = {
  text: '',
  preview: null,
  notice: null,
  overrideTexts: {},
  openWord: null,
  isLoadingPreview: false,
  progress: null,
  isStopping: false,
  runNotes: [],
  result: null,
};

const notice = (kind: ImportNotice['kind'], lines: string[]): ImportNotice => ({
  kind,
  lines,
  isExpanded: false,
});

export interface WordListImportOptions {
  wordListId: string;
  onClose: () => void;
  /** Words may have been added, whatever the import's end. */
  onImported: () => void;
}

export function useWordListImport({ wordListId, onClose, onImported }: WordListImportOptions) {
  const { t } = useTranslation('word-lists');
  const locale = useLocaleStore((state) => state.locale);
  const [state, setState] = useState(BLANK);
  const latestPreview = useLatest();
  const isRunning = useRef(false);
  const isStopAsked = useRef(false);
  const { text, preview, overrideTexts, progress } = state;
  const isImporting = progress !== null;

  const change = (part: Partial<ImportState>) => setState((before) => ({ ...before, ...part }));

  function notesOf({ parseErrors, warnings }: PreviewNotes): string[] {
    const errors = (parseErrors ?? []).map(({ lineNumber, error }) =>
      t('errors.lineError', { line: lineNumber, error }),
    );
    return [...errors, ...(warnings ?? [])];
  }

  function noticeOf(page: ImportPreviewPage & PreviewNotes): ImportNotice | null {
    const { newWords } = page.summary;
    if (newWords > IMPORT_HARD_LIMIT) {
      const tooMany = t('errors.tooManyNewWords', { max: IMPORT_HARD_LIMIT, count: newWords });
      return notice('fatal', [tooMany]);
    }
    const lines = notesOf(page);
    return lines.length > 0 ? notice('parse-warning', lines) : null;
  }

  async function loadPreviewPage(page: number): Promise<void> {
    if (!text.trim()) return;
    const signal = latestPreview.begin();
    change({ isLoadingPreview: true, notice: null });

    const refuse = (reason: unknown, notes: PreviewNotes) => {
      const lines = notesOf(notes);
      if (lines.length === 0) lines.push(typeof reason === 'string' ? reason : t('errors.previewFailed'));
      change({ notice: notice('fatal', lines), ...(page === 1 && { preview: null }) });
    };
    try {
      const reply = await postImportPreview(wordListId, {
        text,
        locale,
        previewPage: page,
        previewLimit: IMPORT_PREVIEW_PAGE_SIZE,
      });
      if (signal.aborted) return; // the text has changed, or another page was asked for
      if (reply.success) {
        const unrecognizedLines = reply.data.parseErrors?.length ?? 0;
        change({ preview: { ...reply.data, unrecognizedLines }, notice: noticeOf(reply.data) });
      } else {
        refuse(reply.error, reply.data ?? {});
      }
    } catch (error) {
      if (signal.aborted) return;
      if (error instanceof ApiError) {
        refuse(error.problem?.error, (error.problem?.details as PreviewNotes | null | undefined) ?? {});
      } else {
        change({ notice: notice('fatal', [t('errors.networkError')]) });
      }
    }
    change({ isLoadingPreview: false });
  }

  async function importAll({ skipLineNumbers }: ShownPreview): Promise<void> {
    const edits = buildOverridePayload(overrideTexts, locale);
    const batches = planImportBatches(
      chunkImportText(dropImportLines(text, skipLineNumbers), IMPORT_BATCH_SIZE),
      edits.translationOverrides,
      edits.suppressLineTranslations,
    );
    const showProgress = (reached: ImportProgress) => change({ progress: reached });
    showProgress({ currentBatch: 0, totalBatches: batches.length, importedSoFar: 0, skippedSoFar: 0 });
    const run = await runBatchedImport({
      batches,
      postBatch: (batch) => postImportBatch(wordListId, locale, batch),
      isCancelled: () => isStopAsked.current,
      onProgress: showProgress,
    });
    const summary = summarizeImportRun(run, t);
    if (summary.kind === 'error') {
      const lines = [summary.headline, ...summary.details];
      change({ progress: null, notice: notice('fatal', lines), runNotes: summary.notes });
    } else {
      change({ progress: null, result: summary });
    }
    if (run.requestSent) onImported();
  }

  return {
    ...state,
    locale,
    isImporting,
    loadPreviewPage: (page: number) => void loadPreviewPage(page),

    async handleImport(): Promise<void> {
      if (!preview || isRunning.current) return;
      isRunning.current = true;
      isStopAsked.current = false;
      change({ isStopping: false, runNotes: [] });
      try {
        await importAll(preview);
      } catch (error) {
        captureError(error, 'runtime', { source: 'word_list_import' });
        change({ progress: null, notice: notice('fatal', [t('errors.importFailed')]) });
        onImported();
      }
      isRunning.current = false;
    },

    /** Takes effect once the batch on its way is answered. */
    stop(): void {
      isStopAsked.current = true;
      change({ isStopping: true });
    },

    handleClose(): void {
      if (isRunning.current) return;
      latestPreview.cancel();
      setState(BLANK);
      onClose();
    },

    changeText(typed: string): void {
      latestPreview.cancel();
      setState((before) => ({
        ...before,
        text: typed,
        overrideTexts: {},
        openWord: null,
        preview: null,
        isLoadingPreview: false,
        notice: before.notice?.kind === 'fatal' ? before.notice : null,
      }));
    },

    previewAgain: () => change({ preview: null, notice: null }),

    translate: (word: ImportPreviewWord, typed: string) =>
      setState((before) => ({
        ...before,
        overrideTexts: nextOverrideTexts(before.overrideTexts, word, typed),
      })),

    toggleSenses: ({ thai }: ImportPreviewWord) =>
      setState((before) => ({ ...before, openWord: before.openWord === thai ? null : thai })),

    toggleNotice: () =>
      setState((before) => ({
        ...before,
        notice: before.notice && { ...before.notice, isExpanded: !before.notice.isExpanded },
      })),
  };
}

export type WordListImport = ReturnType<typeof useWordListImport>;
