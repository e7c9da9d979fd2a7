import type { CourseV3Question } from '@/features/courseContent/cardTypes';

import type { StudySession } from './sessionState';

/** What a question or a word's page gets from the session around it. */
export interface StudyStepProps {
  session: StudySession;
  question: CourseV3Question;
}
