import { useRef } from 'react';

import type { RecordingResult } from '@/services/audio/useRecorder';

interface Recorder {
  startRecording: () => Promise<void>;
  stopRecording: () => Promise<RecordingResult>;
}

/** The recording behind one hold. A stop waits for its start: the recorder may still be getting ready. */
export function useHeldRecording({ startRecording, stopRecording }: Recorder) {
  const starting = useRef<Promise<boolean>>(undefined);

  const start = (onFailure: (error: unknown) => void) => {
    starting.current = startRecording().then(
      () => true,
      (error: unknown) => {
        onFailure(error);
        return false;
      },
    );
  };
  /** null when nothing was ever recorded. */
  const stop = async (): Promise<RecordingResult | null> => {
    const hasStarted = await starting.current;
    starting.current = undefined;
    return hasStarted ? stopRecording() : null;
  };
  return { start, stop };
}
