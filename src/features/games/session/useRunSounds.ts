import { useEffect, useState } from 'react';

import { useStableCallback } from '@/platform/useStableCallback';
import { audioService } from '@/services/audio/audioService';
import { useUiStore } from '@/stores/uiStore';

import type { GameAudioCard } from '../engines/cards';
import type { GameEffect } from '../engines/types';
import type { GameEffectsChannel } from '../types';
import { prefetchGameAudio } from './prefetchGameAudio';
import { useGameEffects } from './useGameEffects';

/** Passes an engine's effects on to whoever shows them. */
export function createEffectsChannel() {
  const listeners = new Set<(effect: GameEffect) => void>();
  const channel: GameEffectsChannel = {
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  const send = (effects: GameEffect[]) => {
    for (const effect of effects) for (const listener of listeners) listener(effect);
  };
  return { channel, send };
}

/** Gives back what plays a card again, whether or not the game's sounds are on. */
export function useRunSounds(effects: GameEffectsChannel, cards: GameAudioCard[]): (cardId: string) => void {
  const { run } = useGameEffects({ cards });
  const [fetched] = useState(() => new Set<string>());
  useEffect(() => {
    const fresh = cards.filter(({ id }) => !fetched.has(id));
    for (const { id } of fresh) fetched.add(id);
    prefetchGameAudio(fresh);
  }, [cards, fetched]);

  const perform = useStableCallback((effect: GameEffect) => {
    const isMuted = effect.type === 'playAudio' && !effect.onDemand && !useUiStore.getState().autoPlay;
    if (!isMuted) run([effect]);
  });
  useEffect(() => effects.subscribe(perform), [effects, perform]);
  useEffect(() => () => void audioService.stop(), []);
  return (cardId) => run([{ type: 'playAudio', cardId, onDemand: true }]);
}
