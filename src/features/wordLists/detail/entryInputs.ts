import type { AppLocale } from '@/locales/localeStore';

import type { WordListEntry } from '../types';
import { isMarked } from './useSelectMode';

/** What can be done with a word of the list. */
export interface EntryHandlers {
  press: (entry: WordListEntry) => void;
  play: (thai: string, audioUrl: string | null) => void;
  remove: (entry: WordListEntry) => void;
  toggleKnown: (entry: WordListEntry) => void;
  openMenu: (entry: WordListEntry, x: number, y: number) => void;
}

/** How a word stands, in values that only change when its row does. */
export interface EntryState {
  entry: WordListEntry;
  locale: AppLocale;
  handlers: EntryHandlers;
  isPlaying: boolean;
  /** A change of the word is under way. */
  isBusy: boolean;
  /** Null while no words are being chosen. */
  isChosen: boolean | null;
  canMark: boolean;
  canRemove: boolean;
  hasMenu: boolean;
}

/** The same as what the drawings of a word take. */
export function entryInputs({ entry, locale, handlers, isPlaying, ...state }: EntryState) {
  const manual = isMarked(entry);
  return {
    entry,
    locale,
    isPlaying,
    onPlay: handlers.play,
    onRemove: state.canRemove ? () => handlers.remove(entry) : undefined,
    onLongPress: state.hasMenu ? (x: number, y: number) => handlers.openMenu(entry, x, y) : undefined,
    knownToggle: state.canMark
      ? { manual, busy: state.isBusy, onToggle: () => handlers.toggleKnown(entry) }
      : null,
    selection: state.isChosen === null ? null : { selected: state.isChosen, disabled: manual },
  };
}
