import type { StyleProp, TextStyle } from 'react-native';

import { SelectableThaiText, type TextSpan } from '@/ui/thai/SelectableThaiText';
import { THAI_FONT_FAMILY, type ThaiFontWeight, useThaiFontStore } from '@/ui/thai/thaiFontStore';

/** A Thai passage with the spaces inside and after it. Splitting a text by it keeps the passages. */
export const THAI_RUN = /([\u0E00-\u0E7F][\u0E00-\u0E7F\s]*)/;

/** Where a text in another script has Thai in it. */
function thaiSpans(text: string, fontFamily: string): TextSpan[] {
  const spans: TextSpan[] = [];
  let start = 0;
  for (const piece of text.split(THAI_RUN)) {
    const end = start + piece.length;
    if (THAI_RUN.test(piece)) spans.push({ start, end, fontFamily });
    start = end;
  }
  return spans;
}

interface SelectableProseProps {
  text: string;
  fontSize?: number;
  color?: string;
  lineHeight?: number;
  weight?: ThaiFontWeight;
  textAlign?: 'left' | 'center' | 'right';
  /** For all but the Thai passages, which keep the learner's Thai face. */
  fontFamily?: string;
  style?: StyleProp<TextStyle>;
}

export function SelectableProse({
  text,
  fontSize,
  color,
  lineHeight,
  weight = 'regular',
  textAlign,
  fontFamily,
  style,
}: SelectableProseProps) {
  const fontStyle = useThaiFontStore((state) => state.fontStyle);
  return (
    <SelectableThaiText
      text={text}
      fontSize={fontSize}
      color={color}
      weight={weight}
      textAlign={textAlign}
      fontFamily={fontFamily}
      spans={fontFamily === undefined ? undefined : thaiSpans(text, THAI_FONT_FAMILY[fontStyle][weight])}
      numberOfLines={0}
      style={[style, lineHeight !== undefined && { lineHeight }]}
    />
  );
}
