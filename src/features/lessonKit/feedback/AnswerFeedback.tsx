import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { useSheetPanelStyle, useSheetSafeAreaSides } from '@/ui/sheet/sheetLayout';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { ModalBackdrop } from '@/ui/surfaces/ModalBackdrop';
import { TonalSurface } from '@/ui/surfaces/TonalSurface';
import { standardSpring } from '@/ui/text/springs';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorRoot } from '@/ui/toast/toastAnchors';
import { ToastHost } from '@/ui/toast/ToastHost';

import type { AnswerFeedbackProps } from './answerFeedbackProps';
import { FeedbackDrawerBody, hasSegmentSwitch } from './FeedbackDrawerBody';
import { useAnswerFeedbackPresence } from './useAnswerFeedbackPresence';

const FADE_MS = 200;
const BOTTOM_LIMIT = { height: 600, margin: 40 };
const CENTRE_LIMIT = { height: 640, margin: 48 };
const PADDING = 20;

/** Comes up from below the window, and again whenever `isCorrect` changes. */
function useEntrance(isCorrect: boolean) {
  const { height } = useWindowSize();
  const [offset] = useState(() => new Animated.Value(height));
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    offset.setValue(height);
    opacity.setValue(0);
    const entrance = Animated.parallel([
      Animated.spring(offset, {
        ...standardSpring.defaultSpatial,
        toValue: 0,
        useNativeDriver: USE_NATIVE_DRIVER,
      }),
      Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver: USE_NATIVE_DRIVER }),
    ]);
    entrance.start();
    return () => entrance.stop();
    // Turning the phone is no reason to come up once more.
  }, [isCorrect, offset, opacity]);
  return { offset, opacity };
}

/** Says how an answer was, and moves on. Open for as long as it is mounted. */
export function AnswerFeedback(props: AnswerFeedbackProps) {
  const { isCorrect, onContinue, onRetry, continueDisabled = false, haptic = true, center, wordId } = props;
  const { surface } = useAppTheme();
  const { frame } = useSheetSafeAreaSides();
  const { offset, opacity } = useEntrance(isCorrect);
  useAnswerFeedbackPresence(isCorrect, haptic && !center);

  const pressBackdrop = () => {
    if (center) center.onClose();
    else if (isCorrect || !onRetry) onContinue();
  };
  return (
    <ModalWindow onRequestClose={() => center?.onClose()}>
      <ToastAnchorRoot style={styles.fill}>
        <View
          testID="feedback-drawer-frame"
          style={[
            styles.frame,
            { justifyContent: center ? 'center' : 'flex-end' },
            { paddingLeft: frame.left, paddingRight: frame.right },
          ]}
        >
          <Panel offset={offset} {...props}>
            <FeedbackDrawerBody key={wordId} {...props} />
          </Panel>
        </View>
        {/* Behind the panel, yet after it: the keyboard's focus goes to the panel's controls first. */}
        <Animated.View style={[styles.backdrop, { opacity, backgroundColor: surface.overlayBackground }]}>
          <ModalBackdrop
            testID="feedback-drawer-backdrop"
            disabled={!center && continueDisabled}
            onPress={pressBackdrop}
            style={styles.fill}
          />
        </Animated.View>
        <ToastHost anchored />
      </ToastAnchorRoot>
    </ModalWindow>
  );
}

interface PanelProps extends AnswerFeedbackProps {
  offset: Animated.Value;
  children: ReactNode;
}

function Panel({ offset, children, ...props }: PanelProps) {
  const { isCorrect, center } = props;
  const { surface, isDark } = useAppTheme();
  const sheetStyle = useSheetPanelStyle();
  return (
    <Animated.View
      style={[
        center ? { width: center.width } : [{ width: '100%' }, sheetStyle],
        styles.shadow,
        { shadowColor: surface.shadowColor, shadowOpacity: isDark ? 0.4 : 0.12 },
        { transform: [{ translateY: offset }] },
      ]}
    >
      <TonalSurface
        tonal={isCorrect ? 'success' : 'danger'}
        testID="feedback-drawer"
        style={[{ gap: 16 }, usePanelBox(props)]}
      >
        {children}
      </TonalSurface>
    </Animated.View>
  );
}

function usePanelBox(props: AnswerFeedbackProps): ViewStyle {
  const { height } = useWindowSize();
  const insets = useSafeAreaInsets();
  const { content } = useSheetSafeAreaSides();
  if (props.center) {
    return {
      maxHeight: Math.min(CENTRE_LIMIT.height, height - CENTRE_LIMIT.margin),
      paddingTop: 24,
      paddingHorizontal: PADDING,
      paddingBottom: 20,
      borderRadius: borderRadius.sheet,
    };
  }
  const limit = Math.min(BOTTOM_LIMIT.height, height - insets.top - BOTTOM_LIMIT.margin);
  return {
    // With tabs the height stays, whatever the tab holds.
    ...(hasSegmentSwitch(props) ? { height: limit } : { maxHeight: limit }),
    paddingTop: 24,
    paddingLeft: PADDING + content.left,
    paddingRight: PADDING + content.right,
    paddingBottom: Math.max(insets.bottom, 16),
    borderRadius: 0,
    borderTopLeftRadius: borderRadius.sheet,
    borderTopRightRadius: borderRadius.sheet,
  };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  frame: { flex: 1, alignItems: 'center', zIndex: 1, pointerEvents: 'box-none' },
  backdrop: { ...StyleSheet.absoluteFill, zIndex: 0 },
  shadow: { shadowOffset: { width: 0, height: -8 }, shadowRadius: 24, elevation: 20 },
});
