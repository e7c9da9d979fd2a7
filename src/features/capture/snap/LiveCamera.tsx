import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import {
  type CameraHandle,
  CapCameraViewNative,
  type PreviewRect,
  type Shot,
} from '@/platform/camera/CameraPreview';
import { TouchArea } from '@/platform/gestures/TouchArea';
import { PASS_THROUGH } from '@/platform/passThrough';
import { useSafeAreaFrame, useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { hapticSelection } from '@/stores/haptics';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { TabGlassHeader, tabGlassHeaderContentInsetTop } from '@/ui/header/glassHeader';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { LOWEST_UPRIGHT_WINDOW } from '@/ui/layout/layoutConstants';
import { Text } from '@/ui/text/Text';
import { CAMERA_COLORS } from '@/ui/theme/palette';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { HeaderIconButton } from '../components/HeaderIconButton';
import type { StampAspect } from '../types';
import { FocusReticle } from './FocusReticle';
import { HintChip } from './HintChip';
import { ScanningFrame } from './ScanningFrame';
import { SHAPE_SELECTOR_HEIGHT, ShapeSelector } from './ShapeSelector';
import { VIEWFINDER_OFFSET } from './stampGeometry';

const LONGEST_START_MS = 25_000;
const LONGEST_FOCUS_MS = 700;
const COVER_FADE_MS = 220;
const ZOOM_PER_SCALE = 0.35;
const LEAST_SHOWN_ZOOM = 0.01;
const SHUTTER_SIZE = 72;
const BAR_BOTTOM = 44;
const LOW_BAR_BOTTOM = 16;

export type CaptureMode = 'snap' | 'lens';

/** The zoom while two fingers are this much further apart than they began. */
function pinchedZoom(from: number, scale: number): number {
  return Math.min(Math.max(from + (scale - 1) * ZOOM_PER_SCALE, 0), 1);
}

export interface LiveCameraHandle {
  /** Waits for a camera that is still starting, and a moment for one that is focusing. */
  takePicture(rect: PreviewRect): Promise<Shot>;
  cropToViewfinder: CameraHandle['cropToViewfinder'];
}

interface LiveCameraProps {
  ref?: Ref<LiveCameraHandle>;
  mode: CaptureMode;
  onModeChange: (mode: CaptureMode) => void;
  aspect: StampAspect;
  onAspectChange: (aspect: StampAspect) => void;
  /** A photo is being taken. */
  busy: boolean;
  onShutter: () => void;
  onLibrary: () => void;
  onClose: () => void;
}

type Preview = 'starting' | 'ready' | 'failed';

/** The camera's picture with its controls. Begins afresh under a new key. */
export function LiveCamera(props: LiveCameraProps) {
  const { ref, mode, onModeChange, aspect, onAspectChange, busy, onShutter, onLibrary, onClose } = props;
  const { t } = useTranslation('cap');
  const insets = useSafeAreaInsets();
  const camera = useRef<CameraHandle>(null);
  const [preview, setPreview] = useState<Preview>('starting');
  const [attempt, setAttempt] = useState(0);
  const { zoom, ...pinch } = useZoom();
  const { focus, focusing, triggerFocusAt, endFocus } = useFocus(camera, busy);
  const started = useStarted(preview);
  useStartDeadline(preview, attempt, () => setPreview('failed'));

  useImperativeHandle(ref, () => ({
    async takePicture(rect) {
      await started();
      await focusing();
      if (!camera.current) throw new Error('The camera is not open');
      return camera.current.takePicture(rect);
    },
    cropToViewfinder: (...photo) => camera.current!.cropToViewfinder(...photo),
  }));

  function retry() {
    console.warn('[cap-camera] retrying camera mount');
    setPreview('starting');
    setAttempt(attempt + 1);
  }

  const top = tabGlassHeaderContentInsetTop(insets.top) + 8;
  // On a phone lying on its side the shapes stand beside the shutter, else they would cover the stamp.
  const isLow = useSafeAreaFrame().height < LOWEST_UPRIGHT_WINDOW;
  const bottom = insets.bottom + (isLow ? LOW_BAR_BOTTOM : BAR_BOTTOM);
  const isSnap = mode === 'snap';
  return (
    <View testID="cap-camera-phase-camera" style={StyleSheet.absoluteFill}>
      <TouchArea {...pinch} onTap={triggerFocusAt} style={StyleSheet.absoluteFill}>
        <CapCameraViewNative
          key={attempt}
          ref={camera}
          testID="cap-camera-preview"
          zoom={zoom}
          onCameraReady={() => setPreview('ready')}
          onMountError={({ message }) => {
            console.warn('[cap-camera] native mount error', message);
            setPreview('failed');
          }}
        />
      </TouchArea>
      <ReadyCover key={`cover-${attempt}`} isReady={preview !== 'starting'} />
      <TabGlassHeader
        floating
        centerFill
        left={
          <HeaderIconButton
            testID="cap-camera-close"
            icon="chevron_left"
            size={26}
            label={t('camera.cancel')}
            onPress={onClose}
          />
        }
        center={
          <View style={{ width: '100%' }}>
            <M3SegmentedControl
              variant="glass"
              value={mode}
              onChange={(chosen) => {
                if (chosen !== mode && !busy) onModeChange(chosen);
              }}
              options={[
                { value: 'snap', label: t('camera.modeSnap'), testID: 'cap-mode-snap' },
                { value: 'lens', label: t('camera.modeLens'), testID: 'cap-mode-lens' },
              ]}
            />
          </View>
        }
      />
      {isSnap && <ScanningFrame aspect={aspect} verticalOffset={VIEWFINDER_OFFSET} />}
      <HintChip icon="center_focus_strong" top={top}>
        {isSnap ? t('camera.hint') : t('camera.hintLens')}
      </HintChip>
      {zoom > LEAST_SHOWN_ZOOM && <ZoomPill zoom={zoom} top={top} />}
      {focus && <FocusReticle key={focus.id} {...focus} onGone={() => endFocus(focus.id)} />}
      {isSnap && (
        <ToastAnchorView
          style={[
            { position: 'absolute' },
            isLow
              ? { bottom: bottom + (SHUTTER_SIZE - SHAPE_SELECTOR_HEIGHT) / 2, left: 24 }
              : { bottom: bottom + SHUTTER_SIZE + 24, alignSelf: 'center' },
          ]}
        >
          <ShapeSelector testIDPrefix="cap-camera-shape" value={aspect} onChange={onAspectChange} />
        </ToastAnchorView>
      )}
      <ToastAnchorView
        testID="cap-camera-bottom-bar"
        style={[
          PASS_THROUGH,
          {
            position: 'absolute',
            left: 40,
            right: 40,
            bottom,
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'space-between',
          },
        ]}
      >
        <View style={{ width: 44 }} />
        <Shutter busy={busy} onPress={onShutter} />
        <View style={{ borderRadius: 22, backgroundColor: CAMERA_COLORS.glassBg }}>
          <HeaderIconButton
            testID="cap-camera-gallery"
            icon="photo_library"
            color={CAMERA_COLORS.white}
            label="Open gallery"
            onPress={onLibrary}
          />
        </View>
      </ToastAnchorView>
      {preview === 'failed' && <MountError onRetry={retry} onClose={onClose} onLibrary={onLibrary} />}
    </View>
  );
}

function useZoom() {
  const [zoom, setZoom] = useState(0);
  const before = useRef(0);
  return {
    zoom,
    onPinchStart: () => {
      before.current = zoom;
    },
    onPinch: (scale: number) => setZoom(pinchedZoom(before.current, scale)),
  };
}

interface Focus {
  id: number;
  at: { x: number; y: number };
  focused: Promise<unknown>;
}

function useFocus(camera: { readonly current: CameraHandle | null }, busy: boolean) {
  const [focus, setFocus] = useState<Focus | null>(null);
  const underWay = useRef<Promise<unknown>>(undefined);

  function triggerFocusAt(x: number, y: number) {
    if (!camera.current || busy) return;
    hapticSelection();
    const focused = camera.current.focusAtPoint(x, y).catch(() => {});
    underWay.current = focused;
    setFocus((last) => ({ id: (last?.id ?? 0) + 1, at: { x, y }, focused }));
  }

  return {
    focus,
    triggerFocusAt,
    endFocus: (id: number) => setFocus((shown) => (shown?.id === id ? null : shown)),
    focusing: () =>
      Promise.race([underWay.current, new Promise((resolve) => setTimeout(resolve, LONGEST_FOCUS_MS))]),
  };
}

/** Gives what waits until there is a picture, or until it is clear that none will come. */
function useStarted(preview: Preview): () => Promise<void> {
  const waiting = useRef<(() => void)[]>([]);
  const isStarting = preview === 'starting';
  useEffect(() => {
    if (!isStarting) waiting.current.splice(0).forEach((goOn) => goOn());
  }, [isStarting]);
  return async () => {
    if (isStarting) await new Promise<void>((resolve) => waiting.current.push(resolve));
  };
}

function useStartDeadline(preview: Preview, attempt: number, onLate: () => void): void {
  const late = useEffectEvent(() => {
    console.warn('[cap-camera] onCameraReady timeout (25s) — showing mount error');
    onLate();
  });
  useEffect(() => {
    if (preview !== 'starting') return;
    const timer = setTimeout(() => late(), LONGEST_START_MS);
    return () => clearTimeout(timer);
  }, [preview, attempt]);
}

/** Hides the preview until there is one. */
function ReadyCover({ isReady }: { isReady: boolean }) {
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    if (!isReady) return;
    const fade = { toValue: 0, duration: COVER_FADE_MS, useNativeDriver: USE_NATIVE_DRIVER };
    Animated.timing(opacity, fade).start();
  }, [isReady, opacity]);
  return (
    <Animated.View
      testID="cap-camera-ready-cover"
      style={[
        StyleSheet.absoluteFill,
        { backgroundColor: CAMERA_COLORS.black, opacity, pointerEvents: 'none' },
      ]}
    />
  );
}

