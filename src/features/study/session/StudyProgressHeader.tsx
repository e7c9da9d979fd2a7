import type { ReactNode } from 'react';

import { useHeaderProgressWidth } from '@/features/lessonKit/frame/questionLayout';
import { LessonHeader } from '@/features/lessonKit/session/LessonHeader';
import { ProgressSection } from '@/features/lessonKit/session/ProgressSection';
import { useTranslation } from '@/locales/i18n';
import type { StudySettingsFlags } from '@/shell/slots';
import { useSwipeOutLock } from '@/ui/layout/useSwipeOutLock';

import { MarkKnownButton } from '../learn/MarkKnownButton';
import { focusDisplayTogglesFor } from '../settings/focusDisplay';
import { StudySettingsButton } from '../settings/StudySettingsButton';
import { learnFlowIntroducedCount } from './learnFlow';
import type { StudySession } from './sessionState';

interface StudyProgressHeaderProps {
  session: StudySession;
  title: string;
  onClose: () => void;
}

function settingsOf({ kind, route }: StudySession): StudySettingsFlags {
  const { questionType, mode } = route;
  const isLearn = kind === 'learn';
  const asksToWrite = questionType === 'chinese-to-write' || (!questionType && !isLearn);
  return {
    focusDisplayToggles: focusDisplayTogglesFor(questionType),
    showStudyIpa: !questionType,
    showReviewWriting: !questionType && !isLearn,
    showReviewSession: mode === 'review',
    showLearnOrder: isLearn,
    typingHintsContext: asksToWrite ? 'writing' : undefined,
  };
}

function useProgress({ learnFlow, drillQueue, drillStats, questions, currentIndex }: StudySession) {
  const { t } = useTranslation('study');
  const total = questions.length;
  if (learnFlow) {
    const current = learnFlowIntroducedCount(learnFlow);
    return { current, total, countLabel: t('learn.itemProgress', { current, total }) };
  }
  if (drillQueue) {
    const { answered } = drillStats;
    return { current: answered, countLabel: t('session.answeredCount', { count: answered }) };
  }
  return { current: currentIndex + 1, total };
}

export function StudyProgressHeader({ session, title, onClose }: StudyProgressHeaderProps) {
  useSwipeOutLock(true);
  const progressWidth = useHeaderProgressWidth();
  const progress = useProgress(session);
  const trailing: ReactNode = session.learnFlow?.current?.kind === 'study' && (
    <MarkKnownButton session={session} />
  );
  return (
    <LessonHeader
      onClose={onClose}
      gestureEnabled={false}
      title={
        <ProgressSection
          inHeader
          {...progress}
          accessibilityLabel={title}
          progressTrailing={trailing}
          fillTestID="study-progress"
          style={{ width: progressWidth, paddingHorizontal: 0 }}
        />
      }
      right={<StudySettingsButton {...settingsOf(session)} />}
    />
  );
}
