/** What questions get from whoever asks them, and tell them. */
import type {
  AnswerEvidence,
  CourseV3QuestionOf,
  CourseV3QuestionType,
} from '@/features/courseContent/cardTypes';
import type { CourseLevelTheme } from '@/features/courseContent/levelTheme';
import type { CourseUnitV3, CourseV3VocabItem, I18nTextV3, LocaleV3 } from '@/features/courseContent/types';

import type { TrainerArtifacts } from '../trainers/trainerSentences';

/** Study sessions ask about one of a word's meanings. */
export interface StudyVocabItem extends CourseV3VocabItem {
  /** One for each meaning; the learner's own comes first. */
  allTranslations?: I18nTextV3[];
  /** The meaning of this card, counted from 1 among the dictionary's. */
  senseOrdinal?: number;
  senseCount?: number;
  /** The learner wrote a meaning of their own. */
  hasUserEntry?: boolean;
}

/** By slug. A unit's own index is one too. */
export type QuestionVocabIndex = ReadonlyMap<string, StudyVocabItem>;

/** What counts of questions that are tried until right: getting there, or the first try. */
export type AttemptScoring = 'completion' | 'first-attempt';

/** Lets the learner see the answer instead of giving one. */
export interface RevealAnswer {
  /** Of the check button while nothing is chosen. */
  label: string;
  onReveal: () => void;
}

/** A recording that the server has scored. */
export interface SpeechResult {
  score: number;
  passed: boolean;
  /** Empty when nothing was recognised. */
  recognizedText: string;
  /** The right words, however they were said. */
  textMatched: boolean;
  feedback?: string;
  /** What the score measures. */
  scoreBasis: string | null;
}

export interface QuestionWidgetProps<Type extends CourseV3QuestionType = CourseV3QuestionType> {
  question: CourseV3QuestionOf<Type>;
  unit: CourseUnitV3;
  vocabIndex: QuestionVocabIndex;
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  trainerArtifacts: TrainerArtifacts;
  /**
   * The learner gave an answer. `userAnswerText` is what a wrong one is shown as; `evidence` is what the server
   * compares.
   */
  onAttempt: (isCorrect: boolean, userAnswerText?: string, evidence?: AnswerEvidence) => void;
  onSpeechResult: (result: SpeechResult) => void;
  /** Takes no more answers and shows the right one. */
  solved: boolean;
  scoring: AttemptScoring;
  revealAnswer?: RevealAnswer;
}
