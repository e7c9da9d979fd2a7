import { useState } from 'react';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { isSpeechTextMatch } from '@/features/lessonKit/questions/thaiAnswers';
import { useCourseV3Runtime } from '@/features/lessonKit/runtime/runtimeContext';
import { hasErrorCode } from '@/platform/failures';
import { useLatest } from '@/platform/latest';
import { useStableCallback } from '@/platform/useStableCallback';
import { ApiError } from '@/services/apiClient';
import type { RecordingResult, useRecorder } from '@/services/audio/useRecorder';
import {
  captureError,
  reportAiRejection,
  speechErrorCode,
  trackCourseV3SpeechEvaluated,
} from '@/services/telemetry';

import { SPEECH_PASS_SCORE, speechFailure, type SpeechOutcome, type SpeechResult } from './speechScore';
import { useHeldRecording } from './useHeldRecording';

const EVALUATION = { feature: 'speech_evaluate', endpoint: '/api/course/evaluate' };

type EvaluationState = { kind: 'idle' } | { kind: 'evaluating' } | { kind: 'judged'; outcome: SpeechOutcome };

interface SpeechEvaluationOptions {
  recorder: ReturnType<typeof useRecorder>;
  /** The Thai to say. */
  referenceText: string;
  unitId: string;
  questionId: string;
  locale: LocaleV3;
  onScored: (result: SpeechResult) => void;
}

/** Records what the learner says and has the server score it. */
export function useSpeechEvaluation(options: SpeechEvaluationOptions) {
  const { recorder, referenceText, unitId, questionId, locale } = options;
  const { evaluateSpeech } = useCourseV3Runtime();
  const { evalUnavailable } = chromeV3(locale);
  const [state, setState] = useState<EvaluationState>({ kind: 'idle' });
  const evaluations = useLatest();
  const held = useHeldRecording(recorder);
  // The question may have been solved while the server was listening.
  const onScored = useStableCallback(options.onScored);

  const fail = (errorMessage: string) => setState({ kind: 'judged', outcome: speechFailure(errorMessage) });
  const reportFailure = (error: unknown, scope: string, errorCode = speechErrorCode(error)) => {
    captureError(error, 'runtime', { scope, unitId, questionId });
    trackCourseV3SpeechEvaluated({
      unitId,
      questionId,
      score: null,
      passed: false,
      isError: true,
      errorCode,
    });
    fail(evalUnavailable);
  };
  const reportRecorderFailure = (error: unknown, scope: string) =>
    reportFailure(error, scope, recorder.getStartDiagnostic() ?? undefined);

  async function evaluate({ audioData, format }: RecordingResult, signal: AbortSignal) {
    if (!evaluateSpeech) return;
    setState({ kind: 'evaluating' });
    try {
      const reply = await evaluateSpeech({ audioData, format, referenceText });
      if (signal.aborted) return;
      const recognizedText = reply.recognizedText ?? '';
      const result: SpeechResult = {
        score: reply.score,
        passed: reply.score >= SPEECH_PASS_SCORE,
        recognizedText,
        textMatched: isSpeechTextMatch(recognizedText, referenceText),
        feedback: reply.feedback,
        scoreBasis: reply.scoreBasis ?? null,
      };
      trackCourseV3SpeechEvaluated({ unitId, questionId, isError: false, errorCode: null, ...result });
      setState({ kind: 'judged', outcome: result });
      onScored(result);
    } catch (error) {
      if (signal.aborted) return;
      if (error instanceof ApiError && reportAiRejection(error, EVALUATION)) fail(error.userMessage);
      else reportFailure(error, 'course-v3-speech-evaluation');
    }
  }

  return {
    state,
    startRecording() {
      const signal = evaluations.begin();
      held.start((error) => {
        if (signal.aborted) return;
        // The button shows these two by itself.
        if (hasErrorCode(error, 'PERMISSION_DENIED') || hasErrorCode(error, 'ERR_UNAVAILABLE')) return;
        reportRecorderFailure(error, 'course-v3-speech-recording-start');
      });
    },
    async endRecording(cancelled: boolean) {
      const { signal } = evaluations;
      try {
        const recording = await held.stop();
        if (recording && !cancelled && !signal.aborted) await evaluate(recording, signal);
      } catch (error) {
        if (signal.aborted) return;
        if (cancelled && speechErrorCode(error) === 'NO_AUDIO_CAPTURED') return;
        reportRecorderFailure(error, 'course-v3-speech-recording-stop');
      }
    },
  };
}
