import { useEffect, useRef, useState } from 'react';

import { shuffleOnce } from '../shuffleOnce';
import type { MatchingItem } from './matchingItem';

export type MatchingSide = 'thai' | 'meaning';

interface Selection {
  side: MatchingSide;
  id: string;
}

/** The ids of the two cells that don't belong together. */
type WrongPair = Record<MatchingSide, string>;

const FLASH_MS = 500;

interface MatchingOptions {
  items: MatchingItem[];
  solved: boolean;
  onThaiTapped: (item: MatchingItem) => void;
  onWrongPair: (thai: MatchingItem, meaning: MatchingItem) => void;
  onAllMatched: () => void;
}

/** Pairs the items' Thai with their meanings, which stand in an order of their own. */
export function useMatching({ items, solved, onThaiTapped, onWrongPair, onAllMatched }: MatchingOptions) {
  const [meaningOrder] = useState(() => shuffleOnce(items.map(({ id }) => id)));
  const [matched, setMatched] = useState<ReadonlySet<string>>(new Set());
  const [selection, setSelection] = useState<Selection | null>(null);
  const [wrongPair, setWrongPair] = useState<WrongPair | null>(null);
  const [hasTried, setTried] = useState(false);
  const itemOf = (id: string) => items.find((item) => item.id === id);

  const flashTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(flashTimer.current), []);

  const tryPair = (first: Selection, second: Selection) => {
    setTried(true);
    setSelection(null);
    if (first.id === second.id) {
      const nowMatched = new Set(matched).add(first.id);
      setMatched(nowMatched);
      if (nowMatched.size === items.length) onAllMatched();
      return;
    }
    const [thaiId, meaningId] = first.side === 'thai' ? [first.id, second.id] : [second.id, first.id];
    setWrongPair({ thai: thaiId, meaning: meaningId });
    clearTimeout(flashTimer.current);
    flashTimer.current = setTimeout(() => setWrongPair(null), FLASH_MS);
    onWrongPair(itemOf(thaiId)!, itemOf(meaningId)!);
  };

  const handleSelect = (side: MatchingSide, id: string) => {
    const item = itemOf(id);
    if (solved || matched.has(id) || wrongPair || !item) return;
    if (side === 'thai') onThaiTapped(item);
    if (selection && selection.side !== side) tryPair(selection, { side, id });
    else setSelection(selection?.id === id ? null : { side, id });
  };

  const stateOf = (side: MatchingSide, id: string) => ({
    isMatched: matched.has(id),
    isSelected: selection?.side === side && selection.id === id,
    isWrong: wrongPair?.[side] === id,
  });

  return {
    /** Side by side, but not matched. */
    rows: items.map((item, index) => ({ thai: item, meaning: itemOf(meaningOrder[index])! })),
    matchedCount: matched.size,
    hasTried,
    handleSelect,
    stateOf,
  };
}
