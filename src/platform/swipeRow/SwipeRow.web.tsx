import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View, type ViewStyle } from 'react-native';

import { followSwipe } from './followSwipe';
import type { SwipeRowProps } from './types';

/** The page still scrolls up and down over the row, and a mouse that draws it selects no text. */
const SWIPEABLE = { touchAction: 'pan-y', userSelect: 'none' } as ViewStyle;
const ACTION: ViewStyle = { position: 'absolute', top: 0, bottom: 0, right: 0 };
const SETTLING = { transitionProperty: 'transform', transitionDuration: '200ms' } as ViewStyle;

/** The keyboard reaches the action, too: it comes out while it has the focus. */
export function SwipeRow({ renderAction, actionWidth, children }: SwipeRowProps) {
  const row = useRef<View>(null);
  const [isOpen, setIsOpen] = useState(false);
  /** While a finger draws the row. */
  const [swiped, setSwiped] = useState<number | null>(null);

  const resting = isOpen ? -actionWidth : 0;
  const offset = Math.min(0, Math.max(-actionWidth, resting + (swiped ?? 0)));

  const release = useEffectEvent(() => {
    setIsOpen(offset < -actionWidth / 2);
    setSwiped(null);
  });
  useEffect(
    () =>
      followSwipe(row.current as unknown as HTMLElement, { onSwipe: setSwiped, onRelease: () => release() }),
    [],
  );

  return (
    <View style={{ overflow: 'hidden' }}>
      <View
        onFocus={() => setIsOpen(true)}
        onBlur={() => setIsOpen(false)}
        style={[ACTION, { width: actionWidth, opacity: offset === 0 ? 0 : 1 }]}
      >
        {renderAction(() => setIsOpen(false))}
      </View>
      <View
        ref={row}
        style={[
          SWIPEABLE,
          swiped === null && SETTLING,
          offset !== 0 && { transform: [{ translateX: offset }] },
        ]}
      >
        {children}
      </View>
    </View>
  );
}
