import { useState } from 'react';
import { useStore } from 'zustand';

import type { CourseV3Card } from '@/features/courseContent/cardTypes';
import type { CourseLevelTheme } from '@/features/courseContent/levelTheme';
import type { CourseUnitV3, LocaleV3 } from '@/features/courseContent/types';
import { ReadingCard } from '@/features/lessonCards/questions/reading/ReadingCard';
import type { VocabIndex } from '@/features/lessonKit/cards/cardProps';
import { CardSplitDeclaredContext } from '@/features/lessonKit/frame/questionLayout';
import { buildReadingQuizFromCard } from '@/features/lessonKit/session/scoring';
import {
  consumesTrainerArtifacts,
  missingTrainerArtifactRefs,
} from '@/features/lessonKit/trainers/trainerSentences';

import { CourseV3CardRenderer } from '../cards/CardRenderer';
import { isSplitCard } from '../cards/cardSplit';
import { MissingArtifactPanel } from './MissingArtifactPanel';
import type { TrainerArtifactStore } from './trainerArtifactStore';
import type { LessonRun } from './useLessonRun';

/** A reading without questions fills one column only. */
export function isSplitStep(card: CourseV3Card): boolean {
  return card.kind === 'reading' ? (card.questions?.length ?? 0) > 0 : isSplitCard(card);
}

interface LessonStepProps {
  run: LessonRun;
  card: CourseV3Card;
  unit: CourseUnitV3;
  vocabIndex: VocabIndex;
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  trainerArtifactStore: TrainerArtifactStore;
  onGoToSubLesson: (order: number) => void;
}

/** The card of the current step, or what has to be done before it. */
export function LessonStep(props: LessonStepProps) {
  const { run, card, unit, vocabIndex, locale, levelTheme, onGoToSubLesson } = props;
  const { artifacts, isRestored, add } = useStore(props.trainerArtifactStore);

  if (consumesTrainerArtifacts(card) && !isRestored) return null;
  const missing = missingTrainerArtifactRefs(card, artifacts);
  if (missing.length > 0) {
    return (
      <MissingArtifactPanel
        unit={unit}
        trainerIds={missing}
        locale={locale}
        levelTheme={levelTheme}
        onGoToSubLesson={onGoToSubLesson}
        onSkip={run.advance}
      />
    );
  }
  if (card.kind === 'reading') return <ReadingStep {...props} />;
  return (
    <CourseV3CardRenderer
      card={card}
      unit={unit}
      vocabIndex={vocabIndex}
      locale={locale}
      levelTheme={levelTheme}
      trainerArtifacts={artifacts}
      onComplete={run.advance}
      onAnswer={run.answer}
      onTrainerArtifact={add}
    />
  );
}

function ReadingStep({ run, card, unit, vocabIndex, locale, levelTheme }: LessonStepProps) {
  const [group] = useState(() => buildReadingQuizFromCard(card, run.stepIndex, unit.readingPassages));
  if (!group) return null;
  return (
    <CardSplitDeclaredContext value={isSplitStep(card)}>
      <ReadingCard
        group={group}
        locale={locale}
        levelTheme={levelTheme}
        sentences={unit.sentences ?? []}
        vocabIndex={vocabIndex}
        onAnswerAt={run.answerAt}
        onCompleteAll={() => run.goTo(group.end + 1)}
      />
    </CardSplitDeclaredContext>
  );
}
