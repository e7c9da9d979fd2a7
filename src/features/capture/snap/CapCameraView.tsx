import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { CapMLModule } from '@/platform/capMl/capMl';
import { Picture } from '@/platform/picture/Picture';
import { useSafeAreaFrame } from '@/platform/safeArea/safeArea';
import { CAMERA_COLORS } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { openSettingsOrTell } from '@/ui/toast/openSettingsOrTell';

import type { CapCollectResult, CapSnapResult } from '../types';
import { CameraPermissionEmpty } from './CameraPermissionEmpty';
import { CapCorrectionSheet } from './CapCorrectionSheet';
import { CapStampFrame } from './CapStampFrame';
import { CapWordCardSheet } from './CapWordCardSheet';
import { LibraryCropStage } from './LibraryCropStage';
import { type CaptureMode, LiveCamera, type LiveCameraHandle } from './LiveCamera';
import { ResultRisingSheet } from './ResultRisingSheet';
import type { SnapLog } from './snapLog';
import {
  getResultStampTop,
  RESULT_STAMP_CENTER_Y,
  RESULT_STAMP_WIDTH,
  VIEWFINDER_OFFSET,
  viewfinderWidth,
} from './stampGeometry';
import { type Snap, useCapture } from './useCapture';

const RISE_MS = 720;
const BACKDROP_FADE_MS = 280;
const BACKDROP_DIM = 0.25;

interface CapCameraViewProps {
  mode: CaptureMode;
  onModeChange: (mode: CaptureMode) => void;
  /** Takes over a photo of text. */
  onLensCapture?: (uri: string) => Promise<void>;
  /** A photo of the learner's to begin with. Another one needs another view. */
  initialImageUri?: string;
  onCollect: (result: CapSnapResult) => Promise<CapCollectResult>;
  onLibrary: () => void;
  /** With a reason when the server may not see the photo. */
  onClose: (result?: { reason: 'consent' }) => void;
}

/** Photographs an object and names it, or a text for its host to read. */
export function CapCameraView({
  mode,
  onModeChange,
  onLensCapture,
  initialImageUri,
  onCollect,
  onLibrary,
  onClose,
}: CapCameraViewProps) {
  const { t } = useTranslation('cap');
  const camera = useRef<LiveCameraHandle>(null);
  const isFromLibrary = !!initialImageUri;
  const capture = useCapture({ camera, isFromLibrary, onLensCapture, onCollect, onClose });
  const { phase, aspect, snap, isCorrecting } = capture;
  useCameraPermission(!isFromLibrary, capture.denyCamera);

  if (phase === 'no_permission') {
    return (
      <CameraPermissionEmpty
        onOpenSettings={() => openSettingsOrTell(t('camera.blockedWeb'))}
        onPickLibrary={onLibrary}
        onClose={() => onClose()}
      />
    );
  }
  return (
    <View style={{ flex: 1, overflow: 'hidden', backgroundColor: CAMERA_COLORS.black }}>
      {phase === 'camera' && (
        <LiveCamera
          key={capture.cameraKey}
          ref={camera}
          mode={mode}
          onModeChange={onModeChange}
          aspect={aspect}
          onAspectChange={capture.setAspect}
          busy={capture.isBusy}
          onShutter={() => void capture.pressShutter(mode)}
          onLibrary={onLibrary}
          onClose={() => onClose()}
        />
      )}
      {phase === 'library_adjust' && initialImageUri && (
        <LibraryCropStage
          imageUri={initialImageUri}
          aspect={aspect}
          verticalOffset={VIEWFINDER_OFFSET}
          onConfirm={capture.confirmLibraryCrop}
          onCancel={() => onClose()}
          onReselect={onLibrary}
          onAspectChange={capture.setAspect}
        />
      )}
      {phase === 'rising' && snap && (
        <>
          <Backdrop uri={snap.picture} log={capture.log} />
          <RisingStamp snap={snap} onRisen={capture.showResult} />
        </>
      )}
      {phase === 'result' && snap && (
        <ResultRisingSheet
          glowImage={snap.stamp}
          stampAspect={snap.aspect}
          hideSheet={isCorrecting}
          onDismiss={() => onClose()}
        >
          <CapWordCardSheet
            wordCard={snap.result?.wordCard ?? null}
            onCollect={capture.collectSnap}
            onNext={capture.resetToCamera}
            onCorrect={() => capture.setIsCorrecting(true)}
          />
        </ResultRisingSheet>
      )}
      {snap?.result && (
        <CapCorrectionSheet
          visible={isCorrecting && phase === 'result'}
          onSelect={capture.applyWordCorrection}
          onDismiss={() => capture.setIsCorrecting(false)}
        />
      )}
    </View>
  );
}

/** Asks once; the answer of somebody who allows it later in the settings counts when the camera opens next. */
function useCameraPermission(isNeeded: boolean, onDenied: () => void): void {
  const deny = useEffectEvent(onDenied);
  useEffect(() => {
    if (!isNeeded) return;
    CapMLModule.requestCameraPermission().then(
      ({ granted }) => {
        if (!granted) deny();
      },
      () => deny(),
    );
  }, [isNeeded]);
}

function Backdrop({ uri, log }: { uri: string; log: SnapLog }) {
  const { isDark } = useAppTheme();
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = { toValue: 1, duration: BACKDROP_FADE_MS, useNativeDriver: USE_NATIVE_DRIVER };
    Animated.timing(opacity, fade).start();
  }, [opacity]);
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { opacity, pointerEvents: 'none' }]}>
      <Picture
        uri={uri}
        style={StyleSheet.absoluteFill}
        onLoad={() => log.step(`backdrop Image onLoad uri=${uri.slice(-24)}`, -1)}
        onError={() => console.warn('[cap-camera-T] backdrop Image onError', uri.slice(-24))}
      />
      <View
        style={[
          StyleSheet.absoluteFill,
          { opacity: BACKDROP_DIM, backgroundColor: isDark ? CAMERA_COLORS.black : CAMERA_COLORS.white },
        ]}
      />
    </Animated.View>
  );
}

/** Takes the photo from the viewfinder to where the result shows it. */
function RisingStamp({ snap, onRisen }: { snap: Snap; onRisen: () => void }) {
  const frame = useSafeAreaFrame();
  const [progress] = useState(() => new Animated.Value(0));
  const risen = useEffectEvent(onRisen);
  useEffect(() => {
    const rise = Animated.timing(progress, {
      toValue: 1,
      duration: RISE_MS,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    rise.start();
    // Not the animation's own end: a hidden page draws no frames.
    const timer = setTimeout(() => risen(), RISE_MS);
    return () => {
      rise.stop();
      clearTimeout(timer);
    };
  }, [progress]);

  const viewfinderMiddle = frame.height / 2 + VIEWFINDER_OFFSET;
  const fromViewfinder = (start: number, end: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [start, end] });
  return (
    <View
      testID="cap-camera-phase-rising"
      style={[StyleSheet.absoluteFill, { alignItems: 'center', pointerEvents: 'none' }]}
    >
      <Animated.View
        style={{
          position: 'absolute',
          top: getResultStampTop(snap.aspect),
          transform: [
            { translateY: fromViewfinder(viewfinderMiddle - RESULT_STAMP_CENTER_Y, 0) },
            { scale: fromViewfinder(viewfinderWidth(frame) / RESULT_STAMP_WIDTH, 1) },
          ],
        }}
      >
        <CapStampFrame
          testID="cap-camera-rising-stamp"
          imageUri={snap.stamp}
          width={RESULT_STAMP_WIDTH}
          aspect={snap.aspect}
        />
      </Animated.View>
    </View>
  );
}
