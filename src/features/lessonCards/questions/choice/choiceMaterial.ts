import type { CourseV3QuestionOf } from '@/features/courseContent/cardTypes';
import { contractViolation, isTargetLeakingAnswer } from '@/features/courseContent/contract';
import type { CourseUnitV3, CourseV3PracticalPhrase, CourseV3Sentence } from '@/features/courseContent/types';
import type { QuestionVocabIndex, StudyVocabItem } from '@/features/lessonKit/questions/types';

import { targetSlugOf } from '../answerFacts';
import { requirePhrase, requireSentence, requireWord } from '../unitReferences';

export type ChoiceType =
  | 'thai_to_meaning'
  | 'meaning_to_thai'
  | 'audio_to_thai'
  | 'audio_to_tone'
  | 'concept_choice'
  | 'sentence_to_meaning';

const CHOICE_TYPES: ReadonlySet<string> = new Set<ChoiceType>([
  'thai_to_meaning',
  'meaning_to_thai',
  'audio_to_thai',
  'audio_to_tone',
  'concept_choice',
  'sentence_to_meaning',
]);

export type ChoiceQuestionRecord = CourseV3QuestionOf<ChoiceType>;

/** What the question is about. */
export interface ChoiceMaterial {
  target?: StudyVocabItem;
  phrase?: CourseV3PracticalPhrase;
  sentence?: CourseV3Sentence;
  /** Showing or playing the word would give its own name away as the answer. */
  isLeaking: boolean;
}

export function choiceMaterial(
  question: ChoiceQuestionRecord,
  unit: CourseUnitV3,
  vocabIndex: QuestionVocabIndex,
): ChoiceMaterial {
  const { id: questionId, type, options } = question;
  const targetSlug = targetSlugOf(question);
  const phraseId = type === 'concept_choice' ? question.phraseId : undefined;
  if (targetSlug && phraseId !== undefined) {
    contractViolation('concept_choice 音频引用必须且只能选择 targetSlug 或 phraseId', {
      questionId,
      targetSlug,
      phraseId,
    });
  }
  const target = targetSlug
    ? requireWord(vocabIndex, question, targetSlug, 'choice 题 targetSlug 未命中词汇池')
    : undefined;
  const phrase =
    phraseId === undefined
      ? undefined
      : requirePhrase(unit, question, phraseId, 'concept_choice phraseId 未命中短语池');
  const sentence =
    type === 'sentence_to_meaning'
      ? requireSentence(unit, question, 'choice 题 sentenceId 未命中句子池')
      : undefined;
  if (!options.some(({ isCorrect }) => isCorrect)) {
    contractViolation('choice 题无正确选项', { questionId, questionType: type });
  }
  if (!CHOICE_TYPES.has(type)) {
    contractViolation('mobile ChoiceQuestion 未覆盖的 choice type', { questionId, questionType: type });
  }
  const isLeaking = isTargetLeakingAnswer({
    questionType: type,
    questionText: question.question,
    options,
    targetSlug,
    targetThai: target?.thai,
  });
  return { target, phrase, sentence, isLeaking };
}
