import type { ComponentType } from 'react';

import { VocabBuilderCard } from '@/features/lessonCards/cards/words/VocabBuilderCard';
import { VocabCard } from '@/features/lessonCards/cards/words/VocabCard';
import { QuestionCardV3 } from '@/features/lessonCards/questions/QuestionCardV3';

import { DialogueTrainerCard } from '../trainers/DialogueTrainerCard';
import { PatternTrainerCard } from '../trainers/PatternTrainerCard';
import type { CourseV3CardKind } from '../types';
import type { CourseV3CardProps } from './cardProps';
import type { LazyCard } from './lazyCard';

type CardComponent<Kind extends CourseV3CardKind> = ComponentType<CourseV3CardProps<Kind>> & LazyCard;

/** The card of each kind. Readings have none: the lesson draws them itself. */
export const COURSE_V3_CARD_REGISTRY: { [Kind in CourseV3CardKind]?: CardComponent<Kind> } = {
  vocab: VocabCard,
  vocab_builder: VocabBuilderCard,
  question: QuestionCardV3,
  pattern_trainer: PatternTrainerCard,
  dialogue_trainer: DialogueTrainerCard,
};
