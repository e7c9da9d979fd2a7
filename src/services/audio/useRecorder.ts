import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { VoiceRecorder } from './voiceRecorder';

export { hasErrorCode } from '@/platform/failures';
export { readRecordingAsBase64, releaseRecording } from './recordingFiles';
export type { RecordingResult, StartDiagnostic } from './voiceRecorder';

interface RecorderOptions {
  requestPermissionOnMount?: boolean;
}

/** Voice recording for one screen; it ends with the screen. */
export function useRecorder({ requestPermissionOnMount = true }: RecorderOptions = {}) {
  const [recorder] = useState(() => new VoiceRecorder());
  const state = useStore(recorder.store);

  useEffect(() => {
    recorder.open();
    if (requestPermissionOnMount) void recorder.requestPermission();
    return () => recorder.close();
    // The option counts when the screen opens: a later change must not end a recording.
  }, [recorder]);

  const { requestPermission, prewarmRecording, startRecording, stopRecording } = recorder;
  const { getStartDiagnostic, playLastRecording } = recorder;
  return {
    ...state,
    requestPermission,
    prewarmRecording,
    startRecording,
    stopRecording,
    getStartDiagnostic,
    playLastRecording,
  };
}
