import { useEffect, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { CapMLModule } from '@/platform/capMl/capMl';
import { failureCode, failureMessage } from '@/platform/failures';
import { GestureRoot } from '@/platform/gestureRoot/GestureRoot';
import { imageEditor } from '@/platform/imageEditor/imageEditor';
import { useLatest } from '@/platform/latest';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { useSafeAreaFrame } from '@/platform/safeArea/safeArea';
import { TextRecognizer } from '@/platform/textRecognition/TextRecognizer';
import { saveFailureText } from '@/services/apiErrors';
import { hideToast, showToast } from '@/stores/toastStore';
import { LOWEST_UPRIGHT_WINDOW } from '@/ui/layout/layoutConstants';
import { SlideUp } from '@/ui/surfaces/SlideUp';
import { ToastAnchorRoot } from '@/ui/toast/toastAnchors';

import { trackLensImageAdoptFailed } from '../lens/lensEvents';
import { createLensMemory } from '../lens/lensMemory';
import { CapCameraView } from '../snap/CapCameraView';
import type { CaptureMode } from '../snap/LiveCamera';
import type { CapCollectResult, CapSnapResult } from '../types';
import { CaptureFrame, CaptureToasts } from './CaptureFrame';
import { collect } from './collectSnap';
import { type LensImage, prepareLensImage } from './lensImage';
import { LensScan } from './LensScan';
import { LibraryPickerModal } from './LibraryPickerModal';
import { capUsesCustomGallery, pickCapLibraryImage } from './pickCapLibraryImage';

const FAILED_COLLECT_TOAST_MS = 4000;

export interface CaptureResult {
  /** The server may not see the photo without the learner's consent. */
  reason: 'consent';
}

type Page =
  | { kind: 'camera' }
  /** A photo of the learner's is placed in the stamp. */
  | { kind: 'crop'; uri: string }
  | { kind: 'scan'; image: LensImage };

interface CaptureSessionProps {
  initialMode: CaptureMode;
  onClose: (result?: CaptureResult) => void;
}

function reportAdoptFailure(source: 'camera' | 'library', error: unknown): void {
  const message = failureMessage(error) || String(error);
  trackLensImageAdoptFailed({ source, code: failureCode(error) ?? null, message });
}

/** Everything from opening the camera to closing it. Nothing of it outlives the window. */
export function CaptureSession({ initialMode, onClose }: CaptureSessionProps) {
  const { t } = useTranslation('cap');
  const [mode, setMode] = useState(initialMode);
  const [page, setPage] = useState<Page>({ kind: 'camera' });
  const [isPicking, setIsPicking] = useState(false);
  const [lensMemory] = useState(createLensMemory);
  const latest = useLatest();
  const isOnItsSide = useSafeAreaFrame().height < LOWEST_UPRIGHT_WINDOW;
  const isText = page.kind === 'scan' || (page.kind === 'camera' && mode === 'lens');
  const isFromLibrary = page.kind === 'scan' && !page.image.matchCameraPreview;
  useEffect(() => imageEditor.releaseAll, []);

  function close(result?: CaptureResult) {
    hideToast();
    onClose(result);
  }

  function changeMode(chosen: CaptureMode) {
    latest.begin(); // a photo that is still being prepared was for the other mode
    setMode(chosen);
  }

  async function adoptLensImage(uri: string, matchCameraPreview: boolean, signal: AbortSignal) {
    const image = await prepareLensImage(uri, matchCameraPreview);
    if (!signal.aborted) setPage({ kind: 'scan', image });
  }

  /** Tells of a failure itself: the camera stays as it is. */
  async function readShot(uri: string) {
    const signal = latest.begin();
    try {
      await adoptLensImage(uri, true, signal);
    } catch (error) {
      if (signal.aborted) return; // closed, or another photo was chosen
      console.warn('[CapSnap] lens capture failed', error);
      reportAdoptFailure('camera', error);
      showToast(t('modal.errorFallback'), 'error');
    }
  }

  async function adoptPhoto(uri: string) {
    setIsPicking(false);
    const signal = latest.begin();
    try {
      if (mode === 'lens') {
        await adoptLensImage(uri, false, signal);
        return;
      }
      const upright = await CapMLModule.normalizeOrientation(uri);
      if (!signal.aborted) setPage({ kind: 'crop', uri: upright.uri });
    } catch (error) {
      if (signal.aborted) return;
      console.warn('[CapSnap] library selection failed', error);
      if (mode === 'lens') reportAdoptFailure('library', error);
      showToast(t('modal.errorFallback'), 'error');
    }
  }

  async function openLibrary() {
    if (capUsesCustomGallery()) {
      setIsPicking(true);
      return;
    }
    const { signal } = latest;
    try {
      const uri = await pickCapLibraryImage();
      if (uri && !signal.aborted) await adoptPhoto(uri);
    } catch (error) {
      if (signal.aborted) return;
      console.warn('[CapSnap] library selection failed', error);
      showToast(t('modal.errorFallback'), 'error');
    }
  }

  async function collectSnap(snap: CapSnapResult): Promise<CapCollectResult> {
    try {
      return await collect(snap);
    } catch (error) {
      console.error('[CapSnap] Collect failed:', error);
      const text = saveFailureText(error, `${t('modal.saveFailed')} · ${t('modal.saveFailedHint')}`);
      showToast(text, 'error', { duration: FAILED_COLLECT_TOAST_MS });
      return { success: false, alreadyExists: false };
    }
  }

  return (
    <ModalWindow onRequestClose={() => close()}>
      <GestureRoot>
        <SlideUp>
          <ToastAnchorRoot style={{ flex: 1 }}>
            <TextRecognizer />
            {/* Whoever turns their phone means a wide sign. */}
            <CaptureFrame fillsWindow={isFromLibrary || (isText && isOnItsSide)}>
              {page.kind === 'scan' ? (
                <LensScan
                  key={page.image.clientCaptureId}
                  image={page.image}
                  memory={lensMemory}
                  onClose={() => close()}
                  onPickAnother={() => setPage({ kind: 'camera' })}
                />
              ) : (
                <CapCameraView
                  key={page.kind === 'crop' ? page.uri : 'camera'}
                  mode={mode}
                  onModeChange={changeMode}
                  onLensCapture={readShot}
                  initialImageUri={page.kind === 'crop' ? page.uri : undefined}
                  onCollect={collectSnap}
                  onLibrary={() => void openLibrary()}
                  onClose={close}
                />
              )}
            </CaptureFrame>
            <LibraryPickerModal
              visible={isPicking}
              onClose={() => setIsPicking(false)}
              onSelect={(uri) => void adoptPhoto(uri)}
            />
            <CaptureToasts />
          </ToastAnchorRoot>
        </SlideUp>
      </GestureRoot>
    </ModalWindow>
  );
}
