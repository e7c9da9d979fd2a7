import { useAnswersBeside, useCompactQuestion } from '@/features/lessonKit/frame/questionLayout';
import { BareButton } from '@/ui/buttons/BareButton';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface ChipSize {
  height: number;
  /** Of the Thai. */
  fontSize: number;
}

export function usePieceChipSize(): ChipSize {
  const isBeside = useAnswersBeside();
  const isCompact = useCompactQuestion();
  if (isBeside) return { height: 44, fontSize: 22 };
  return isCompact ? { height: 52, fontSize: 26 } : { height: 60, fontSize: 30 };
}

interface PieceChipProps {
  text: string;
  color: string;
  background: string;
  border: string;
  /** Of a chip that is pressed. */
  pressedOpacity?: number;
  /** Of a chip that has been placed. */
  faded?: boolean;
  disabled: boolean;
  onPress: () => void;
  testID: string;
}

/** A piece of Thai to build with. */
export function PieceChip({
  text,
  color,
  background,
  border,
  pressedOpacity = 1,
  faded = false,
  disabled,
  onPress,
  testID,
}: PieceChipProps) {
  const { isDark } = useAppTheme();
  const { height, fontSize } = usePieceChipSize();
  return (
    <BareButton
      testID={testID}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => ({
        maxWidth: '100%',
        minHeight: height,
        justifyContent: 'center',
        paddingHorizontal: 20,
        borderRadius: 16,
        borderWidth: 1.5,
        borderColor: border,
        backgroundColor: background,
        opacity: faded ? 0.4 : pressed ? pressedOpacity : 1,
        transform: [{ scale: pressed ? 0.95 : 1 }],
      })}
    >
      <ThaiRNText style={{ fontSize, fontWeight: isDark ? '500' : '600', color }}>
        {thaiDisplayForm(text)}
      </ThaiRNText>
    </BareButton>
  );
}
