import { useRef } from 'react';

import { NumberHero } from '@/ui/numbers/NumberHero';

import type { GameEffectsChannel, GameHudModel } from '../boards/types';
import type { ResultWord } from '../engines/cards';
import { useScoreFlash } from './scoreFlash';
import { ScoreFlashLine } from './ScoreFlashLine';
import { useRolledValue } from './useRolledValue';

interface GameHudProps {
  hud: GameHudModel;
  size: 'lg' | 'md';
  effects: GameEffectsChannel;
  wordOf: (cardId: string) => ResultWord;
  reducedMotion: boolean;
}

/** The score above the board. */
export function GameHud({ hud, size, effects, wordOf, reducedMotion }: GameHudProps) {
  const gainSeen = useRef(false);
  const flash = useScoreFlash(effects, wordOf, () => (gainSeen.current = true));
  const takeGain = () => {
    const seen = gainSeen.current;
    gainSeen.current = false;
    return seen;
  };
  const value = useRolledValue(hud.primary.value, takeGain, reducedMotion);
  return (
    <NumberHero
      testID="game-hud"
      title={hud.title}
      primary={{ value, unit: hud.primary.unit }}
      secondary={hud.secondary}
      size={size}
      titleOverlay={flash && <ScoreFlashLine flash={flash} reducedMotion={reducedMotion} />}
    />
  );
}
