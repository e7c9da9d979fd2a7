import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { View } from 'react-native';

import { DevRevisionBadge } from '@/features/course/components/DevRevisionBadge';
import { checkSubLessonUnlockV3, parseProgressState } from '@/features/course/progressRules';
import { LessonLockedView } from '@/features/course/unit/LessonLockedView';
import { useUnitOpener } from '@/features/course/unit/useUnitDetail';
import { saveFinishedLesson } from '@/features/course/unsavedLessons';
import { i18nPick } from '@/features/courseContent/contract';
import {
  courseV3LearnRoute,
  courseV3LevelRoute,
  courseV3UnitRoute,
} from '@/features/courseContent/courseRoutes';
import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3OpenedUnit } from '@/features/courseContent/types';
import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { CourseV3RuntimeProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { LessonHeader } from '@/features/lessonKit/session/LessonHeader';
import { LessonLoadingSkeleton } from '@/features/lessonKit/session/LessonLoadingSkeleton';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { usePageName } from '@/platform/pageFocus/pageFocus';
import { ApiError } from '@/services/apiClient';
import { audioService } from '@/services/audio/audioService';
import { useApi } from '@/services/useApi';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { goBackOr } from '@/shell/routing/goBackOr';
import { useNavigationStore } from '@/stores/navigationStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { ErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { useScreenFocused } from '@/ui/layout/screenFocus';
import { StatusScaffold } from '@/ui/states/StatusScaffold';
import { useFailureText } from '@/ui/states/useFailureText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { COURSE_V3_CARD_REGISTRY } from '../cards/cardRegistry';
import { LearningFlowV3Mobile } from './LearningFlow';
import type { LessonCompletionSummary, LessonPersistResult } from './lessonSummary';
import { useLessonActions } from './useLessonActions';

/** The page of one lesson. */
export function CourseV3LearnScreen() {
  const { unitId = '', subOrder = '' } = useLocalSearchParams<{ unitId?: string; subOrder?: string }>();
  const order = Number.parseInt(subOrder, 10);
  useLessonSurroundings();
  // Most lessons begin with a question, and in browsers its code is a download of its own.
  useEffect(() => COURSE_V3_CARD_REGISTRY.question?.preload?.(), []);
  return <Lesson key={`${unitId}/${order}`} unitId={unitId} order={order} />;
}

/** A swipe must not leave a lesson, and leaving ends its sound. */
function useLessonSurroundings() {
  const isFocused = useScreenFocused();
  useEffect(() => {
    if (!isFocused) return;
    const { lockCourseGesture, unlockCourseGesture } = useNavigationStore.getState();
    lockCourseGesture();
    return unlockCourseGesture;
  }, [isFocused]);
  useEffect(() => () => void audioService.stop(), []);
}

interface LessonProps {
  unitId: string;
  order: number;
}

const leaveLesson = (unitId: string) => goBackOr(courseV3UnitRoute(unitId));

function Lesson({ unitId, order }: LessonProps) {
  const { t } = useTranslation(['course', 'study']);
  const locale = useContentLocale();
  const { open, userId } = useUnitOpener(unitId);
  const load = async (): Promise<CourseV3OpenedUnit> => {
    if (!(order >= 1)) throw new Error(t('course:error.stepLoadFailed'));
    return open();
  };
  const { data, isLoading, errorInstance, refetch } = useApi(load, [order, unitId, userId]);
  const failure = useFailureText(errorInstance);

  if (data) {
    // A lesson has no way out but its own: one that breaks still needs it.
    return (
      <ErrorBoundary
        renderFailure={(onRetry) => <FailedLesson unitId={unitId} message={null} onRetry={onRetry} />}
      >
        <OpenedLesson opened={data} unitId={unitId} order={order} />
      </ErrorBoundary>
    );
  }
  if (errorInstance instanceof ApiError && errorInstance.problem?.code === 'REQUIRES_PREVIOUS') {
    return <LockedUnit />;
  }
  if (isLoading) {
    return (
      <>
        <LessonHeader title={null} gestureEnabled={false} onClose={() => leaveLesson(unitId)} />
        <LessonLoadingSkeleton locale={locale} />
      </>
    );
  }
  return <FailedLesson unitId={unitId} message={failure} onRetry={() => void refetch()} />;
}

function LockedUnit() {
  const texts = chromeV3(useContentLocale());
  const goBack = () => goBackOr('/course');
  return (
    <LessonLockedView
      testID="course-v3-learn-unit-locked"
      title={texts.unitLockedTitle}
      body={texts.previousUnitRequiredBody}
      backLabel={texts.backToCourseList}
      onBack={goBack}
      headerOnBack={goBack}
    />
  );
}

interface FailedLessonProps {
  unitId: string;
  message: string | null;
  onRetry: () => void;
}

function FailedLesson({ unitId, message, onRetry }: FailedLessonProps) {
  const { t } = useTranslation(['common', 'course']);
  const router = useRouter();
  const texts = chromeV3(useContentLocale());
  const backToUnit = () => router.replace(courseV3UnitRoute(unitId));
  return (
    <StatusScaffold
      testID="course-v3-learn"
      role="alert"
      mark={{ icon: 'cloud_off' }}
      title={t('common:error')}
      description={message || t('course:error.stepLoadFailed')}
      contentTop={40}
      header={<SubpageTopBar mode="detail" title="" onBack={backToUnit} testID="course-v3-learn-header" />}
      sheet={
        <>
          <PrimaryButton tone="primary" icon="replay" testID="course-v3-learn-retry" onPress={onRetry}>
            {t('common:retry')}
          </PrimaryButton>
          <SecondaryPressable size="lg" testID="course-v3-learn-back-to-unit" onPress={backToUnit}>
            {texts.backToUnit}
          </SecondaryPressable>
        </>
      }
    />
  );
}

async function saveLesson(
  { unitId, order }: LessonProps,
  { answers }: LessonCompletionSummary,
): Promise<LessonPersistResult> {
  const reply = await saveFinishedLesson({ unitId, subLessonOrder: order, answers });
  const { passed, score, xpAwarded, unitJustCompleted, isUnitComplete, progress } = reply;
  return {
    passed,
    score,
    xpAwarded,
    unitJustCompleted,
    unitCompleted: isUnitComplete,
    progress: parseProgressState(progress),
  };
}

function OpenedLesson({ opened, unitId, order }: LessonProps & { opened: CourseV3OpenedUnit }) {
  const { unit, progress, audioUrls, nextUnitId, devRevision } = opened;
  const { level, titles } = unit.unit;
  const router = useRouter();
  const locale = useContentLocale();
  const uiLocale = useLocaleStore((state) => state.locale);
  const { isDark } = useAppTheme();
  const texts = chromeV3(locale);
  const actions = useLessonActions({ unit, unitId, audioUrls, locale, uiLocale });
  const backToUnit = () => router.replace(courseV3UnitRoute(unitId));
  const lesson = unit.subLessons.find((subLesson) => subLesson.order === order);
  usePageName(useScreenFocused() && lesson ? i18nPick(lesson.titles, locale) : null);

  if (!checkSubLessonUnlockV3({ level, subLessons: unit.subLessons }, parseProgressState(progress), order)) {
    return (
      <LessonLockedView
        testID="course-v3-learn-sublesson-locked"
        title={texts.subLessonLockedTitle}
        body={texts.subLessonLockedDetail}
        backLabel={texts.backToUnit}
        onBack={backToUnit}
        headerTitle={i18nPick(titles, locale)}
        headerOnBack={backToUnit}
      />
    );
  }

  const exit = () => {
    void audioService.stop();
    leaveLesson(unitId);
  };
  const goToNextUnit = () => {
    router.dismissTo(courseV3LevelRoute(level));
    // Not in one step with it: the browser's Back would lead into this lesson again.
    if (nextUnitId) setTimeout(() => router.push(courseV3UnitRoute(nextUnitId)));
  };
  return (
    <View style={{ flex: 1 }}>
      <CourseV3RuntimeProvider actions={actions}>
        <LearningFlowV3Mobile
          unit={unit}
          unitId={unitId}
          subLessonOrder={order}
          locale={locale}
          levelTheme={getCourseV3LevelTheme(level, isDark)}
          onExit={exit}
          onFinish={goToNextUnit}
          onGoToSubLesson={(next) => router.replace(courseV3LearnRoute(unitId, next))}
          hasNextUnit={nextUnitId !== undefined}
          onPersistComplete={(summary) => saveLesson({ unitId, order }, summary)}
        />
      </CourseV3RuntimeProvider>
      {devRevision && (
        <View style={{ position: 'absolute', left: 10, bottom: 28, pointerEvents: 'none' }}>
          <DevRevisionBadge revision={devRevision} locale={locale} />
        </View>
      )}
    </View>
  );
}
