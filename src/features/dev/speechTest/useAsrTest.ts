import { useEffect, useState } from 'react';

import { failureText } from '@/platform/failures';
import { NativeRecorderModule } from '@/platform/recorder/recorder';
import { audioService } from '@/services/audio/audioService';
import { useAudio } from '@/services/audio/useAudio';
import { useRecorder } from '@/services/audio/useRecorder';

import { testModels } from './api';
import type { AsrTestRun } from './types';

const HELD_RUNS = 10;

/** What is sent along with a recording. */
interface AsrTestSetup {
  /** The Thai text to say. */
  prompt: string;
  context: string;
  models: string[];
}

export function useAsrTest({ prompt, context, models }: AsrTestSetup) {
  const audio = useAudio();
  const recorder = useRecorder();
  const [busy, setBusy] = useState<'starting' | 'transcribing' | null>(null);
  /** The newest first; none of a request that failed. */
  const [runs, setRuns] = useState<AsrTestRun[]>([]);
  /** False from the end of a recording until its results are there. */
  const [showsLatest, setShowsLatest] = useState(false);
  const [error, setError] = useState<string | null>(null);

  useEffect(() => {
    NativeRecorderModule.prepare().catch(() => {}); // the start does it then
    audioService.invalidateAudioMode();
    return () => void audio.stop().catch(() => {});
  }, []);

  const start = async () => {
    setError(null);
    setBusy('starting');
    try {
      await audio.stop();
      await recorder.startRecording();
    } catch (failure) {
      setError(`Mic error: ${failureText(failure)}`);
    }
    setBusy(null);
  };

  const finish = async () => {
    setBusy('transcribing');
    setError(null);
    setShowsLatest(false);
    try {
      const { audioData, format } = await recorder.stopRecording();
      const results = await testModels({
        audioData,
        audioFormat: format,
        context: context.trim() || undefined,
        hotwords: [prompt],
        models,
      });
      const timestamp = new Date().toLocaleTimeString();
      setRuns((held) =>
        [{ id: (held[0]?.id ?? 0) + 1, results, timestamp, prompt }, ...held].slice(0, HELD_RUNS),
      );
      setShowsLatest(true);
    } catch (failure) {
      setError(failureText(failure));
    }
    setBusy(null);
  };

  return {
    audio,
    recorder,
    busy,
    runs,
    results: showsLatest ? runs[0].results : [],
    error,
    toggleRecording: () => void (recorder.isRecording ? finish() : start()),
  };
}
