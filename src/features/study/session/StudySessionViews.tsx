import { type ReactNode, useState } from 'react';

import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { ExitConfirmModal } from '@/features/lessonKit/session/ExitConfirmModal';
import { LessonLoadingSkeleton } from '@/features/lessonKit/session/LessonLoadingSkeleton';
import { useTranslation } from '@/locales/i18n';
import { useBackHandler } from '@/platform/backHandler/useBackHandler';
import { usePageName } from '@/platform/pageFocus/pageFocus';
import { useScreenFocused } from '@/ui/layout/screenFocus';

import { EmptyView } from './emptyViews';
import { LearnCompletion, ReviewResult } from './resultViews';
import { SessionHeader } from './SessionHeader';
import { leaveSession } from './sessionRoutes';
import type { SessionStage, StudySession } from './sessionState';
import { BlockedView, DrillErrorView, EntryView, UnusableView } from './statusViews';
import { StudyQuestionView } from './StudyQuestionView';
import { useSessionTitle } from './useSessionTitle';

/** Whether somebody who leaves now is asked first. The entry page asks only who didn't press its close button. */
function asksBeforeExit({ stage }: StudySession, isCloseButton: boolean): boolean {
  return stage.kind === 'running' || (stage.kind === 'ready' && !isCloseButton);
}

/** The page of the session's stage, and the way out of it. */
export function StudySessionViews({ session }: { session: StudySession }) {
  const { t } = useTranslation('study');
  const { stage, pendingGraduationKeys } = session;
  /** The stage that the learner wants to leave. A set that ends meanwhile has nothing more to lose. */
  const [leaving, setLeaving] = useState<SessionStage | null>(null);

  const requestExit = (isCloseButton: boolean) => {
    if (asksBeforeExit(session, isCloseButton)) {
      setLeaving(stage);
      return;
    }
    if (stage.kind === 'roundComplete') session.trackCompleted();
    leaveSession();
  };
  useBackHandler(useScreenFocused(), () => requestExit(false));

  const unsaved = pendingGraduationKeys.length;
  return (
    <>
      <StageView session={session} onClose={() => requestExit(true)} />
      <ExitConfirmModal
        visible={leaving === stage}
        title={t('exitModal.title')}
        description={t('session.exitConfirm')}
        subInfoText={unsaved > 0 ? t('learn.pending.title', { count: unsaved }) : undefined}
        continueLabel={t('exitModal.continue')}
        exitLabel={t('session.exit')}
        onCancel={() => setLeaving(null)}
        onConfirm={() => {
          setLeaving(null);
          session.trackAbandoned();
          leaveSession();
        }}
      />
    </>
  );
}

interface StageViewProps {
  session: StudySession;
  onClose: () => void;
}

function StageView({ session, onClose }: StageViewProps) {
  const title = useSessionTitle(session.route);
  usePageName(useScreenFocused() ? title : null);
  const { stage, drillLoadStatus } = session;
  const page = (view: ReactNode, canSwipeBack = false) => (
    <>
      <SessionHeader title={title} onClose={onClose} canSwipeBack={canSwipeBack} />
      {view}
    </>
  );
  switch (stage.kind) {
    case 'loading':
      return page(<LoadingView />, true);
    case 'blocked':
      return page(<BlockedView session={session} message={stage.message} />, true);
    case 'unusable':
      return page(<UnusableView session={session} />, true);
    case 'empty':
      return page(<EmptyView session={session} />, true);
    case 'ready':
      return page(<EntryView session={session} title={title} />);
    case 'roundComplete':
      return page(<ReviewResult session={session} title={title} />);
    case 'complete':
      return page(
        session.kind === 'learn' ? (
          <LearnCompletion session={session} />
        ) : (
          <ReviewResult session={session} title={title} />
        ),
      );
    case 'running':
      if (drillLoadStatus === 'retrying') return page(<LoadingView />);
      if (drillLoadStatus === 'error') return page(<DrillErrorView session={session} />);
      return <StudyQuestionView session={session} title={title} onClose={onClose} />;
  }
}

function LoadingView() {
  const { t } = useTranslation('study');
  return <LessonLoadingSkeleton locale={useContentLocale()} label={t('session.loadingQuestions')} />;
}
