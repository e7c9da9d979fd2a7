import { ProgressSection } from '@/features/lessonKit/session/ProgressSection';
import { useBasicsMeaning } from '@/ui/thai/script/useBasicsMeaning';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useQuizProgressStyle } from '../session/TrainingHeader';
import { HIDDEN_ISSUE_TYPES } from './reportTypes';
import type { PhonemeQuestion } from './types';

interface LetterTrainingProgressProps {
  inHeader: boolean;
  mastered: number;
  total: number;
  question: PhonemeQuestion;
}

/** How many letters of the group are answered right. */
export function LetterTrainingProgress({ inHeader, mastered, total, question }: LetterTrainingProgressProps) {
  const { surface } = useAppTheme();
  const meaningOf = useBasicsMeaning();
  const { id, letter, ipa, example, exampleTranslation } = question.card;
  return (
    <ProgressSection
      current={mastered}
      total={total}
      color={surface.text}
      style={useQuizProgressStyle(inHeader)}
      inHeader={inHeader}
      reportHiddenIssueTypes={HIDDEN_ISSUE_TYPES}
      reportContext={{
        wordId: id,
        wordThai: letter,
        wordIpa: ipa,
        wordTranslation: exampleTranslation ? meaningOf(exampleTranslation) : example,
        questionType: question.type,
      }}
    />
  );
}
