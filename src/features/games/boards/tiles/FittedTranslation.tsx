import { FIT_LINE_HEIGHT_RATIO, fitFontSize } from '@/features/gameKit/tileText';
import { Text } from '@/ui/text/Text';

const MAX_LINES = 3;
const SMALLEST = 9;

interface FittedTranslationProps {
  text: string;
  color: string;
  /** Of the room. */
  width: number;
  height: number;
  maxSize: number;
}

/** On up to three lines, as large as it fits. */
export function FittedTranslation({ text, color, width, height, maxSize }: FittedTranslationProps) {
  const fontSize = fitFontSize(text, { width, height, maxLines: MAX_LINES, maxSize, minSize: SMALLEST });
  return (
    <Text
      numberOfLines={MAX_LINES}
      maxFontSizeMultiplier={1}
      style={{
        fontSize,
        lineHeight: fontSize * FIT_LINE_HEIGHT_RATIO,
        fontWeight: '600',
        textAlign: 'center',
        color,
      }}
    >
      {text}
    </Text>
  );
}
