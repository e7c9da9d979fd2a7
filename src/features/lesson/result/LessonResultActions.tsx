import { View } from 'react-native';

import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** The moves that the learner has at this moment. */
export interface LessonResultMoves {
  onRetry?: () => void;
  onNextLesson?: () => void;
  nextLessonLabel?: string;
  /** Above the button: what the next lesson waits for. */
  nextLessonHint?: string;
  onNextUnit?: () => void;
  onNavigateToCourse?: () => void;
}

interface PrimaryActionProps extends Omit<LessonResultMoves, 'onNavigateToCourse'> {
  /** Absent without a pass mark. */
  passed?: boolean;
  levelTheme?: LevelColors;
}

type PrimaryKind = 'retry' | 'next-lesson' | 'next-unit';

export function primaryButtonKind(props: PrimaryActionProps): PrimaryKind | null {
  const { passed, onRetry, onNextLesson, nextLessonLabel, onNextUnit } = props;
  if (passed === false) return onRetry ? 'retry' : null;
  if (onNextLesson) return nextLessonLabel ? 'next-lesson' : null;
  return onNextUnit ? 'next-unit' : null;
}

export function hasLessonResultPrimaryAction(props: PrimaryActionProps): boolean {
  return primaryButtonKind(props) !== null || !!props.nextLessonHint;
}

export function LessonResultPrimaryAction(props: PrimaryActionProps) {
  const { nextLessonHint } = props;
  const { surface } = useAppTheme();
  return (
    <View style={{ gap: 12 }}>
      {!!nextLessonHint && (
        <Text
          testID="course-complete-next-lesson-hint"
          style={{ fontSize: 13, lineHeight: 18, color: surface.mutedText }}
        >
          {nextLessonHint}
        </Text>
      )}
      <PrimaryMove {...props} />
    </View>
  );
}

function PrimaryMove(props: PrimaryActionProps) {
  const { levelTheme, onRetry, onNextLesson, nextLessonLabel, onNextUnit } = props;
  const { t } = useTranslation('course');
  const shared = { tone: 'primary', levelTheme } as const;
  switch (primaryButtonKind(props)) {
    case 'retry':
      return (
        <PrimaryButton
          {...shared}
          icon="replay"
          testID="course-complete-retry-quiz-button"
          onPress={() => onRetry?.()}
        >
          {t('complete.retryQuiz')}
        </PrimaryButton>
      );
    case 'next-lesson':
      return (
        <PrimaryButton
          {...shared}
          trailingIcon="arrow_forward"
          testID="course-complete-next-lesson-button"
          onPress={() => onNextLesson?.()}
        >
          {nextLessonLabel}
        </PrimaryButton>
      );
    case 'next-unit':
      return (
        <PrimaryButton
          {...shared}
          trailingIcon="arrow_forward"
          testID="course-complete-next-unit-button"
          onPress={() => onNextUnit?.()}
        >
          {t('complete.nextUnit')}
        </PrimaryButton>
      );
    default:
      return null;
  }
}

interface SecondaryActionsProps extends Pick<LessonResultMoves, 'onRetry' | 'onNavigateToCourse'> {
  passed?: boolean;
  accuracy: number;
}

/** Who failed has the retry as the main button, who made no mistake needs none. */
export const retryActionOf = ({ passed, accuracy, onRetry }: SecondaryActionsProps) =>
  passed !== false && accuracy < 100 ? onRetry : undefined;

export function hasLessonResultSecondaryActions(props: SecondaryActionsProps): boolean {
  return !!retryActionOf(props) || !!props.onNavigateToCourse;
}

export function LessonResultSecondaryActions(props: SecondaryActionsProps) {
  const { onNavigateToCourse } = props;
  const { t } = useTranslation('course');
  const isWide = useWideQuestion();
  const onRetry = retryActionOf(props);
  return (
    <View style={{ flexDirection: isWide ? 'row' : 'column', gap: 12 }}>
      {onRetry && (
        <SecondaryPressable size="lg" testID="course-complete-retry-lesson-button" onPress={() => onRetry()}>
          {t('complete.retryLesson')}
        </SecondaryPressable>
      )}
      {onNavigateToCourse && (
        <PrimaryButton
          variant="ghost"
          fit={isWide}
          testID="course-complete-back-to-course-button"
          onPress={() => onNavigateToCourse()}
        >
          {t('backToCourse')}
        </PrimaryButton>
      )}
    </View>
  );
}
