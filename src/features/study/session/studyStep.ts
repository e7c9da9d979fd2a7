import type { useQuestionScrollMetrics } from '@/features/lesson/kit/questionScroll';
import type { CourseV3Question } from '@/features/lesson/types';

import type { StudySession } from './sessionState';

/** What a question or a word's page gets from the session around it. */
export interface StudyStepProps {
  session: StudySession;
  question: CourseV3Question;
  scroll: ReturnType<typeof useQuestionScrollMetrics>;
}
