import { useEffect, useRef, useState } from 'react';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { SPEECH_PASS_SCORE } from '@/features/exercises/speaking/speechScore';
import { useHeldRecording } from '@/features/exercises/speaking/useHeldRecording';
import { isSpeechTextMatch } from '@/features/lessonKit/questions/thaiAnswers';
import type { CourseV3RuntimeActions } from '@/features/lessonKit/runtime/runtimeContext';
import { useTranslation } from '@/locales/i18n';
import { hasErrorCode } from '@/platform/failures';
import { useLatest } from '@/platform/latest';
import { ApiError } from '@/services/apiClient';
import { useRecorder } from '@/services/audio/useRecorder';
import { captureError, reportAiRejection } from '@/services/telemetry';
import { showToast } from '@/stores/toastStore';

import { useMicrophonePermission } from './useMicrophonePermission';
import { useShareRecording } from './useShareRecording';

const EVALUATION = { feature: 'speech_evaluate', endpoint: '/api/course/evaluate' };
/** Nothing was recorded, and the learner has been told why. */
const NOT_ALLOWED = new Error('The microphone may not be used');

interface ShadowingScore {
  score: number;
  feedback?: string;
  /** The right words, however they were said. */
  textMatched: boolean;
  scoreBasis: string | null;
}

/** Of a recording; null until one has been judged. */
export type ShadowingResult = ShadowingScore | { error: string } | null;

export const isShadowingScore = (result: ShadowingResult): result is ShadowingScore =>
  result !== null && 'score' in result;

/**
 * Lets the learner repeat one word, have it scored and share it. Give every word a component of its own: late answers then
 * go with it.
 */
export function useLearnShadowing(
  thai: string,
  globalWordId: string | null | undefined,
  locale: LocaleV3,
  evaluateSpeech: CourseV3RuntimeActions['evaluateSpeech'],
  onBeforeRecord: () => void,
  onRecorded: () => void,
) {
  const { t } = useTranslation('tutor');
  const texts = chromeV3(locale);
  const recorder = useRecorder({ requestPermissionOnMount: false });
  const requestPermission = useMicrophonePermission(recorder, texts);
  const [evaluating, setEvaluating] = useState(false);
  const [result, setResult] = useState<ShadowingResult>(null);
  /** The last one sent for a score. */
  const [audioData, setAudioData] = useState<string | null>(null);
  const [playingMine, setPlayingMine] = useState(false);
  const evaluations = useLatest();
  const isShown = useIsShown();
  const scored = audioData !== null && isShadowingScore(result) ? { audioData, score: result.score } : null;
  const { forgetUpload, ...sharing } = useShareRecording(globalWordId, scored);

  const showFailure = (message: string) => {
    if (isShown()) showToast(message, 'error');
  };

  async function startRecording(): Promise<void> {
    if (!recorder.permissionGranted) {
      const { canAskAgain } = recorder;
      const isGranted = await requestPermission();
      if (!isGranted && canAskAgain) showFailure(texts.micPermissionNeeded);
      if (!isGranted) throw NOT_ALLOWED;
    }
    await recorder.startRecording();
  }
  const held = useHeldRecording({ startRecording, stopRecording: recorder.stopRecording });

  function failRecording(error: unknown, scope: string): void {
    captureError(error, 'runtime', { scope });
    showFailure(t('voice.recordFailed'));
  }

  async function evaluate(recording: string): Promise<void> {
    if (!evaluateSpeech) return;
    const signal = evaluations.begin();
    onRecorded();
    forgetUpload();
    setAudioData(recording);
    setEvaluating(true);
    setResult(null);
    try {
      const reply = await evaluateSpeech({ audioData: recording, format: 'wav', referenceText: thai });
      if (signal.aborted) return;
      const { score, feedback, recognizedText, scoreBasis } = reply;
      setResult({
        score,
        feedback,
        textMatched: isSpeechTextMatch(recognizedText ?? '', thai),
        scoreBasis: scoreBasis ?? null,
      });
    } catch (error) {
      const isRefusal = error instanceof ApiError && reportAiRejection(error, EVALUATION);
      if (!isRefusal) captureError(error, 'runtime', { scope: 'learn-shadowing-evaluation' });
      if (signal.aborted) return;
      setResult({ error: isRefusal ? error.userMessage : texts.evalUnavailable });
    }
    setEvaluating(false);
  }

  return {
    permissionGranted: recorder.permissionGranted,
    recordingUnavailable: recorder.recordingUnavailable,
    canAskAgain: recorder.canAskAgain,
    requestPermission,
    canEvaluate: evaluateSpeech !== undefined,
    evaluating,
    result,
    passed: isShadowingScore(result) && result.score >= SPEECH_PASS_SCORE,
    hasRecording: audioData !== null,
    playingMine,
    ...sharing,

    handleRecordStart() {
      onBeforeRecord();
      held.start((error) => {
        if (error === NOT_ALLOWED) return;
        if (hasErrorCode(error, 'PERMISSION_DENIED')) showFailure(texts.micBlockedWeb);
        else failRecording(error, 'learn-shadowing-recording-start');
      });
    },

    async handleRecordEnd(cancelled: boolean) {
      try {
        const recording = await held.stop();
        if (recording && !cancelled && isShown()) await evaluate(recording.audioData);
      } catch (error) {
        if (!cancelled) failRecording(error, 'learn-shadowing-recording-stop');
      }
    },

    async handlePlayMine() {
      onBeforeRecord();
      setPlayingMine(true);
      try {
        await recorder.playLastRecording();
      } finally {
        setPlayingMine(false);
      }
    },
  };
}

export type LearnShadowingState = ReturnType<typeof useLearnShadowing>;

function useIsShown(): () => boolean {
  const shown = useRef(false);
  useEffect(() => {
    shown.current = true;
    return () => {
      shown.current = false;
    };
  }, []);
  return () => shown.current;
}
