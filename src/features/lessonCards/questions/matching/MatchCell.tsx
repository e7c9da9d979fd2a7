import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, type ViewStyle } from 'react-native';

import {
  useAnswersBeside,
  useCompactPhoneQuestion,
  useWideQuestion,
} from '@/features/lessonKit/frame/questionLayout';
import { WIDE_OPTION_MIN_HEIGHT } from '@/features/lessonKit/questionKit/optionSizes';
import { useWrongShake } from '@/features/lessonKit/questionKit/useWrongShake';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { appCardStateStyle } from '@/ui/surfaces/appCardStyle';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { type SurfaceTokens, useAppTheme } from '@/ui/theme/useAppTheme';

export interface MatchCellState {
  isMatched: boolean;
  isSelected: boolean;
  isWrong: boolean;
}

function useMinHeight(): number {
  const isBeside = useAnswersBeside();
  const isWide = useWideQuestion();
  const isCompactPhone = useCompactPhoneQuestion();
  if (isBeside) return 48;
  if (isWide) return 60;
  return isCompactPhone ? WIDE_OPTION_MIN_HEIGHT : 84;
}

interface CellColors {
  surface: SurfaceTokens;
  tones: ReturnType<typeof useStatusTonal>;
}

export function cellStyle(
  { isMatched, isSelected, isWrong }: MatchCellState,
  { surface, tones: { success, danger } }: CellColors,
): { text: string; frame: ViewStyle } {
  if (isWrong || isMatched) {
    const { on, container } = isWrong ? danger : success;
    return { text: on, frame: { borderColor: container, backgroundColor: container } };
  }
  return {
    text: surface.text,
    frame: {
      borderColor: surface.border,
      backgroundColor: surface.cardBackground,
      ...(isSelected && appCardStateStyle(surface, 'selected')),
    },
  };
}

interface MatchItemPressableProps {
  state: MatchCellState;
  solved: boolean;
  onPress: () => void;
  testID: string;
  /** Gets the colour of the cell's text. */
  children: (color: string) => ReactNode;
}

/** One cell to pair. Shakes when it is paired wrongly. */
export function MatchItemPressable({ state, solved, onPress, testID, children }: MatchItemPressableProps) {
  const minHeight = useMinHeight();
  const isCompactPhone = useCompactPhoneQuestion();
  const { surface } = useAppTheme();
  const { text, frame } = cellStyle(state, { surface, tones: useStatusTonal() });
  const [isPressed, setPressed] = useState(false);
  const { runShake, shakeStyle } = useWrongShake();
  const triggerShake = useEffectEvent(runShake);
  useEffect(() => {
    if (state.isWrong) triggerShake();
  }, [state.isWrong]);

  const isDisabled = solved || state.isMatched;
  return (
    <Animated.View style={[{ flex: 1 }, shakeStyle]}>
      <PointerRowPressable
        testID={testID}
        accessibilityRole="button"
        {...chosenProps(state.isSelected || state.isMatched)}
        disabled={isDisabled}
        onPress={onPress}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        style={{
          flexGrow: 1,
          minHeight,
          justifyContent: 'center',
          paddingHorizontal: 14,
          paddingVertical: isCompactPhone ? 2 : 8,
          borderRadius: 24,
          borderWidth: 1.5,
          opacity: isPressed && !isDisabled ? 0.85 : 1,
          ...frame,
        }}
      >
        {children(text)}
      </PointerRowPressable>
    </Animated.View>
  );
}
