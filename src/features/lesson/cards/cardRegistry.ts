import type { ComponentType } from 'react';

import type { CourseV3CardKind } from '@/features/courseContent/cardTypes';
import { AiReportCard } from '@/features/lessonCards/cards/AiReportCard';
import { ConsonantCard } from '@/features/lessonCards/cards/letters/ConsonantCard';
import { IpaBoardCard } from '@/features/lessonCards/cards/letters/IpaBoardCard';
import { ToneCardV3 } from '@/features/lessonCards/cards/letters/ToneCardV3';
import { VowelCard } from '@/features/lessonCards/cards/letters/VowelCard';
import { VowelPositionCard } from '@/features/lessonCards/cards/letters/VowelPositionCard';
import { ContrastDrillCard } from '@/features/lessonCards/cards/sentences/ContrastDrillCard';
import { DialogueCard } from '@/features/lessonCards/cards/sentences/DialogueCard';
import { GrammarCard } from '@/features/lessonCards/cards/sentences/GrammarCard';
import { PatternCard } from '@/features/lessonCards/cards/sentences/PatternCard';
import { PhraseCard } from '@/features/lessonCards/cards/sentences/PhraseCard';
import { SentenceCardV3 } from '@/features/lessonCards/cards/sentences/SentenceCardV3';
import { TeachCard } from '@/features/lessonCards/cards/teach/TeachCard';
import { VocabBuilderCard } from '@/features/lessonCards/cards/words/VocabBuilderCard';
import { VocabCard } from '@/features/lessonCards/cards/words/VocabCard';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';

import { type LazyCard, lazyCard } from './lazyCard';
import { QuestionCard } from './QuestionCard';

type CardComponent<Kind extends CourseV3CardKind> = ComponentType<CourseV3CardProps<Kind>> & LazyCard;

const loadMarkdownCards = () => import('@/features/lessonCards/cards/markdown/markdownCards');

/**
 * The card of each kind. Readings have none: the lesson draws them itself. Large ones that no lesson begins with come while
 * the learner reads the first card.
 */
export const COURSE_V3_CARD_REGISTRY: { [Kind in CourseV3CardKind]?: CardComponent<Kind> } = {
  vocab: VocabCard,
  vocab_builder: VocabBuilderCard,
  consonant: ConsonantCard,
  vowel: VowelCard,
  vowel_position: VowelPositionCard,
  tone: ToneCardV3,
  ipa_board: IpaBoardCard,
  contrast_drill: ContrastDrillCard,
  phrase: PhraseCard,
  sentence: SentenceCardV3,
  pattern: PatternCard,
  dialogue: DialogueCard,
  grammar: GrammarCard,
  teach: TeachCard,
  theory: lazyCard(async () => (await import('@/features/lessonCards/cards/theory/TheoryCard')).TheoryCard),
  markdown: lazyCard(async () => (await loadMarkdownCards()).MarkdownCard),
  note: lazyCard(async () => (await loadMarkdownCards()).NoteCard),
  writing: lazyCard<CourseV3CardProps<'writing'>>(
    async () => (await import('@/features/exercises/writing/WritingCard')).WritingCard,
  ),
  talk_time: lazyCard(async () => (await import('@/features/exercises/talkTime/TalkTimeCard')).TalkTimeCard),
  ai_report: AiReportCard,
  question: QuestionCard,
  pattern_trainer: lazyCard(async () => (await import('../trainers/PatternTrainerCard')).PatternTrainerCard),
  dialogue_trainer: lazyCard(
    async () => (await import('../trainers/DialogueTrainerCard')).DialogueTrainerCard,
  ),
};
