import type { StyleProp, TextStyle } from 'react-native';

import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { THAI_FONT_FAMILY, useThaiFontStore } from '@/ui/thai/thaiFontStore';

import { flattenInline, type InlineSpan } from './flattenInline';
import type { MarkdownNode } from './parseMarkdown';

interface SelectableMarkdownTextProps {
  /** Inline ones. */
  nodes: MarkdownNode[];
  fontSize: number;
  color: string;
  lineHeight?: number;
  fontWeight?: TextStyle['fontWeight'];
  textAlign?: 'left' | 'center' | 'right';
  style?: StyleProp<TextStyle>;
}

export function SelectableMarkdownText({
  nodes,
  fontSize,
  color,
  lineHeight,
  fontWeight,
  textAlign = 'left',
  style,
}: SelectableMarkdownTextProps) {
  const fontStyle = useThaiFontStore((state) => state.fontStyle);
  const { text, spans } = flattenInline(nodes);
  const isBold = fontWeight === '600' || fontWeight === '700' || fontWeight === 'bold';
  const familyOf = ({ mono, thai, bold }: InlineSpan) => {
    if (mono) return 'monospace';
    return thai && THAI_FONT_FAMILY[fontStyle][bold || isBold ? 'bold' : 'regular'];
  };
  return (
    <SelectableThaiText
      text={text}
      fontSize={fontSize}
      color={color}
      weight={isBold ? 'bold' : 'regular'}
      textAlign={textAlign}
      numberOfLines={0}
      spans={spans.map((span) => ({
        start: span.start,
        end: span.end,
        bold: span.bold || isBold,
        italic: span.italic,
        fontFamily: familyOf(span),
      }))}
      style={[style, lineHeight !== undefined && { lineHeight }]}
    />
  );
}
