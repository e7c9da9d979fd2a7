import type {
  AnswerEvidence,
  CourseV3CardKind,
  CourseV3CardOf,
  TrainerArtifact,
} from '@/features/courseContent/cardTypes';
import type { CourseLevelTheme } from '@/features/courseContent/levelTheme';
import type {
  CourseUnitV3,
  CourseV3Sentence,
  CourseV3VocabItem,
  LocaleV3,
} from '@/features/courseContent/types';

import type { ReadingQuizGroup } from '../session/scoring';
import type { TrainerArtifacts } from '../trainers/trainerSentences';

/** By slug. */
export type VocabIndex = ReadonlyMap<string, CourseV3VocabItem>;

/** What the lesson gives to the card of a step, and hears from it. */
export interface CourseV3CardProps<Kind extends CourseV3CardKind = CourseV3CardKind> {
  card: CourseV3CardOf<Kind>;
  unit: CourseUnitV3;
  vocabIndex: VocabIndex;
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  /** The sentences that the learner has built in this unit. */
  trainerArtifacts: TrainerArtifacts;
  /** The step is done. */
  onComplete: () => void;
  onAnswer: (isCorrect: boolean, evidence?: AnswerEvidence) => void;
  onTrainerArtifact: (artifact: TrainerArtifact) => void;
}

/** What the lesson gives to the card of a reading, which it draws itself. */
export interface ReadingCardProps {
  group: ReadingQuizGroup;
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  sentences: CourseV3Sentence[];
  vocabIndex: VocabIndex;
  /** Once for each question. */
  onAnswerAt: (stepIndex: number, subIndex: number, isCorrect: boolean, optionId: string) => void;
  onCompleteAll: () => void;
}
