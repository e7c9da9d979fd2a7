import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';

import { useLocaleStore } from '@/locales/localeStore';
import { useStableCallback } from '@/platform/useStableCallback';
import { useAudio } from '@/services/audio/useAudio';
import { useTierRearrange } from '@/shell/chrome/splitHooks';
import { useAuthStore } from '@/stores/authStore';
import { wordSavedSlot } from '@/stores/wordSaved';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import { useDebouncedValue } from '@/ui/useDebouncedValue';

import { useMarkKnownConfirm } from '../suspendedWords/useMarkKnownConfirm';
import type { WordList, WordListEntry } from '../types';
import { isWordbookList } from '../wordbook/wordbook';
import type { EntryHandlers, EntryState } from './entryInputs';
import { type EntryPages, isAnswered } from './entryPages';
import type { WordListLayout } from './getWordListLayout';
import type { ListDialog } from './ListDialogs';
import { useListActions } from './useListActions';
import { useMarkKnown } from './useMarkKnown';
import { useRowMenu } from './useRowMenu';
import { isMarked, useSelectMode } from './useSelectMode';
import { useStableHandlers } from './useStableHandlers';

const SEARCH_DELAY_MS = 300;

export interface WordListViewOptions {
  pages: EntryPages;
  list: WordList;
  layout: WordListLayout;
  initialSearch: string;
  /** The entry that the page's address names. */
  routeEntryId?: string;
}

const NO_ENTRIES: WordListEntry[] = [];

export type Emptiness =
  | { kind: 'loading' }
  | { kind: 'failed'; retry: () => void }
  | { kind: 'search'; query: string }
  | { kind: 'filter' | 'list' };

/** With the question that its row answers. */
interface ChosenEntry {
  id: string;
  question: number;
}

/** The state of a loaded list's page and what can be done there, for all its layouts. */
export function useWordListView({ pages, list, layout, initialSearch, routeEntryId }: WordListViewOptions) {
  const loaded = useStore(pages.store);
  const { running, filter, search, answered, question, hasStats, busyWords, resets } = loaded;
  // The words of another filter or search would pass for those that couldn't be loaded.
  const hasFailed = loaded.loadError !== null && !isAnswered(loaded);
  const entries = hasFailed ? NO_ENTRIES : loaded.entries;
  const locale = useLocaleStore((state) => state.locale);
  const isSignedIn = useAuthStore((state) => state.user !== null);
  const { play: speak, playFromUrl, playingText } = useAudio();
  const [typed, setTyped] = useState(initialSearch);
  /** What was typed reaches the server once it has stood still. */
  const settled = useDebouncedValue(typed.trim(), SEARCH_DELAY_MS);
  const actions = useListActions(list.id, pages);
  const markKnown = useMarkKnown(pages);
  const confirm = useMarkKnownConfirm();
  const select = useSelectMode({ entries, resets, markAll: markKnown.markAll });
  const [chosen, setChosen] = useState<ChosenEntry | null>(null);
  const [dialog, setDialog] = useState<ListDialog | null>(null);

  const isSplit = layout === 'split';
  // Where rows open in place, another question begins with all of them closed.
  const isChosenShown = isSplit || chosen?.question === question;
  const choose = (id: string | undefined) => setChosen(id === undefined ? null : { id, question });
  const isBusy = running === 'reload';
  const entryById = (id: string | undefined) => entries.find((entry) => entry.id === id);
  // Beside the list there is always a word, as long as there is one.
  const selected =
    (isChosenShown ? entryById(chosen?.id) : undefined) ??
    (isSplit ? (entryById(routeEntryId) ?? entries.at(0)) : undefined);

  const applySearch = useEffectEvent(() => {
    if (settled !== search) pages.setSearch(settled);
  });
  useEffect(() => applySearch(), [settled]);

  // A study session or another list may have changed the words meanwhile.
  useOnReturn(pages.reloadQuietly);
  // So may a card that lies above the page.
  useEffect(() => wordSavedSlot.add(pages.reloadQuietly), [pages]);

  const play = (thai: string, audioUrl: string | null) =>
    void (audioUrl ? playFromUrl(audioUrl, { text: thai }) : speak(thai));

  // Another word may have been chosen while the server was asked.
  const chooseNeighbour = useStableCallback((removed: WordListEntry) => {
    if (selected?.id !== removed.id) return;
    const index = entries.findIndex(({ id }) => id === removed.id);
    const neighbour = entries[index + 1] ?? entries[index - 1];
    choose(layout === 'phone' ? undefined : neighbour?.id);
  });
  const remove = (entry: WordListEntry) => actions.removeEntry(entry, () => chooseNeighbour(entry));
  const canRemove = list.isOwner && !select.isOn;
  const rowMenu = useRowMenu({ layout, onPlay: play, onRemove: canRemove ? remove : undefined });

  // The word that stood beside the list opens in it.
  useTierRearrange(isSplit, ({ shrinking }) => {
    if (shrinking) choose(routeEntryId);
  });

  const handlers: EntryHandlers = useStableHandlers({
    press(entry: WordListEntry): void {
      if (select.isOn) select.toggle(entry);
      else choose(!isSplit && selected?.id === entry.id ? undefined : entry.id);
    },
    play,
    remove,
    toggleKnown(entry: WordListEntry): void {
      if (isMarked(entry)) void markKnown.unmark(entry);
      else confirm.request(entry.globalWord.thai, () => void markKnown.mark(entry));
    },
    openMenu: (entry: WordListEntry, x: number, y: number) => rowMenu.open?.(entry, x, y),
  });

  function emptinessOf(): Emptiness {
    if (hasFailed) return running === 'reload' ? { kind: 'loading' } : { kind: 'failed', retry: pages.retry };
    if (answered.search) return { kind: 'search', query: answered.search };
    return { kind: answered.filter === 'all' ? 'list' : 'filter' };
  }

  return {
    pages,
    list,
    layout,
    locale,
    entries,
    running,
    /** Why there are no entries. */
    emptiness: emptinessOf(),
    actions,
    select,
    selected,
    rowMenu: rowMenu.menu,
    markKnownDialog: confirm.dialog,
    dialog,
    setDialog,
    markSelected: () => confirm.request(undefined, select.markSelected()),
    canSelect: isSignedIn && (entries.length > 0 || select.isOn),
    startSelecting() {
      if (!isSplit) choose(undefined);
      select.start();
    },

    header: {
      data: list,
      locale,
      variant: isWordbookList(list) ? ('vocabBook' as const) : ('list' as const),
      showStats: list.isSubscribed && hasStats,
      search: {
        // What is being typed counts at once: an empty filter that comes meanwhile would take the field away.
        visible: loaded.entries.length > 0 || typed !== '' || settled !== '' || answered.search !== '',
        value: typed,
        onChangeText: setTyped,
        busy: isBusy,
      },
      filter: {
        visible: list.isOwner || list.isSubscribed,
        selected: filter,
        busy: isBusy,
        onSelect: pages.setFilter,
      },
    },

    stateOf: (entry: WordListEntry): EntryState => ({
      entry,
      locale,
      handlers,
      isPlaying: playingText === entry.globalWord.thai,
      isBusy: busyWords.has(entry.globalWordId),
      isChosen: select.isChosen(entry),
      canMark: isSignedIn,
      canRemove,
      hasMenu: !select.isOn && rowMenu.open !== undefined,
    }),
  };
}

export type WordListView = ReturnType<typeof useWordListView>;
