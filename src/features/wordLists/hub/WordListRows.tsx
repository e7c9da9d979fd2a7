import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';

import { useTabWideLayout } from '@/ui/layout/wideLayouts';

const PAIR_GAP = 16;
const CELL = { flex: 1, minWidth: 0 } as const;

interface WordListRowsProps<Item> {
  items: readonly Item[];
  /** With `showDivider` the row draws a line along its top. */
  renderItem: (item: Item, showDivider: boolean) => ReactNode;
}

/** Rows one below the other, or in pairs where the window has room for two. */
export function WordListRows<Item extends { id: string }>({ items, renderItem }: WordListRowsProps<Item>) {
  if (useTabWideLayout() !== 'split') {
    return items.map((item, index) => <Fragment key={item.id}>{renderItem(item, index > 0)}</Fragment>);
  }
  const pairs: Item[][] = [];
  for (let start = 0; start < items.length; start += 2) pairs.push(items.slice(start, start + 2));
  return pairs.map(([left, right], line) => (
    <View key={left.id} testID="word-list-row-pair" style={{ flexDirection: 'row', gap: PAIR_GAP }}>
      <View style={CELL}>{renderItem(left, line > 0)}</View>
      <View style={CELL}>{right && renderItem(right, line > 0)}</View>
    </View>
  ));
}
