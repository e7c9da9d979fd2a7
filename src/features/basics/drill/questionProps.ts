import { COMPACT_CELL, THREE_COLUMN_CELL } from '@/features/lessonKit/questionKit/optionSizes';

import type { DrillOption, DrillQuestion } from './types';

/** What every question widget gets. It neither grades nor keeps anything itself. */
export interface DrillQuestionProps<Question extends DrillQuestion> {
  question: Question;
  /** Null until the question is answered. */
  selectedId: string | null;
  onAnswer: (optionId: string) => void;
}

/** Where an option stands: in two columns, or three for odd numbers and six. */
export const cellFor = (count: number) => (count === 2 || count === 4 ? COMPACT_CELL : THREE_COLUMN_CELL);

/** How an option is drawn, whatever its question shows of it. */
export function optionState(
  { thai, id }: DrillOption,
  { question, selectedId, onAnswer }: DrillQuestionProps<DrillQuestion>,
) {
  return {
    testID: `basics-drill-option-${id}`,
    text: thai,
    thaiFont: true,
    isSelected: id === selectedId,
    isCorrect: id === question.answerId,
    isChecked: selectedId !== null,
    onPress: () => onAnswer(id),
  };
}
