import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { extractLearnedSlugs, nextSubLessonAfterCompletionV3 } from '@/features/course/progressRules';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseUnitV3, LocaleV3 } from '@/features/courseContent/types';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useTranslation } from '@/locales/i18n';
import { type Latest, useLatest } from '@/platform/latest';
import { useScreenFocused } from '@/ui/layout/screenFocus';
import { useFailureText } from '@/ui/states/useFailureText';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LessonResultMoves } from '../result/LessonResultActions';
import { LessonResultV3 } from '../result/LessonResultV3';
import type { LearningFlowProps } from './LearningFlow';
import type { LessonPersistResult } from './lessonSummary';
import type { LessonRun } from './useLessonRun';
import type { SaveState } from './useLessonSave';

interface LessonResultPageProps extends LearningFlowProps {
  run: LessonRun;
}

/** The result of a lesson, while it is being saved and after. */
export function LessonResultPage(props: LessonResultPageProps) {
  const { run, unitId, locale, levelTheme } = props;
  const { summary, subLesson, saveState } = run;
  const { completion } = subLesson;
  const moves = useMoves(props);
  return (
    <LessonResultV3
      {...moves}
      title={i18nPick(subLesson.titles, locale)}
      correctCount={summary.correctAnswers}
      totalCount={summary.totalQuestions}
      xpEarned={saveState.kind === 'saved' ? saveState.result.xpAwarded : null}
      persistFailed={saveState.kind === 'failed'}
      passingScore={completion?.mode === 'pass' ? completion.passingScore : undefined}
      learnedWordCount={extractLearnedSlugs(subLesson).length}
      unitId={unitId}
      levelTheme={levelTheme}
      footer={
        saveState.kind === 'saved' ? undefined : (
          <SaveStatus
            state={saveState}
            locale={locale}
            levelTheme={levelTheme}
            onRetry={() => void run.retrySave()}
          />
        )
      }
    />
  );
}

/** Where the learner goes on by the server's word. */
function nextLessonOf(unit: CourseUnitV3, order: number, result: LessonPersistResult | null) {
  if (!result?.passed) return undefined;
  const holder = { level: unit.unit.level, subLessons: unit.subLessons };
  return nextSubLessonAfterCompletionV3(holder, result.progress, order);
}

/** For moves that wait: dropped when the learner goes elsewhere meanwhile. */
function useMoveFromHere(): Latest {
  const move = useLatest();
  const isFocused = useScreenFocused();
  useEffect(() => {
    if (!isFocused) move.cancel();
  }, [isFocused, move]);
  return move;
}

function useMoves(props: LessonResultPageProps): LessonResultMoves {
  const { run, unit, subLessonOrder, locale, onExit, onFinish, onGoToSubLesson, hasNextUnit } = props;
  const { t } = useTranslation('course');
  const texts = chromeV3(locale);
  const isLeaving = useRef(false);
  const move = useMoveFromHere();
  const { saveState, summary } = run;
  const result = saveState.kind === 'saved' ? saveState.result : null;
  const next = nextLessonOf(unit, subLessonOrder, result);

  const continueToNext = async () => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    const signal = move.begin();
    const saved = result ?? (await run.retrySave());
    const target = nextLessonOf(unit, subLessonOrder, saved);
    if (target && !target.blocking && !signal.aborted) onGoToSubLesson(target.subLesson.order);
    else isLeaving.current = false;
  };
  const finishUnit = () => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    onFinish();
  };

  const moves: LessonResultMoves = {};
  if (summary.passed && next?.blocking) {
    const { order } = next.subLesson;
    moves.nextLessonLabel = texts.completeSubLessonFirst(order);
    moves.nextLessonHint = texts.completeSubLessonFirstHint(order);
    moves.onNextLesson = () => onGoToSubLesson(order);
  } else if (summary.passed) {
    const mayHaveNext = result ? next : unit.subLessons.some(({ order }) => order === subLessonOrder + 1);
    if (mayHaveNext) {
      moves.nextLessonLabel = t('complete.continueNext');
      moves.onNextLesson = () => void continueToNext();
    }
  }
  if (!result) return moves;
  if (result.unitCompleted && summary.passed && !next && hasNextUnit) moves.onNextUnit = finishUnit;
  if (run.questionCount > 0) moves.onRetry = run.restart;
  moves.onNavigateToCourse = onExit;
  return moves;
}

interface SaveStatusProps {
  state: SaveState;
  locale: LocaleV3;
  levelTheme: LevelColors;
  onRetry: () => void;
}

function SaveStatus({ state, locale, levelTheme, onRetry }: SaveStatusProps) {
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const failure = useFailureText(state.kind === 'failed' ? state.error : null);
  const line = { fontSize: 14, textAlign: 'center' } as const;
  return (
    <View testID="course-v3-persist-status" style={{ gap: 12 }}>
      {state.kind === 'failed' ? (
        <>
          <Text accessibilityRole="alert" style={[line, { color: surface.destructive }]}>
            {failure}
          </Text>
          <ContinueButton levelTheme={levelTheme} testID="course-v3-persist-retry" onPress={onRetry}>
            {texts.retry}
          </ContinueButton>
        </>
      ) : (
        <Text style={[line, { color: surface.mutedText }]}>{texts.shellSaving}</Text>
      )}
    </View>
  );
}
