import { type RefObject, useEffect, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import type { PreviewRect, Shot } from '@/platform/camera/CameraPreview';
import { failureCode, failureText } from '@/platform/failures';
import { useLatest } from '@/platform/latest';
import { useSafeAreaFrame } from '@/platform/safeArea/safeArea';
import { showToast } from '@/stores/toastStore';

import { trackLensCaptureFailed } from '../lens/lensEvents';
import type { CapCollectResult, CapSnapResult, CapWordCard, StampAspect } from '../types';
import { type CapCorrectionResult, withCorrection } from './correction';
import type { LiveCameraHandle } from './LiveCamera';
import {
  encodeFullImage,
  encodeLibraryImage,
  explainSnapFailure,
  recognizeSnap,
  type SnapUpload,
  UPLOAD_QUALITY,
} from './recognition';
import { createSnapLog } from './snapLog';
import { STAMP_DEFAULT_ASPECT, viewfinderRect } from './stampGeometry';
import { useEnrichment } from './useEnrichment';

export type CapturePhase = 'camera' | 'no_permission' | 'library_adjust' | 'rising' | 'result';

/** The photo that is being recognised, or was. */
export interface Snap {
  /** Fills the screen behind the rising stamp. */
  picture: string;
  /** In the stamp: the picture that is sent, once there is one. */
  stamp: string;
  /** The stamp's shape when the photo was taken. */
  aspect: StampAspect;
  /** Null until the server has named the object. */
  result: CapSnapResult | null;
}

const LONGEST_SIDE = 1536;

function snapOf({ uri = '', previewUri = uri }: Shot, aspect: StampAspect): Snap {
  return { picture: previewUri, stamp: previewUri, aspect, result: null };
}

/** What the server is to see of a shot: the part under the viewfinder, or all of it when that can't be cut out. */
async function uploadFromShot(
  camera: LiveCameraHandle,
  { uri = '', previewUri = uri, previewBase64 }: Shot,
  rect: PreviewRect,
): Promise<SnapUpload> {
  if (previewBase64) return { uri: previewUri, base64: previewBase64, format: 'jpeg' };
  try {
    const cropped = await camera.cropToViewfinder(uri, rect, LONGEST_SIDE, UPLOAD_QUALITY);
    if (!cropped.base64) throw new Error('crop_encoded_empty');
    return { ...cropped, format: 'webp' };
  } catch (error) {
    console.warn('[cap-camera] viewfinder crop failed, falling back to full-frame encode', error);
    return encodeFullImage(uri);
  }
}

interface CaptureOptions {
  camera: RefObject<LiveCameraHandle | null>;
  isFromLibrary: boolean;
  onLensCapture?: (uri: string) => Promise<void>;
  onCollect: (result: CapSnapResult) => Promise<CapCollectResult>;
  onClose: (reason?: { reason: 'consent' }) => void;
}

/** The way from the shutter to a word card. Each photo, and each return to the camera, overtakes what went before. */
export function useCapture({ camera, isFromLibrary, onLensCapture, onCollect, onClose }: CaptureOptions) {
  const { t } = useTranslation('cap');
  const locale = useLocaleStore((state) => state.locale);
  const frame = useSafeAreaFrame();
  const latest = useLatest();
  const [phase, setPhase] = useState<CapturePhase>(isFromLibrary ? 'library_adjust' : 'camera');
  const [aspect, setAspect] = useState<StampAspect>(STAMP_DEFAULT_ASPECT);
  const [snap, setSnap] = useState<Snap | null>(null);
  const [isBusy, setIsBusy] = useState(false);
  const [isCorrecting, setIsCorrecting] = useState(false);
  /** Another one makes a fresh camera. */
  const [cameraKey, setCameraKey] = useState(0);
  const [log] = useState(createSnapLog);
  const { picture, stamp } = snap ?? {};
  useEffect(() => log.rendered(phase, picture, stamp), [log, phase, picture, stamp]);

  function changeResult(change: (result: CapSnapResult) => CapSnapResult) {
    setSnap((shown) => (shown?.result ? { ...shown, result: change(shown.result) } : shown));
  }
  const changeCard = (change: (card: CapWordCard) => CapWordCard) =>
    changeResult((result) => ({ ...result, wordCard: change(result.wordCard) }));
  useEnrichment(snap?.result?.wordCard ?? null, changeCard);

  function resetToCamera() {
    latest.begin();
    setSnap(null);
    setIsBusy(false);
    setIsCorrecting(false);
    setCameraKey((key) => key + 1);
    setPhase('camera');
  }

  function failCapture(message?: string) {
    resetToCamera();
    showToast(message || t('camera.errorTitle'), 'error');
  }

  async function recognize(upload: SnapUpload, shape: StampAspect, signal: AbortSignal) {
    try {
      const result = await recognizeSnap(upload, shape);
      if (signal.aborted) return; // the learner has gone on
      setSnap((shown) => shown && { ...shown, result });
    } catch (error) {
      const failure = explainSnapFailure(error);
      if (signal.aborted) return;
      if (failure.kind === 'consent') onClose({ reason: 'consent' });
      else failCapture(failure.kind === 'timeout' ? t('camera.timeoutError') : failure.message);
    }
  }

  async function snapObject(handle: LiveCameraHandle) {
    const rect = viewfinderRect(frame, aspect);
    let { signal } = latest;
    try {
      const shot = await handle.takePicture(rect);
      log.shotTaken(shot);
      if (signal.aborted) return; // closed meanwhile
      if (!shot.uri) {
        setIsBusy(false);
        return;
      }
      signal = latest.begin();
      setSnap(snapOf(shot, aspect));
      setPhase('rising');
      setIsBusy(false);
      log.step("setPhase('rising') done");
      const upload = await uploadFromShot(handle, shot, rect);
      if (signal.aborted) return;
      if (!upload.base64) {
        failCapture();
        return;
      }
      setSnap((shown) => shown && { ...shown, stamp: upload.uri });
      void recognize(upload, aspect, signal);
    } catch (error) {
      console.warn('[cap-camera] capture failed', error);
      if (!signal.aborted) failCapture();
    }
  }

  async function captureText(handle: LiveCameraHandle, handOver: (uri: string) => Promise<void>) {
    const { signal } = latest;
    try {
      const { uri } = await handle.takePicture({ x: 0, y: 0, width: frame.width, height: frame.height });
      if (signal.aborted) return; // closed meanwhile
      if (uri) {
        await handOver(uri);
        setIsBusy(false);
        return;
      }
      trackLensCaptureFailed({ code: null, message: 'takePicture returned no uri' });
    } catch (error) {
      if (signal.aborted) return;
      trackLensCaptureFailed({ code: failureCode(error) ?? null, message: failureText(error) });
    }
    failCapture();
  }

  async function pressShutter(mode: 'snap' | 'lens') {
    const handle = camera.current;
    if (!handle || isBusy || phase !== 'camera') return;
    if (mode === 'snap') {
      log.shutterPressed();
      setIsBusy(true);
      await snapObject(handle);
    } else if (onLensCapture) {
      setIsBusy(true);
      await captureText(handle, onLensCapture);
    }
  }

  async function confirmLibraryCrop(uri: string) {
    const signal = latest.begin();
    let upload: SnapUpload;
    try {
      upload = await encodeLibraryImage(uri);
    } catch (error) {
      console.warn('[cap-camera] library resize failed', error);
      if (!signal.aborted) failCapture();
      return;
    }
    if (signal.aborted) return;
    if (!upload.base64) {
      failCapture();
      return;
    }
    setSnap({ picture: uri, stamp: upload.uri, aspect, result: null });
    setPhase('rising');
    void recognize(upload, aspect, signal);
  }

  async function collectSnap(): Promise<CapCollectResult> {
    if (!snap?.result) return { success: false, alreadyExists: false };
    const collected = await onCollect(snap.result);
    if (collected.success) showToast(`${t('toast.savedToWordBook')} · ${t('toast.srsReminder')}`, 'success');
    return collected;
  }

  const applyWordCorrection = (globalWordId: string, correction: CapCorrectionResult) =>
    changeResult((result) => withCorrection(result, globalWordId, correction, locale));

  return {
    phase,
    denyCamera: () => setPhase((now) => (now === 'camera' ? 'no_permission' : now)),
    showResult() {
      setPhase((now) => (now === 'rising' ? 'result' : now));
      log.step("setPhase('result') (rise anim done)");
    },
    aspect,
    setAspect,
    snap,
    isBusy,
    isCorrecting,
    setIsCorrecting,
    cameraKey,
    log,
    pressShutter,
    confirmLibraryCrop,
    collectSnap,
    applyWordCorrection,
    resetToCamera,
  };
}
