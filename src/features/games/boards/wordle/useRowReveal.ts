import { useEffect, useState } from 'react';

import type { WordleWordState } from '../../engines/wordle/word';
import { revealDurationMs } from './wordleViews';

/** The row whose cells are turning; null while none is. */
export function useRowReveal({ card, rows, answer }: WordleWordState, reducedMotion: boolean): number | null {
  const [seen, setSeen] = useState({ cardId: card.id, rowCount: rows.length });
  const { id: cardId } = card;
  const rowCount = rows.length;
  const seenRows = seen.cardId === cardId ? seen.rowCount : 0;
  const isFlipping = rowCount > seenRows;
  const duration = revealDurationMs(answer.length, reducedMotion);
  useEffect(() => {
    if (!isFlipping) return;
    const timer = setTimeout(() => setSeen({ cardId, rowCount }), duration);
    return () => clearTimeout(timer);
  }, [isFlipping, cardId, rowCount, duration]);
  return isFlipping ? rowCount - 1 : null;
}
