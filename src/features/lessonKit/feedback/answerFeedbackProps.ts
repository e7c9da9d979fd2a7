import type { ReactNode } from 'react';

import type { ReportIssueType } from './wordReport';

/** The word that the question tests. */
export interface FeedbackWordInfo {
  thai: string;
  /** The meaning in the learner's language, whatever that is. */
  chinese: string;
  ipa?: string;
}

/** A recording of the answer. */
export interface FeedbackWordAudio {
  label: string;
  /** Fails when it can't be played. */
  play: () => Promise<void>;
}

export interface FeedbackSense {
  text: string;
  /** The learner wrote this meaning. */
  isUserDefined: boolean;
  /** This card trains this meaning. */
  isBound: boolean;
}

export interface AnswerFeedbackProps {
  isCorrect: boolean;
  correctAnswer?: string;
  userAnswer?: string;
  /** Under the title of a right answer. */
  note?: string;
  speechScore?: number;
  wordInfo?: FeedbackWordInfo;
  /** Without it the word is spoken. */
  wordAudio?: FeedbackWordAudio;
  /** Of the reported item. All that is shown starts over when it changes. */
  wordId?: string;
  /** The letter or vowel that the question tested. */
  testedItem?: string;
  questionType?: string;
  reportHiddenIssueTypes?: readonly ReportIssueType[];
  senseList?: FeedbackSense[];
  senseExample?: { thai: string; translation: string };
  /** In place of the two answers. */
  customContent?: ReactNode;
  /** At the end of the basics. */
  extraContent?: ReactNode;
  /** A tab of its own. */
  aiContent?: ReactNode;
  showWordInfoSummary?: boolean;
  onContinue: () => void;
  onRetry?: () => void;
  /** From now on, right answers get no feedback. */
  onSkipCorrect?: () => void;
  onSuspendWord?: (thai?: string) => void;
  /** While the host is busy. */
  continueDisabled?: boolean;
  haptic?: boolean;
  /** In the middle of the screen instead of at its lower edge. */
  center?: { width: number; onClose: () => void };
}
