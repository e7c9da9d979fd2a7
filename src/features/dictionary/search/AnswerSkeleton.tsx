import { Skeleton, SkeletonBlock } from '@/ui/states/Skeleton';

import { ENTRY_MARGIN } from '../components/entryMargin';

/** A Thai word has its tones below it, other words only how many Thai ones there are for them. */
const SHAPES = {
  entry: { height: 396, word: 72, chip: 124 },
  words: { height: 125, word: 48, chip: 28 },
};

interface AnswerSkeletonProps {
  awaits: keyof typeof SHAPES;
}

/** Stands for the headword, its transcription and a chip, and is as high as what comes above the answer's sheet. */
export function AnswerSkeleton({ awaits }: AnswerSkeletonProps) {
  const { height, word, chip } = SHAPES[awaits];
  return (
    <Skeleton
      testID="dictionary-loading-skeleton"
      style={{ height, justifyContent: 'space-evenly', marginHorizontal: ENTRY_MARGIN }}
    >
      <SkeletonBlock onPage width={160} height={word} radius={16} />
      <SkeletonBlock onPage width={96} height={16} />
      <SkeletonBlock onPage width={72} height={chip} radius={16} />
    </Skeleton>
  );
}
