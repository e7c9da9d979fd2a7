import { useEffect, useEffectEvent, useRef } from 'react';

import { ApiError } from '@/services/apiErrors';
import { showToast } from '@/stores/toastStore';

import { enrichWord } from '../api';
import type { CapEnrichResult, CapWordCard } from '../types';
import { enrichedCard, isIncomplete, metadataKeys } from './recognition';

function logReply(id: string, { success, pending, wordCard }: CapEnrichResult): void {
  const senses = wordCard?.senses?.length ?? 0;
  const first = wordCard?.senses?.[0];
  console.warn('[CapCamera] enrich response', {
    id,
    success,
    pending,
    responseWordId: wordCard?.globalWordId,
    senses,
    firstTranslationZh: first?.translations?.zh,
    firstExampleTh: first?.examples?.th,
    metadataKeys: metadataKeys(wordCard),
  });
  if (success && senses > 0) return;
  console.warn('[CapCamera] enrich response ignored', { id, success, hasWordCard: !!wordCard, senses });
}

function logMerged(id: string, { senses, metadata }: CapWordCard): void {
  console.warn('[CapCamera] enrich merged', {
    id,
    senses: senses.length,
    firstExampleTh: senses[0]?.examples?.th,
    metadataKeys: metadataKeys({ metadata }),
  });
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
  const shownCard = useEffectEvent(() => card);
  const isOpen = useEffectEvent(() => card !== null && isIncomplete(card));

  useEffect(() => {
    if (!isOpen()) return;
    let isCurrent = true;
    async function askServer(): Promise<CapEnrichResult> {
      try {
        console.warn('[CapCamera] enrich request start', { id });
        const reply = await enrichWord(id);
        logReply(id, reply);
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
      const shownNow = shownCard();
      if (!isCurrent) {
        // Another word, or none any more.
        const currentWordId = shownNow?.globalWordId ?? null;
        const responseWordId = reply.wordCard?.globalWordId;
        console.warn('[CapCamera] enrich merge skipped', { id, currentWordId, responseWordId });
        return;
      }
      const merged = shownNow && enrichedCard(shownNow, reply);
      if (merged) logMerged(id, merged);
      change((shown) => {
        if (shown.globalWordId !== id) return shown;
        return enrichedCard(shown, reply) ?? { ...shown, needsEnrich: false };
      });
    }
    void fetchEnrichedWord();
    return () => {
      isCurrent = false;
    };
  }, [id, needsEnrich]);
}
