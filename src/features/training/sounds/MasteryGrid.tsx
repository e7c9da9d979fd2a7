import { type ReactNode, useState } from 'react';
import { View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { AS_ONE_THING } from '@/platform/groupName/groupProps';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { isDueReview, MASTERY_LEVELS, masteryCellColors, masteryLevelOf } from './masteryLevels';
import type { LetterMasteryCell } from './types';

const GAP = 6;
const GROUPED_TILE = 50;
const LEGEND_TEXTS = {
  none: 'legend.notStarted',
  low: 'legend.beginner',
  mid: 'legend.learning',
  high: 'legend.mastered',
} as const;

interface GroupedLayout {
  layout: 'grouped';
  groupBy: (cell: LetterMasteryCell) => string;
  /** Other groups come after these. */
  groupOrder: readonly string[];
  groupLabel?: (group: string) => ReactNode;
}

interface FixedLayout {
  layout: 'fixed-columns';
  columns?: number;
}

export type MasteryGridLayout = GroupedLayout | FixedLayout;

type MasteryGridProps = MasteryGridLayout & {
  data: readonly LetterMasteryCell[];
  /** In place of the letter. */
  cellLabel?: (cell: LetterMasteryCell) => string;
  progress: { masteredCount: number; totalCount: number };
  progressLabel: string;
  testID?: string;
};

/** Every letter or vowel, coloured by how well the learner knows it. */
export function MasteryGrid(props: MasteryGridProps) {
  const { progress, progressLabel, testID } = props;
  return (
    <View testID={testID} style={{ width: '100%' }}>
      <ProgressRow {...progress} label={progressLabel} />
      {props.layout === 'grouped' ? <GroupedTiles {...props} /> : <TileRows {...props} />}
      <Legend />
    </View>
  );
}

function ProgressRow({ masteredCount, totalCount, label }: MasteryGridProps['progress'] & { label: string }) {
  const { surface } = useAppTheme();
  const share = totalCount === 0 ? 0 : (100 * masteredCount) / totalCount;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 16 }}>
      <View
        style={{
          flex: 1,
          minWidth: 48,
          height: 8,
          borderRadius: 999,
          overflow: 'hidden',
          backgroundColor: surface.muted,
        }}
      >
        <View style={{ width: `${share}%`, height: '100%', backgroundColor: surface.primaryAccent }} />
      </View>
      <Text numberOfLines={1} style={{ maxWidth: '42%', fontSize: 12, color: surface.text }}>
        {label}
      </Text>
    </View>
  );
}

type Tiles<Layout> = Layout & Pick<MasteryGridProps, 'data' | 'cellLabel'>;

function GroupedTiles({ data, groupBy, groupOrder, groupLabel, cellLabel }: Tiles<GroupedLayout>) {
  const found = [...new Set(data.map(groupBy))];
  const groups = [
    ...groupOrder.filter((group) => found.includes(group)),
    ...found.filter((group) => !groupOrder.includes(group)).sort(),
  ];
  return (
    <View style={{ gap: 16 }}>
      {groups.map((group) => (
        <View key={group} style={{ gap: 8 }}>
          {groupLabel?.(group)}
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: GAP }}>
            {data
              .filter((cell) => groupBy(cell) === group)
              .map((cell, index) => (
                <Tile
                  key={cell.char}
                  name={`${cell.char}-${index}`}
                  cell={cell}
                  label={cellLabel?.(cell)}
                  letterSize={20}
                  style={{ height: GROUPED_TILE, minWidth: GROUPED_TILE, paddingHorizontal: 6 }}
                />
              ))}
          </View>
        </View>
      ))}
    </View>
  );
}

function TileRows({ data, columns = 6, cellLabel }: Tiles<FixedLayout>) {
  const [width, setWidth] = useState(0);
  const perRow = Math.max(1, columns);
  const side = (width - (perRow - 1) * GAP) / perRow;
  const rows = Array.from({ length: Math.ceil(data.length / perRow) }, (_, row) =>
    data.slice(row * perRow, (row + 1) * perRow),
  );
  return (
    <View
      testID="mastery-grid-fixed-columns"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={{ gap: GAP }}
    >
      {width > 0 &&
        rows.map((cells, row) => (
          <View key={row} testID={`mastery-grid-row-${row}`} style={{ flexDirection: 'row', gap: GAP }}>
            {cells.map((cell, column) => (
              <Tile
                key={cell.char}
                name={`${row}-${column}`}
                cell={cell}
                label={cellLabel?.(cell)}
                letterSize={Math.max(20, Math.round(side * 0.4))}
                style={{ width: side, height: side }}
              />
            ))}
          </View>
        ))}
    </View>
  );
}

interface TileProps {
  name: string;
  cell: LetterMasteryCell;
  label?: string;
  /** Of a letter; other labels are small. */
  letterSize: number;
  style: ViewStyle;
}

function Tile({ name, cell, label, letterSize, style }: TileProps) {
  const { surface } = useAppTheme();
  const { t } = useTranslation('training');
  const level = masteryLevelOf(cell);
  const { background, text } = masteryCellColors(level, surface);
  return (
    <View
      testID={`mastery-grid-cell-${name}`}
      accessible
      {...AS_ONE_THING}
      accessibilityLabel={`${label ?? cell.char}, ${t(LEGEND_TEXTS[level])}`}
      style={[
        { alignItems: 'center', justifyContent: 'center', borderRadius: 12, backgroundColor: background },
        style,
      ]}
    >
      <ThaiRNText
        style={{
          fontSize: label === undefined ? letterSize : 14,
          fontWeight: '500',
          textAlign: 'center',
          color: text,
        }}
      >
        {label ?? cell.char}
      </ThaiRNText>
      {isDueReview(cell) && (
        <View
          testID={`mastery-grid-due-${name}`}
          style={{
            position: 'absolute',
            top: -2,
            right: -2,
            width: 6,
            height: 6,
            borderRadius: 3,
            backgroundColor: surface.dangerText,
          }}
        />
      )}
    </View>
  );
}

function Legend() {
  const { t } = useTranslation('training');
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        justifyContent: 'center',
        columnGap: 14,
        rowGap: 6,
        marginTop: 14,
      }}
    >
      {MASTERY_LEVELS.map((level) => (
        <View key={level} style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
          <View
            testID={`mastery-grid-legend-${level}`}
            style={{
              width: 13,
              height: 13,
              borderRadius: 4,
              backgroundColor: masteryCellColors(level, surface).background,
            }}
          />
          <Text style={{ fontSize: 12, color: surface.mutedText }}>{t(LEGEND_TEXTS[level])}</Text>
        </View>
      ))}
    </View>
  );
}
