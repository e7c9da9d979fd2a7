import { useEffect } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { DragDownArea } from '@/platform/dragDown/DragDownArea';
import { GestureRoot } from '@/platform/gestureRoot/GestureRoot';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { borderRadius } from '../surfaces/appCardStyle';
import { ModalBackdrop } from '../surfaces/ModalBackdrop';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { ToastAnchorRoot } from '../toast/toastAnchors';
import { ToastHost } from '../toast/ToastHost';
import { useSheetPanelStyle, useSheetSafeAreaSides } from './sheetLayout';
import {
  DISMISS_DISTANCE_THRESHOLD,
  DISMISS_VELOCITY_THRESHOLD,
  SETTLE_SPRING,
  type SheetShellProps,
} from './sheetMotion';
import { useAfterClosing } from './useAfterClosing';

const SCRIM_FADE_MS = 200;
/** How far below its place the panel starts while its height isn't known. */
const FIRST_OFFSET = 500;

interface SheetMotion {
  /** How far the panel is below its place. */
  offset: SharedValue<number>;
  panelHeight: SharedValue<number>;
  scrimOpacity: SharedValue<number>;
}

/** A panel that rises from the bottom edge. Content that may get taller than the screen has to scroll by itself. */
export function SlidingSheet({ visible, onDismiss, ...sheet }: SheetShellProps) {
  // These outlive the window, so that it opens from where the last one's height says.
  const offset = useSharedValue(FIRST_OFFSET);
  const panelHeight = useSharedValue(FIRST_OFFSET);
  const scrimOpacity = useSharedValue(0);

  useEffect(() => {
    offset.set(panelHeight.get());
    if (visible) {
      offset.set(withSpring(0, SETTLE_SPRING));
      scrimOpacity.set(withTiming(1, { duration: SCRIM_FADE_MS }));
    } else {
      scrimOpacity.set(0);
    }
  }, [visible, offset, panelHeight, scrimOpacity]);

  useAfterClosing(visible, 0, onDismiss);

  return visible ? <OpenSheet {...sheet} motion={{ offset, panelHeight, scrimOpacity }} /> : null;
}

function OpenSheet({
  onRequestClose,
  children,
  title,
  keyboardAware = false,
  testID = 'sheet-shell',
  motion,
}: Omit<SheetShellProps, 'visible' | 'onDismiss'> & { motion: SheetMotion }) {
  const { offset, panelHeight, scrimOpacity } = motion;
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const panelStyle = useSheetPanelStyle();
  const { frame, content } = useSheetSafeAreaSides();
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const fade = useAnimatedStyle(() => ({ opacity: scrimOpacity.get() }));
  const shrink: ViewStyle | false = keyboardAware && { flexShrink: 1 };

  function follow(distance: number) {
    'worklet';
    offset.set(Math.max(0, distance));
  }

  function release(distance: number, speed: number) {
    'worklet';
    if (distance > DISMISS_DISTANCE_THRESHOLD || speed > DISMISS_VELOCITY_THRESHOLD) {
      scheduleOnRN(onRequestClose);
    } else {
      offset.set(withSpring(0, SETTLE_SPRING));
    }
  }

  return (
    <ModalWindow onRequestClose={onRequestClose}>
      <ToastAnchorRoot style={styles.fill}>
        <GestureRoot>
          <View style={styles.column}>
            <View
              style={[
                styles.frame,
                { marginLeft: frame.left, marginRight: frame.right },
                shrink,
                keyboardAware && { marginTop: insets.top },
              ]}
            >
              <Animated.View style={[panelStyle, shrink, slide]}>
                <View
                  testID={testID}
                  onLayout={({ nativeEvent }) => panelHeight.set(nativeEvent.layout.height)}
                  style={[
                    styles.panel,
                    {
                      backgroundColor: surface.cardBackground,
                      paddingLeft: 24 + content.left,
                      paddingRight: 24 + content.right,
                      paddingBottom: 24 + insets.bottom,
                    },
                    shrink,
                  ]}
                >
                  <DragDownArea
                    testID={`${testID}-header`}
                    onDrag={follow}
                    onRelease={release}
                    style={{ flexShrink: 0, paddingBottom: title ? 8 : 0 }}
                  >
                    <View testID={`${testID}-handle-area`} style={styles.handleArea}>
                      <View
                        testID={`${testID}-handle`}
                        style={[styles.handle, { backgroundColor: surface.border }]}
                      />
                    </View>
                    {!!title && (
                      <Text style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>{title}</Text>
                    )}
                  </DragDownArea>
                  {children}
                </View>
              </Animated.View>
            </View>
            {/* Behind the panel, yet after it: the keyboard's focus goes to the panel's controls first. */}
            <Animated.View style={[styles.scrim, { backgroundColor: surface.overlayBackground }, fade]}>
              <ModalBackdrop testID={`${testID}-backdrop`} onPress={onRequestClose} style={styles.backdrop} />
            </Animated.View>
          </View>
        </GestureRoot>
        <ToastHost anchored />
      </ToastAnchorRoot>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { flex: 1, justifyContent: 'flex-end' },
  frame: { zIndex: 1, pointerEvents: 'box-none' },
  panel: {
    overflow: 'hidden',
    borderTopLeftRadius: borderRadius.sheet,
    borderTopRightRadius: borderRadius.sheet,
  },
  handleArea: { height: 48, alignItems: 'center', justifyContent: 'center' },
  handle: { width: 32, height: 4, borderRadius: 999 },
  scrim: { ...StyleSheet.absoluteFill, zIndex: 0 },
  backdrop: { flex: 1, cursor: 'auto' },
});
