import type { ComponentType } from 'react';

import type { CourseV3QuestionType } from '@/features/courseContent/cardTypes';
import { SpeechRepeatQuestion } from '@/features/exercises/speaking/SpeechRepeatQuestion';
import { WritingCheckQuestion } from '@/features/exercises/writing/WritingCheckQuestion';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';

import { AssembleQuestion } from './assemble/AssembleQuestion';
import { ChoiceQuestion } from './choice/ChoiceQuestion';
import { DialogueReplyQuestion } from './choice/DialogueReplyQuestion';
import { SentenceClozeQuestion } from './choice/SentenceClozeQuestion';
import { MatchingQuestionV3 } from './matching/MatchingQuestionV3';
import { WordBoundaryQuestionV3 } from './split/WordBoundaryQuestionV3';
import { ToneDecisionQuestion } from './tone/ToneDecisionQuestion';
import { MeaningToWritingQuestion } from './typed/MeaningToWritingQuestion';
import { NumberInputQuestion } from './typed/NumberInputQuestion';

/** How each type of question is asked. */
export const COURSE_V3_QUESTION_REGISTRY: {
  [Type in CourseV3QuestionType]: ComponentType<QuestionWidgetProps<Type>>;
} = {
  thai_to_meaning: ChoiceQuestion,
  meaning_to_thai: ChoiceQuestion,
  audio_to_thai: ChoiceQuestion,
  audio_to_tone: ChoiceQuestion,
  concept_choice: ChoiceQuestion,
  sentence_to_meaning: ChoiceQuestion,
  matching: MatchingQuestionV3,
  assemble_thai: AssembleQuestion,
  assemble_audio: AssembleQuestion,
  assemble_word: AssembleQuestion,
  word_boundary: WordBoundaryQuestionV3,
  writing_check: WritingCheckQuestion,
  meaning_to_writing: MeaningToWritingQuestion,
  speech_repeat: SpeechRepeatQuestion,
  audio_to_number: NumberInputQuestion,
  tone_decision: ToneDecisionQuestion,
  sentence_cloze: SentenceClozeQuestion,
  dialogue_reply: DialogueReplyQuestion,
};

/** Without a check button of their own. On wide windows an inactive one keeps its place in the footer. */
export const WIDE_INACTIVE_CHECK_TYPES: ReadonlySet<string> = new Set<CourseV3QuestionType>([
  'matching',
  'writing_check',
  'speech_repeat',
  'tone_decision',
]);
