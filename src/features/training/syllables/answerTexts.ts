/** Answers in one line, for reports. */
import { transcriptionOf } from './questionFields';
import type { SyllableAnswerDetails, SyllableQuestion } from './types';

const inOneLine = (syllables: readonly string[], tones: readonly string[]) =>
  syllables.join('-') + (tones.length > 0 ? ` [${tones.join('/')}]` : '');

export function rightAnswerText(question: SyllableQuestion): string {
  const { thai_segments = [], ipa_segments, segmentation_answer, tone_answer } = question;
  const syllables = thai_segments.length > 0 ? thai_segments : (ipa_segments ?? segmentation_answer ?? []);
  return syllables.length > 0 ? inOneLine(syllables, tone_answer) : (transcriptionOf(question) ?? '');
}

export const learnersAnswerText = ({ userSegments, userTones }: SyllableAnswerDetails): string =>
  userSegments.length > 0 ? inOneLine(userSegments, userTones) : '';
