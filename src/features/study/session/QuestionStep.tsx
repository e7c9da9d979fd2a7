import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { SkipLink } from '@/features/exercises/SkipLink';
import { QuestionCardV3 } from '@/features/lessonCards/questions/QuestionCardV3';
import { SessionFooterDock } from '@/features/lessonKit/frame/SessionFooterDock';
import { StepScroll } from '@/features/lessonKit/session/StepScroll';
import type { TrainerArtifacts } from '@/features/lessonKit/trainers/trainerSentences';
import { useMarkKnownConfirm } from '@/features/wordLists/suspendedWords/useMarkKnownConfirm';
import { useTranslation } from '@/locales/i18n';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { trackStudyLearnAnswerRevealed } from '@/services/telemetry';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { StudyStepProps } from './studyStep';
import { buildStudyUnit } from './studyUnit';
import type { WordSource } from './types';

const NO_ARTIFACTS: TrainerArtifacts = new Map();

/** Sessions have no course level, so their buttons have the app's own colours. */
function useSessionTheme() {
  const { surface, isDark } = useAppTheme();
  return {
    ...getCourseV3LevelTheme('LEVEL_1', isDark),
    primary: surface.primary,
    primaryForeground: surface.primaryForeground,
    accentText: surface.text,
  };
}

/** Asks one question, in the way of the session's kind. */
export function QuestionStep({ session, question }: StudyStepProps) {
  const { t } = useTranslation('study');
  const { payload, kind, route, answered, suspendedWordIds, suspending, metaOf } = session;
  const vocabulary = payload?.vocabulary ?? [];
  const levelTheme = useSessionTheme();
  const locale = useContentLocale();
  const markKnown = useMarkKnownConfirm();
  const meta = metaOf(question);
  const wordId = meta?.wordId;
  const isLearn = kind === 'learn';
  // A question about a sentence names that.
  const asked = vocabulary.find(({ slug }) => slug === meta?.senseKey);
  const canMarkKnown = !isLearn && wordId !== undefined && !suspendedWordIds.has(wordId);

  const waysOfReview = {
    onComplete: session.handleNext,
    skipCorrectFeedback: session.skipCorrectFeedback,
    onSkipCorrect: session.setSkipCorrectFeedback,
    onSuspendWord: canMarkKnown
      ? (thai?: string) => markKnown.request(asked?.thai ?? thai, () => void session.markWordKnown(wordId))
      : undefined,
  };
  const waysOfLearning = {
    onComplete: session.handleLearnTestDone,
    revealAnswer: {
      label: t('learn.reveal'),
      onReveal: () =>
        trackStudyLearnAnswerRevealed({
          sessionId: payload?.session?.id,
          wordId: wordId ?? '',
          questionType: question.type,
        }),
    },
  };
  return (
    <>
      <StepScroll
        isQuestion
        onScrollBeginDrag={dismissKeyboard}
        note={route.mode === 'review' && meta?.source && <SourceLine source={meta.source} />}
      >
        <QuestionCardV3
          card={{ kind: 'question', question }}
          unit={buildStudyUnit(payload ?? {})}
          vocabIndex={new Map(vocabulary.map((item) => [item.slug, item]))}
          locale={locale}
          levelTheme={levelTheme}
          trainerArtifacts={NO_ARTIFACTS}
          scoring="first-attempt"
          learnKind={meta?.learnKind}
          suspending={suspending}
          onAnswer={session.handleAnswer}
          {...(isLearn ? waysOfLearning : waysOfReview)}
        />
      </StepScroll>
      <SessionFooterDock>
        {!isLearn && !answered && (
          <SkipLink
            testID="study-skip"
            onPress={() =>
              session.skipCurrentQuestion(question.type === 'meaning_to_writing' ? 'typing_skip' : 'generic')
            }
          >
            {t('session.skipQuestion')}
          </SkipLink>
        )}
      </SessionFooterDock>
      {markKnown.dialog}
    </>
  );
}

function SourceLine({ source }: { source: WordSource }) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  return (
    <Text
      testID="study-word-source"
      numberOfLines={1}
      style={{ paddingTop: 12, fontSize: 12, textAlign: 'center', color: surface.mutedText }}
    >
      {'name' in source ? source.name : t('review.sourceCourse', { level: source.level, unit: source.unit })}
    </Text>
  );
}
