import { useEffect } from 'react';
import type { ViewStyle } from 'react-native';

import { useFeedbackContextStore } from '@/features/lessonKit/feedback/feedbackContextStore';
import { useHeaderProgressWidth } from '@/features/lessonKit/frame/questionLayout';
import { ProgressSection } from '@/features/lessonKit/session/ProgressSection';
import { useTranslation } from '@/locales/i18n';
import type { ReportContext } from '@/services/telemetry';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { TrainingMode } from './types';

/** For what stands in place of a session's title. */
export function useQuizProgressStyle(inHeader: boolean): ViewStyle | undefined {
  const width = useHeaderProgressWidth();
  return inHeader ? { width, padding: 0, paddingHorizontal: 0 } : undefined;
}

interface TrainingHeaderProps {
  /** From 0. */
  currentIndex: number;
  totalQuestions: number;
  mode: TrainingMode;
  /** Adds a button that reports what is wrong with this word. */
  reportContext?: ReportContext;
  inHeader: boolean;
}

/** How far a session has come, and the place that reports of this question name. */
export function TrainingHeader(props: TrainingHeaderProps) {
  const { currentIndex, totalQuestions, mode, reportContext, inHeader } = props;
  const { t } = useTranslation('training');
  const { surface } = useAppTheme();
  const style = useQuizProgressStyle(inHeader);

  useEffect(() => {
    const { setFeedbackContext } = useFeedbackContextStore.getState();
    setFeedbackContext({ area: 'training', mode, index: currentIndex });
    return () => setFeedbackContext(null);
  }, [mode, currentIndex]);

  const current = currentIndex + 1;
  const isEndless = mode === 'continuous';
  return (
    <ProgressSection
      current={current}
      total={isEndless ? undefined : totalQuestions}
      accessibilityLabel={
        isEndless
          ? t('ipaFillBlank.completedCount', { count: current })
          : t('quizProgress.progress', { current, total: totalQuestions })
      }
      color={surface.text}
      reportContext={reportContext}
      inHeader={inHeader}
      style={style}
    />
  );
}
