import { View } from 'react-native';

import type { CourseV3CardOf, VowelPlace } from '@/features/courseContent/cardTypes';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { HeroPill } from '@/features/lessonKit/blocks/heroBlocks';
import { SampleBlock } from '@/features/lessonKit/blocks/SampleBlock';
import { CardExplanation } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { HeroLetter } from '@/features/lessonKit/frame/HeroSentence';
import { thaiLetterDisplayForm } from '@/ui/thai/glyphRules';

import { FinishButton } from '../FinishButton';
import { VowelSound } from './VowelSound';

export function groupLabel(group: CourseV3CardOf<'vowel'>['group'], locale: LocaleV3): string {
  const texts = chromeV3(locale);
  return {
    short: texts.vowelGroupShort,
    long: texts.vowelGroupLong,
    diphthong: texts.vowelGroupDiphthong,
  }[group];
}

export function positionLabel(position: VowelPlace, locale: LocaleV3): string {
  const texts = chromeV3(locale);
  return {
    left: texts.vowelPosLeft,
    right: texts.vowelPosRight,
    above: texts.vowelPosAbove,
    below: texts.vowelPosBelow,
    surround: texts.vowelPosSurround,
  }[position];
}

/** One vowel and its sound. */
export function VowelCard(props: CourseV3CardProps<'vowel'>) {
  const { card, locale, levelTheme } = props;
  const { vowel, group, position, sound, sample, breakdown, explanation } = card;
  return (
    <CardShell
      kind="vowel"
      locale={locale}
      heroTop={
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          <HeroPill testID="course-v3-vowel-group">{groupLabel(group, locale)}</HeroPill>
          {position && (
            <HeroPill testID="course-v3-vowel-position">{positionLabel(position, locale)}</HeroPill>
          )}
        </View>
      }
      hero={<HeroLetter text={thaiLetterDisplayForm(vowel)} />}
      heroBottom={<VowelSound vowel={vowel} sound={sound} locale={locale} />}
      footer={<FinishButton {...props} />}
    >
      {sample && <SampleBlock word={sample} breakdown={breakdown} locale={locale} levelTheme={levelTheme} />}
      <CardExplanation>{explanation?.[locale]}</CardExplanation>
    </CardShell>
  );
}
