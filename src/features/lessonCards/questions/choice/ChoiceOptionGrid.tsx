import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';

import {
  useQuestionAnswerSpace,
  useWideQuestion,
  WIDE_QUESTION_COLUMN_WIDTH,
} from '@/features/lessonKit/kit/questionLayout';
import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import { COMPACT_CELL, getWideImageOption } from '@/features/lessonKit/questionKit/optionSizes';

export interface ChoiceCell {
  style: ViewStyle;
  /** Only for pictures in a row. */
  imageSize?: number;
}

interface ChoiceOptionGridProps {
  hasImages: boolean;
  count: number;
  /** Draws the options, each in such a cell. */
  children: (cell: ChoiceCell) => ReactNode;
}

/** Two columns; on wide windows options with pictures stand in one row. */
export function ChoiceOptionGrid({ hasImages, count, children }: ChoiceOptionGridProps) {
  const isWide = useWideQuestion();
  const space = useQuestionAnswerSpace();
  if (!hasImages || !isWide)
    return <OptionGrid layout="compact">{children({ style: COMPACT_CELL })}</OptionGrid>;
  const { cellWidth, imageSize } = getWideImageOption(
    count,
    space?.width ?? WIDE_QUESTION_COLUMN_WIDTH,
    space?.available ?? null,
  );
  return (
    <OptionGrid layout="compact" imageRow>
      {children({ style: { width: cellWidth }, imageSize })}
    </OptionGrid>
  );
}
