import { useEffect, useState, type ReactNode } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type ViewStyle,
} from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { SecondaryPressable } from '../buttons/SecondaryPressable';
import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { LOWEST_UPRIGHT_WINDOW } from '../layout/layoutConstants';
import { useWindowSize } from '../layout/windowTiers';
import { borderRadius } from '../surfaces/appCardStyle';
import { ModalBackdrop } from '../surfaces/ModalBackdrop';
import { displayTypography } from '../text/displayTypography';
import { standardSpring } from '../text/springs';
import { Text } from '../text/Text';
import { useAppTheme, type SurfaceTokens } from '../theme/useAppTheme';
import { ToastHost } from '../toast/ToastHost';

const MAX_WIDTH = 360;
/** On a phone on its side, where what is low has to be wide. */
const LOW_WINDOW_MAX_WIDTH = 480;
const MAX_HEIGHT_SHARE = 0.85;

interface DialogShellProps {
  visible: boolean;
  /** A tap beside the card, or the system's "back". */
  onRequestClose: () => void;
  dismissOnBackdrop?: boolean;
  children: ReactNode;
  /** Buttons below each other; on a phone on its side in one row, or nothing would be left of the rest. */
  footer?: ReactNode;
  keyboardAware?: boolean;
  testID?: string;
}

/** A card in the middle of the window. What may get taller than that stands in a `DialogScroll`. */
export function DialogShell({ visible, ...dialog }: DialogShellProps) {
  // Mounted anew each time, so that the entrance starts from its beginning.
  return visible ? <OpenDialog {...dialog} /> : null;
}

function useEntrance() {
  const [scale] = useState(() => new Animated.Value(0.92));
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const entrance = Animated.parallel([
      Animated.spring(scale, {
        ...standardSpring.defaultSpatial,
        toValue: 1,
        useNativeDriver: USE_NATIVE_DRIVER,
      }),
      Animated.spring(opacity, {
        ...standardSpring.defaultEffects,
        toValue: 1,
        useNativeDriver: USE_NATIVE_DRIVER,
      }),
    ]);
    entrance.start();
    return () => entrance.stop();
  }, [scale, opacity]);
  return { scale, opacity };
}

function OpenDialog({
  onRequestClose,
  dismissOnBackdrop = true,
  children,
  footer,
  keyboardAware = false,
  testID = 'dialog-shell',
}: Omit<DialogShellProps, 'visible'>) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const { scale, opacity } = useEntrance();
  const isLow = useWindowSize().height < LOWEST_UPRIGHT_WINDOW;

  const overlay = (
    <Animated.View
      testID={`${testID}-overlay`}
      style={[
        styles.overlay,
        {
          opacity,
          backgroundColor: surface.overlayBackground,
          paddingLeft: 24 + insets.left,
          paddingRight: 24 + insets.right,
        },
      ]}
    >
      <Animated.View style={[styles.column, isLow && styles.lowColumn, { transform: [{ scale }] }]}>
        <DialogCard testID={testID}>
          <View style={styles.body}>{children}</View>
          {footer && <View style={isLow ? styles.lowFooter : styles.footer}>{footer}</View>}
        </DialogCard>
      </Animated.View>
      {/* Behind the card, yet after it: the keyboard's focus goes to the card's controls first. */}
      {dismissOnBackdrop && (
        <ModalBackdrop
          testID={`${testID}-backdrop`}
          accessibilityRole="button"
          accessibilityLabel={t('close')}
          onPress={onRequestClose}
          style={styles.backdrop}
        />
      )}
    </Animated.View>
  );

  return (
    <ModalWindow onRequestClose={onRequestClose}>
      <KeyboardAvoidingView behavior="padding" enabled={keyboardAware} style={styles.fill}>
        {overlay}
      </KeyboardAvoidingView>
      <ToastHost />
    </ModalWindow>
  );
}

export function DialogCard({ children, testID }: { children: ReactNode; testID?: string }) {
  const { surface } = useAppTheme();
  const { height } = useWindowSize();
  const maxWidth = height < LOWEST_UPRIGHT_WINDOW ? LOW_WINDOW_MAX_WIDTH : MAX_WIDTH;
  return (
    <View
      testID={testID}
      style={[
        styles.card,
        {
          maxWidth,
          maxHeight: height * MAX_HEIGHT_SHARE,
          backgroundColor: surface.cardBackground,
          shadowColor: surface.shadowColor,
        },
      ]}
    >
      {children}
    </View>
  );
}

/** Texts that a phone lying on its side has no room for: they scroll above the footer. */
export function DialogScroll({ children }: { children: ReactNode }) {
  return <ScrollView style={styles.scroll}>{children}</ScrollView>;
}

type DialogTone = 'neutral' | 'primary' | 'warning' | 'danger';

function plateColors(tone: DialogTone, surface: SurfaceTokens): { plate: string; icon: string } {
  switch (tone) {
    case 'danger':
      return { plate: surface.dangerBackground, icon: surface.dangerText };
    case 'warning':
      return { plate: surface.warningBackground, icon: surface.warningText };
    case 'primary':
      return { plate: surface.successBackground, icon: surface.primary };
    default:
      return { plate: surface.muted, icon: surface.text };
  }
}

interface DialogHeaderProps {
  icon: VelmarionIconName;
  tone?: DialogTone;
  title: ReactNode;
  description?: ReactNode;
  titleTestID?: string;
}

export function DialogHeader({ icon, tone = 'neutral', title, description, titleTestID }: DialogHeaderProps) {
  const { surface } = useAppTheme();
  const colors = plateColors(tone, surface);
  return (
    <View>
      <View testID="dialog-header-icon" style={[styles.plate, { backgroundColor: colors.plate }]}>
        <VelmarionIcon name={icon} size={24} color={colors.icon} accessibilityLabel="" />
      </View>
      <Text
        accessibilityRole="header"
        testID={titleTestID}
        style={[displayTypography.title, { color: surface.text }]}
      >
        {title}
      </Text>
      {description != null && (
        <Text style={{ marginTop: 12, fontSize: 15, lineHeight: 22, color: surface.mutedText }}>
          {description}
        </Text>
      )}
    </View>
  );
}

interface DialogSecondaryButtonProps {
  onPress?: (event: GestureResponderEvent) => void;
  children: ReactNode;
  disabled?: boolean;
  testID?: string;
}

export function DialogSecondaryButton(props: DialogSecondaryButtonProps) {
  return <SecondaryPressable {...props} size="lg" />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  overlay: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  column: { width: '100%', maxWidth: MAX_WIDTH, flexShrink: 1, zIndex: 1 },
  lowColumn: { maxWidth: LOW_WINDOW_MAX_WIDTH },
  backdrop: { ...StyleSheet.absoluteFill, zIndex: 0, cursor: 'auto' } as ViewStyle,
  card: {
    width: '100%',
    flexShrink: 1,
    borderRadius: borderRadius.card,
    padding: 24,
    shadowOffset: { width: 0, height: 8 },
    shadowOpacity: 0.15,
    shadowRadius: 24,
    elevation: 10,
  },
  body: { flexShrink: 1 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  footer: { marginTop: 24, gap: 12 },
  lowFooter: { flexDirection: 'row', marginTop: 16, gap: 12 },
  plate: {
    width: 48,
    height: 48,
    marginBottom: 20,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
