/** The results of this screen's sessions, and where they lead. */
import { useRouter } from 'expo-router';

import { useTranslation } from '@/locales/i18n';

import { LearnCompleteView } from './LearnCompleteView';
import { leaveSession, replaceSession, restartSession } from './sessionRoutes';
import type { StudySession } from './sessionState';
import { StudySessionResult } from './StudySessionResult';

interface ViewProps {
  session: StudySession;
}

export function ReviewResult({ session, title }: ViewProps & { title: string }) {
  const { t } = useTranslation('study');
  const { route, stage, payload, wrongQuestions, drillQueue, drillStats, xpEarned } = session;
  const totalCount = payload?.questions.length ?? 0;
  const score = drillQueue
    ? { correctCount: drillStats.correct, totalCount: drillStats.answered }
    : { correctCount: totalCount - wrongQuestions.length, totalCount };
  const moves =
    stage.kind === 'roundComplete'
      ? {
          retryLabel: t('roundComplete.retryWrong'),
          onRetry: session.retryWrongQuestions,
          continueLabel: t('roundComplete.endStudy'),
          onContinue: session.endStudyNow,
        }
      : {
          retryLabel: t('complete.tryAgain'),
          onRetry: () => {
            const { questionType, wordListId, mode } = route;
            replaceSession({ questionType, wordListId, mode });
          },
          continueLabel: t('session.backToHome'),
          onContinue: leaveSession,
        };
  return <StudySessionResult title={title} xpEarned={xpEarned} {...score} {...moves} />;
}

export function LearnCompletion({ session }: ViewProps) {
  const router = useRouter();
  const { route, graduatedKeys, pendingGraduationKeys, isRetryingPending } = session;
  return (
    <LearnCompleteView
      learnedCount={graduatedKeys.length}
      pendingCount={pendingGraduationKeys.length}
      isRetryingPending={isRetryingPending}
      onRetryPending={() => void session.retryPendingGraduations()}
      onLearnMore={() => restartSession(route, 'learn', true)}
      onGoReview={() => restartSession({}, 'review')}
      onBackHome={() => router.dismissTo('/(tabs)/(home)')}
    />
  );
}
