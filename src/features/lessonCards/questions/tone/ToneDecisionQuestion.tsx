import { useState } from 'react';
import { View } from 'react-native';

import { useShortWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import { COMPACT_CELL, THREE_COLUMN_CELL } from '@/features/lessonKit/questionKit/optionSizes';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionHero } from '@/features/lessonKit/questionKit/QuestionHero';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { isSecondTap } from '@/ui/buttons/doubleTap';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { requireWord } from '../unitReferences';
import { toneDecisionStrings } from './toneDecisionTexts';
import { buildSteps, labelOfRightOption, type ToneDecisionStep } from './toneSteps';

type WrongPicks = Partial<Record<ToneDecisionStep['key'], string[]>>;

/** Leads the learner through the tone rule. Only the tone itself, the last choice, counts. */
export function ToneDecisionQuestion({
  question,
  vocabIndex,
  locale,
  onAttempt,
  solved,
}: QuestionWidgetProps<'tone_decision'>) {
  const { thai } = requireWord(
    vocabIndex,
    question,
    question.targetSlug,
    'tone_decision targetSlug 未命中词汇池',
  );
  const steps = buildSteps(question.decision, toneDecisionStrings(locale));
  const [current, setCurrent] = useState(question.presetMark ? 1 : 0);
  const [wrongPicks, setWrongPicks] = useState<WrongPicks>({});
  const [pickedTone, setPickedTone] = useState<string>();
  const step = solved ? steps.at(-1) : steps.at(current);

  const pick = ({ key, correct }: ToneDecisionStep, { value, label }: ToneDecisionStep['options'][0]) => {
    if (solved) return;
    if (key === 'tone') {
      setPickedTone(value);
      setCurrent(steps.length);
      onAttempt(value === correct, label, value);
    } else if (value === correct) {
      setCurrent(current + 1);
    } else {
      setWrongPicks({ ...wrongPicks, [key]: [...(wrongPicks[key] ?? []), value] });
    }
  };

  return (
    <QuestionBody
      hero={
        <QuestionHero question={question} locale={locale}>
          <ToneTarget
            thai={thai}
            trail={steps
              .slice(0, current)
              .filter(({ key }) => key !== 'tone')
              .map(labelOfRightOption)}
          />
        </QuestionHero>
      }
    >
      {step && (
        <StepBlock
          key={step.key}
          step={step}
          solved={solved}
          pickedTone={pickedTone}
          wrongPicks={wrongPicks[step.key] ?? []}
          onPick={(option) => pick(step, option)}
        />
      )}
    </QuestionBody>
  );
}

interface StepBlockProps {
  step: ToneDecisionStep;
  solved: boolean;
  pickedTone?: string;
  wrongPicks: string[];
  onPick: (option: ToneDecisionStep['options'][0]) => void;
}

function StepBlock({ step, solved, pickedTone, wrongPicks, onPick }: StepBlockProps) {
  const { surface } = useAppTheme();
  const { key, prompt, options, correct } = step;
  const cell = options.length <= 2 ? COMPACT_CELL : THREE_COLUMN_CELL;
  return (
    <View style={{ gap: 12 }}>
      <Text style={{ fontSize: 13, fontWeight: '500', color: surface.mutedText }}>{prompt}</Text>
      <OptionGrid layout="compact">
        {options.map((option) => {
          const { value, label } = option;
          const isWrongPick = wrongPicks.includes(value);
          return (
            <View key={value} style={cell}>
              <QuestionOption
                text={label}
                thaiFont={key === 'mark' && value !== 'none'}
                isSelected={key === 'tone' ? value === pickedTone : isWrongPick}
                isCorrect={value === correct}
                isChecked={key === 'tone' ? solved : isWrongPick}
                // By the second tap, the next step's options stand here.
                onPress={(event) => !isSecondTap(event) && onPick(option)}
                testID={`course-v3-tone-${key}-${value}`}
              />
            </View>
          );
        })}
      </OptionGrid>
    </View>
  );
}

interface ToneTargetProps {
  thai: string;
  /** What has been decided so far. */
  trail: string[];
}

export function ToneTarget({ thai, trail }: ToneTargetProps) {
  const { on } = useTonal();
  const { isDark } = useAppTheme();
  const fontSize = useShortWideQuestion() ? 48 : displayTypography.thaiLg.fontSize;
  return (
    <View style={{ gap: 12 }}>
      <ThaiRNText
        preserveLineHeight
        style={{ fontSize, lineHeight: 2 * fontSize, fontWeight: isDark ? '500' : '600', color: on }}
      >
        {thai}
      </ThaiRNText>
      {trail.length > 0 && (
        <View testID="course-v3-tone-trail" style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {trail.map((label) => (
            <View
              key={label}
              style={{
                height: 30,
                justifyContent: 'center',
                paddingHorizontal: 12,
                borderRadius: 999,
                backgroundColor: hexToRgba(on, ON_ALPHA.chip),
              }}
            >
              <ThaiRNText style={{ fontSize: 13, fontWeight: '500', color: on }}>{label}</ThaiRNText>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}
