import { isWordNotSuspended, suspendWord, unsuspendWord } from '@/features/wordLists/suspendedWords/api';
import { reportSuspendFailure } from '@/features/wordLists/suspendedWords/reportSuspendFailure';
import { useMarkKnownConfirm } from '@/features/wordLists/suspendedWords/useMarkKnownConfirm';
import { useTranslation } from '@/locales/i18n';
import { showToast, UNDO_TOAST_DURATION_MS } from '@/stores/toastStore';

import type { LearnedWords } from './learnedWords';
import type { LearnedWordEntry } from './types';

/** Marks words as mastered and takes marks back. Each change can be undone from its toast while nothing newer happened. */
export function useLearnedMarks(words: LearnedWords) {
  const { t } = useTranslation(['settings', 'study']);
  const confirm = useMarkKnownConfirm();

  const report = (message: string, { globalWord }: LearnedWordEntry, error: unknown) =>
    reportSuspendFailure(message, globalWord.id, error, t);

  function offerUndo(message: string, { id }: LearnedWordEntry, undo: () => Promise<void>): void {
    const version = words.versionOf(id);
    const onPress = () =>
      void words.whileBusy(id, async () => {
        if (words.versionOf(id) === version) await undo();
      });
    showToast(message, 'success', {
      duration: UNDO_TOAST_DURATION_MS,
      actionButton: { label: t('study:suspend.undo'), onPress },
    });
  }

  /** The row with its mark, or null when the server didn't take it. */
  async function suspend(
    entry: LearnedWordEntry,
    before: LearnedWordEntry | null,
    failure: string,
  ): Promise<LearnedWordEntry | null> {
    try {
      await suspendWord(entry.globalWord.id);
    } catch (error) {
      report(failure, entry, error);
      return null;
    }
    const marked = { ...entry, suspendedAt: new Date().toISOString() };
    words.applyChange({ before, after: marked, shown: marked });
    return marked;
  }

  /** The mark was gone already: only the server knows since when. */
  function noteUnmarked(before: LearnedWordEntry, after: LearnedWordEntry): void {
    words.applyChange({ before, after, shown: after }, false);
    void words.refreshStats();
  }

  async function mark(entry: LearnedWordEntry): Promise<void> {
    const before = words.isNewAgain(entry.id) ? null : entry;
    const marked = await suspend(entry, before, 'Suspend word failed');
    if (!marked) return;
    offerUndo(t('study:suspend.done'), entry, async () => {
      try {
        const { nextReview } = await unsuspendWord(entry.globalWord.id, { undo: true });
        words.applyChange({ before: marked, after: nextReview === null ? null : entry, shown: entry });
      } catch (error) {
        if (isWordNotSuspended(error)) noteUnmarked(marked, entry);
        else report('Undo suspend word failed', entry, error);
      }
    });
  }

  async function unmark(entry: LearnedWordEntry): Promise<void> {
    const unmarked = { ...entry, suspendedAt: null };
    let after: LearnedWordEntry | null;
    try {
      const { nextReview } = await unsuspendWord(entry.globalWord.id);
      after = nextReview === null ? null : unmarked;
    } catch (error) {
      if (isWordNotSuspended(error)) {
        noteUnmarked(entry, unmarked);
        showToast(t('learnedWords.alreadyUnmarked'), 'info');
      } else {
        report('Unsuspend word failed', entry, error);
      }
      return;
    }
    words.applyChange({ before: entry, after, shown: unmarked });
    const message = t(after ? 'learnedWords.unsuspendDoneReview' : 'learnedWords.unsuspendDoneNew');
    offerUndo(message, entry, async () => void (await suspend(entry, after, 'Re-suspend word failed')));
  }

  return {
    dialog: confirm.dialog,
    toggle(entry: LearnedWordEntry): void {
      const run = (change: typeof mark) => void words.whileBusy(entry.id, () => change(entry));
      if (entry.suspendedAt) run(unmark);
      else confirm.request(entry.globalWord.thai, () => run(mark));
    },
  };
}
