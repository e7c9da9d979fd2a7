import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useStableCallback } from '@/platform/useStableCallback';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { MemoryAction, MemoryState } from '../../engines/memory-match/engine';
import { DIFFICULTY_CONFIGS } from '../../engines/memory-match/rules';
import type { GameBoardProps } from '../../types';
import { TileGrid } from '../tiles/TileGrid';
import { gridWidth } from '../tiles/tileSizes';
import { MemoryCard } from './MemoryCard';
import { COUNTDOWN, memoryCardSize } from './memoryViews';

const SECOND_MS = 1000;

export function MemoryBoard(props: GameBoardProps<MemoryState, MemoryAction>) {
  const { boardSize, state, dispatch, paused, reducedMotion, display } = props;
  const { difficulty, phase, cards, flipped, errorCardIds, ended } = state;
  const { t } = useTranslation('games');
  const { gridRows, gridCols, memoryDuration } = DIFFICULTY_CONFIGS[difficulty];
  const size = memoryCardSize(boardSize, { gridRows, gridCols });

  const isMemorizing = phase === 'memorizing';
  const isCounting = isMemorizing && !paused && !ended;
  const tick = useEffectEvent(() => dispatch({ type: 'tick' }));
  useEffect(() => {
    if (!isCounting) return;
    const countdown = setInterval(() => tick(), SECOND_MS);
    return () => clearInterval(countdown);
  }, [isCounting]);

  const canFlip = !paused && !isMemorizing && !ended && flipped.length < 2;
  const faceDownLabel = t('native.memory.faceDown');
  const flip = useStableCallback((cardId: string) => dispatch({ type: 'flipCard', cardId }));
  return (
    <View testID="memory-board" style={{ ...boardSize, alignItems: 'center' }}>
      <Countdown
        width={gridWidth(size.width, gridCols)}
        remaining={isMemorizing ? state.memoryTimeRemaining / memoryDuration : 0}
      />
      <TileGrid
        rows={gridRows}
        cols={gridCols}
        tileWidth={size.width}
        tiles={cards.filter(({ isRemoved }) => !isRemoved)}
        renderTile={(card) => (
          <MemoryCard
            key={card.id}
            cardId={card.id}
            type={card.type}
            content={card.content}
            ipa={card.ipa}
            colorIndex={card.colorIndex}
            width={size.width}
            height={size.height}
            isFlipped={card.isFlipped}
            isMatched={card.isMatched}
            isRemoving={card.isRemoving}
            isError={errorCardIds.includes(card.id)}
            memorizing={isMemorizing}
            showColorHint={display.colorHint === true}
            showIpa={display.ipa === true}
            reducedMotion={reducedMotion}
            disabled={!canFlip}
            label={t('native.wordle.cellLabel', {
              row: card.row + 1,
              col: card.col + 1,
              value: card.isFlipped ? card.content : faceDownLabel,
            })}
            onPress={flip}
          />
        )}
        renderEmpty={(key) => <View key={key} testID="memory-empty-cell" style={size} />}
      />
    </View>
  );
}

/** `remaining`: the part of the time that is left. */
function Countdown({ width, remaining }: { width: number; remaining: number }) {
  const { surface, brandPrimary } = useAppTheme();
  const { height, margin } = COUNTDOWN;
  return (
    <View
      testID="memory-countdown-bar"
      style={{
        width,
        height,
        marginVertical: margin,
        borderRadius: height / 2,
        overflow: 'hidden',
        backgroundColor: surface.muted,
      }}
    >
      <View style={{ width: width * remaining, height, backgroundColor: brandPrimary }} />
    </View>
  );
}
