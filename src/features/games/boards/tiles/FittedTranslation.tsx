import { FIT_LINE_HEIGHT_RATIO, fitFontSize } from '@/features/gameKit/tileText';
import { boldLetterWidth } from '@/platform/fonts/boldLetterWidth';
import { Text } from '@/ui/text/Text';

const MAX_LINES = 3;
const SMALLEST = 9;
/** That the fitting reckons with, in font sizes. A broader font needs more room, or words would break anywhere. */
const LETTER_WIDTH = 0.62;

function roomFor(text: string, width: number): number {
  return /[a-z]/i.test(text) ? width * Math.min(1, LETTER_WIDTH / boldLetterWidth()) : width;
}

/** No line begins with these, so that the letter before them goes along. */
const withTakenAlong = (text: string) => text.replaceAll(/[，。、；：！？）]/g, '$&$&');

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
  const fontSize = fitFontSize(withTakenAlong(text), {
    width: roomFor(text, width),
    height,
    maxLines: MAX_LINES,
    maxSize,
    minSize: SMALLEST,
  });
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
