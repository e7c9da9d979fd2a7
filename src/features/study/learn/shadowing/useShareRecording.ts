import { useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useLatest } from '@/platform/latest';
import { ApiError, refusalText } from '@/services/apiErrors';
import { showToast } from '@/stores/toastStore';

import { shareRecording } from './api';

export interface ScoredRecording {
  /** A WAV file in base64. */
  audioData: string;
  score: number;
}

/** Shares the learner's last scored recording of a word. */
export function useShareRecording(
  globalWordId: string | null | undefined,
  recording: ScoredRecording | null,
) {
  const { t } = useTranslation('study');
  const [uploadState, setUploadState] = useState<'idle' | 'uploading' | 'uploaded'>('idle');
  const [askConsent, setAskConsent] = useState(false);
  const uploads = useLatest();

  async function upload(acceptConsent: boolean): Promise<void> {
    if (!globalWordId || !recording) return;
    const signal = uploads.begin();
    setUploadState('uploading');
    try {
      const { status } = await shareRecording({ globalWordId, ...recording, acceptConsent });
      if (signal.aborted) return;
      setUploadState('uploaded');
      showToast(t(status === 'pending' ? 'learn.uploadedPending' : 'learn.uploaded'), 'success');
    } catch (error) {
      if (signal.aborted) return;
      setUploadState('idle');
      if (error instanceof ApiError && error.problem?.code === 'PRONUNCIATION_CONSENT_REQUIRED') {
        setAskConsent(true);
        return;
      }
      showToast(refusalText(error, t('learn.uploadFailed')), 'error');
    }
  }

  return {
    uploadState,
    canUpload: !!globalWordId && recording !== null && uploadState !== 'uploaded',
    askConsent,
    setAskConsent,
    upload,
    /** There is a new recording: what becomes of the last one no longer shows. */
    forgetUpload() {
      uploads.cancel();
      setUploadState('idle');
      setAskConsent(false);
    },
  };
}
