import { useRef, useState } from 'react';
import type {
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollViewProps,
  ViewStyle,
} from 'react-native';

export interface SubpageScroll {
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** For the view around the page's large title. */
  onTitleLayout: (event: LayoutChangeEvent) => void;
  scrolled: boolean;
  /** The large title has scrolled away, so the header shows it. */
  titleVisible: boolean;
}

export function useSubpageScroll(): SubpageScroll {
  const offset = useRef(0);
  const titleBottom = useRef<number | null>(null);
  const [scrolled, setScrolled] = useState(false);
  const [titleVisible, setTitleVisible] = useState(false);

  const update = () => {
    setScrolled(offset.current > 0);
    setTitleVisible(titleBottom.current !== null && offset.current > titleBottom.current);
  };
  return {
    onScroll({ nativeEvent }) {
      offset.current = nativeEvent.contentOffset.y;
      update();
    },
    onTitleLayout({ nativeEvent }) {
      titleBottom.current = nativeEvent.layout.y + nativeEvent.layout.height;
      update();
    },
    scrolled,
    titleVisible,
  };
}

/** Whether pages draw their large title themselves, above their content. */
export const isSubpageTitleInContent = () => true;

export interface LargeTitleScrollRoot {
  active: boolean;
  scrollRootProps: ScrollViewProps;
  contentFill: ViewStyle;
  headerProbe: null;
  extendBelow: boolean;
  bottomInset: number;
}

const PLAIN_SCROLL_ROOT: LargeTitleScrollRoot = {
  active: false,
  scrollRootProps: {},
  contentFill: { flexGrow: 1 },
  headerProbe: null,
  extendBelow: false,
  bottomInset: 0,
};

/** What a page's scroll view needs where the system draws the large title, which it does nowhere yet. */
export function useLargeTitleScrollRoot(_options?: { reachesScreenBottom?: boolean }): LargeTitleScrollRoot {
  return PLAIN_SCROLL_ROOT;
}
