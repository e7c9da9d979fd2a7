import { useState } from 'react';
import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooter } from '@/features/lessonKit/frame/sessionFooter';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionHero } from '@/features/lessonKit/questionKit/QuestionHero';
import { SubmitPressable } from '@/features/lessonKit/questionKit/SubmitPressable';
import { useQuestionDisplayPolicy, useStudyShowIpa } from '@/features/lessonKit/questions/displayPolicy';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { checkButton } from '../checkButton';
import { shuffleOnce } from '../shuffleOnce';
import { type AssembleType, deriveMaterial } from './assembleMaterial';
import { assembleStimulus } from './assembleStimulus';
import { PieceChip, usePieceChipSize } from './PieceChip';

interface Chip {
  /** Tells chips with the same text apart. */
  id: number;
  text: string;
}

const CHIP_GAP = 8;

/** The learner builds a sentence or a word out of pieces. */
export function AssembleQuestion(props: QuestionWidgetProps<AssembleType>) {
  return <Assembly key={props.question.id} {...props} />;
}

function Assembly({
  question,
  unit,
  vocabIndex,
  locale,
  levelTheme,
  onAttempt,
  solved,
  revealAnswer,
}: QuestionWidgetProps<AssembleType>) {
  const isWide = useWideQuestion();
  const policy = useQuestionDisplayPolicy();
  const showIpa = useStudyShowIpa();
  const material = deriveMaterial(question, unit, vocabIndex);
  const { correctPieces } = material;
  const [bank] = useState(() =>
    shuffleOnce([...correctPieces, ...(question.distractors ?? [])].map((text, id): Chip => ({ id, text }))),
  );
  const [answer, setAnswer] = useState<Chip[]>([]);
  const [isWrong, setWrong] = useState(false);

  const change = (next: Chip[]) => {
    if (solved) return;
    setAnswer(next);
    setWrong(false);
  };

  const check = () => {
    if (solved) return;
    if (answer.length === 0) {
      revealAnswer?.onReveal();
      return;
    }
    const texts = answer.map(({ text }) => text);
    const isRight =
      texts.length === correctPieces.length && texts.every((text, index) => text === correctPieces[index]);
    setWrong(!isRight);
    onAttempt(isRight, isRight ? undefined : texts.join(' '), texts);
  };
  const button = checkButton(answer.length > 0, revealAnswer, locale);

  return (
    <>
      <QuestionBody
        phoneFit={!isWrong && !solved}
        hero={
          <QuestionHero
            question={question}
            locale={locale}
            audioOnly={question.type === 'assemble_audio' && !solved}
          >
            {assembleStimulus({ type: question.type, material, locale, solved, policy, showIpa })}
          </QuestionHero>
        }
      >
        <AnswerBox
          answer={answer}
          isWrong={isWrong}
          solved={solved}
          hint={chromeV3(locale).assembleHint}
          onTakeBack={(chip) => change(answer.filter((placed) => placed !== chip))}
        />
        <View
          testID="course-v3-assemble-bank"
          style={{
            flexDirection: 'row',
            flexWrap: 'wrap',
            gap: CHIP_GAP,
            justifyContent: isWide ? 'center' : undefined,
          }}
        >
          {bank.map((chip, index) => (
            <BankChip
              key={chip.id}
              text={chip.text}
              isUsed={answer.includes(chip)}
              solved={solved}
              onPress={() => change([...answer, chip])}
              testID={`course-v3-assemble-choice-${index}`}
            />
          ))}
        </View>
      </QuestionBody>
      <SessionFooter>
        <SubmitPressable
          onPress={check}
          disabled={solved || button.disabled}
          levelTheme={levelTheme}
          label={solved ? chromeV3(locale).done : button.label}
          testID={button.testID}
        />
      </SessionFooter>
    </>
  );
}

interface AnswerBoxProps {
  answer: Chip[];
  isWrong: boolean;
  solved: boolean;
  /** Shown while the box is empty. */
  hint: string;
  onTakeBack: (chip: Chip) => void;
}

function AnswerBox({ answer, isWrong, solved, hint, onTakeBack }: AnswerBoxProps) {
  const { surface } = useAppTheme();
  const colors = usePlacedColors(isWrong, solved);
  const { height } = usePieceChipSize();
  return (
    <View
      testID="course-v3-assemble-answer-box"
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignItems: 'center',
        alignContent: 'center',
        gap: CHIP_GAP,
        minHeight: height + 24,
        padding: 12,
        borderRadius: 24,
        backgroundColor: surface.cardBackground,
      }}
    >
      {answer.length === 0 && (
        <Text style={{ flexShrink: 1, paddingHorizontal: 8, fontSize: 14, color: surface.mutedText }}>
          {hint}
        </Text>
      )}
      {answer.map((chip, index) => (
        <PieceChip
          key={chip.id}
          {...colors}
          text={chip.text}
          disabled={solved}
          onPress={() => onTakeBack(chip)}
          testID={`course-v3-assemble-answer-${index}`}
        />
      ))}
    </View>
  );
}

function usePlacedColors(isWrong: boolean, solved: boolean) {
  const { surface } = useAppTheme();
  const { success, danger } = useStatusTonal();
  if (!isWrong && !solved) {
    return { color: surface.text, background: surface.cardBackground, border: surface.primary };
  }
  const { on, container } = isWrong ? danger : success;
  return { color: on, background: container, border: container };
}

interface BankChipProps {
  text: string;
  isUsed: boolean;
  solved: boolean;
  onPress: () => void;
  testID: string;
}

function BankChip({ text, isUsed, solved, onPress, testID }: BankChipProps) {
  const { surface } = useAppTheme();
  return (
    <PieceChip
      text={text}
      color={isUsed ? surface.mutedText : surface.text}
      background={surface.cardBackground}
      border={surface.border}
      pressedOpacity={0.85}
      faded={isUsed}
      disabled={isUsed || solved}
      onPress={onPress}
      testID={testID}
    />
  );
}
