import type { CourseTexts } from '@/features/courseContent/texts/chromeV3';
import { speechFeedbackText } from '@/features/lessonKit/questions/thaiAnswers';
import type { SpeechResult } from '@/features/lessonKit/questions/types';

export type { SpeechResult };

/** The lowest that passes, of 100. */
export const SPEECH_PASS_SCORE = 60;

/** A recording that couldn't be judged. */
export interface SpeechFailure {
  score: 0;
  recognizedText: '';
  isError: true;
  errorMessage?: string;
}

export type SpeechOutcome = SpeechResult | SpeechFailure;

export const isSpeechFailure = (outcome: SpeechOutcome): outcome is SpeechFailure => 'isError' in outcome;

export const speechFailure = (errorMessage?: string): SpeechFailure => ({
  score: 0,
  recognizedText: '',
  isError: true,
  errorMessage,
});

/** What to tell the learner about a scored recording. */
export function speechResultLine(texts: CourseTexts, result: SpeechResult): string {
  return speechFeedbackText(texts, { ...result, passed: result.score >= SPEECH_PASS_SCORE });
}
