import { useEffect, useEffectEvent, useRef, useState } from 'react';

import i18n from '@/locales/i18n';
import { hasErrorCode } from '@/platform/failures';
import { type RecordingResult, useRecorder } from '@/services/audio/useRecorder';
import { showToast } from '@/stores/toastStore';

const LONGEST_RECORDING_MS = 60_000;

interface VoiceMessagesOptions {
  isBusy: boolean;
  onRecorded: (recording: RecordingResult) => void;
}

/** One press starts a recording, the next one sends it. */
export function useVoiceMessages({ isBusy, onRecorded }: VoiceMessagesOptions) {
  const { isRecording, durationMs, startRecording, stopRecording } = useRecorder();
  const [isVoiceBusy, setIsVoiceBusy] = useState(false);
  // A second press may come before the first one is drawn.
  const isStepRunning = useRef(false);

  async function toggleRecording() {
    if (isBusy || isStepRunning.current) return;
    isStepRunning.current = true;
    setIsVoiceBusy(true);
    try {
      if (isRecording) {
        const recording = await stopRecording();
        if (recording.audioData) onRecorded(recording);
      } else {
        await startRecording();
      }
    } catch (error) {
      if (!hasErrorCode(error, 'NO_AUDIO_CAPTURED')) {
        console.warn('[ConversationChat] voice failed', error);
        showToast(i18n.t('conversation:chat.voiceFailed'), 'error');
      }
    }
    isStepRunning.current = false;
    setIsVoiceBusy(false);
  }

  const isAtLimit = isRecording && durationMs >= LONGEST_RECORDING_MS && !isBusy && !isVoiceBusy;
  const sendAtLimit = useEffectEvent(() => {
    showToast(i18n.t('conversation:chat.voiceLimitReached'), 'info');
    void toggleRecording();
  });
  useEffect(() => {
    if (isAtLimit) sendAtLimit();
  }, [isAtLimit]);

  return { isRecording, isVoiceBusy, toggleRecording: () => void toggleRecording() };
}
