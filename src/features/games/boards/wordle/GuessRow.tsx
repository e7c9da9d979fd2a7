import { memo, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

import { useTranslation } from '@/locales/i18n';
import { AS_ONE_THING } from '@/platform/groupName/groupProps';
import { Text } from '@/ui/text/Text';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { GameColors } from '../../types';
import { gameAnimationConfig } from '../gameAnimationConfig';
import {
  CELL_GAP,
  cellOf,
  FLIP_DELAY_MS,
  FLIP_MS,
  type GuessRowModel,
  REDUCED_REVEAL_MS,
  revealDurationMs,
} from './wordleViews';

const SHAKE = { distance: 6, legs: 6, legMs: 50 };

interface GuessRowProps {
  index: number;
  row: GuessRowModel;
  cellCount: number;
  size: number;
  /** Another number shakes the row again. */
  shake: number;
  reducedMotion: boolean;
  judge: GameColors['judge'];
}

export const GuessRow = memo(function GuessRow(props: GuessRowProps) {
  const { index, row, cellCount, size, shake, reducedMotion, judge } = props;
  const isFlipping = row.kind === 'submitted' && row.flipping;
  const progress = useReveal(isFlipping, revealDurationMs(cellCount, reducedMotion));
  const shaking = useRowShake(shake, reducedMotion);
  return (
    <Animated.View
      testID={`wordle-row-${index}`}
      style={[{ flexDirection: 'row', justifyContent: 'center', gap: CELL_GAP }, shaking]}
    >
      {Array.from({ length: cellCount }, (_, column) => (
        <GuessCell
          key={column}
          {...cellOf(row, column)}
          rowIndex={index}
          column={column}
          size={size}
          isFlipping={isFlipping}
          progress={progress}
          reducedMotion={reducedMotion}
          judge={judge}
        />
      ))}
    </Animated.View>
  );
});

/** The milliseconds of the reveal that have passed: one value turns all cells of a row. */
function useReveal(isFlipping: boolean, duration: number): SharedValue<number> {
  const progress = useSharedValue(duration);
  useEffect(() => {
    if (!isFlipping) {
      progress.set(duration);
      return;
    }
    progress.set(0);
    progress.set(withTiming(duration, { duration, easing: Easing.linear, ...gameAnimationConfig(false) }));
  }, [isFlipping, duration, progress]);
  return progress;
}

function useRowShake(shake: number, reducedMotion: boolean) {
  const offset = useSharedValue(0);
  useEffect(() => {
    if (shake === 0 || reducedMotion) return;
    const leg = withTiming(SHAKE.distance, { duration: SHAKE.legMs, ...gameAnimationConfig(false) });
    offset.set(withRepeat(leg, SHAKE.legs, true));
  }, [shake, reducedMotion, offset]);
  return useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
}

interface GuessCellProps extends ReturnType<typeof cellOf> {
  rowIndex: number;
  column: number;
  size: number;
  isFlipping: boolean;
  progress: SharedValue<number>;
  reducedMotion: boolean;
  judge: GameColors['judge'];
}

function GuessCell(props: GuessCellProps) {
  const { char, state, typed, rowIndex, column, size, judge } = props;
  const { surface } = useAppTheme();
  const label = useCellLabel(props);
  const { turning, colouring } = useFlip(props);
  const testID = `wordle-cell-${rowIndex}-${column}`;
  const radius = Math.round((size * 7) / 36);
  const letter = (color: string) => (
    <ThaiRNText maxFontSizeMultiplier={1} style={{ fontSize: Math.round(0.53 * size), color }}>
      {thaiDisplayForm(char ?? '')}
    </ThaiRNText>
  );
  return (
    <Animated.View
      testID={testID}
      accessible
      {...(char !== null && AS_ONE_THING)}
      accessibilityLabel={label}
      style={[
        styles.cell,
        {
          width: size,
          height: size,
          borderRadius: radius,
          borderColor: typed ? surface.mutedForeground : surface.border,
          backgroundColor: surface.card,
        },
        turning,
      ]}
    >
      {char !== null && letter(surface.text)}
      {state && (
        <Animated.View
          testID={`${testID}-${state}`}
          style={[
            styles.judged,
            { borderRadius: radius, backgroundColor: judge[state].background },
            colouring,
          ]}
        >
          {char !== null && letter(judge[state].foreground)}
          {!!judge[state].mark && (
            <Text maxFontSizeMultiplier={1} style={[styles.mark, { color: judge[state].foreground }]}>
              {judge[state].mark}
            </Text>
          )}
        </Animated.View>
      )}
    </Animated.View>
  );
}

function useCellLabel({ char, state, rowIndex, column }: GuessCellProps): string {
  const { t } = useTranslation('games');
  const place = { row: rowIndex + 1, col: column + 1 };
  if (!state || char === null) {
    return t('native.wordle.cellLabel', { ...place, value: char ?? t('native.wordle.cellEmpty') });
  }
  return t('native.wordle.cellLabelJudged', { ...place, char, state: t(`native.wordle.state.${state}`) });
}

/** The cell folds flat, takes its colour there, and opens again. */
function useFlip({ column, isFlipping, progress, reducedMotion }: GuessCellProps) {
  const start = reducedMotion ? 0 : column * FLIP_DELAY_MS;
  const span = reducedMotion ? REDUCED_REVEAL_MS : FLIP_MS;
  const turning = useAnimatedStyle(() => {
    const way = Math.min(1, Math.max(0, (progress.get() - start) / span));
    const isTurning = isFlipping && !reducedMotion;
    return { transform: [{ scaleY: isTurning ? Math.max(0.001, Math.abs(1 - 2 * way)) : 1 }] };
  });
  const colouring = useAnimatedStyle(() => {
    const way = Math.min(1, Math.max(0, (progress.get() - start) / span));
    if (!isFlipping) return { opacity: 1 };
    return { opacity: reducedMotion ? way : way < 0.5 ? 0 : 1 };
  });
  return { turning, colouring };
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
const styles = StyleSheet.create({
  cell: { ...centred, borderWidth: 1.5, overflow: 'hidden' },
  judged: { ...StyleSheet.absoluteFill, ...centred, margin: -1.5 },
  mark: { position: 'absolute', top: 1, right: 3, fontSize: 10, lineHeight: 12, fontWeight: '700' },
});
