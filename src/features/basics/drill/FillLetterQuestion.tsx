import { View } from 'react-native';

import { useAnswersBeside } from '@/features/lessonKit/frame/questionLayout';
import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';
import { useWebNumberKeys } from '@/features/lessonKit/questionKit/webKeys';
import { consonantClassColor } from '@/features/words/scriptColors';
import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { thaiLetterDisplayForm } from '@/ui/thai/glyphRules';
import { IpaText } from '@/ui/thai/IpaText';
import { useBasicsMeaning } from '@/ui/thai/script/useBasicsMeaning';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ToneContour } from '../ToneContour';
import { BlankedWord } from './BlankedWord';
import { AudioFailedNote, DrillHero, DrillPlayButton } from './DrillAudioHero';
import { cellFor, type DrillQuestionProps, optionState } from './questionProps';
import type { DrillOption, FillQuestion } from './types';
import { useDrillAudio } from './useDrillAudio';

const MARK_SIZE = 44;
/** Beside the word, where four options are in two rows. */
const MARK_SIZE_BESIDE = 36;

/** The learner finds the letter or vowel sign that a word lacks. */
export function FillLetterQuestion(props: DrillQuestionProps<FillQuestion>) {
  const { question, selectedId, onAnswer } = props;
  const { options, kind } = question;
  const isOpen = selectedId === null;
  const markSize = useAnswersBeside() ? MARK_SIZE_BESIDE : MARK_SIZE;
  useWebNumberKeys(options.length, (index) => onAnswer(options[index].id), isOpen);
  return (
    <QuestionBody phoneFit={isOpen} hero={<FillHero question={question} answered={!isOpen} />}>
      <OptionGrid layout="compact">
        {options.map((option) => {
          const state = optionState(option, props);
          const isPlain = !state.isSelected && !state.isCorrect;
          return (
            <View key={option.id} style={cellFor(options.length)}>
              <QuestionOption
                {...state}
                text={kind === 'fill-vowel' ? thaiLetterDisplayForm(option.thai) : option.thai}
                thaiSize={kind === 'fill-vowel' ? markSize : undefined}
                footer={(color) => (
                  <OptionFooter option={option} color={color} isPlain={isPlain} isShown={!isOpen} />
                )}
              />
            </View>
          );
        })}
      </OptionGrid>
    </QuestionBody>
  );
}

function FillHero({ question, answered }: { question: FillQuestion; answered: boolean }) {
  const { word, kind, explanation } = question;
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const meaningOf = useBasicsMeaning();
  const isLow = useAnswersBeside();
  // The written word says enough to go on without its sound.
  const { failed, playPrompt } = useDrillAudio(word.audioUrl);
  return (
    <DrillHero
      gap={16}
      prompt={kind === 'fill-consonant' ? t('drill.promptFillConsonant') : t('drill.promptFillVowel')}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 16 }}>
        <DrillPlayButton size={isLow ? 48 : 72} iconSize={28} onPlay={playPrompt} />
        <View style={{ flex: 1 }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
            <IpaText fontSize={32} color={surface.text} textAlign="left" style={{ flexShrink: 1 }}>
              {word.ipa}
            </IpaText>
            {explanation.kind === 'consonant' && (
              <ToneContour isNamed tone={explanation.tone} size={24} color={surface.mutedText} />
            )}
          </View>
          <Text style={{ fontSize: 14, color: surface.mutedText }}>{meaningOf(word.meaning)}</Text>
        </View>
      </View>
      {failed && <AudioFailedNote />}
      <BlankedWord question={question} answered={answered} />
    </DrillHero>
  );
}

interface OptionFooterProps {
  option: DrillOption;
  /** Of the option's text. */
  color: string;
  /** Neither chosen nor right. */
  isPlain: boolean;
  isShown: boolean;
}

/** Holds a line's place, so that nothing moves when it shows. */
const BLANK_LINE = '\u00A0';

/** After the answer: a letter's class, or a vowel's sound. */
function OptionFooter({ option, color, isPlain, isShown }: OptionFooterProps) {
  const { id, ipa, letterClass } = option;
  const { isDark } = useAppTheme();
  if (!letterClass) {
    return (
      <IpaText fontSize={13} color={color}>
        {isShown ? ipa : BLANK_LINE}
      </IpaText>
    );
  }
  return (
    <Text
      testID={isShown ? `basics-drill-option-${id}-class` : undefined}
      style={{ fontSize: 13, color: isPlain ? consonantClassColor(letterClass, isDark) : color }}
    >
      {isShown ? letterClass : BLANK_LINE}
    </Text>
  );
}
