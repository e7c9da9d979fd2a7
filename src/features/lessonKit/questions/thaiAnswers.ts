/** Compares and cuts Thai that learners typed, said or are asked about. */
import { normalizeThaiText } from '@/features/courseContent/normalizeThaiText';
import type { CourseTexts } from '@/features/courseContent/texts/chromeV3';

import type { SpeechResult } from './types';

export { normalizeThaiText };

export function checkWriteAnswer(input: string, expected: string): boolean {
  return normalizeThaiText(input) === normalizeThaiText(expected);
}

/** What speech recognisers add. The ampersand stands for a word and stays. */
const SPOKEN_PUNCTUATION = /[!-%'-/:-@[-`{-~–—…、。「-】！，：；？]/g;

const spokenWords = (text: string) => text.replace(SPOKEN_PUNCTUATION, '').replace(/\s+/g, '');

export function isSpeechTextMatch(recognized: string, target: string): boolean {
  return checkWriteAnswer(spokenWords(recognized), spokenWords(target));
}

type SpeechVerdict = Pick<SpeechResult, 'passed' | 'textMatched' | 'feedback'> & {
  scoreBasis?: string | null;
};

export function speechFeedbackText(
  texts: Pick<
    CourseTexts,
    'speechGoodJob' | 'speechListenAgain' | 'speechTextRightAccuracyLow' | 'speechTextRightScoreLow'
  >,
  { passed, textMatched, feedback, scoreBasis }: SpeechVerdict,
): string {
  if (passed || !textMatched) {
    return feedback ?? (passed ? texts.speechGoodJob : texts.speechListenAgain);
  }
  const line = scoreBasis === 'accuracy' ? texts.speechTextRightAccuracyLow : texts.speechTextRightScoreLow;
  return feedback ? `${line} ${feedback}` : line;
}

/** Signs that are written after, above or below the character before them. */
const FOLLOWING_MARK = /[\u0E31-\u0E3A\u0E47-\u0E4E]/;

/** Each character with the marks that follow it. A leading vowel (เ) is a cluster of its own. */
export function getThaiCharacterClusters(text: string): string[] {
  const clusters: string[] = [];
  for (const character of text) {
    if (clusters.length > 0 && FOLLOWING_MARK.test(character)) clusters[clusters.length - 1] += character;
    else clusters.push(character);
  }
  return clusters;
}

// Questions of the older course

interface SpokenQuestion {
  type: string;
  question?: string | { zh?: string };
  audioText?: string;
  options?: { isCorrect?: boolean; thai?: string }[];
}

const FROM_THAI = new Set(['thai_to_chinese', 'sentence_thai_to_chinese']);
const INTO_THAI = new Set(['chinese_to_thai', 'sentence_chinese_to_thai']);

function firstThaiRun(question: SpokenQuestion['question']): string | undefined {
  const text = typeof question === 'string' ? question : question?.zh;
  return text?.match(/[\u0E00-\u0E7F]+/)?.[0];
}

export function getAudioTextForQuestion(question: SpokenQuestion): string | undefined {
  if (question.audioText) return question.audioText;
  if (FROM_THAI.has(question.type)) return firstThaiRun(question.question);
  if (INTO_THAI.has(question.type)) return question.options?.find(({ isCorrect }) => isCorrect)?.thai;
  return undefined;
}

export function getAudioTextForCorrectAnswer(
  question: SpokenQuestion,
  correctThai?: string,
): string | undefined {
  if (FROM_THAI.has(question.type)) return question.audioText || firstThaiRun(question.question);
  if (INTO_THAI.has(question.type)) return correctThai;
  return question.type === 'text_choice' ? question.audioText : undefined;
}
