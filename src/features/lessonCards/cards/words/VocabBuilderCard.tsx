import { useState } from 'react';
import { View, type ViewStyle } from 'react-native';

import { requireEntity } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { SectionLabel } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { OPTION_GRID_GAP, THREE_COLUMN_CELL } from '@/features/lessonKit/questionKit/optionSizes';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';

import { FinishButton } from '../FinishButton';
import { unitName } from '../unitName';
import { VocabCell } from './VocabCell';

const WIDE_GRID: ViewStyle = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: OPTION_GRID_GAP,
  marginHorizontal: -OPTION_GRID_GAP / 2,
};
const PHONE_GRID: ViewStyle = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'space-between',
  rowGap: 8,
};

/** Shows a set of words at once. */
export function VocabBuilderCard(props: CourseV3CardProps<'vocab_builder'>) {
  const { card, unit, vocabIndex, locale, levelTheme } = props;
  const isWide = useWideQuestion();
  const [openSlug, setOpenSlug] = useState<string>();
  const texts = chromeV3(locale);
  const words = card.items.map(({ slug }) =>
    requireEntity(vocabIndex.get(slug), 'vocab_builder 格子 slug 未命中词汇池', {
      slug,
      unit: unitName(unit),
    }),
  );
  const count = words.length;
  return (
    <View style={{ flexGrow: 1, gap: 24 }}>
      <View style={{ gap: 4 }}>
        <SectionLabel>{texts.cardKindLabels.vocab_builder}</SectionLabel>
        <DisplayNumber
          value={count}
          size="md"
          unit={texts.coreWordsCount(count).replace(String(count), '').trim()}
        />
      </View>
      <CardShell kind="vocab_builder" footer={<FinishButton {...props} />}>
        <View style={isWide ? WIDE_GRID : PHONE_GRID}>
          {words.map((word, index) => (
            <VocabCell
              key={`${word.slug}-${index}`}
              word={word}
              locale={locale}
              expanded={word.slug === openSlug}
              onToggle={() => setOpenSlug(word.slug === openSlug ? undefined : word.slug)}
              levelTheme={levelTheme}
              cellStyle={isWide ? THREE_COLUMN_CELL : undefined}
            />
          ))}
        </View>
      </CardShell>
    </View>
  );
}
