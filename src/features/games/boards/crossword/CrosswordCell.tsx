import { memo, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import { currentProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { GameColors } from '../../types';
import { gameAnimationConfig } from '../gameAnimationConfig';
import type { CellTone } from './crosswordViews';

const LARGE_CELL = 64;
const BLINK = { opacities: [0.35, 1, 0.35, 1], stepMs: 90 };

interface CrosswordCellProps {
  cellKey: string;
  size: number;
  char: string;
  /** Of the clue whose word begins here. */
  clueNumber?: number;
  tone: CellTone;
  judge: GameColors['judge']['correct'];
  /** Another number lets the cell blink; 0 doesn't. */
  flash: number;
  reducedMotion: boolean;
  label: string;
  isCursor: boolean;
  onPress: (key: string) => void;
}

export const CrosswordCell = memo(function CrosswordCell(props: CrosswordCellProps) {
  const { cellKey, size, char, clueNumber, tone, judge, label, isCursor, onPress } = props;
  const { surface } = useAppTheme();
  const { background, foreground, border } = useToneColors(tone, isCursor, judge);
  const blinking = useBlink(props);
  const isLarge = size >= LARGE_CELL;
  const testID = `crossword-cell-${cellKey}`;
  return (
    <Animated.View style={blinking}>
      <BareButton
        testID={testID}
        accessibilityLabel={label}
        {...currentProps(isCursor)}
        onPress={() => onPress(cellKey)}
        style={{ width: size, height: size, borderRadius: isLarge ? 12 : 8 }}
      >
        <Animated.View
          testID={`${testID}-${tone}`}
          style={[styles.face, { borderRadius: isLarge ? 12 : 8, backgroundColor: background }, border]}
        />
        <ThaiRNText
          maxFontSizeMultiplier={1}
          style={{ fontSize: Math.round(0.48 * size), textAlign: 'center', color: foreground }}
        >
          {thaiDisplayForm(char)}
        </ThaiRNText>
        {clueNumber !== undefined && (
          <Text
            maxFontSizeMultiplier={1}
            style={[
              styles.number,
              isLarge && { fontSize: 12, lineHeight: 14 },
              { color: tone === 'locked' ? foreground : surface.mutedForeground },
            ]}
          >
            {clueNumber}
          </Text>
        )}
        {tone === 'locked' && !!judge.mark && (
          <Text
            testID={`${testID}-mark`}
            maxFontSizeMultiplier={1}
            style={[styles.mark, { color: foreground }]}
          >
            {judge.mark}
          </Text>
        )}
      </BareButton>
    </Animated.View>
  );
});

function useToneColors(tone: CellTone, isCursor: boolean, judge: CrosswordCellProps['judge']) {
  const { surface } = useAppTheme();
  const { danger } = useStatusTonal();
  const cursor = (borderColor: string) => ({ borderWidth: 2.5, borderColor });
  switch (tone) {
    case 'locked':
      return { ...judge, border: null };
    case 'wrong':
      // Here too one has to see where the next character goes.
      return { background: danger.container, foreground: danger.on, border: isCursor && cursor(danger.on) };
    case 'current':
      return { background: surface.card, foreground: surface.text, border: cursor(surface.text) };
    case 'selected':
      return { background: surface.muted, foreground: surface.text, border: null };
    case 'idle': {
      const border = { borderWidth: 1, borderColor: surface.border };
      return { background: surface.card, foreground: surface.text, border };
    }
  }
}

/** Twice, after a mistake. */
function useBlink({ flash, reducedMotion }: CrosswordCellProps) {
  const opacity = useSharedValue(1);
  useEffect(() => {
    if (flash === 0 || reducedMotion) return;
    const step = { duration: BLINK.stepMs, ...gameAnimationConfig(false) };
    opacity.set(withSequence(...BLINK.opacities.map((value) => withTiming(value, step))));
  }, [flash, reducedMotion, opacity]);
  return useAnimatedStyle(() => ({ opacity: opacity.get() }));
}

const styles = StyleSheet.create({
  face: StyleSheet.absoluteFill,
  number: { position: 'absolute', top: 2, left: 4, fontSize: 10, lineHeight: 12, fontWeight: '600' },
  mark: { position: 'absolute', top: 2, right: 4, fontSize: 10, lineHeight: 12, fontWeight: '700' },
});
