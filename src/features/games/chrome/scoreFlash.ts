/** The line that says for a moment what a solved word brought. */
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { ResultWord } from '../engines/cards';
import type { GameEffect } from '../engines/types';
import type { GameEffectsChannel } from '../types';

export const SCORE_FLASH_MS = 1500;
export const SCORE_FLASH_FADE_MS = 400;

type ScoreGain = Extract<GameEffect, { type: 'scoreGain' }>;

export interface ScoreFlash {
  key: number;
  word: ResultWord;
  points: number;
  comboBonus: number;
  cascade?: number;
  leaving: boolean;
}

/** Gains of one step share a flash: `joins` says that this one belongs to the flash on show. */
function nextFlash(
  shown: ScoreFlash | null,
  { points, comboBonus, cascade }: Pick<ScoreGain, 'points' | 'comboBonus' | 'cascade'>,
  word: ResultWord,
  joins: boolean,
): ScoreFlash {
  const step = cascade === undefined ? {} : { cascade };
  if (joins && shown) {
    return { ...shown, points: shown.points + points, comboBonus: shown.comboBonus + comboBonus, ...step };
  }
  return { key: (shown?.key ?? 0) + 1, word, points, comboBonus, ...step, leaving: false };
}

/** `onGain` comes first, for whoever has to know that the next score was earned. */
export function useScoreFlash(
  effects: GameEffectsChannel,
  wordOf: (cardId: string) => ResultWord,
  onGain: () => void,
): ScoreFlash | null {
  const [flash, setFlash] = useState<ScoreFlash | null>(null);
  const batchIsOpen = useRef(false);

  const receive = useEffectEvent((effect: GameEffect) => {
    if (effect.type !== 'scoreGain') return;
    onGain();
    const joins = batchIsOpen.current;
    if (!joins) {
      batchIsOpen.current = true;
      queueMicrotask(() => (batchIsOpen.current = false));
    }
    const word = wordOf(effect.cardId);
    setFlash((shown) => nextFlash(shown, effect, word, joins));
  });
  useEffect(() => effects.subscribe((effect) => receive(effect)), [effects]);

  // A flash that begins just as the last one goes has the same key, but a word record of its own.
  const word = flash?.word;
  useEffect(() => {
    if (!word) return;
    const leave = setTimeout(
      () => setFlash((shown) => (shown?.word === word ? { ...shown, leaving: true } : shown)),
      SCORE_FLASH_MS,
    );
    const remove = setTimeout(
      () => setFlash((shown) => (shown?.word === word ? null : shown)),
      SCORE_FLASH_MS + SCORE_FLASH_FADE_MS,
    );
    return () => {
      clearTimeout(leave);
      clearTimeout(remove);
    };
  }, [word]);
  return flash;
}
