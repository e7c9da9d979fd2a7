import { useEffect, useState } from 'react';
import { View } from 'react-native';

import type { CourseV3ChoiceOption } from '@/features/courseContent/cardTypes';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { QuestionLayout } from '@/features/lessonKit/questionKit/QuestionLayout';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';
import { useWebNumberKeys } from '@/features/lessonKit/questionKit/webKeys';
import { useQuestionDisplayPolicy, useStudyShowIpa } from '@/features/lessonKit/questions/displayPolicy';
import type { QuestionVocabIndex, QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { captureError } from '@/services/telemetry';

import { checkButton } from '../checkButton';
import { choiceMaterial, type ChoiceType } from './choiceMaterial';
import { ChoiceOptionGrid } from './ChoiceOptionGrid';
import { choiceStimulus, isHeardOnly } from './choiceStimulus';
import { optionDisplayText, optionLabel, THAI_OPTION_TYPES } from './optionText';

const pictureOf = (option: CourseV3ChoiceOption, vocabIndex: QuestionVocabIndex) =>
  option.imageUrl || vocabIndex.get(option.slug ?? '')?.imageUrl || undefined;

/** The learner picks one of several answers, and has it checked. */
export function ChoiceQuestion({
  question,
  unit,
  vocabIndex,
  locale,
  levelTheme,
  onAttempt,
  solved,
  revealAnswer,
}: QuestionWidgetProps<ChoiceType>) {
  const { type, options } = question;
  const policy = useQuestionDisplayPolicy();
  const showIpa = useStudyShowIpa();
  const isWide = useWideQuestion();
  const [chosenId, setChosenId] = useState<string>();
  const chosen = options.find(({ id }) => id === chosenId);
  const material = choiceMaterial(question, unit, vocabIndex);
  useLeakReport(material.isLeaking, question.id, material.target?.slug);

  const pictures = options.map((option) => pictureOf(option, vocabIndex));
  // A row of pictures can't have gaps.
  const hasImages = isWide ? pictures.every(Boolean) : pictures.some(Boolean);

  const choose = (option: CourseV3ChoiceOption) => {
    if (!solved) setChosenId(option.id);
  };
  useWebNumberKeys(options.length, (index) => choose(options[index]), !solved);

  const check = () => {
    if (solved) return;
    if (chosen) onAttempt(chosen.isCorrect, optionLabel(chosen, type, vocabIndex, locale), chosen.id);
    else revealAnswer?.onReveal();
  };
  const button = checkButton(chosen !== undefined, revealAnswer, locale);

  return (
    <QuestionLayout
      question={question}
      locale={locale}
      levelTheme={levelTheme}
      audioOnly={isHeardOnly({ type, policy, showIpa })}
      questionCard={choiceStimulus({ type, material, locale, solved, policy, showIpa })}
      options={
        <ChoiceOptionGrid hasImages={hasImages} count={options.length}>
          {({ style, imageSize }) =>
            options.map((option, index) => (
              <View key={option.id} style={style}>
                <QuestionOption
                  text={optionDisplayText(option, type, vocabIndex, locale)}
                  imageUrl={hasImages ? pictures[index] : undefined}
                  imageSize={imageSize}
                  thaiFont={THAI_OPTION_TYPES.has(type)}
                  isSelected={option === chosen}
                  isCorrect={option.isCorrect}
                  isChecked={solved}
                  onPress={() => choose(option)}
                  testID={`course-v3-option-${option.id}`}
                />
              </View>
            ))
          }
        </ChoiceOptionGrid>
      }
      isChecked={solved}
      onCheck={check}
      checkDisabled={button.disabled}
      checkLabel={button.label}
      checkTestID={button.testID}
    />
  );
}

/** Tells the content's authors; the learner only misses the word. */
function useLeakReport(isLeaking: boolean, questionId: string, targetSlug: string | undefined) {
  useEffect(() => {
    if (!isLeaking) return;
    const message = `course-v3: concept_choice targetSlug 泄题 (${questionId})`;
    captureError(new Error(message), 'validation', { questionId, targetSlug });
  }, [isLeaking, questionId, targetSlug]);
}
