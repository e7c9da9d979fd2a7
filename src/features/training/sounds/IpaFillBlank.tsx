import { useState } from 'react';
import { View } from 'react-native';

import { useCompactPhoneQuestion, useShortQuestion } from '@/features/lessonKit/frame/questionLayout';
import { QuestionPanes } from '@/features/lessonKit/questionKit/QuestionPanes';
import { useWebNumberKeys } from '@/features/lessonKit/questionKit/webKeys';
import { useTranslation } from '@/locales/i18n';
import { hapticError, hapticSuccess } from '@/stores/haptics';
import { AudioPlayButton } from '@/ui/controls/AudioPlayButton';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { trainingHeroPadding, trainingThaiFontSize } from '../question/stimulusText';
import { TrainingHeroStimulus } from '../question/TrainingHeroStimulus';
import { getThaiHighlightRanges } from './highlightRanges';
import { IpaOption, type IpaOptionState } from './IpaOption';
import { MaskedIpa } from './MaskedIpa';
import { useWordAudio } from './useWordAudio';

const LARGEST_THAI = 72;

interface IpaFillBlankProps {
  thai: string;
  translation: string;
  audioUrl?: string;
  fullIpa: string;
  /** With underscores for the sound that is asked. */
  maskedIpa: string;
  correctAnswer: string;
  options: readonly string[];
  type: 'initial' | 'vowel' | 'final';
  onAnswer: (option: string, isCorrect: boolean) => void;
  /** Of the letter that is asked, in UTF-16 units. */
  highlightIndex?: number;
  /** In its place, for what is written in several parts. */
  highlightIndices?: readonly number[];
}

/** Another word is another question. */
export function IpaFillBlank(props: IpaFillBlankProps) {
  const { thai, maskedIpa, correctAnswer } = props;
  return <Question key={`${thai}|${maskedIpa}|${correctAnswer}`} {...props} />;
}

function Question({ correctAnswer, options, onAnswer, ...hero }: IpaFillBlankProps) {
  const [picked, setPicked] = useState<string | null>(null);
  const isOpen = picked === null;

  function answer(option: string): void {
    if (!isOpen) return;
    const isCorrect = option === correctAnswer;
    setPicked(option);
    if (isCorrect) hapticSuccess();
    else hapticError();
    onAnswer(option, isCorrect);
  }
  useWebNumberKeys(options.length, (index) => answer(options[index]), isOpen);

  const stateOf = (option: string): IpaOptionState => {
    if (isOpen) return 'open';
    if (option === correctAnswer) return 'right';
    return option === picked ? 'wrong' : 'other';
  };
  return (
    <QuestionPanes hero={<Hero {...hero} isAnswered={!isOpen} />}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        {options.map((option, index) => (
          <IpaOption
            key={option}
            testID={`question-option-${index}`}
            sound={option}
            state={stateOf(option)}
            onPress={() => answer(option)}
          />
        ))}
      </View>
    </QuestionPanes>
  );
}

type HeroProps = Omit<IpaFillBlankProps, 'correctAnswer' | 'options' | 'onAnswer'> & { isAnswered: boolean };

function Hero(props: HeroProps) {
  const { thai, translation, audioUrl, fullIpa, maskedIpa, type, isAnswered } = props;
  const { highlightIndex, highlightIndices = highlightIndex === undefined ? [] : [highlightIndex] } = props;
  const { t } = useTranslation('training');
  const { surface } = useAppTheme();
  const isShort = useShortQuestion();
  const isCompactPhone = useCompactPhoneQuestion();
  const { isPlaying, replay } = useWordAudio(thai, audioUrl);
  const ipaSize = isCompactPhone ? 20 : 24;
  const besideShort = isCompactPhone ? 'before' : 'all';
  return (
    <View
      testID="ipa-fill-blank-hero"
      style={{
        gap: 12,
        padding: trainingHeroPadding(isShort),
        borderRadius: 24,
        backgroundColor: surface.cardBackground,
      }}
    >
      {!isShort && (
        <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
          {t(`ipaFillBlank.trainingLabel.${type}`)}
        </Text>
      )}
      <Text
        accessibilityRole="header"
        style={[
          isCompactPhone ? displayTypography.titleCompact : displayTypography.title,
          { color: surface.text },
        ]}
      >
        {t(`ipaFillBlank.selectCorrect.${type}`)}
      </Text>
      <TrainingHeroStimulus
        testID="ipa-fill-blank-stimulus"
        audioBeside={isShort ? besideShort : 'after'}
        before={
          <View>
            <SelectableThaiText
              text={thai}
              numberOfLines={0}
              fontSize={trainingThaiFontSize(thai, isShort, LARGEST_THAI, isCompactPhone)}
              color={surface.text}
              highlightRanges={getThaiHighlightRanges(thai, highlightIndices)}
              highlightColor={surface.primary}
              style={{ width: '100%' }}
            />
            <Text style={{ fontSize: 15, color: surface.mutedText }}>{translation}</Text>
          </View>
        }
        after={
          isAnswered ? (
            <IpaText testID="ipa-fill-blank-full" fontSize={ipaSize} textAlign="left" color={surface.text}>
              {fullIpa}
            </IpaText>
          ) : (
            <MaskedIpa maskedIpa={maskedIpa} fontSize={ipaSize} />
          )
        }
        audio={
          <AudioPlayButton
            ink
            testID="question-play"
            size={isCompactPhone ? 'sm' : 'md'}
            text={thai}
            accessibilityLabel={t('common.playPronunciation')}
            isPlayingOverride={isPlaying}
            disabledOverride={isPlaying}
            onPressOverride={() => void replay()}
          />
        }
      />
    </View>
  );
}
