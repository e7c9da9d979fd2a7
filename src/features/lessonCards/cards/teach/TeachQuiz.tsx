import { View } from 'react-native';

import type { TeachStep } from '@/features/courseContent/cardTypes';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { MixedThaiText } from './MixedThaiText';

type Quiz = NonNullable<TeachStep['quiz']>;

export function isQuizSolved({ options }: Quiz, chosen: number | null): boolean {
  return chosen !== null && options[chosen].correct === true;
}

interface TeachQuizProps {
  quiz: Quiz;
  locale: LocaleV3;
  /** The place of an option. */
  chosen: number | null;
  onChoose: (index: number) => void;
}

/** Checks whether the step was understood. Wrong answers cost nothing. */
export function TeachQuiz({ quiz, locale, chosen, onChoose }: TeachQuizProps) {
  const { surface } = useAppTheme();
  const isSolved = isQuizSolved(quiz, chosen);
  return (
    <View testID="course-v3-teach-quiz" style={{ gap: 12 }}>
      <MixedThaiText
        text={i18nPick(quiz.question, locale)}
        weight="semibold"
        style={{ fontSize: 18, fontWeight: '600', color: surface.text }}
      />
      {quiz.options.map((option, index) => (
        <QuizOption
          key={index}
          testID={`course-v3-teach-quiz-option-${index}`}
          label={i18nPick(option.label, locale)}
          isCorrect={option.correct === true}
          isChosen={index === chosen}
          isSolved={isSolved}
          onPress={() => onChoose(index)}
        />
      ))}
      {isSolved && !!quiz.feedback && (
        <View
          testID="course-v3-teach-quiz-feedback"
          aria-live="polite"
          style={{ flexDirection: 'row', gap: 8 }}
        >
          <View style={{ marginTop: 3 }}>
            <VelmarionIcon
              name="check_circle"
              size={16}
              color={surface.primaryAccent}
              accessibilityLabel=""
            />
          </View>
          <Text style={{ flex: 1, fontSize: 14, lineHeight: 22, color: surface.mutedText }}>
            {i18nPick(quiz.feedback, locale)}
          </Text>
        </View>
      )}
      {chosen !== null && !isSolved && (
        <Text aria-live="polite" style={{ fontSize: 14, color: surface.dangerText }}>
          {chromeV3(locale).teachQuizRetryHint}
        </Text>
      )}
    </View>
  );
}

interface QuizOptionProps {
  label: string;
  isCorrect: boolean;
  isChosen: boolean;
  isSolved: boolean;
  onPress: () => void;
  testID: string;
}

function QuizOption({ label, isCorrect, isChosen, isSolved, onPress, testID }: QuizOptionProps) {
  const { surface } = useAppTheme();
  const mark: { icon: VelmarionIconName; color: string } = isCorrect
    ? { icon: 'check', color: surface.primaryAccent }
    : { icon: 'close', color: surface.dangerText };
  return (
    <BareButton
      testID={testID}
      {...chosenProps(isChosen)}
      disabled={isSolved}
      onPress={onPress}
      style={({ pressed }) => ({
        minHeight: 56,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 8,
        paddingHorizontal: 16,
        paddingVertical: 12,
        borderRadius: 16,
        borderWidth: 1.5,
        borderColor: isChosen ? mark.color : surface.border,
        backgroundColor: pressed ? surface.pressedBackground : surface.cardBackground,
        opacity: isSolved && !isCorrect ? 0.45 : 1,
      })}
    >
      <MixedThaiText
        text={label}
        weight={isChosen ? 'semibold' : 'regular'}
        style={{
          flexShrink: 1,
          fontSize: 18,
          fontWeight: isChosen ? '600' : '400',
          textAlign: 'center',
          color: surface.text,
        }}
      />
      {isChosen && <VelmarionIcon name={mark.icon} size={18} color={mark.color} accessibilityLabel="" />}
    </BareButton>
  );
}
