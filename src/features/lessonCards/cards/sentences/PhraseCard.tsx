import { courseAudioAssetPath } from '@/features/course/assets/audioPaths';
import { chromeV3 } from '@/features/course/texts/chromeV3';
import { WordBreakdownList } from '@/features/lesson/blocks/SampleBlock';
import { CardExplanation, SheetDivider } from '@/features/lesson/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lesson/cards/cardProps';
import { AudioButton } from '@/features/lesson/kit/AudioButton';
import { CardShell } from '@/features/lesson/kit/CardShell';
import { HeroSentence } from '@/features/lesson/kit/HeroSentence';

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
