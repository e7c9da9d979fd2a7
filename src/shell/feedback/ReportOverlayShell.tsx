import { type ReactNode, useEffect, useState } from 'react';
import { Animated, KeyboardAvoidingView, StyleSheet, View, type ViewStyle } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { DialogCard } from '@/ui/dialog/DialogShell';
import { ModalBackdrop } from '@/ui/surfaces/ModalBackdrop';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastHost } from '@/ui/toast/ToastHost';

const FADE_MS = 200;
const SIDE_MARGIN = 24;

interface ReportOverlayShellProps {
  visible: boolean;
  onRequestClose: () => void;
  children?: ReactNode;
  testID?: string;
}

/** Stays mounted until it has faded out. */
function useFade(visible: boolean) {
  const [isMounted, setMounted] = useState(visible);
  const [opacity] = useState(() => new Animated.Value(0));
  if (visible && !isMounted) setMounted(true);
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: visible ? 1 : 0,
      duration: FADE_MS,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    fade.start(({ finished }) => {
      if (finished && !visible) setMounted(false);
    });
    return () => fade.stop();
  }, [visible, opacity]);
  return { isMounted, opacity };
}

/** A card over the dimmed screen, for reports made from a page that is no dialog itself. */
export function ReportOverlayShell({ visible, onRequestClose, children, testID }: ReportOverlayShellProps) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const { isMounted, opacity } = useFade(visible);
  if (!isMounted) return null;
  return (
    <ModalWindow onRequestClose={onRequestClose}>
      <Animated.View style={[styles.fill, { opacity }]}>
        <KeyboardAvoidingView behavior="padding" style={styles.fill}>
          <View
            style={[
              styles.center,
              { paddingLeft: SIDE_MARGIN + insets.left, paddingRight: SIDE_MARGIN + insets.right },
            ]}
          >
            <View style={styles.card}>
              <DialogCard testID={testID}>{children}</DialogCard>
            </View>
            {/* Behind the card, yet after it: the keyboard's focus goes to the form first. */}
            <ModalBackdrop
              accessibilityRole="button"
              accessibilityLabel="Close report"
              onPress={onRequestClose}
              style={[styles.backdrop, { backgroundColor: surface.overlayBackground }]}
            />
          </View>
        </KeyboardAvoidingView>
      </Animated.View>
      {visible && <ToastHost />}
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: { width: '100%', alignItems: 'center', flexShrink: 1, zIndex: 1, pointerEvents: 'box-none' },
  backdrop: { ...StyleSheet.absoluteFill, zIndex: 0, cursor: 'auto' } as ViewStyle,
});
