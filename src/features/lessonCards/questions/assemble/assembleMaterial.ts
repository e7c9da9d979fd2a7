import type { CourseV3QuestionOf } from '@/features/courseContent/cardTypes';
import type { CourseUnitV3, CourseV3Sentence } from '@/features/courseContent/types';
import type { QuestionVocabIndex, StudyVocabItem } from '@/features/lessonKit/questions/types';

import { requireSentence, requireWord } from '../unitReferences';

export type AssembleType = 'assemble_thai' | 'assemble_audio' | 'assemble_word';

/** What is put together, and out of which pieces. */
export type AssembleMaterial =
  | { kind: 'word'; vocab: StudyVocabItem; correctPieces: string[] }
  | { kind: 'sentence'; sentence: CourseV3Sentence; correctPieces: string[] };

export function deriveMaterial(
  question: CourseV3QuestionOf<AssembleType>,
  unit: CourseUnitV3,
  vocabIndex: QuestionVocabIndex,
): AssembleMaterial {
  if (question.type === 'assemble_word') {
    const message = 'assemble_word targetSlug 未命中词汇池';
    const vocab = requireWord(vocabIndex, question, question.targetSlug, message);
    return { kind: 'word', vocab, correctPieces: question.pieces };
  }
  const sentence = requireSentence(unit, question, 'assemble 题 sentenceId 未命中句子池');
  return { kind: 'sentence', sentence, correctPieces: sentence.words.map(({ thai }) => thai) };
}
