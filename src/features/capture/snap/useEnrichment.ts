import { useEffect, useEffectEvent, useRef } from 'react';

import { ApiError } from '@/services/apiErrors';
import { showToast } from '@/stores/toastStore';

import { enrichWord } from '../api';
import type { CapWordCard } from '../types';
import { enrichedCard, isIncomplete } from './recognition';

/**
 * Has the server complete a fresh card, once a word. `onChange` gets the change for the card that is shown when the
 * answer comes.
 */
export function useEnrichment(
  card: CapWordCard | null,
  onChange: (change: (shown: CapWordCard) => CapWordCard) => void,
): void {
  const asked = useRef(new Set<string>());
  const change = useEffectEvent(onChange);
  const id = card?.globalWordId ?? '';
  const needsEnrich = card?.needsEnrich === true;
  const shouldAsk = useEffectEvent(() => card !== null && isIncomplete(card) && !asked.current.has(id));

  useEffect(() => {
    if (!shouldAsk()) return;
    asked.current.add(id);
    let isCurrent = true;
    async function fetchEnrichedWord() {
      try {
        const reply = await enrichWord(id);
        if (!isCurrent) return; // another word, or none any more
        change((shown) => enrichedCard(shown, reply) ?? { ...shown, needsEnrich: false });
      } catch (error) {
        console.warn('[CapCamera] enrich request failed', error);
        if (!isCurrent) return;
        if (error instanceof ApiError && (error.isAiLocked || error.isDailyLimitExceeded)) {
          showToast(error.userMessage, 'error');
        }
        change((shown) => ({ ...shown, needsEnrich: false }));
      }
    }
    void fetchEnrichedWord();
    return () => {
      isCurrent = false;
    };
  }, [id, needsEnrich]);
}
