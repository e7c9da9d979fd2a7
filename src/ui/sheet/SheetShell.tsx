import { type ReactNode, Suspense, useEffect, useState } from 'react';
import { Animated, KeyboardAvoidingView, StyleSheet, View, type ViewStyle } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { GestureRoot } from '@/platform/gestureRoot/GestureRoot';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { borderRadius } from '../surfaces/appCardStyle';
import { ModalBackdrop } from '../surfaces/ModalBackdrop';
import { useAfterClosing } from '../surfaces/useAfterClosing';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { ToastAnchorRoot } from '../toast/toastAnchors';
import { ToastHost } from '../toast/ToastHost';
import { ArrivingSheet } from './ArrivingSheet';
import { useSheetPanelStyle, useSheetSafeAreaSides } from './sheetLayout';
import { SlidingPanel } from './SlidingPanel';

export { useSheetPanelStyle, useSheetSafeAreaSides } from './sheetLayout';
export * from './sheetMotion';

const SCRIM_FADE_MS = 200;
/** How far below its place the panel starts while its height isn't known. */
const FIRST_OFFSET = 500;

interface SheetShellProps {
  visible: boolean;
  /** A tap beside the sheet, a drag of its header or the system's "back". The owner decides what follows. */
  onRequestClose: () => void;
  /** The sheet's window has gone. */
  onDismiss?: () => void;
  children?: ReactNode;
  title?: string;
  /** Lifts the sheet above the keyboard, and shrinks a tall one to the room that is left. */
  keyboardAware?: boolean;
  testID?: string;
}

/** A panel that rises from the bottom edge. Content that may get taller than the screen has to scroll by itself. */
export function SheetShell({ visible, onDismiss, ...sheet }: SheetShellProps) {
  // Outlives the window: the next one comes up from as far below as the panel is high.
  const [panelHeight, setPanelHeight] = useState(FIRST_OFFSET);
  useAfterClosing(visible, 0, onDismiss);
  return (
    visible && (
      <Suspense fallback={<ArrivingSheet onLeft={sheet.onRequestClose} />}>
        <OpenSheet {...sheet} panelHeight={panelHeight} onPanelHeight={setPanelHeight} />
      </Suspense>
    )
  );
}

interface OpenSheetProps extends Omit<SheetShellProps, 'visible' | 'onDismiss'> {
  panelHeight: number;
  onPanelHeight: (height: number) => void;
}

function OpenSheet({
  onRequestClose,
  children,
  title,
  keyboardAware = false,
  testID = 'sheet-shell',
  panelHeight,
  onPanelHeight,
}: OpenSheetProps) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const panelStyle = useSheetPanelStyle();
  const { frame, content } = useSheetSafeAreaSides();
  const scrimOpacity = useScrimFade();
  const shrink: ViewStyle | false = keyboardAware && { flexShrink: 1 };

  return (
    <ModalWindow onRequestClose={onRequestClose}>
      <ToastAnchorRoot style={styles.fill}>
        <GestureRoot>
          <KeyboardAvoidingView behavior="padding" enabled={keyboardAware} style={styles.column}>
            <View
              style={[
                styles.frame,
                { marginLeft: frame.left, marginRight: frame.right },
                shrink,
                keyboardAware && { marginTop: insets.top },
              ]}
            >
              <SlidingPanel
                testID={testID}
                startOffset={panelHeight}
                onRequestClose={onRequestClose}
                header={<SheetHeader title={title} testID={testID} />}
                onLayout={({ nativeEvent }) => onPanelHeight(nativeEvent.layout.height)}
                style={[
                  styles.panel,
                  panelStyle,
                  {
                    backgroundColor: surface.cardBackground,
                    paddingLeft: 24 + content.left,
                    paddingRight: 24 + content.right,
                    paddingBottom: 24 + insets.bottom,
                  },
                  shrink,
                ]}
              >
                {children}
              </SlidingPanel>
            </View>
            {/* Behind the panel, yet after it: the keyboard's focus goes to the panel's controls first. */}
            <Animated.View
              style={[styles.scrim, { backgroundColor: surface.overlayBackground, opacity: scrimOpacity }]}
            >
              <ModalBackdrop testID={`${testID}-backdrop`} onPress={onRequestClose} style={styles.backdrop} />
            </Animated.View>
          </KeyboardAvoidingView>
        </GestureRoot>
        <ToastHost anchored />
      </ToastAnchorRoot>
    </ModalWindow>
  );
}

function useScrimFade(): Animated.Value {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: 1,
      duration: SCRIM_FADE_MS,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity]);
  return opacity;
}

function SheetHeader({ title, testID }: { title?: string; testID: string }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ paddingBottom: title ? 8 : 0 }}>
      <View testID={`${testID}-handle-area`} style={styles.handleArea}>
        <View testID={`${testID}-handle`} style={[styles.handle, { backgroundColor: surface.border }]} />
      </View>
      {!!title && (
        <Text accessibilityRole="header" style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>
          {title}
        </Text>
      )}
    </View>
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
