import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useAnnouncedChange } from '@/platform/announce/useAnnouncedChange';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { displayTypography } from '@/ui/text/displayTypography';

import type { ResultWord } from '../engines/cards';
import { GAME_SCORE_FORMAT } from '../leaderboard/boardEntries';
import type { GameEffectsChannel, GameHudModel } from '../types';
import { fitHudSize } from './hudSize';
import { useScoreFlash } from './scoreFlash';
import { ScoreFlashLine } from './ScoreFlashLine';
import { useRolledValue } from './useRolledValue';

const TITLE_HEIGHT = 23;

interface GameHudProps {
  hud: GameHudModel;
  /** "line": all figures side by side, without a title. */
  size: 'lg' | 'md' | 'line';
  effects: GameEffectsChannel;
  wordOf: (cardId: string) => ResultWord;
  reducedMotion: boolean;
}

/** The score above the board. */
export function GameHud({ hud, size, effects, wordOf, reducedMotion }: GameHudProps) {
  const [width, setWidth] = useState<number | null>(null);
  const area = useRef<View>(null);
  useContentFocus(area);
  useAnnouncedFigures(hud);
  // A new level, or the end of the time for looking at the cards.
  useAnnouncedChange(hud.title);
  const gainSeen = useRef(false);
  const flash = useScoreFlash(effects, wordOf, () => (gainSeen.current = true));
  const takeGain = () => {
    const seen = gainSeen.current;
    gainSeen.current = false;
    return seen;
  };
  const value = useRolledValue(hud.primary.value, takeGain, reducedMotion);
  const text = typeof value === 'number' ? GAME_SCORE_FORMAT.format(value) : value;
  const figure = { value: text, unit: hud.primary.unit };
  if (size === 'line') {
    return (
      <View ref={area}>
        <NumberHero
          testID="game-hud"
          title=""
          primary={figure}
          secondary={hud.secondary}
          size="sm"
          secondaryRow
        />
      </View>
    );
  }
  return (
    <View
      ref={area}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      // Stays as high when the score gets smaller.
      style={{ minHeight: TITLE_HEIGHT + displayTypography[size].lineHeight, justifyContent: 'flex-end' }}
    >
      <NumberHero
        testID="game-hud"
        title={hud.title}
        primary={figure}
        secondary={hud.secondary}
        size={fitHudSize(size, text, width)}
        // A long title breaks its line before the figures leave theirs.
        style={{ flexWrap: 'nowrap' }}
        titleOverlay={flash && <ScoreFlashLine flash={flash} reducedMotion={reducedMotion} />}
      />
    </View>
  );
}

/** Who doesn't see them hears of their changes. */
function useAnnouncedFigures({ secondary }: GameHudModel) {
  const figures = secondary
    .filter(({ isAnnounced }) => isAnnounced)
    .map(({ value, label }) => `${value} ${label}`)
    .join(', ');
  useAnnouncedChange(figures);
}
