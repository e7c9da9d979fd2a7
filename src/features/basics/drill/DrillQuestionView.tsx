import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooter } from '@/features/lessonKit/frame/sessionFooter';
import { useWebEnterKey } from '@/features/lessonKit/questionKit/webKeys';
import { TrainingAnswerFeedback } from '@/features/training/session/TrainingAnswerFeedback';
import { TrainingQuestionShell } from '@/features/training/session/TrainingQuestionShell';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import { DrillReplayFeedback } from './DrillReplayFeedback';
import { optionOf } from './drillRun';
import { FillExplanationFeedback } from './FillExplanationFeedback';
import { FillLetterQuestion } from './FillLetterQuestion';
import { ListenDrillQuestion } from './ListenDrillQuestion';
import { PictureChoiceQuestion } from './PictureChoiceQuestion';
import type { DrillQuestionProps } from './questionProps';
import type { DrillQuestion } from './types';

interface DrillQuestionViewProps extends DrillQuestionProps<DrillQuestion> {
  onSkip: () => void;
  onContinue: () => void;
}

/** One question with its answer. */
export function DrillQuestionView({ onSkip, onContinue, ...props }: DrillQuestionViewProps) {
  const { question, selectedId } = props;
  const isWide = useWideQuestion();
  const isAnswered = selectedId !== null;
  // On wide windows the feedback hears the key.
  useWebEnterKey(onContinue, isAnswered && !isWide);
  return (
    <TrainingQuestionShell
      questionKey={question.id}
      questionType={`basics-${question.kind}`}
      phoneFit
      onSkip={isAnswered ? undefined : onSkip}
      after={
        isAnswered && <DrillFeedback question={question} chosenId={selectedId} onContinue={onContinue} />
      }
    >
      <QuestionWidget {...props} />
      {isWide && !isAnswered && <CheckPlaceholder />}
    </TrainingQuestionShell>
  );
}

function QuestionWidget({ question, ...props }: DrillQuestionProps<DrillQuestion>) {
  switch (question.type) {
    case 'listen':
      return <ListenDrillQuestion question={question} {...props} />;
    case 'picture':
      return <PictureChoiceQuestion question={question} {...props} />;
    case 'fill':
      return <FillLetterQuestion question={question} {...props} />;
  }
}

/** A tap on an option is the answer; the button only keeps the footer as it is elsewhere. */
function CheckPlaceholder() {
  const { t } = useTranslation('training');
  return (
    <SessionFooter>
      <PrimaryButton tone="primary" decorative disabled testID="training-check-inactive">
        {t('common.check')}
      </PrimaryButton>
    </SessionFooter>
  );
}

interface DrillFeedbackProps {
  question: DrillQuestion;
  chosenId: string;
  onContinue: () => void;
}

function DrillFeedback({ question, chosenId, onContinue }: DrillFeedbackProps) {
  const chosen = optionOf(question, chosenId);
  const correct = optionOf(question, question.answerId);
  const isCorrect = chosen === correct;
  const replay = isCorrect ? undefined : <DrillReplayFeedback chosen={chosen} correct={correct} />;
  return (
    <TrainingAnswerFeedback
      isCorrect={isCorrect}
      correctAnswer={correct.thai}
      userAnswer={isCorrect ? undefined : chosen.thai}
      questionType={`basics-${question.kind}`}
      showWordInfoSummary={false}
      customContent={question.type === 'fill' ? <FillExplanationFeedback question={question} /> : replay}
      onContinue={onContinue}
    />
  );
}
