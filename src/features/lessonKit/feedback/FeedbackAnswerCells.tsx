import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';

import { ANSWER_TEXT_SIZE, wrongAnswerLine } from './answerCellLayout';
import { lookupOnPress } from './lookUpAnswer';

export type BigThaiWeight = '500' | '600';

interface FeedbackAnswerCellsProps {
  userAnswer?: string;
  correctAnswer: string;
  correctMeaning?: string;
  /** One above the other. */
  stack: boolean;
  bigThaiWeight: BigThaiWeight;
}

/** The learner's answer beside the right one. */
export function FeedbackAnswerCells({
  userAnswer,
  correctAnswer,
  correctMeaning,
  stack,
  bigThaiWeight,
}: FeedbackAnswerCellsProps) {
  const { t } = useTranslation('study');
  const shared = { stack, bigThaiWeight };
  return (
    <View testID="feedback-answer-cells" style={{ flexDirection: stack ? 'column' : 'row', gap: 8 }}>
      {userAnswer !== undefined && (
        <AnswerCell
          {...shared}
          testID="feedback-user-answer"
          caption={t('feedback.yourAnswer')}
          answer={userAnswer}
          isStruck
        />
      )}
      <AnswerCell
        {...shared}
        testID="feedback-correct-answer"
        caption={t('feedback.correctAnswer')}
        answer={correctAnswer}
        meaning={correctMeaning}
      />
    </View>
  );
}

interface AnswerCellProps {
  testID: string;
  caption: string;
  answer: string;
  meaning?: string;
  isStruck?: boolean;
  stack: boolean;
  bigThaiWeight: BigThaiWeight;
}

function AnswerCell({
  testID,
  caption,
  answer,
  meaning,
  isStruck = false,
  stack,
  bigThaiWeight,
}: AnswerCellProps) {
  const { on } = useTonal();
  const lookUp = lookupOnPress(answer);
  const label = { color: hexToRgba(on, ON_ALPHA.label) };
  const text = (
    <ThaiRNText
      style={{
        fontSize: ANSWER_TEXT_SIZE,
        fontWeight: bigThaiWeight,
        color: on,
        textDecorationLine: isStruck ? wrongAnswerLine(answer) : 'none',
      }}
    >
      {answer}
    </ThaiRNText>
  );
  return (
    <View
      testID={testID}
      style={[
        {
          gap: 2,
          paddingVertical: 14,
          paddingHorizontal: 16,
          borderRadius: 16,
          backgroundColor: hexToRgba(on, ON_ALPHA.cell),
        },
        !stack && { flex: 1 },
      ]}
    >
      <Text style={[label, { fontSize: 12 }]}>{caption}</Text>
      {lookUp ? (
        <BareButton hitSlop={6} onPress={lookUp} style={{ alignSelf: 'flex-start' }}>
          {text}
        </BareButton>
      ) : (
        text
      )}
      {!!meaning && <Text style={[label, { fontSize: 14 }]}>{meaning}</Text>}
    </View>
  );
}
