import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewProps,
  View,
} from 'react-native';

import { rememberedLevelListScroll, rememberLevelListScroll } from '../levelMemory';

export type RegisterRow = (id: string) => (row: View | null) => void;

interface RevealingListProps {
  levelId: string;
  selectedUnitId: string | null;
  /** Begins where the level's list last stood. */
  restoreScroll: boolean;
  /** Takes the action that brings the chosen row back into view. */
  revealOnFocusRef?: RefObject<(() => void) | null>;
  onScroll?: ScrollViewProps['onScroll'];
  refreshControl: ScrollViewProps['refreshControl'];
  children: (registerRow: RegisterRow) => ReactNode;
}

/** The list beside a chosen unit: opens with that unit's row in view. */
export function RevealingList({
  levelId,
  selectedUnitId,
  restoreScroll,
  revealOnFocusRef,
  onScroll,
  refreshControl,
  children,
}: RevealingListProps) {
  const scrollView = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const rows = useRef(new Map<string, View>());
  const place = useRef({
    isRevealDue: true,
    isLaidOut: false,
    /** 0 until measured. */
    viewportHeight: 0,
    offset: 0,
    offsetToRestore: restoreScroll ? rememberedLevelListScroll(levelId) : undefined,
  });

  const scrollTo = (y: number) => {
    scrollView.current?.scrollTo({ y, animated: false });
    place.current.offset = y;
  };

  const reveal = () => {
    const { isRevealDue, isLaidOut, viewportHeight, offsetToRestore } = place.current;
    if (!isRevealDue || !isLaidOut || viewportHeight === 0) return;
    place.current.isRevealDue = false;
    const row = selectedUnitId && rows.current.get(selectedUnitId);
    if (!row || !content.current) return;
    if (offsetToRestore !== undefined) {
      place.current.offsetToRestore = undefined;
      scrollTo(offsetToRestore);
    }
    row.measureLayout(content.current, (_left, top, _width, height) => {
      const { offset } = place.current;
      const isInView = top >= offset && top + height <= offset + viewportHeight;
      if (!isInView) scrollTo(top - (viewportHeight - height) / 2);
    });
  };

  useLayoutEffect(() => {
    if (!revealOnFocusRef) return;
    revealOnFocusRef.current = () => {
      place.current.isRevealDue = true;
      reveal();
    };
    return () => {
      revealOnFocusRef.current = null;
    };
  });

  const onViewportLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    const { viewportHeight } = place.current;
    if (height === viewportHeight) return;
    if (viewportHeight > 0) place.current.isRevealDue = true;
    place.current.viewportHeight = height;
    reveal();
  };
  const onContentLayout = () => {
    place.current.isLaidOut = true;
    reveal();
  };
  const onListScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = event.nativeEvent.contentOffset;
    place.current.offset = y;
    rememberLevelListScroll(levelId, y);
    onScroll?.(event);
  };
  const registerRow: RegisterRow = (id) => (row) => {
    if (row) rows.current.set(id, row);
    else rows.current.delete(id);
  };

  return (
    <ScrollView
      ref={scrollView}
      testID="course-v3-level-screen"
      style={{ flex: 1 }}
      contentContainerStyle={{ flexGrow: 1 }}
      showsVerticalScrollIndicator={false}
      onLayout={onViewportLayout}
      onScroll={onListScroll}
      scrollEventThrottle={16}
      refreshControl={refreshControl}
    >
      <View
        ref={content}
        testID="course-v3-level-list-content"
        onLayout={onContentLayout}
        style={{ flexGrow: 1, gap: 16, paddingTop: 8 }}
      >
        {children(registerRow)}
      </View>
    </ScrollView>
  );
}
