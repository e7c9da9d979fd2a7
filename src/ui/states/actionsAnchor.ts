import { useEffect, useRef } from 'react';
import type {
  LayoutChangeEvent,
  LayoutRectangle,
  NativeScrollEvent,
  NativeSyntheticEvent,
} from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { FLOATING_BALL_SIZE } from '../layout/layoutConstants';
import { useScreenFocused } from '../layout/screenFocus';
import { floatingBallCompactBottom } from '../layout/tabLayout';
import { useToastAnchorInHost } from '../toast/toastAnchors';

/** Where a scrolling page's action buttons stand; not a number until measured. Tops are within the parent. */
export interface ActionsPlace {
  hostHeight: number;
  viewportTop: number;
  viewportHeight: number;
  sheetTop: number;
  contentTop: number;
  actionsTop: number;
  actionsHeight: number;
  scrollOffset: number;
}

/**
 * The top of the buttons within the page, while toasts have to show above them: in sight, and reaching into the bottom
 * band where the floating dictionary button sits. In steps of 8, so that scrolling doesn't move the toast all the time.
 */
export function actionsAnchorTop(place: ActionsPlace, bottomInset: number): number | null {
  const { hostHeight, viewportTop, viewportHeight } = place;
  const top = viewportTop + place.sheetTop + place.contentTop + place.actionsTop - place.scrollOffset;
  const bottom = top + place.actionsHeight;
  const inSight = top >= viewportTop && top < viewportTop + viewportHeight;
  const bandTop = hostHeight - floatingBallCompactBottom(bottomInset) - FLOATING_BALL_SIZE;
  // Comparisons with what isn't measured yet are false.
  return inSight && bottom > bandTop ? Math.floor(top / 8) * 8 : null;
}

/** Keeps toasts above the action buttons at the end of a scrolling page. */
export function useActionsAnchor(hasScrollingActions: boolean) {
  const { onHostLayout, setTop } = useToastAnchorInHost();
  const active = useScreenFocused() && hasScrollingActions;
  const { bottom: bottomInset } = useSafeAreaInsets();
  const place = useRef<ActionsPlace>({
    hostHeight: NaN,
    viewportTop: NaN,
    viewportHeight: NaN,
    sheetTop: NaN,
    contentTop: NaN,
    actionsTop: NaN,
    actionsHeight: NaN,
    scrollOffset: 0,
  });

  function update(measured: Partial<ActionsPlace>) {
    Object.assign(place.current, measured);
    setTop(active ? actionsAnchorTop(place.current, bottomInset) : null);
  }

  useEffect(() => update({}), [active, bottomInset]);

  const onLayout =
    (measure: (layout: LayoutRectangle) => Partial<ActionsPlace>) => (event: LayoutChangeEvent) =>
      update(measure(event.nativeEvent.layout));

  return {
    onHostLayout: (event: LayoutChangeEvent) => {
      onHostLayout(event);
      update({ hostHeight: event.nativeEvent.layout.height });
    },
    onViewportLayout: onLayout(({ y, height }) => ({ viewportTop: y, viewportHeight: height })),
    /** Of the spacer that ends where the sheet begins. */
    onSpacerLayout: onLayout(({ y, height }) => ({ sheetTop: y + height })),
    onContentLayout: onLayout(({ y }) => ({ contentTop: y })),
    onActionsLayout: onLayout(({ y, height }) => ({ actionsTop: y, actionsHeight: height })),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      update({ scrollOffset: nativeEvent.contentOffset.y }),
  };
}
