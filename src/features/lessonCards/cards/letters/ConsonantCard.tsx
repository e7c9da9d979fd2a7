import { courseAudioAssetPath, courseV3LetterAssetText } from '@/features/courseContent/assets/audioPaths';
import { courseV3LetterKey } from '@/features/courseContent/assets/thaiLetterKeys';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { HeroPill, SoundRow } from '@/features/lessonKit/blocks/heroBlocks';
import { SampleBlock } from '@/features/lessonKit/blocks/SampleBlock';
import { CardExplanation } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { HeroLetter } from '@/features/lessonKit/frame/HeroSentence';
import { thaiSoundLabel } from '@/ui/thai/glyphRules';

import { FinishButton } from '../FinishButton';

/** One consonant, its class and its sound. */
export function ConsonantCard(props: CourseV3CardProps<'consonant'>) {
  const { card, locale, levelTheme } = props;
  const { letter, sound, sample, breakdown, explanation } = card;
  const texts = chromeV3(locale);
  const classLabel = {
    A: texts.consonantClassA,
    B: texts.consonantClassB,
    C1: texts.consonantClassC1,
    C2: texts.consonantClassC2,
  }[card.class];
  const letterKey = courseV3LetterKey(letter);
  return (
    <CardShell
      kind="consonant"
      locale={locale}
      heroTop={<HeroPill testID="course-v3-consonant-class">{classLabel}</HeroPill>}
      hero={<HeroLetter text={letter} />}
      heroBottom={
        <SoundRow
          thai={thaiSoundLabel(letter, sound.thai)}
          ipa={sound.ipa}
          trailing={
            letterKey && (
              <AudioButton
                size="lg"
                autoPlay
                path={courseAudioAssetPath.letter(
                  letterKey,
                  courseV3LetterAssetText(letter, sound.thai, sample.thai),
                )}
                locale={locale}
              />
            )
          }
        />
      }
      footer={<FinishButton {...props} />}
    >
      <SampleBlock word={sample} breakdown={breakdown} locale={locale} levelTheme={levelTheme} />
      <CardExplanation>{explanation?.[locale]}</CardExplanation>
    </CardShell>
  );
}
