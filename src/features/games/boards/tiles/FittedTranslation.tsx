import { FIT_LINE_HEIGHT_RATIO, fitFontSize } from '@/features/gameKit/tileText';
import { boldLetterWidth } from '@/platform/fonts/boldLetterWidth';
import { Text } from '@/ui/text/Text';

const MAX_LINES = 3;
const SMALLEST = 9;
const COMFORTABLE = 13;
/**
 * Up to this width of letters, in font sizes, the fitting reckons right. A broader font needs more room, or words would
 * break anywhere and the last ones be missing.
 */
const LETTER_WIDTH = 0.56;

function roomFor(text: string, width: number): number {
  return /[a-z]/i.test(text) ? width * Math.min(1, LETTER_WIDTH / boldLetterWidth()) : width;
}

/** No line begins with these, so that the letter before them goes along. */
const withTakenAlong = (text: string) => text.replaceAll(/[，。、；：！？）]/g, '$&$&');

/** Chinese may break anywhere: "对不起；劳驾" is read more easily with a line for each meaning. */
function meaningPerLine(text: string, width: number, height: number): { text: string; size: number } | null {
  const meanings = text.split(/(?<=；)/);
  const longest = Math.max(...meanings.map((meaning) => meaning.length));
  if (meanings.length < 2 || meanings.length > MAX_LINES || /[a-z]/i.test(text)) return null;
  const size = Math.floor(Math.min(width / longest, height / meanings.length / FIT_LINE_HEIGHT_RATIO));
  return size < COMFORTABLE ? null : { text: meanings.join('\n'), size };
}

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
  const fitting = fitFontSize(withTakenAlong(text), {
    width: roomFor(text, width),
    height,
    maxLines: MAX_LINES,
    maxSize,
    minSize: SMALLEST,
  });
  const split = text.length * fitting > width ? meaningPerLine(text, width, height) : null;
  const fontSize = split ? Math.min(split.size, maxSize) : fitting;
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
      {split?.text ?? text}
    </Text>
  );
}
