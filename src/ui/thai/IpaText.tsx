import type { TextStyle } from 'react-native';

import { Text } from '../text/Text';

const NON_BREAKING_HYPHEN = '\u2011';

interface IpaTextProps {
  children?: string | null;
  fontSize?: number;
  color?: TextStyle['color'];
  weight?: TextStyle['fontWeight'];
  textAlign?: TextStyle['textAlign'];
  className?: string;
  style?: TextStyle;
  numberOfLines?: number;
  testID?: string;
}

export function ipaLineHeight(fontSize: number): number {
  return Math.ceil(fontSize * 1.5);
}

/** A phonetic transcription, in a face that has its letters and stacked accents. */
export function IpaText({
  children,
  fontSize = 14,
  color,
  weight = 'normal',
  textAlign = 'center',
  className,
  style,
  numberOfLines,
  testID,
}: IpaTextProps) {
  if (!children) return null;
  const isBold = weight === 'bold' || Number(weight) >= 600;
  const fontFamily = isBold ? 'GentiumPlus-Bold' : 'GentiumPlus';
  return (
    <Text
      testID={testID}
      className={className}
      numberOfLines={numberOfLines}
      style={{ fontFamily, fontSize, textAlign, ...(color !== undefined && { color }), ...style }}
    >
      {children.replaceAll('-', NON_BREAKING_HYPHEN)}
    </Text>
  );
}