function ZoomPill({ zoom, top }: { zoom: number; top: number }) {
  return (
    <View
      testID="cap-camera-zoom-pill"
      style={{
        position: 'absolute',
        top,
        right: 16,
        paddingHorizontal: 10,
        paddingVertical: 8,
        borderRadius: 999,
        backgroundColor: CAMERA_COLORS.pillBgSofter,
        pointerEvents: 'none',
      }}
    >
      <Text style={{ fontSize: 13, fontVariant: ['tabular-nums'], color: CAMERA_COLORS.white }}>
        {`${(1 + 3 * zoom).toFixed(1)}x`}
      </Text>
    </View>
  );
}

function Shutter({ busy, onPress }: { busy: boolean; onPress: () => void }) {
  return (
    <BareButton
      testID="cap-camera-shutter"
      accessibilityLabel="Capture"
      disabled={busy}
      onPress={onPress}
      style={{
        width: SHUTTER_SIZE,
        height: SHUTTER_SIZE,
        padding: 5,
        borderRadius: SHUTTER_SIZE / 2,
        borderWidth: 4,
        borderColor: CAMERA_COLORS.white,
        // Keeps ring and disc apart over white paper.
        backgroundColor: CAMERA_COLORS.glassBg,
        opacity: busy ? 0.55 : 1,
      }}
    >
      <View style={{ flex: 1, borderRadius: SHUTTER_SIZE / 2, backgroundColor: CAMERA_COLORS.white }} />
    </BareButton>
  );
}

