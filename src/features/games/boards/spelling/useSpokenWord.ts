import { useEffect, useEffectEvent } from 'react';

import { useUiStore } from '@/stores/uiStore';

import type { GameAudioCard } from '../../engines/cards';
import { useGameEffects } from '../../session/useGameEffects';

/** Speaks a word when it appears, unless the learner wants silence. Gives back what speaks it again. */
export function useSpokenWord(card: GameAudioCard): () => void {
  const { run } = useGameEffects({ cards: [card] });
  const { id: cardId } = card;
  const speak = () => run([{ type: 'playAudio', cardId }]);
  const speakBySelf = useEffectEvent(() => {
    if (useUiStore.getState().autoPlay) speak();
  });
  useEffect(() => speakBySelf(), [cardId]);
  return speak;
}
