import { useState } from 'react';
import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3SentenceWord } from '@/features/courseContent/types';
import { HeroCaption, HeroIpa } from '@/features/lessonKit/frame/HeroText';
import { useAnswersBeside } from '@/features/lessonKit/frame/questionLayout';
import { HeroAudio } from '@/features/lessonKit/questionKit/HeroAudio';
import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import { COMPACT_CELL } from '@/features/lessonKit/questionKit/optionSizes';
import { QuestionLayout } from '@/features/lessonKit/questionKit/QuestionLayout';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';
import { useWebNumberKeys } from '@/features/lessonKit/questionKit/webKeys';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { tonalBlankSlotStyle, useTonal } from '@/ui/surfaces/TonalSurface';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { resolveSentenceClozeBlank } from '../answerFacts';
import { shuffleOnce } from '../shuffleOnce';
import { requireSentence } from '../unitReferences';

/** The learner finds the word that a sentence lacks. */
export function SentenceClozeQuestion({
  question,
  unit,
  locale,
  levelTheme,
  onAttempt,
  solved,
}: QuestionWidgetProps<'sentence_cloze'>) {
  const answer = resolveSentenceClozeBlank(question, unit).thai;
  const sentence = requireSentence(unit, question, 'sentence_cloze sentenceId 未命中句子池');
  const [tiles] = useState(() => shuffleOnce([answer, ...question.distractors]));
  const [picked, setPicked] = useState<string>();
  const texts = chromeV3(locale);

  const pick = (tile: string) => {
    if (!solved) setPicked(tile);
  };
  useWebNumberKeys(tiles.length, (index) => pick(tiles[index]), !solved);

  const handleCheck = () => {
    if (!solved && picked !== undefined) onAttempt(picked === answer, thaiDisplayForm(picked), picked);
  };

  return (
    <QuestionLayout
      question={question}
      locale={locale}
      levelTheme={levelTheme}
      questionCard={
        <>
          <ClozeSentence words={sentence.words} blankIndex={question.blankIndex} picked={picked} />
          <HeroCaption>{i18nPick(sentence.translations, locale)}</HeroCaption>
          {solved && (
            <>
              <HeroIpa>{sentence.ipa}</HeroIpa>
              <HeroAudio
                path={courseAudioAssetPath.sentence(sentence.id)}
                locale={locale}
                label={texts.playSentenceAudio}
                autoPlay={picked === answer}
                testID="course-v3-cloze-audio"
              />
            </>
          )}
        </>
      }
      options={
        <OptionGrid layout="compact">
          {tiles.map((tile) => (
            <View key={tile} style={COMPACT_CELL}>
              <QuestionOption
                text={thaiDisplayForm(tile)}
                thaiFont
                isSelected={tile === picked}
                isCorrect={tile === answer}
                isChecked={solved}
                onPress={() => pick(tile)}
                testID={`course-v3-cloze-tile-${tile}`}
              />
            </View>
          ))}
        </OptionGrid>
      }
      isChecked={solved}
      onCheck={handleCheck}
      checkDisabled={picked === undefined}
    />
  );
}

/** The empty place is as tall as with a word in it, so that picking one moves nothing. */
const SIZE = { fontSize: 34, slotHeight: 58 };
const SIZE_BESIDE_ANSWERS: typeof SIZE = { fontSize: 26, slotHeight: 46 };

interface ClozeSentenceProps {
  words: CourseV3SentenceWord[];
  blankIndex: number;
  picked?: string;
}

export function ClozeSentence({ words, blankIndex, picked }: ClozeSentenceProps) {
  const { on } = useTonal();
  const { isDark } = useAppTheme();
  const { fontSize, slotHeight } = useAnswersBeside() ? SIZE_BESIDE_ANSWERS : SIZE;
  const word = (thai: string) => (
    <ThaiRNText
      preserveLineHeight
      style={{ fontSize, lineHeight: 1.25 * fontSize, fontWeight: isDark ? '500' : '600', color: on }}
    >
      {thai}
    </ThaiRNText>
  );
  return (
    <View
      testID="course-v3-cloze-sentence"
      style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 }}
    >
      {words.map(({ thai }, index) =>
        index === blankIndex ? (
          <View
            key={index}
            testID="course-v3-cloze-blank"
            style={[
              tonalBlankSlotStyle(on),
              { height: slotHeight, alignItems: 'center', justifyContent: 'center' },
            ]}
          >
            {picked !== undefined && word(thaiDisplayForm(picked))}
          </View>
        ) : (
          <View key={index}>{word(thai)}</View>
        ),
      )}
    </View>
  );
}
