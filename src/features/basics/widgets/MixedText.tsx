import type { TextProps } from 'react-native';

import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';

interface MixedTextProps extends Omit<TextProps, 'style' | 'children'> {
  fontSize: number;
  color: string;
  isBold?: boolean;
  children: string;
}

/** With ◌, on which marks are shown. */
const THAI_PIECE = /([\u0e00-\u0e7f\u25cc]+)/;
const THAI_SCALE = 1.2;

/** A text about Thai letters: who is learning them sees them larger, and in the shape that they have elsewhere. */
export function MixedText({ fontSize, color, isBold = false, children, ...text }: MixedTextProps) {
  const thaiStyle = {
    // Without the room that a Thai text of its own has at its sides.
    marginHorizontal: -3,
    fontSize: Math.round(fontSize * THAI_SCALE),
    fontWeight: '600',
    color,
  } as const;
  return (
    <Text
      {...text}
      style={{ fontSize, lineHeight: Math.round(fontSize * 1.6), fontWeight: isBold ? '600' : '400', color }}
    >
      {children.split(THAI_PIECE).map((piece, index) =>
        // Every second piece is Thai.
        index % 2 === 0 ? (
          piece
        ) : (
          <ThaiRNText key={index} style={thaiStyle}>
            {piece}
          </ThaiRNText>
        ),
      )}
    </Text>
  );
}
