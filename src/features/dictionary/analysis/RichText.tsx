import type { TextStyle } from 'react-native';
import { View } from 'react-native';

import { Text } from '@/ui/text/Text';
import type { SurfaceTokens } from '@/ui/theme/useAppTheme';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { type MarkdownRow, readMarkdownRows, type RichSpan, splitBold, splitRichText } from './emphasis';

interface RichTextProps {
  text?: string | null;
  wordsToHighlight?: readonly string[];
}

const PARAGRAPH = { fontSize: 16, lineHeight: 26 };

function spanStyle(kind: RichSpan['kind'], surface: SurfaceTokens): TextStyle {
  switch (kind) {
    case 'quote':
      return {
        fontWeight: '600',
        color: surface.text,
        backgroundColor: surface.muted,
        borderRadius: 3,
        paddingHorizontal: 3,
      };
    case 'word':
      return { fontWeight: '700', color: surface.text };
    case 'thai':
      return { textDecorationLine: 'underline', textDecorationColor: surface.mutedText };
    case 'plain':
      return {};
  }
}

/** A paragraph in which quotes, the words in question and other Thai stand out. */
export function RichHighlightedText({ text, wordsToHighlight }: RichTextProps) {
  const { surface } = useAppTheme();
  if (!text) return null;
  return (
    <Text style={[PARAGRAPH, { color: surface.text }]}>
      {splitRichText(text, wordsToHighlight).map(({ text: part, kind }, index) =>
        kind === 'plain' ? (
          part
        ) : (
          <Text key={index} style={spanStyle(kind, surface)}>
            {part}
          </Text>
        ),
      )}
    </Text>
  );
}

/** The same for texts with lists and bold runs. */
export function RichMarkdownText({ text, wordsToHighlight }: RichTextProps) {
  if (!text) return null;
  return (
    <View style={{ gap: 4 }}>
      {readMarkdownRows(text).map((row, index) => (
        <Row key={index} row={row} wordsToHighlight={wordsToHighlight} />
      ))}
    </View>
  );
}

function Row({ row, wordsToHighlight }: { row: MarkdownRow } & Pick<RichTextProps, 'wordsToHighlight'>) {
  const { surface } = useAppTheme();
  if (row.kind === 'gap') return <View style={{ height: 8 }} />;
  const content = (
    <Text style={[PARAGRAPH, { flexShrink: 1, color: surface.text }]}>
      {splitBold(row.text).map(({ text, isBold }, index) => (
        <Text key={index} style={isBold && { fontWeight: '700' }}>
          <RichHighlightedText text={text} wordsToHighlight={wordsToHighlight} />
        </Text>
      ))}
    </Text>
  );
  if (row.kind === 'paragraph') return content;
  const isNumbered = row.kind === 'numbered';
  return (
    <View style={{ flexDirection: 'row', gap: 8 }}>
      <Text
        style={[PARAGRAPH, { color: surface.mutedText }, isNumbered && { minWidth: 20, fontWeight: '600' }]}
      >
        {isNumbered ? `${row.number}.` : '•'}
      </Text>
      {content}
    </View>
  );
}
