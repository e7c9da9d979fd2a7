import { useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { showToast } from '@/stores/toastStore';

import type { WordListEntry } from '../types';

/** Words in one selection and one request. */
export const SUSPEND_WORDS_BATCH_MAX = 500;

export const isMarked = ({ progress }: WordListEntry) => !!progress?.suspendedAt;

interface SelectModeOptions {
  entries: readonly WordListEntry[];
  /** Another number empties the selection: the entries have been loaded anew. */
  resets: number;
  /** Whether it worked. */
  markAll: (words: readonly string[]) => Promise<boolean>;
}

interface Chosen {
  words: ReadonlySet<string>;
  resets: number;
}

/** Choosing several words of a list, to mark them at once. */
export function useSelectMode({ entries, resets, markAll }: SelectModeOptions) {
  const { t } = useTranslation('word-lists');
  /** Null outside select mode. */
  const [chosen, setChosen] = useState<Chosen | null>(null);
  const [isMarking, setIsMarking] = useState(false);

  const words: ReadonlySet<string> = chosen?.resets === resets ? chosen.words : new Set();
  const selectable = [
    ...new Set(entries.filter((entry) => !isMarked(entry)).map((entry) => entry.globalWordId)),
  ];
  const mostSelectable = Math.min(SUSPEND_WORDS_BATCH_MAX, selectable.length);
  const isAllSelected = words.size > 0 && words.size === mostSelectable;

  const choose = (next: Iterable<string>) => setChosen({ words: new Set(next), resets });
  const tellLimit = () => showToast(t('markKnown.selectLimit', { max: SUSPEND_WORDS_BATCH_MAX }), 'info');

  return {
    isOn: chosen !== null,
    count: words.size,
    canSelectAll: selectable.length > 0,
    isAllSelected,
    isMarking,
    start: () => choose([]),
    end: () => setChosen(null),
    /** Null outside select mode. */
    isChosen: (entry: WordListEntry) => chosen && words.has(entry.globalWordId),

    toggle(entry: WordListEntry): void {
      const word = entry.globalWordId;
      if (isMarked(entry)) return;
      if (words.has(word)) choose([...words].filter((other) => other !== word));
      else if (words.size >= SUSPEND_WORDS_BATCH_MAX) tellLimit();
      else choose([...words, word]);
    },

    toggleAll(): void {
      if (!isAllSelected && selectable.length > SUSPEND_WORDS_BATCH_MAX) tellLimit();
      choose(isAllSelected ? [] : selectable.slice(0, SUSPEND_WORDS_BATCH_MAX));
    },

    /** The words as they are chosen now, for what runs after a question. */
    markSelected(): () => void {
      const batch = [...words];
      return async () => {
        setIsMarking(true);
        if (await markAll(batch)) setChosen(null);
        setIsMarking(false);
      };
    },
  };
}
