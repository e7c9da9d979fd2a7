import { View } from 'react-native';

import { chromeV3 } from '@/features/course/texts/chromeV3';
import { SectionLabel } from '@/features/lesson/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lesson/cards/cardProps';
import { CardShell } from '@/features/lesson/kit/CardShell';
import { useCardSplitFrame, useWideQuestion } from '@/features/lesson/kit/questionLayout';

import { SyllableStructureIntro } from './SyllableStructureIntro';

/** What a syllable is made of. It has two columns of its own in place of the card's two panes. */
export function SyllableStructureTheory({
  locale,
  levelTheme,
  onComplete,
}: Pick<CourseV3CardProps, 'locale' | 'levelTheme' | 'onComplete'>) {
  const isWide = useWideQuestion();
  const hasTwoColumns = useCardSplitFrame() !== null;
  return (
    <CardShell kind="theory" locale={isWide ? undefined : locale}>
      {isWide && (
        <View testID="course-v3-theory-eyebrow">
          <SectionLabel>{chromeV3(locale).cardKindLabels.theory}</SectionLabel>
        </View>
      )}
      <SyllableStructureIntro onContinue={onComplete} courseTheme={levelTheme} wide={hasTwoColumns} />
    </CardShell>
  );
}
