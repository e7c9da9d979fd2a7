import type { RefObject } from 'react';
import type { FlatList } from 'react-native';

export interface RowsInPlace {
  // oxlint-disable-next-line typescript/no-explicit-any -- whatever the rows show
  list: RefObject<FlatList<any> | null>;
  /** Where any one row stands in the list: it moves when others come or go above it. */
  rowOffset: number;
}
