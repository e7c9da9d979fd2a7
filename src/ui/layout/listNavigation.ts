import { type RefObject, useEffect, useRef } from 'react';

/** What the two toolkits' key events have in common. */
interface ListKeyEvent {
  key?: string;
  nativeEvent?: { key?: string };
  target: unknown;
  preventDefault: () => void;
}

interface ListboxOptions {
  count: number;
  activeIndex: number;
  onMove: (index: number) => void;
  /** Arrow down on the last row, such as to move on to a "load more" button. */
  onPastEnd?: () => void;
}

function isOption(target: unknown): boolean {
  const element = target as { getAttribute?: (name: string) => string | null } | null;
  return element?.getAttribute?.('role') === 'option';
}

/** A key handler that moves through a list whose rows are options. */
export function useListboxKeyboardNav({ count, activeIndex, onMove, onPastEnd }: ListboxOptions) {
  return (event: ListKeyEvent) => {
    if (!isOption(event.target)) return;
    const last = count - 1;
    let next: number;
    switch (event.nativeEvent?.key ?? event.key) {
      case 'ArrowDown':
        if (onPastEnd && activeIndex === last) {
          event.preventDefault();
          onPastEnd();
          return;
        }
        next = Math.min(activeIndex + 1, last);
        break;
      case 'ArrowUp':
        next = Math.max(0, activeIndex - 1);
        break;
      case 'Home':
        next = 0;
        break;
      case 'End':
        next = last;
        break;
      default:
        return;
    }
    event.preventDefault();
    if (count > 0 && next !== activeIndex) onMove(next);
  };
}

interface IndexedList {
  scrollToOffset: (params: { offset: number; animated: boolean }) => void;
  scrollToIndex: (params: {
    index: number;
    animated: boolean;
    viewPosition?: number;
    viewOffset?: number;
  }) => void;
}

const MAX_SCROLL_RETRIES = 10;
const SCROLL_RETRY_MS = 60;

/** Reaches rows of a long list that haven't been laid out yet: jump near them, wait, try again. */
export function useScrollToIndexRetry(dependencies: readonly unknown[]) {
  const attempts = useRef<{ index: number; count: number } | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);

  const cancelRetry = () => clearTimeout(timer.current);
  useEffect(() => cancelRetry, dependencies);

  function onScrollToIndexFailed(
    listRef: RefObject<IndexedList | null>,
    scrollParams: () => { viewPosition?: number; viewOffset?: number },
    { index, averageItemLength }: { index: number; averageItemLength: number },
    fallback: (index: number) => void,
  ) {
    if (!listRef.current) {
      fallback(index);
      return;
    }
    listRef.current.scrollToOffset({ offset: averageItemLength * index, animated: false });
    const count = attempts.current?.index === index ? attempts.current.count : 0;
    if (count >= MAX_SCROLL_RETRIES) {
      fallback(index);
      return;
    }
    attempts.current = { index, count: count + 1 };
    cancelRetry();
    timer.current = setTimeout(() => {
      if (listRef.current) listRef.current.scrollToIndex({ ...scrollParams(), index, animated: false });
      else fallback(index);
    }, SCROLL_RETRY_MS);
  }

  /** For when the user moves on to another item. */
  function reset() {
    attempts.current = null;
    cancelRetry();
  }

  return { onScrollToIndexFailed, reset };
}
