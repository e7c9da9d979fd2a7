import { useEffect, useEffectEvent, useRef } from 'react';

import { ApiError } from '@/services/apiErrors';
import { showToast } from '@/stores/toastStore';

import { enrichWord } from '../api';
import type { CapEnrichResult, CapWordCard } from '../types';
import { enrichedCard, isIncomplete } from './recognition';

function logIgnored(id: string, { success, wordCard }: CapEnrichResult): void {
  const senses = wordCard?.senses?.length ?? 0;
  if (success && senses > 0) return;
  console.warn('[CapCamera] enrich response ignored', { id, success, hasWordCard: !!wordCard, senses });
}

/**
 * Has the server complete a fresh card. It is asked once a word: when the same object is photographed again, the first
 * answer serves again. `onChange` gets the change for the card that is shown when the answer comes.
 */
export function useEnrichment(
  card: CapWordCard | null,
  onChange: (change: (shown: CapWordCard) => CapWordCard) => void,
): void {
  const replies = useRef(new Map<string, Promise<CapEnrichResult>>());
  const change = useEffectEvent(onChange);
  const id = card?.globalWordId ?? '';
  const needsEnrich = card?.needsEnrich === true;
  const isOpen = useEffectEvent(() => card !== null && isIncomplete(card));

  useEffect(() => {
    if (!isOpen()) return;
    let isCurrent = true;
    async function askServer(): Promise<CapEnrichResult> {
      try {
        const reply = await enrichWord(id);
        logIgnored(id, reply);
        return reply;
      } catch (error) {
        console.warn('[CapCamera] enrich request failed', error);
        if (isCurrent && error instanceof ApiError && (error.isAiLocked || error.isDailyLimitExceeded)) {
          showToast(error.userMessage, 'error');
        }
        return { success: false };
      }
    }
    async function fetchEnrichedWord() {
      const answer = replies.current.get(id) ?? askServer();
      replies.current.set(id, answer);
      const reply = await answer;
      if (!isCurrent) return; // another word, or none any more
      change((shown) => enrichedCard(shown, reply) ?? { ...shown, needsEnrich: false });
    }
    void fetchEnrichedWord();
    return () => {
      isCurrent = false;
    };
  }, [id, needsEnrich]);
}
