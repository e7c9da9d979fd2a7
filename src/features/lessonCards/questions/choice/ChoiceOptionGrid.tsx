import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';

import {
  useAnswersBeside,
  useQuestionAnswerSpace,
  useWideQuestion,
  WIDE_QUESTION_COLUMN_WIDTH,
} from '@/features/lessonKit/frame/questionLayout';
import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import {
  COMPACT_CELL,
  getWideImageOption,
  LOW_IMAGE_SIZE,
} from '@/features/lessonKit/questionKit/optionSizes';

export interface ChoiceCell {
  style: ViewStyle;
  /** Only for pictures on wide windows. */
  imageSize?: number;
}

interface ChoiceOptionGridProps {
  hasImages: boolean;
  count: number;
  /** Draws the options, each in such a cell. */
  children: (cell: ChoiceCell) => ReactNode;
}

/** Two columns; options with pictures stand in one row where it is wide enough. */
export function ChoiceOptionGrid({ hasImages, count, children }: ChoiceOptionGridProps) {
  const isWide = useWideQuestion();
  const isBeside = useAnswersBeside();
  const space = useQuestionAnswerSpace();
  if (!hasImages || !isWide || isBeside) {
    const imageSize = hasImages && isBeside ? LOW_IMAGE_SIZE : undefined;
    return <OptionGrid layout="compact">{children({ style: COMPACT_CELL, imageSize })}</OptionGrid>;
  }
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
