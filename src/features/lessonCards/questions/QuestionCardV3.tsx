import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';

import { contractViolation } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { useWideQuestion, useWideQuestionPane } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooter, useSessionQuestionScreen } from '@/features/lessonKit/frame/sessionFooter';
import { SubmitPressable } from '@/features/lessonKit/questionKit/SubmitPressable';
import type {
  AttemptScoring,
  QuestionVocabIndex,
  QuestionWidgetProps,
  RevealAnswer,
  SpeechResult,
} from '@/features/lessonKit/questions/types';
import { useCourseV3ScrollControl } from '@/features/lessonKit/runtime/runtimeContext';
import { afterTwoFrames } from '@/platform/afterTwoFrames';
import { useClaimFloatingBall } from '@/stores/navigationStore';

import { deriveSenseBack } from './answerFacts';
import { QuestionFeedback, useFeedbackContent } from './QuestionFeedback';
import { COURSE_V3_QUESTION_REGISTRY, WIDE_INACTIVE_CHECK_TYPES } from './questionRegistry';
import { SenseBadge } from './SenseBadge';
import { useAttempts } from './useAttempts';

interface QuestionCardProps extends Omit<CourseV3CardProps<'question'>, 'vocabIndex' | 'onTrainerArtifact'> {
  vocabIndex: QuestionVocabIndex;
  onTrainerArtifact?: CourseV3CardProps['onTrainerArtifact'];
  /** A first answer that is right ends the question at once. */
  skipCorrectFeedback?: boolean;
  /** From now on, right answers get no feedback. */
  onSkipCorrect?: () => void;
  onSuspendWord?: (thai?: string) => void;
  /** The host is busy suspending the word. */
  suspending?: boolean;
  revealAnswer?: RevealAnswer;
  scoring?: AttemptScoring;
  /** "sense" for a new meaning of a known word. */
  learnKind?: string;
}

/** Asks one question, and says how it was answered. Each question needs a card of its own: give it a key. */
export function QuestionCardV3({
  card: { question },
  unit,
  vocabIndex,
  locale,
  levelTheme,
  trainerArtifacts,
  onComplete,
  onAnswer,
  skipCorrectFeedback = false,
  onSkipCorrect,
  onSuspendWord,
  suspending = false,
  revealAnswer,
  scoring = 'completion',
  learnKind,
}: QuestionCardProps) {
  const isWide = useWideQuestion();
  useSessionQuestionScreen();
  useClaimFloatingBall('hidden');
  const attempts = useAttempts({ question, scoring, skipCorrectFeedback, onAnswer, onComplete });
  const { solved, giveUp } = attempts;
  const [speechResult, setSpeechResult] = useState<SpeechResult>();
  // Beside its answers, a question is as low as can be: there its end would push the upper answers out of sight.
  const isAlone = useWideQuestionPane();
  useScrollToEndOnce(solved && isAlone);

  const Widget = COURSE_V3_QUESTION_REGISTRY[question.type] as ComponentType<QuestionWidgetProps> | undefined;
  if (!Widget) {
    contractViolation('mobile question.type 未注册题型组件', {
      questionType: question.type,
      questionId: question.id,
    });
  }
  const senses = deriveSenseBack(question, vocabIndex, locale, learnKind);
  const source = { question, unit, vocabIndex, locale, trainerArtifacts };
  const content = useFeedbackContent({ ...source, ...attempts, senses, speechResult });

  return (
    <View style={{ gap: 16, flexGrow: isWide ? 1 : undefined }}>
      {senses && <SenseBadge senses={senses} locale={locale} />}
      <View testID={`course-v3-question-${question.type}`} style={{ flexGrow: isWide ? 1 : undefined }}>
        <Widget
          {...source}
          levelTheme={levelTheme}
          onAttempt={attempts.onAttempt}
          onSpeechResult={setSpeechResult}
          solved={solved}
          scoring={scoring}
          revealAnswer={
            revealAnswer && {
              label: revealAnswer.label,
              onReveal() {
                giveUp();
                revealAnswer.onReveal();
              },
            }
          }
        />
      </View>
      {isWide && !solved && WIDE_INACTIVE_CHECK_TYPES.has(question.type) && (
        <SessionFooter>
          <SubmitPressable
            disabled
            onPress={() => {}}
            levelTheme={levelTheme}
            label={chromeV3(locale).submit}
            testID="course-v3-check-inactive"
          />
        </SessionFooter>
      )}
      {solved && (
        <QuestionFeedback
          content={content}
          actions={{
            onContinue: onComplete,
            onSkipCorrect: suspending ? undefined : onSkipCorrect,
            onSuspendWord,
            continueDisabled: suspending,
          }}
        />
      )}
    </View>
  );
}

/** The feedback takes room from the question: its end, with the answers, stays in sight. */
function useScrollToEndOnce(isDue: boolean) {
  const scrollToEnd = useCourseV3ScrollControl();
  useEffect(() => {
    if (isDue) return afterTwoFrames(scrollToEnd);
  }, [isDue, scrollToEnd]);
}
