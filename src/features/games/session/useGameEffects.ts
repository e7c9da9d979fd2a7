import { useStableCallback } from '@/platform/useStableCallback';
import { useAudio } from '@/services/audio/useAudio';
import { hapticError, hapticSelection, hapticSuccess } from '@/stores/haptics';

import type { GameAudioCard } from '../engines/cards';
import type { GameEffect } from '../engines/types';

const HAPTICS = { success: hapticSuccess, error: hapticError, selection: hapticSelection };

/** Lets a game's effects be felt and heard. Others it leaves to whoever shows them. `run` stays the same function. */
export function useGameEffects({ cards }: { cards: readonly GameAudioCard[] }) {
  const { play, playFromUrl } = useAudio();

  const playCard = ({ cardId, part, index }: Extract<GameEffect, { type: 'playAudio' }>) => {
    const card = cards.find(({ id }) => id === cardId);
    if (!card) throw new Error(`playAudio 的卡不在这一局里：${cardId}`);
    const { thai, audioUrl, syllables } = card;
    if (part === 'syllable') {
      const syllable = syllables?.[index ?? -1];
      if (!syllable) throw new Error(`playAudio 要播 ${cardId} 的第 ${index} 个音节，但这张卡上没有它`);
      void play(syllable.thai);
    } else void (audioUrl ? playFromUrl(audioUrl, { text: thai }) : play(thai));
  };

  const run = useStableCallback((effects: readonly GameEffect[]) => {
    for (const effect of effects) {
      if (effect.type === 'haptic') HAPTICS[effect.kind]();
      if (effect.type === 'playAudio') playCard(effect);
    }
  });
  return { run };
}