interface MountErrorProps {
  onRetry: () => void;
  onClose: () => void;
  onLibrary: () => void;
}

function MountError({ onRetry, onClose, onLibrary }: MountErrorProps) {
  const { t } = useTranslation('cap');
  return (
    <View
      testID="cap-camera-mount-error"
      accessibilityRole="alert"
      style={[
        StyleSheet.absoluteFill,
        {
          zIndex: 45,
          alignItems: 'center',
          justifyContent: 'center',
          gap: 12,
          padding: 32,
          backgroundColor: CAMERA_COLORS.black,
        },
      ]}
    >
      <VelmarionIcon name="videocam_off" size={40} color={CAMERA_COLORS.white} accessibilityLabel="" />
      <Text style={{ fontSize: 18, fontWeight: '600', textAlign: 'center', color: CAMERA_COLORS.white }}>
        {t('camera.mountErrorTitle')}
      </Text>
      <Text style={{ fontSize: 14, textAlign: 'center', color: CAMERA_COLORS.white }}>
        {t('camera.mountErrorSubtitle')}
      </Text>
      <View style={{ flexDirection: 'row', gap: 12, marginTop: 8 }}>
        <PrimaryButton tone="primary" shape="pill" fit testID="cap-camera-mount-retry" onPress={onRetry}>
          {t('camera.mountRetry')}
        </PrimaryButton>
        <SecondaryPressable testID="cap-camera-mount-close" onPress={onClose}>
          {t('camera.cancel')}
        </SecondaryPressable>
      </View>
      <BareButton
        testID="cap-camera-mount-library"
        onPress={onLibrary}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 }}
      >
        <VelmarionIcon name="photo_library" size={20} color={CAMERA_COLORS.white} accessibilityLabel="" />
        <Text style={{ fontSize: 15, fontWeight: '600', color: CAMERA_COLORS.white }}>
          {t('camera.pickFromLibrary')}
        </Text>
      </BareButton>
    </View>
  );
}
