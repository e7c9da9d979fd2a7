import { createContext, type ReactNode, use, useRef } from 'react';
import { ScrollView, View } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useStableCallback } from '@/platform/useStableCallback';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';

import { RevealContext, revealOffset, type RevealPlace } from './revealing';

/** The margin beside what a page shows: columns in a wide window have room between them already. */
export const PageInsetContext = createContext(20);

/** What a page scrolls in: as wide as the window, while its content keeps to the page's column. */
export function ReferenceScroll({ children, testID }: { children: ReactNode; testID?: string }) {
  const { bottom } = useSafeAreaInsets();
  const column = useColumnScrollStyles();
  const inset = use(PageInsetContext);
  const scrollView = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const scrolled = useRef(0);

  // Measured when it is asked for: what only moves, pushed by a taller neighbour, tells a browser nothing.
  const reveal = useStableCallback((target: View, place: RevealPlace) => {
    const page = scrollView.current?.getNativeScrollRef() as View | null | undefined;
    if (!page || !content.current) return;
    target.measureLayout(
      content.current,
      (_left, top, _width, height) =>
        page.measure((_x, _y, _pageWidth, pageHeight) => {
          const offset = revealOffset({ top, height }, { top: scrolled.current, height: pageHeight }, place);
          if (offset !== null) scrollView.current?.scrollTo({ y: offset, animated: true });
        }),
      () => {}, // gone meanwhile
    );
  });
  return (
    <ScrollView
      ref={scrollView}
      testID={testID}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onScroll={({ nativeEvent }) => {
        scrolled.current = nativeEvent.contentOffset.y;
      }}
      scrollEventThrottle={16}
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[
        column.contentContainerStyle,
        { paddingHorizontal: inset, paddingBottom: bottom + 32 },
      ]}
    >
      <View ref={content} style={{ paddingTop: 4 }}>
        <RevealContext value={reveal}>{children}</RevealContext>
      </View>
    </ScrollView>
  );
}
