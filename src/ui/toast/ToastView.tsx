/*
 * Draws a toast: it springs into view on mount and fades out once the store marks it as `hiding`.
 * Two animated values, opacity and vertical offset, live as long as the mounted component, and
 * both effects drive the same opacity. The state comes in through `toast`, and presses go back to
 * the store through `pressToast` and `pressToastButton`. Nothing here unmounts the toast after its
 * fade; that is left to the code that renders it.
 */
import { useEffect, useState } from 'react';
import { Animated, Pressable, View } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { PASS_THROUGH } from '@/platform/passThrough';
import { pressToast, pressToastButton, TOAST_FADE_MS, type ToastState } from '@/stores/toastStore';

import { standardSpring } from '../text/springs';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';

/** The part of the window's width that toasts are centred in. */
interface ToastFrame {
  /**
   * Added to the side margin: a `left` of 256 gives the container a left of 272.
   */
  left: number;
  right: number;
  maxWidth: number;
}

const SIDE_MARGIN = 16;
const ENTRY_OFFSET = 16;

/** One toast with its way in and out. Give it the toast's id as key. */
export function ToastView({
  toast,
  bottom,
  frame,
}: {
  toast: ToastState;
  bottom: number;
  frame: ToastFrame;
}) {
  const { surface } = useAppTheme();
  // The initialiser runs once per mount, so rerenders keep the running values. A new key brings
  // fresh ones, which is why a replacing toast plays its entry again from 0.
  const [opacity] = useState(() => new Animated.Value(0));
  const [offset] = useState(() => new Animated.Value(ENTRY_OFFSET));

  useEffect(() => {
    const entry = Animated.parallel([
      Animated.spring(opacity, {
        ...standardSpring.defaultEffects,
        toValue: 1,
        useNativeDriver: USE_NATIVE_DRIVER,
      }),
      Animated.spring(offset, {
        ...standardSpring.defaultSpatial,
        toValue: 0,
        useNativeDriver: USE_NATIVE_DRIVER,
      }),
    ]);
    entry.start();
    // Both dependencies keep their identity, so this cleanup runs on unmount and not when the
    // toast's props change.
    return () => entry.stop();
  }, [opacity, offset]);

  const { hiding } = toast;
  useEffect(() => {
    if (!hiding) return;
    // Starting this takes opacity over from an entry spring that is still running, so an early
    // hide fades from the current value. The offset is left alone and may finish its spring
    // meanwhile.
    const exit = Animated.timing(opacity, {
      toValue: 0,
      duration: TOAST_FADE_MS,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    exit.start();
    return () => exit.stop();
  }, [hiding, opacity]);

  // With an action button the outer pressable gives up being a single accessible element, because
  // it would otherwise hide the button from screen readers.
  const { message, action, actionButton } = toast;
  const urgent = action === 'error' || action === 'warning';
  // The toast inverts the theme: the text colour fills it and the background colour writes on it.
  const ink = surface.appBackground;
  return (
    <View
      testID="toast-container"
      style={[
        {
          position: 'absolute',
          zIndex: 9999,
          bottom,
          left: SIDE_MARGIN + frame.left,
          right: SIDE_MARGIN + frame.right,
          alignItems: 'center',
        },
        hiding ? { pointerEvents: 'none' } : PASS_THROUGH,
      ]}
    >
      <Animated.View
        style={{ width: '100%', maxWidth: frame.maxWidth, opacity, transform: [{ translateY: offset }] }}
      >
        <Pressable
          testID="toast"
          accessible={!actionButton}
          accessibilityRole="alert"
          accessibilityLiveRegion={urgent ? 'assertive' : 'polite'}
          disabled={hiding}
          onPress={() => pressToast(toast)}
          style={{
            minHeight: 48,
            flexDirection: 'row',
            alignItems: 'center',
            gap: 12,
            paddingHorizontal: 16,
            paddingVertical: 14,
            borderRadius: 4,
            backgroundColor: surface.text,
            shadowColor: surface.shadowColor,
            shadowOffset: { width: 0, height: 4 },
            shadowOpacity: 0.12,
            shadowRadius: 12,
            elevation: 4,
          }}
        >
          <Text style={{ flex: 1, fontSize: 14, lineHeight: 20, fontWeight: '500', color: ink }}>
            {message}
          </Text>
          {actionButton && (
            <Pressable
              testID="toast-action"
              accessibilityRole="button"
              accessibilityLabel={actionButton.label}
              hitSlop={8}
              onPress={() => pressToastButton(toast)}
            >
              <Text style={{ fontSize: 14, lineHeight: 20, fontWeight: '600', color: ink }}>
                {actionButton.label}
              </Text>
            </Pressable>
          )}
        </Pressable>
      </Animated.View>
    </View>
  );
}
