import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { WordBreakdownList } from '@/features/lessonKit/blocks/SampleBlock';
import { CardExplanation, SheetDivider } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { HeroSentence } from '@/features/lessonKit/frame/HeroSentence';

import { FinishButton } from '../FinishButton';

/** A phrase for everyday use, and its words. */
export function PhraseCard(props: CourseV3CardProps<'phrase'>) {
  const { card, locale, levelTheme } = props;
  const { thai, ipa, translations, breakdown, explanation } = card;
  const words = breakdown?.words ?? [];
  return (
    <CardShell
      kind="phrase"
      locale={locale}
      hero={
        <HeroSentence
          thai={thai}
          ipa={ipa}
          translation={translations[locale]}
          audio={
            <AudioButton size="lg" autoPlay path={courseAudioAssetPath.inlinePhrase(thai)} locale={locale} />
          }
        />
      }
      footer={<FinishButton {...props} />}
    >
      {words.length > 0 && (
        <>
          <WordBreakdownList
            testID="course-v3-phrase-breakdown"
            words={words}
            locale={locale}
            levelTheme={levelTheme}
          />
          <SheetDivider />
        </>
      )}
      <CardExplanation>
        {explanation?.[locale] || chromeV3(locale).phraseJoinedWords(Math.max(1, words.length))}
      </CardExplanation>
    </CardShell>
  );
}
