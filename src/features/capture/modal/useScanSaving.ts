import { useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { fileStore } from '@/platform/fileStore/fileStore';
import { useLatest } from '@/platform/latest';
import { ApiError } from '@/services/apiErrors';
import { showToast } from '@/stores/toastStore';

import { uploadLensCapture } from '../api';
import { trackLensSaveFailed } from '../lens/lensEvents';
import type { LensOcrPayload } from '../types';
import { base64ByteLength, type LensImage } from './lensImage';

const MOST_BYTES = 10_485_760;

export interface SaveError {
  message: string;
  retryable: boolean;
}

/** Keeps a photo of text with what was read in it. */
export function useScanSaving({ uri, clientCaptureId, width, height }: LensImage) {
  const { t } = useTranslation('cap');
  const [state, setState] = useState<'idle' | 'saving' | 'saved'>('idle');
  const [error, setError] = useState<SaveError | null>(null);
  const payload = useRef<LensOcrPayload>(null);
  const latest = useLatest();

  function fail(failure: SaveError) {
    setError(failure);
    setState('idle');
  }

  function explain(failure: unknown): SaveError {
    const apiError = failure instanceof ApiError ? failure : null;
    console.warn('[CapLens] history save failed', failure);
    trackLensSaveFailed({ status: apiError?.status ?? null, code: apiError?.problem?.code ?? null });
    if (apiError?.status === 400 || apiError?.status === 413) {
      return { message: apiError.userMessage, retryable: false };
    }
    return { message: t('lens.history.saveFailed'), retryable: true };
  }

  async function save() {
    const ocrPayload = payload.current;
    if (!ocrPayload || state !== 'idle') return;
    const signal = latest.begin();
    setError(null);
    setState('saving');
    try {
      const imageBase64 = await fileStore.readBase64(uri);
      if (signal.aborted) return; // another photo, or closed
      if (base64ByteLength(imageBase64) > MOST_BYTES) {
        fail({ message: t('lens.history.imageTooLarge'), retryable: false });
        return;
      }
      const mimeType = 'image/jpeg';
      await uploadLensCapture({ imageBase64, mimeType, clientCaptureId, width, height, ocrPayload });
      if (signal.aborted) return;
      setState('saved');
      showToast(t('lens.history.savedToast'), 'success');
    } catch (failure) {
      if (!signal.aborted) fail(explain(failure));
    }
  }

  return {
    state,
    error,
    save: () => void save(),
    /** What was read, once it is known. */
    keepPayload: (read: LensOcrPayload) => {
      payload.current = read;
    },
  };
}
