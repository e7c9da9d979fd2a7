import { useRef, useState } from 'react';

import type { AnswerEvidence, CourseV3Question } from '@/features/courseContent/cardTypes';
import type { AttemptScoring } from '@/features/lessonKit/questions/types';

import { RETRYABLE_COMPLETION_TYPES, SINGLE_ATTEMPT_TYPES } from './answerFacts';

interface AttemptHost {
  question: CourseV3Question;
  scoring: AttemptScoring;
  /** A first answer that is right ends the question at once. */
  skipCorrectFeedback: boolean;
  onAnswer: (isCorrect: boolean, evidence?: AnswerEvidence) => void;
  onComplete: () => void;
}

/** Makes at most one answer that counts out of all that the learner tries. */
export function useAttempts({ question, scoring, skipCorrectFeedback, onAnswer, onComplete }: AttemptHost) {
  const [solved, setSolved] = useState(false);
  const [firstCorrect, setFirstCorrect] = useState<boolean>();
  const [lastWrongAnswer, setLastWrongAnswer] = useState<string>();
  // Kept beside the state, since two attempts can come before anything is drawn again.
  const isRecorded = useRef(false);
  const isClosed = useRef(false);
  const isSingleAttempt = SINGLE_ATTEMPT_TYPES.has(question.type);

  const countsAsAnswer = (isCorrect: boolean) =>
    !isRecorded.current &&
    (isSingleAttempt ||
      isCorrect ||
      (scoring === 'first-attempt' && !RETRYABLE_COMPLETION_TYPES.has(question.type)));

  const close = () => {
    isClosed.current = true;
    setSolved(true);
  };

  const onAttempt = (isCorrect: boolean, userAnswerText?: string, evidence?: AnswerEvidence) => {
    if (isClosed.current) return;
    const counts = countsAsAnswer(isCorrect);
    if (counts) {
      isRecorded.current = true;
      setFirstCorrect(isCorrect);
      if (!isCorrect) setLastWrongAnswer(userAnswerText);
      if (isSingleAttempt) onAnswer(isCorrect, evidence);
      else onAnswer(isCorrect);
    }
    if (!isCorrect && !isSingleAttempt) return;
    if (counts && isCorrect && skipCorrectFeedback) {
      // Not solved: the host replaces the card, and no feedback may flash up before.
      isClosed.current = true;
      onComplete();
      return;
    }
    close();
  };

  /** The learner asked to see the answer. */
  const giveUp = () => {
    if (isClosed.current) return;
    if (!isRecorded.current) {
      isRecorded.current = true;
      setFirstCorrect(false);
      onAnswer(false);
    }
    close();
  };

  return { solved, firstCorrect, lastWrongAnswer, onAttempt, giveUp };
}
