import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { SectionLabel } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { useCardSplitFrame, useWideQuestion } from '@/features/lessonKit/frame/questionLayout';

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
