import { type ReactNode, useState } from 'react';
import { Pressable, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { Picture } from '@/platform/picture/Picture';
import { isSecondTap } from '@/ui/buttons/doubleTap';
import { useContentColumnWidth } from '@/ui/layout/contentSize';
import { PAGE_SHEET_PADDING } from '@/ui/sheet/PageSheet';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CapEntry } from '../types';
import { capEntryGloss } from './captureTexts';
import { NoSnaps } from './emptyStates';
import { GalleryList } from './GalleryList';
import { HistoryThumbRow } from './HistoryThumbRow';
import { photoStrokeStyle } from './photoStrokeStyle';
import type { CursorList } from './useCursorList';

const GAP = 8;
const SIDE_INSET = PAGE_SHEET_PADDING + 4;
const FOUR_COLUMNS_FROM = 560;

function gridLayout(width: number): { columns: number; cellWidth: number } {
  const columns = width >= FOUR_COLUMNS_FROM ? 4 : 3;
  return { columns, cellWidth: Math.floor((width - 2 * SIDE_INSET - GAP * (columns - 1)) / columns) };
}

interface CapGalleryGridProps {
  list: CursorList<CapEntry>;
  /** A detail pane is shown beside it. */
  split: boolean;
  header: ReactNode;
  selectedId: string | null;
  onOpen: (entry: CapEntry) => void;
  onDelete: (entry: CapEntry) => void;
  onLongPress?: (entry: CapEntry, x: number, y: number) => void;
}

/** The collected words: a grid of stamps, or rows beside a detail pane. */
export function CapGalleryGrid({ list, split, header, ...actions }: CapGalleryGridProps) {
  const columnWidth = useContentColumnWidth();
  const [laidOutWidth, setLaidOutWidth] = useState(Infinity);
  const { columns, cellWidth } = gridLayout(Math.min(laidOutWidth, columnWidth));
  const perRow = split ? 1 : columns;
  const rows = Array.from({ length: Math.ceil(list.items.length / perRow) }, (_, row) =>
    list.items.slice(row * perRow, (row + 1) * perRow),
  );
  return (
    <GalleryList
      testID="cap-gallery-list"
      testIDPrefix="cap-gallery"
      list={list}
      rows={rows}
      keyOf={([first]) => first.id}
      split={split}
      header={header}
      onLayout={({ nativeEvent }) => setLaidOutWidth(nativeEvent.layout.width)}
      loadingState={<GridSkeleton cellWidth={cellWidth} columns={columns} />}
      emptyState={<NoSnaps placement="sheet" testID="cap-gallery-empty" />}
      renderRow={(entries, index) =>
        split ? (
          <EntryRow entry={entries[0]} index={index} previous={rows[index - 1]?.[0]} {...actions} />
        ) : (
          <GridRow entries={entries} index={index} cellWidth={cellWidth} {...actions} />
        )
      }
    />
  );
}

type RowActions = Omit<CapGalleryGridProps, 'list' | 'split' | 'header'>;

function EntryRow({
  entry,
  index,
  previous,
  selectedId,
  onOpen,
  onDelete,
  onLongPress,
}: RowActions & { entry: CapEntry; index: number; previous?: CapEntry }) {
  const { t } = useTranslation('cap');
  const locale = useLocaleStore((state) => state.locale);
  return (
    <HistoryThumbRow
      testIDPrefix="cap-gallery"
      id={entry.id}
      imageUri={entry.imageUrl}
      title={entry.globalWord.thai}
      titleLines={1}
      subtitle={capEntryGloss(entry, locale)}
      index={index}
      pane
      selected={entry.id === selectedId}
      prevSelected={previous !== undefined && previous.id === selectedId}
      deleteLabel={t('gallery.delete')}
      onPress={() => onOpen(entry)}
      onDelete={() => onDelete(entry)}
      onLongPress={onLongPress && ((x, y) => onLongPress(entry, x, y))}
    />
  );
}

function GridRow({
  entries,
  index,
  cellWidth,
  onOpen,
  onLongPress,
}: RowActions & { entries: CapEntry[]; index: number; cellWidth: number }) {
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const topRadius = index === 0 ? borderRadius.sheet : 0;
  return (
    <View
      testID={`cap-gallery-grid-row-${index}`}
      style={{
        flexDirection: 'row',
        gap: GAP,
        paddingHorizontal: SIDE_INSET,
        paddingTop: index === 0 ? SIDE_INSET : GAP,
        borderTopLeftRadius: topRadius,
        borderTopRightRadius: topRadius,
        backgroundColor: surface.cardBackground,
      }}
    >
      {entries.map((entry, position) => (
        <GridCell
          key={entry.id}
          entry={entry}
          width={cellWidth}
          first={index === 0 && position === 0}
          gloss={capEntryGloss(entry, locale)}
          onPress={() => onOpen(entry)}
          onLongPress={onLongPress && ((x, y) => onLongPress(entry, x, y))}
        />
      ))}
    </View>
  );
}

interface GridCellProps {
  entry: CapEntry;
  width: number;
  first: boolean;
  gloss: string;
  onPress: () => void;
  onLongPress?: (x: number, y: number) => void;
}

export function GridCell({ entry, width, first, gloss, onPress, onLongPress }: GridCellProps) {
  const { surface, isDark } = useAppTheme();
  const { thai } = entry.globalWord;
  return (
    <Pressable
      testID={first ? 'cap-gallery-cell-first' : `cap-gallery-cell-${entry.id}`}
      accessibilityRole="button"
      accessibilityLabel={gloss ? `${thai} · ${gloss}` : thai}
      onPress={(event) => !isSecondTap(event) && onPress()}
      onLongPress={onLongPress && (({ nativeEvent }) => onLongPress(nativeEvent.pageX, nativeEvent.pageY))}
      style={({ pressed }) => ({ width, opacity: pressed ? 0.76 : 1 })}
    >
      <View
        testID={`cap-gallery-cell-image-${entry.id}`}
        style={[
          { width, height: width, borderRadius: 16, overflow: 'hidden', backgroundColor: surface.muted },
          photoStrokeStyle(isDark),
        ]}
      >
        {!!entry.imageUrl && <Picture uri={entry.imageUrl} style={{ flex: 1 }} />}
      </View>
      <ThaiRNText numberOfLines={1} style={{ fontSize: 16, fontWeight: '500', color: surface.text }}>
        {thai}
      </ThaiRNText>
      {gloss !== '' && (
        <Text numberOfLines={1} style={{ fontSize: 12, color: surface.mutedText }}>
          {gloss}
        </Text>
      )}
    </Pressable>
  );
}

export function GridSkeleton({ cellWidth, columns }: { cellWidth: number; columns: number }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const cell = { width: cellWidth, height: cellWidth, borderRadius: 16, backgroundColor: surface.muted };
  return (
    <View
      testID="cap-gallery-skeleton"
      accessibilityRole="progressbar"
      accessibilityLabel={t('loading')}
      style={{ gap: GAP, padding: 4 }}
    >
      {[0, 1, 2].map((row) => (
        <View key={row} style={{ flexDirection: 'row', gap: GAP }}>
          {Array.from({ length: columns }, (_, index) => (
            <View key={index} style={cell} />
          ))}
        </View>
      ))}
    </View>
  );
}
