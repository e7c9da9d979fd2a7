import { View } from 'react-native';

import { PageButton } from '@/ui/buttons/PageButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { RowIconTile } from '@/ui/rows/RowIconTile';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export interface EntryTileItem {
  key: string;
  icon: VelmarionIconName;
  label: string;
  badge?: string;
  onPress: () => void;
  testID?: string;
}

/** "row": the label beside the icon, for wide windows. */
type TileVariant = 'tile' | 'row';

interface EntryTileGridProps {
  items: EntryTileItem[];
  columns: number;
  variant?: TileVariant;
  testID?: string;
}

const GAP = 8;

export function EntryTileGrid({ items, columns, variant = 'tile', testID }: EntryTileGridProps) {
  const rows = Array.from({ length: Math.ceil(items.length / columns) }, (_, row) =>
    // Empty cells keep the last tiles as wide as those above.
    Array.from({ length: columns }, (_cell, column) => items.at(row * columns + column)),
  );
  return (
    <View testID={testID} style={{ gap: GAP }}>
      {rows.map((cells, row) => (
        <View key={row} style={{ flexDirection: 'row', gap: GAP }}>
          {cells.map((item, column) => (
            <View key={item?.key ?? column} style={{ flex: 1, minWidth: 0 }}>
              {item && <EntryTile item={item} variant={variant} />}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

export function EntryTile({ item, variant }: { item: EntryTileItem; variant: TileVariant }) {
  const { surface } = useAppTheme();
  const { icon, label, badge, onPress, testID } = item;
  const isRow = variant === 'row';
  return (
    <PageButton
      testID={testID}
      accessibilityLabel={label}
      onPress={onPress}
      style={({ pressed }) => ({
        flexGrow: 1,
        flexDirection: isRow ? 'row' : 'column',
        alignItems: 'center',
        gap: isRow ? 12 : 8,
        minHeight: isRow ? 64 : 96,
        paddingHorizontal: isRow ? 12 : 4,
        paddingVertical: isRow ? 8 : 12,
        borderRadius: 16,
        backgroundColor: pressed ? surface.pressedBackground : undefined,
      })}
    >
      <RowIconTile icon={icon} />
      <Text
        numberOfLines={2}
        style={{
          fontSize: 13,
          lineHeight: 18,
          textAlign: isRow ? 'left' : 'center',
          color: surface.text,
          ...(isRow && { flex: 1, minWidth: 0 }),
        }}
      >
        {label}
      </Text>
      {isRow && (
        <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
      )}
      {badge && (
        <View style={{ position: 'absolute', top: 6, right: 6, pointerEvents: 'none' }}>
          <StatusBadge label={badge} />
        </View>
      )}
    </PageButton>
  );
}
