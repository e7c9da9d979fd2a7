import type { AppLocale } from '@/locales/localeStore';
import { apiClient, SPEECH_EVALUATE_TIMEOUT_MS } from '@/services/apiClient';

import type {
  AnswerExplanationRequest,
  SpeechEvaluationRequest,
  SpeechEvaluationResult,
} from './runtime/runtimeContext';

const EXPLAIN_TIMEOUT_MS = 45_000;

interface SpeechReply {
  score: number;
  scoreBasis?: string | null;
  recognizedText: string;
  pronunciationTip?: string;
}

export function createSpeechEvaluator(locale: AppLocale) {
  return async (request: SpeechEvaluationRequest): Promise<SpeechEvaluationResult> => {
    const reply = await apiClient.post<SpeechReply>(
      '/api/course/evaluate',
      {
        audioData: request.audioData,
        audioFormat: request.format,
        targetText: request.referenceText,
        locale,
        evaluationMode: 'pronunciation',
      },
      { timeoutMs: SPEECH_EVALUATE_TIMEOUT_MS },
    );
    return {
      score: reply.score,
      scoreBasis: reply.scoreBasis ?? null,
      recognizedText: reply.recognizedText,
      feedback: reply.pronunciationTip,
    };
  };
}

/** `unitId`: "STUDY_SESSION" outside lessons. */
export function createAnswerExplainer(unitId: string, locale: string) {
  return async (request: AnswerExplanationRequest): Promise<string> => {
    const { explanation } = await apiClient.post<{ explanation?: unknown }>(
      '/api/ai/explain',
      { unitId, ...request, locale: locale === 'en' ? 'en' : 'zh' },
      { timeoutMs: EXPLAIN_TIMEOUT_MS },
    );
    if (typeof explanation !== 'string' || !explanation) throw new Error('Invalid AI explanation response');
    return explanation;
  };
}
