import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { requireEntity } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { WordBreakdownList } from '@/features/lessonKit/blocks/SampleBlock';
import { CardExplanation, SectionLabel, SheetDivider } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { HeroSentence } from '@/features/lessonKit/frame/HeroSentence';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FinishButton } from '../FinishButton';
import { unitName } from '../unitName';

/** A sentence of the unit, its words and when it is said. */
export function SentenceCardV3(props: CourseV3CardProps<'sentence'>) {
  const { card, unit, locale, levelTheme } = props;
  const { sentenceId } = card;
  const { surface } = useAppTheme();
  const sentence = requireEntity(
    unit.sentences?.find(({ id }) => id === sentenceId),
    'sentence card sentenceId 未命中句子池',
    { sentenceId, unit: unitName(unit) },
  );
  const { thai, ipa, translations, words, context, grammarHint } = sentence;
  return (
    <CardShell
      kind="sentence"
      locale={locale}
      hero={
        <HeroSentence
          thai={thai}
          ipa={ipa}
          translation={translations[locale]}
          audio={
            <AudioButton
              size="lg"
              autoPlay
              path={courseAudioAssetPath.sentence(sentenceId)}
              locale={locale}
            />
          }
        />
      }
      footer={<FinishButton {...props} />}
    >
      {words.length > 0 && (
        <WordBreakdownList
          testID="course-v3-word-chips"
          words={words}
          locale={locale}
          levelTheme={levelTheme}
        />
      )}
      <CardExplanation>{context?.[locale]}</CardExplanation>
      {grammarHint && (
        <>
          <SheetDivider />
          <View style={{ gap: 4 }}>
            <SectionLabel>{chromeV3(locale).grammarHint}</SectionLabel>
            <Text style={{ fontSize: 16, lineHeight: 24, color: surface.text }}>{grammarHint[locale]}</Text>
          </View>
        </>
      )}
    </CardShell>
  );
}
