import { useState } from 'react';

import type { CourseV3ChoiceOption, ReadingQuestion } from '@/features/courseContent/cardTypes';
import { requireEntity } from '@/features/courseContent/contract';
import type { CourseV3Sentence } from '@/features/courseContent/types';
import type { ReadingCardProps } from '@/features/lessonKit/cards/cardProps';
import type { ReadingQuizGroup } from '@/features/lessonKit/session/scoring';

/** Option ids by question id. */
type Selections = Readonly<Record<string, string>>;

function chosenOption({ id, options }: ReadingQuestion, selections: Selections): CourseV3ChoiceOption {
  const found = options.find((option) => option.id === selections[id]);
  return requireEntity(found, 'reading 内嵌题的作答与选项池不一致', { questionId: id });
}

/** The questions below a passage: answered in any order, and handed in together. */
export function useReadingQuizSession(
  { questions }: Pick<ReadingQuizGroup, 'questions'>,
  sentences: CourseV3Sentence[],
  onAnswerAt: ReadingCardProps['onAnswerAt'],
) {
  const [qIndex, setQIndex] = useState(0);
  const [selections, setSelections] = useState<Selections>({});
  const [submitted, setSubmitted] = useState(false);
  const [showIPA, setShowIPA] = useState(false);
  const [showTranslation, setShowTranslation] = useState(false);

  const total = questions.length;
  const currentQuestion = questions.at(qIndex)?.question;
  const answered = questions.filter(({ question }) => selections[question.id] !== undefined);
  const allAnswered = answered.length === total;

  return {
    qIndex,
    selections,
    submitted,
    showIPA,
    showTranslation,
    total,
    currentQuestion,
    currentSentence: sentences.find(({ id }) => id === currentQuestion?.sentenceId),
    answeredCount: answered.length,
    allAnswered,
    score: answered.filter(({ question }) => chosenOption(question, selections).isCorrect).length,
    isLastQuestion: qIndex === total - 1,

    handleSelect(optionId: string) {
      if (!submitted && currentQuestion) setSelections({ ...selections, [currentQuestion.id]: optionId });
    },
    handleSubmit() {
      if (submitted || !allAnswered) return;
      setSubmitted(true);
      for (const { stepIndex, subIndex, question } of questions) {
        const { id, isCorrect } = chosenOption(question, selections);
        onAnswerAt(stepIndex, subIndex, isCorrect, id);
      }
    },
    next: () => setQIndex(Math.min(qIndex + 1, total - 1)),
    prev: () => setQIndex(Math.max(qIndex - 1, 0)),
    toggleIPA: () => setShowIPA(!showIPA),
    toggleTranslation: () => setShowTranslation(!showTranslation),
  };
}

export type ReadingQuizSession = ReturnType<typeof useReadingQuizSession>;
