import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

import { useWindowSize } from '../layout/windowTiers';

interface SheetScrollProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
  /** Of the window's height. */
  maxHeightShare?: number;
}

/** What a sheet lists. It scrolls where it would make the sheet too high. */
export function SheetScroll({ maxHeightShare = 0.6, style, ...scrollView }: SheetScrollProps) {
  const { height } = useWindowSize();
  return <ScrollView {...scrollView} style={[{ flexGrow: 0, maxHeight: height * maxHeightShare }, style]} />;
}
