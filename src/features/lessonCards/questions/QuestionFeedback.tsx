import { useState } from 'react';
import { View } from 'react-native';

import type { CourseV3Question } from '@/features/courseContent/cardTypes';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseUnitV3, LocaleV3 } from '@/features/courseContent/types';
import { SpeechResultFeedback } from '@/features/exercises/speaking/SpeechResultFeedback';
import { AiExplainCard } from '@/features/lessonKit/feedback/AiExplainCard';
import { AnswerFeedback } from '@/features/lessonKit/feedback/AnswerFeedback';
import type {
  AnswerFeedbackProps,
  FeedbackWordAudio,
} from '@/features/lessonKit/feedback/answerFeedbackProps';
import { FeedbackBand } from '@/features/lessonKit/feedback/FeedbackBand';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooterBand } from '@/features/lessonKit/frame/sessionFooter';
import type { QuestionVocabIndex, SpeechResult } from '@/features/lessonKit/questions/types';
import { useCourseV3Runtime } from '@/features/lessonKit/runtime/runtimeContext';
import type { TrainerArtifacts } from '@/features/lessonKit/trainers/trainerSentences';
import { failureText } from '@/platform/failures';
import { useLatest } from '@/platform/latest';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { captureError, trackCourseV3AudioPlayed } from '@/services/telemetry';
import { EXPLAIN_SHEET_MARGIN, EXPLAIN_SHEET_MAX_WIDTH } from '@/ui/layout/layoutConstants';
import { useWindowSize } from '@/ui/layout/windowTiers';

import {
  deriveExpectedAnswer,
  deriveFeedbackDisplay,
  deriveFeedbackWord,
  type FeedbackWord,
  feedbackSlugOf,
  type SenseBack,
} from './answerFacts';

interface FeedbackSource {
  question: CourseV3Question;
  unit: CourseUnitV3;
  vocabIndex: QuestionVocabIndex;
  locale: LocaleV3;
  trainerArtifacts: TrainerArtifacts;
  senses: SenseBack | null;
  firstCorrect?: boolean;
  lastWrongAnswer?: string;
  speechResult?: SpeechResult;
}

function useWordAudio(word: FeedbackWord | null, locale: LocaleV3): FeedbackWordAudio | undefined {
  const { playAudio, analyticsUnitId } = useCourseV3Runtime();
  const playback = useLatest();
  const path = word?.audioPath;
  if (!path || !playAudio) return undefined;
  return {
    label: chromeV3(locale).playAnswerAudio,
    async play() {
      if (analyticsUnitId !== undefined) {
        trackCourseV3AudioPlayed({ unitId: analyticsUnitId, audioPath: path, speed: 1 });
      }
      const signal = playback.begin();
      try {
        await playAudio(path);
      } catch (error) {
        if (!signal.aborted) {
          const message = `course-v3: audio playback failed (${path}): ${failureText(error)}`;
          captureError(new Error(message), 'runtime', { path });
        }
        throw error;
      }
    },
  };
}

/** What the feedback shows. Works it out from the start, so that faulty content stops the card before an answer. */
export function useFeedbackContent(source: FeedbackSource) {
  const { question, unit, vocabIndex, locale, trainerArtifacts, senses, firstCorrect, speechResult } = source;
  const { explainAnswer } = useCourseV3Runtime();
  const texts = chromeV3(locale);
  const expected = deriveExpectedAnswer(question, unit, vocabIndex, locale, trainerArtifacts);
  const display = deriveFeedbackDisplay({ ...source, questionType: question.type });
  const word = deriveFeedbackWord(question, unit, vocabIndex, locale);
  const wordAudio = useWordAudio(word, locale);
  const spoken = question.type === 'speech_repeat' ? speechResult : undefined;
  const example = senses && vocabIndex.get(feedbackSlugOf(question) ?? '')?.exampleSentence;

  const shared = {
    isCorrect: display.isCorrect,
    note: display.showFirstAttemptNote ? texts.firstAttemptMissedNote : undefined,
    correctAnswer: expected,
    userAnswer: display.userAnswer,
    speechScore: spoken?.score,
    wordInfo: word ? { thai: word.thai, chinese: word.translation, ipa: word.ipa } : undefined,
    wordAudio,
    wordId: question.id,
    questionType: question.type,
  } satisfies Partial<AnswerFeedbackProps>;
  const drawerOnly = {
    senseList: senses?.items,
    senseExample: example?.thai
      ? { thai: example.thai, translation: i18nPick(example.translations, locale) }
      : undefined,
    extraContent: spoken && <SpeechResultFeedback result={spoken} locale={locale} />,
    aiContent: firstCorrect === false && !spoken && (
      <AiExplainCard
        questionId={question.id}
        userAnswer={display.userAnswer ?? texts.notRecorded}
        expectedAnswer={expected}
        hint={question.hint && i18nPick(question.hint, locale)}
        locale={locale}
        explainAnswer={explainAnswer}
      />
    ),
  } satisfies Partial<AnswerFeedbackProps>;
  return { shared, drawerOnly };
}

type FeedbackActions = Pick<
  AnswerFeedbackProps,
  'onContinue' | 'onSkipCorrect' | 'onSuspendWord' | 'continueDisabled'
>;

interface QuestionFeedbackProps {
  content: ReturnType<typeof useFeedbackContent>;
  actions: FeedbackActions;
}

/** Comes up over the question on phones; on wide windows it takes the footer and leaves the question in sight. */
export function QuestionFeedback({ content: { shared, drawerOnly }, actions }: QuestionFeedbackProps) {
  const isWide = useWideQuestion();
  return (
    <View testID="course-v3-feedback" style={isWide && { position: 'absolute' }}>
      {isWide ? (
        <WideFeedback content={{ shared, drawerOnly }} actions={actions} />
      ) : (
        <AnswerFeedback {...shared} {...drawerOnly} {...actions} />
      )}
    </View>
  );
}

function WideFeedback({ content: { shared, drawerOnly }, actions }: QuestionFeedbackProps) {
  const [isExplaining, setExplaining] = useState(false);
  const { width } = useWindowSize();
  const { left, right } = useSafeAreaInsets();
  const hasMore =
    !!drawerOnly.aiContent || !!drawerOnly.extraContent || (drawerOnly.senseList?.length ?? 0) > 1;
  return (
    <>
      <SessionFooterBand>
        <FeedbackBand
          {...shared}
          {...actions}
          explainOpen={isExplaining}
          onExplain={hasMore ? () => setExplaining(true) : undefined}
        />
      </SessionFooterBand>
      {isExplaining && (
        <AnswerFeedback
          {...shared}
          {...drawerOnly}
          {...actions}
          center={{
            width: Math.min(EXPLAIN_SHEET_MAX_WIDTH, width - left - right - EXPLAIN_SHEET_MARGIN),
            onClose: () => setExplaining(false),
          }}
        />
      )}
    </>
  );
}
