import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { Text } from '@/ui/text/Text';
import { thaiLineBoxHeight } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { MarkdownNode } from './parseMarkdown';
import { SelectableMarkdownText } from './SelectableMarkdownText';

const HEADINGS = [
  { fontSize: 24, marginTop: 24, marginBottom: 8 },
  { fontSize: 20, marginTop: 24, marginBottom: 8 },
  { fontSize: 18, marginTop: 20, marginBottom: 8 },
  { fontSize: 16, marginTop: 16, marginBottom: 6 },
  { fontSize: 16, marginTop: 16, marginBottom: 6 },
  { fontSize: 14, marginTop: 16, marginBottom: 6 },
];

const CELL_FONT_SIZE = 14;
const MIN_CELL_WIDTH = 120;
/** Of empty cells too. */
const CELL_HEIGHT = thaiLineBoxHeight(CELL_FONT_SIZE, true) + 17;

const BODY = { fontSize: 16, lineHeight: 28 };

interface MarkdownBlocksProps {
  nodes: MarkdownNode[];
  /** Tells the blocks of one text from those of another. */
  keyPrefix: string;
  levelTheme: LevelColors;
  /** Closer together, as inside lists and quotes. */
  compact?: boolean;
}

export function MarkdownBlocks({ nodes, keyPrefix, ...look }: MarkdownBlocksProps) {
  return nodes.map((node, index) => {
    const key = `${keyPrefix}-${index}`;
    return <Block key={key} node={node} keyPrefix={key} {...look} />;
  });
}

type BlockProps = Omit<MarkdownBlocksProps, 'nodes'> & { node: MarkdownNode };

function Block({ node, ...look }: BlockProps): ReactNode {
  const { surface } = useAppTheme();
  const { children = [] } = node;
  const { compact = false } = look;
  switch (node.type) {
    case 'heading': {
      const { fontSize, ...space } = HEADINGS[(node.depth ?? 0) - 1] ?? HEADINGS[5];
      return (
        <View accessibilityRole="header" aria-level={Math.min(6, (node.depth ?? 1) + 1)} style={space}>
          <SelectableMarkdownText
            nodes={children}
            fontSize={fontSize}
            fontWeight="600"
            color={surface.text}
          />
        </View>
      );
    }
    case 'paragraph':
      return (
        <View style={{ marginVertical: compact ? 0 : 12 }}>
          <SelectableMarkdownText nodes={children} {...BODY} color={surface.text} />
        </View>
      );
    case 'list':
      return <ListBlock node={node} {...look} />;
    case 'blockquote':
      return (
        <View style={{ marginVertical: 12, paddingLeft: 16 }}>
          <MarkdownBlocks nodes={children} {...look} compact />
        </View>
      );
    case 'code':
      return (
        <View style={{ marginVertical: 12, padding: 12, borderRadius: 8, backgroundColor: surface.muted }}>
          <Text style={{ fontFamily: 'monospace', fontSize: 14, color: surface.text }}>{node.value}</Text>
        </View>
      );
    case 'thematicBreak':
      return (
        <View
          style={{ height: StyleSheet.hairlineWidth, marginVertical: 16, backgroundColor: surface.border }}
        />
      );
    case 'table':
      return <TableBlock rows={children} />;
    default:
      return <MarkdownBlocks nodes={children} {...look} />;
  }
}

function ListBlock({ node, keyPrefix, levelTheme, compact }: BlockProps) {
  const { surface } = useAppTheme();
  const { children = [], ordered, start } = node;
  const first = start ?? 1;
  return (
    <View style={{ gap: 4, marginVertical: compact ? 4 : 12, paddingLeft: 24 }}>
      {children.map((item, index) => (
        <View key={index} style={{ flexDirection: 'row', gap: 8 }}>
          <Text style={{ ...BODY, color: surface.text }}>{ordered ? `${first + index}.` : '•'}</Text>
          <View style={{ flex: 1 }}>
            <MarkdownBlocks
              nodes={item.children ?? []}
              keyPrefix={`${keyPrefix}-${index}`}
              levelTheme={levelTheme}
              compact
            />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * Cells keep to one line, since the table scrolls sideways. Screen readers go row by row, so the cells of a column only
 * learn from each other how wide it is. They are shown once all know.
 */
function TableBlock({ rows }: { rows: MarkdownNode[] }) {
  const { surface } = useAppTheme();
  const [widths, setWidths] = useState<Record<string, number>>({});
  const columns = (rows[0]?.children ?? []).map((_, column) => column);
  const widthOf = (column: number) =>
    Math.max(MIN_CELL_WIDTH, ...rows.map((_, row) => widths[`${row}/${column}`] ?? 0));
  const isMeasured = Object.keys(widths).length >= rows.length * columns.length;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator style={{ marginVertical: 16, flexGrow: 0 }}>
      <View role="table" style={{ opacity: isMeasured ? 1 : 0 }}>
        {rows.map((row, rowIndex) => {
          const isHeader = rowIndex === 0;
          return (
            <View
              key={rowIndex}
              role="row"
              style={{
                flexDirection: 'row',
                minHeight: CELL_HEIGHT,
                borderBottomWidth: StyleSheet.hairlineWidth,
                borderBottomColor: surface.border,
                backgroundColor: isHeader ? surface.muted : undefined,
              }}
            >
              {columns.map((column) => (
                <View
                  key={column}
                  role={isHeader ? 'columnheader' : 'cell'}
                  onLayout={({ nativeEvent }) => {
                    const { width } = nativeEvent.layout;
                    const cell = `${rowIndex}/${column}`;
                    setWidths((known) => (known[cell] === width ? known : { ...known, [cell]: width }));
                  }}
                  style={{ minWidth: widthOf(column), paddingHorizontal: 12, paddingVertical: 8 }}
                >
                  <SelectableMarkdownText
                    nodes={row.children?.[column]?.children ?? []}
                    fontSize={CELL_FONT_SIZE}
                    fontWeight={isHeader ? '600' : '400'}
                    color={surface.text}
                  />
                </View>
              ))}
            </View>
          );
        })}
      </View>
    </ScrollView>
  );
}
