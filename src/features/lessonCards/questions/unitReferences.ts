/** What questions refer to in their unit. What isn't there stops the card, with a message for the content's authors. */
import { requireEntity } from '@/features/courseContent/contract';
import type { CourseUnitV3, CourseV3PracticalPhrase, CourseV3Sentence } from '@/features/courseContent/types';
import type { QuestionVocabIndex, StudyVocabItem } from '@/features/lessonKit/questions/types';

interface Asking {
  id: string;
}

export function requireWord(
  vocabIndex: QuestionVocabIndex,
  { id: questionId }: Asking,
  slug: string,
  message: string,
): StudyVocabItem {
  return requireEntity(vocabIndex.get(slug), message, { questionId, slug });
}

export function requireSentence(
  { sentences }: Pick<CourseUnitV3, 'sentences'>,
  { id: questionId, sentenceId }: Asking & { sentenceId?: string },
  message: string,
): CourseV3Sentence {
  const found = sentences?.find(({ id }) => id === sentenceId);
  return requireEntity(found, message, { questionId, sentenceId });
}

export function requirePhrase(
  { practicalPhrases }: Pick<CourseUnitV3, 'practicalPhrases'>,
  { id: questionId }: Asking,
  phraseId: string,
  message: string,
): CourseV3PracticalPhrase {
  const found = practicalPhrases?.find(({ id }) => id === phraseId);
  return requireEntity(found, message, { questionId, phraseId });
}
