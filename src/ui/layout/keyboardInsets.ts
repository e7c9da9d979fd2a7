import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Dimensions } from 'react-native';

import { type KeyboardEvent, watchKeyboard } from '@/platform/keyboard/keyboard';
import { type SafeAreaFrame, useSafeAreaFrame } from '@/platform/safeArea/safeArea';

/** What the on-screen keyboard takes from the window's edges. */
export interface KeyboardInsets {
  bottom: number;
  right: number;
}

const NO_KEYBOARD: KeyboardInsets = { bottom: 0, right: 0 };

/** Some Androids leave the system's bars out of what they call the window, though the app draws below them: see `frame`. */
export function resolveKeyboardInsets(
  { endCoordinates }: Pick<KeyboardEvent, 'endCoordinates'>,
  frame: SafeAreaFrame = Dimensions.get('window'),
): KeyboardInsets {
  const { screenX, screenY, width, height } = endCoordinates;
  const floating = screenX > 20 && width < 0.75 * frame.width;
  if (floating) return { bottom: 0, right: Math.max(Math.round(frame.width - screenX), width) };
  const docked = Math.max(0, Math.round(frame.height - screenY));
  return { bottom: Math.max(docked, height), right: 0 };
}

/** Keyboards report heights that waver by a few units; following each would make footers tremble. */
function movedEnough(from: KeyboardInsets, to: KeyboardInsets, keyboardShown: boolean): boolean {
  const bottomThreshold = keyboardShown && from.bottom > 0 && to.bottom > 0 ? 12 : 2;
  return Math.abs(to.bottom - from.bottom) >= bottomThreshold || Math.abs(to.right - from.right) >= 2;
}

const SETTLE_MS = 32;

export function useKeyboardBottomInset() {
  const [insets, setInsets] = useState(NO_KEYBOARD);
  const [padding] = useState(() => new Animated.Value(0));
  const frame = useSafeAreaFrame();
  const resolve = useEffectEvent((event: KeyboardEvent) => resolveKeyboardInsets(event, frame));

  useEffect(() => {
    let applied = NO_KEYBOARD;
    let delay: ReturnType<typeof setTimeout> | undefined;
    let frame = 0;

    function apply(next: KeyboardInsets, keyboardShown: boolean) {
      if (!movedEnough(applied, next, keyboardShown)) return;
      applied = next;
      setInsets(next);
      padding.setValue(next.bottom);
    }
    function cancelPending() {
      clearTimeout(delay);
      cancelAnimationFrame(frame);
    }

    const stopWatching = watchKeyboard({
      onShown: (event) => {
        const next = resolve(event);
        cancelPending();
        delay = setTimeout(() => {
          frame = requestAnimationFrame(() => apply(next, true));
        }, SETTLE_MS);
      },
      onHidden: () => {
        cancelPending();
        apply(NO_KEYBOARD, false);
      },
    });
    return () => {
      stopWatching();
      cancelPending();
    };
  }, [padding]);

  return { inset: insets.bottom, insets, padding };
}
