import { useTranslation } from '@/locales/i18n';
import { showToast, UNDO_TOAST_DURATION_MS } from '@/stores/toastStore';

import {
  isWordNotSuspended,
  suspendWord,
  suspendWords,
  undoSuspendWords,
  unsuspendWord,
} from '../suspendedWords/api';
import { reportSuspendFailure } from '../suspendedWords/reportSuspendFailure';
import type { WordListEntry, WordProgress } from '../types';
import type { EntryPages } from './entryPages';

const BACK_IN_REVIEW: WordProgress = { suspendedAt: null };

/**
 * Marks words as mastered and takes marks back. Each change shows once the server has taken it and can be undone from its
 * toast, unless the word has changed again meanwhile.
 */
export function useMarkKnown(pages: EntryPages) {
  const { t } = useTranslation(['word-lists', 'study', 'settings']);

  const tellBusy = () => showToast(t('word-lists:markKnown.busy'), 'info');
  const tellStale = () => showToast(t('word-lists:markKnown.stale'), 'info');
  const report = (message: string, word: string, error: unknown) =>
    reportSuspendFailure(message, word, error, t);

  function setProgress(word: string, progress: WordProgress | null): void {
    pages.applyProgressChange(new Set([word]), () => progress);
  }

  function offerUndo(message: string, onPress: () => void): void {
    showToast(message, 'success', {
      duration: UNDO_TOAST_DURATION_MS,
      actionButton: { label: t('study:suspend.undo'), onPress },
    });
  }

  /** One change of a word at a time. */
  async function changeWord(word: string, change: () => Promise<void>): Promise<void> {
    if (pages.isBusy(word)) tellBusy();
    else await pages.whileBusy([word], change);
  }

  function offerWordUndo(message: string, word: string, undo: () => Promise<void>): void {
    const version = pages.versionOf(word);
    offerUndo(message, () => {
      void changeWord(word, async () => {
        if (pages.versionOf(word) === version) await undo();
        else tellStale();
      });
    });
  }

  async function suspend(word: string, failure: string): Promise<boolean> {
    try {
      await suspendWord(word);
    } catch (error) {
      report(failure, word, error);
      return false;
    }
    setProgress(word, { suspendedAt: new Date().toISOString() });
    return true;
  }

  async function undoMark(word: string, before: WordProgress | null): Promise<void> {
    try {
      const { nextReview } = await unsuspendWord(word, { undo: true });
      setProgress(word, nextReview === null ? null : before);
    } catch (error) {
      if (isWordNotSuspended(error)) setProgress(word, before);
      else report('Undo suspend word failed', word, error);
    }
  }

  async function unsuspend(word: string): Promise<void> {
    let isNew: boolean;
    try {
      isNew = (await unsuspendWord(word)).nextReview === null;
    } catch (error) {
      if (isWordNotSuspended(error)) {
        setProgress(word, BACK_IN_REVIEW);
        showToast(t('settings:learnedWords.alreadyUnmarked'), 'info');
      } else {
        report('Unsuspend word failed', word, error);
      }
      return;
    }
    setProgress(word, isNew ? null : BACK_IN_REVIEW);
    const message = t(
      isNew ? 'settings:learnedWords.unsuspendDoneNew' : 'settings:learnedWords.unsuspendDoneReview',
    );
    offerWordUndo(message, word, async () => void (await suspend(word, 'Re-suspend word failed')));
  }

  function batchTexts(done: number, skipped: number): { done: string | null; skipped: string | null } {
    const doneText =
      done === 1
        ? t('word-lists:markKnown.batchDoneOne')
        : t('word-lists:markKnown.batchDone', { count: done });
    const skippedText =
      skipped === 1
        ? t('word-lists:markKnown.batchSkippedOne')
        : t('word-lists:markKnown.batchSkipped', { count: skipped });
    return { done: done > 0 ? doneText : null, skipped: skipped > 0 ? skippedText : null };
  }

  async function undoMarkAll(versions: ReadonlyMap<string, number>): Promise<void> {
    const words = [...versions.keys()].filter(
      (word) => pages.versionOf(word) === versions.get(word) && !pages.isBusy(word),
    );
    if (words.length < versions.size) tellStale();
    if (words.length === 0) return;
    const needsReload = await pages.whileBusy(words, async () => {
      try {
        const { restoredIds, deletedIds, skippedIds } = await undoSuspendWords(words);
        const deleted = new Set(deletedIds);
        pages.applyProgressChange(new Set([...restoredIds, ...deletedIds]), ({ globalWordId }) =>
          deleted.has(globalWordId) ? null : BACK_IN_REVIEW,
        );
        return skippedIds.length > 0;
      } catch (error) {
        report('Undo batch suspend words failed', `batch:${words.length}`, error);
        return false;
      }
    });
    // What the others are now, only the server knows.
    if (needsReload && !pages.isClosed()) pages.reloadQuietly();
  }

  return {
    mark: ({ globalWordId: word, progress = null }: WordListEntry) =>
      changeWord(word, async () => {
        if (!(await suspend(word, 'Suspend word failed'))) return;
        offerWordUndo(t('study:suspend.done'), word, () => undoMark(word, progress));
      }),

    unmark: ({ globalWordId: word }: WordListEntry) => changeWord(word, () => unsuspend(word)),

    /** Whether the server has taken the batch. */
    async markAll(chosen: readonly string[]): Promise<boolean> {
      const words = chosen.filter((word) => !pages.isBusy(word));
      if (words.length < chosen.length) tellBusy();
      if (words.length === 0) return false;
      return pages.whileBusy(words, async () => {
        try {
          const { suspendedIds, skippedIds, suspendedAt } = await suspendWords(words);
          const marked = words.filter((word) => !skippedIds.includes(word));
          pages.applyProgressChange(new Set(marked), () => ({ suspendedAt }));
          if (pages.isClosed()) return true;
          const { done, skipped } = batchTexts(suspendedIds.length, skippedIds.length);
          const versions = new Map(suspendedIds.map((word) => [word, pages.versionOf(word)]));
          if (done !== null) {
            const message = skipped ? t('word-lists:markKnown.batchDoneSkipped', { done, skipped }) : done;
            offerUndo(message, () => void undoMarkAll(versions));
          } else if (skipped !== null) {
            showToast(skipped, 'info');
          }
          return true;
        } catch (error) {
          report('Batch suspend words failed', `batch:${words.length}`, error);
          return false;
        }
      });
    },
  };
}
