import { type ReactNode, useEffect, useState } from 'react';
import { Animated, PanResponder, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { PASS_THROUGH } from '@/platform/passThrough';
import { useSafeAreaFrame, useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useSheetPanelStyle, useSheetSafeAreaSides } from '@/ui/sheet/sheetLayout';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { standardSpring } from '@/ui/text/springs';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import type { StampAspect } from '../types';
import { CapStampFrame } from './CapStampFrame';
import { getResultStampTop, getStampGeometry, RESULT_STAMP_WIDTH } from './stampGeometry';

const HIGHEST = 0.55;
const LOWEST = 0.5;
const HANDLE_HEIGHT = 48;
const DRAG_START = 8;
const DISMISS_DISTANCE = 120;

/** As high as the stamp above leaves room for, within limits. */
function sheetHeight(frameHeight: number, stampAspect: StampAspect): number {
  const stampBottom =
    getResultStampTop(stampAspect) + RESULT_STAMP_WIDTH * getStampGeometry(stampAspect).aspectRatio;
  return Math.max(LOWEST * frameHeight, Math.min(HIGHEST * frameHeight, frameHeight - stampBottom));
}

/** Whether a movement of the finger takes hold of the sheet: clearly down, and not while its content is scrolled. */
function takesDrag({ dx, dy }: { dx: number; dy: number }, isScrolled: boolean): boolean {
  return !isScrolled && dy > DRAG_START && Math.abs(dy) > Math.abs(dx);
}

interface ResultRisingSheetProps {
  /** The photo in the stamp. */
  glowImage: string;
  stampAspect: StampAspect;
  hideSheet: boolean;
  onDismiss: () => void;
  children: ReactNode;
}

/** The stamp on top and, below it, a sheet that has come up with what it shows. */
export function ResultRisingSheet({
  glowImage,
  stampAspect,
  hideSheet,
  onDismiss,
  children,
}: ResultRisingSheetProps) {
  const { surface } = useAppTheme();
  const { height } = useSafeAreaFrame();
  const [offset] = useState(() => new Animated.Value(height));
  useEffect(() => settle(offset), [offset]);
  return (
    <View
      testID="cap-camera-phase-result"
      style={[StyleSheet.absoluteFill, { backgroundColor: surface.appBackground }]}
    >
      <CapStampFrame
        testID="cap-camera-result-stamp"
        imageUri={glowImage}
        width={RESULT_STAMP_WIDTH}
        aspect={stampAspect}
        style={{ position: 'absolute', top: getResultStampTop(stampAspect), alignSelf: 'center' }}
      />
      {!hideSheet && (
        <Sheet offset={offset} highest={sheetHeight(height, stampAspect)} onDismiss={onDismiss}>
          {children}
        </Sheet>
      )}
    </View>
  );
}

function settle(offset: Animated.Value): void {
  Animated.spring(offset, {
    ...standardSpring.defaultSpatial,
    toValue: 0,
    useNativeDriver: USE_NATIVE_DRIVER,
  }).start();
}

// The browser must not scroll with the same movement.
const DRAGGABLE = { touchAction: 'none' } as ViewStyle;

function Sheet({
  offset,
  highest,
  onDismiss,
  children,
}: {
  offset: Animated.Value;
  highest: number;
  onDismiss: () => void;
  children: ReactNode;
}) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const { height } = useSafeAreaFrame();
  const sides = useSheetSafeAreaSides();
  const panelStyle = useSheetPanelStyle();
  const [isScrolled, setIsScrolled] = useState(false);
  const drag = PanResponder.create({
    onMoveShouldSetPanResponder: (_, movement) => takesDrag(movement, isScrolled),
    onPanResponderMove: (_, { dy }) => offset.setValue(Math.max(dy, 0)),
    onPanResponderRelease: (_, { dy }) => (dy > DISMISS_DISTANCE ? onDismiss() : settle(offset)),
    onPanResponderTerminate: () => settle(offset),
  });

  return (
    <View
      testID="cap-camera-result-sheet-frame"
      style={[
        PASS_THROUGH,
        {
          position: 'absolute',
          left: 0,
          right: 0,
          bottom: 0,
          paddingLeft: sides.frame.left,
          paddingRight: sides.frame.right,
        },
      ]}
    >
      <Animated.View
        testID="cap-camera-result-sheet"
        style={[
          styles.sheet,
          panelStyle,
          {
            minHeight: LOWEST * height,
            maxHeight: highest,
            paddingLeft: sides.content.left,
            paddingRight: sides.content.right,
            backgroundColor: surface.cardBackground,
            shadowColor: surface.shadowColor,
            transform: [{ translateY: offset }],
          },
        ]}
      >
        <ToastAnchorView style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]} />
        <View
          testID="cap-camera-result-sheet-handle"
          {...drag.panHandlers}
          style={[styles.handle, DRAGGABLE]}
        >
          <View style={[styles.grabber, { backgroundColor: surface.border }]} />
        </View>
        <ScrollView
          bounces={false}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
          style={{ maxHeight: highest - HANDLE_HEIGHT }}
          contentContainerStyle={{
            paddingHorizontal: 22,
            paddingTop: 16,
            paddingBottom: Math.max(32, insets.bottom + 24),
          }}
        >
          {children}
        </ScrollView>
        <View style={{ position: 'absolute', top: 12, right: 14 + sides.content.right }}>
          <RoundButton
            testID="cap-camera-result-close"
            accessibilityLabel="Close result"
            hitSlop={6}
            onPress={onDismiss}
          >
            <VelmarionIcon name="close" size={16} color={surface.mutedText} accessibilityLabel="" />
          </RoundButton>
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: borderRadius.sheet,
    borderTopRightRadius: borderRadius.sheet,
    shadowOffset: { width: 0, height: -6 },
    shadowOpacity: 0.1,
    shadowRadius: 18,
    elevation: 12,
  },
  handle: { height: HANDLE_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  grabber: { width: 32, height: 4, borderRadius: 999 },
});
