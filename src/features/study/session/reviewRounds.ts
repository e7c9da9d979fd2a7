/** Reviews and practice: what an answer counts for, and when a question comes back. */
import type { CourseV3Question } from '@/features/courseContent/cardTypes';
import { failureText } from '@/platform/failures';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { ApiError } from '@/services/apiClient';
import { studyLogger, trackStudyAnswerSubmitted, trackStudyQuestionSkipped } from '@/services/telemetry';
import { drillAnswerWrong, drillNextChunk, isDrillRetry } from '@/stores/drillQueue';
import { showToast } from '@/stores/toastStore';
import { useUiStore } from '@/stores/uiStore';

import { fetchSession } from './api';
import { analyticsMode } from './sessionKind';
import { freshQuestion, learnCardKey, type ReviewRounds, type SessionPart } from './sessionState';
import type { StudyAnswerReport, StudySessionPayload } from './types';
import { answersSent, sendAnswer } from './unsentAnswers';

const XP_PER_CORRECT_ANSWER = 10;
const MAX_RETRY_ROUNDS = 3;

/** The meaning has gone since the set was made. */
export const isSenseUnavailable = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status === 403 && error.problem?.code === 'SENSE_CARD_UNAVAILABLE';

/** The meanings that a set asks for. */
const askedIn = ({ questionMeta }: StudySessionPayload): ReadonlySet<string> =>
  new Set(Object.values(questionMeta).flatMap((meta) => (meta ? learnCardKey(meta) : [])));

/** The set with a further batch. Later answers belong to the batch's session. */
function withBatch(payload: StudySessionPayload, batch: StudySessionPayload): StudySessionPayload {
  return {
    ...payload,
    session: batch.session,
    questionMeta: { ...payload.questionMeta, ...batch.questionMeta },
    audioIndex: { ...payload.audioIndex, ...batch.audioIndex },
    vocabulary: [...(payload.vocabulary ?? []), ...(batch.vocabulary ?? [])],
    sentences: [...(payload.sentences ?? []), ...(batch.sentences ?? [])],
    practicalPhrases: [...(payload.practicalPhrases ?? []), ...(batch.practicalPhrases ?? [])],
  };
}

export const createReviewRounds: SessionPart<ReviewRounds> = (set, get) => {
  /** Which question was skipped last: a second press must not skip the next one. */
  let lastSkipKey: string | null = null;
  /** Where a continuation has begun. */
  let drillContinueFrom: number | null = null;

  async function postAnswer(report: StudyAnswerReport): Promise<void> {
    try {
      await sendAnswer(report);
    } catch (error) {
      if (isSenseUnavailable(error)) {
        showToast(error.userMessage, 'warning');
        return;
      }
      studyLogger.warn('Per-question progress sync failed', {
        sessionId: report.sessionId,
        wordId: report.globalWordId,
        error: failureText(error) || 'Unknown',
      });
    }
  }

  function reportAnswer(question: CourseV3Question, isCorrect: boolean, timeSpent: number): void {
    const { route, payload, currentIndex, metaOf } = get();
    const meta = metaOf(question);
    if (!meta) {
      studyLogger.warn('questionMeta not found for progress sync', { questionId: question.id, currentIndex });
      return;
    }
    const { wordId, senseKey, isNewWord, appearanceCount } = meta;
    const sessionId = payload?.session?.id;
    trackStudyAnswerSubmitted({
      sessionId,
      wordId,
      questionType: question.type,
      isCorrect,
      isNewWord,
      responseTimeMs: timeSpent,
      mode: analyticsMode(route),
      appearanceCount,
      isRetryRound: false,
    });
    if (!sessionId) return;
    if (isCorrect) set(({ xpEarned }) => ({ xpEarned: xpEarned + XP_PER_CORRECT_ANSWER }));
    const report = { sessionId, globalWordId: wordId, isCorrect, timeSpent, isNewWord };
    void postAnswer(senseKey ? { ...report, senseKey } : report);
  }

  /** Has the question asked again later. */
  function putAside(question: CourseV3Question): void {
    const { drillQueue, wrongQuestions } = get();
    if (drillQueue) set({ drillQueue: drillAnswerWrong(drillQueue, question) });
    else set({ wrongQuestions: [...wrongQuestions, question] });
  }

  const startRound = (retryRound: number) =>
    set(({ wrongQuestions }) => ({
      stage: { kind: 'running' },
      questions: wrongQuestions,
      wrongQuestions: [],
      currentIndex: 0,
      retryRound,
      ...freshQuestion(),
    }));

  function endRound(): void {
    const { retryRound, wrongQuestions, withoutSuspended, completeStudySession } = get();
    const remaining = withoutSuspended(wrongQuestions);
    set({ wrongQuestions: remaining });
    if (remaining.length === 0 || retryRound >= MAX_RETRY_ROUNDS) completeStudySession();
    else if (retryRound === 0) set({ stage: { kind: 'roundComplete' } });
    else startRound(retryRound + 1);
  }

  /** null when nothing more is due. */
  async function fetchBatch(): Promise<StudySessionPayload | null> {
    const { route, drillQueue } = get();
    if (drillQueue?.exhausted || useUiStore.getState().reviewMode !== 'drill') return null;
    await answersSent();
    const batch = await fetchSession(route);
    return batch.meta?.hasDueReview && batch.questions.length > 0 ? batch : null;
  }

  function appendChunk(batch: StudySessionPayload | null): void {
    const { payload, drillQueue, questions, currentIndex, metaOf, withoutSuspended, completeStudySession } =
      get();
    if (!payload || !drillQueue) return;
    // What was skipped is still due: the batch asks for it anew, and once is enough.
    const asked = batch && askedIn(batch);
    const carry = drillQueue.carry.filter((question) => {
      const meta = metaOf(question);
      return !meta || !asked?.has(learnCardKey(meta));
    });
    const { queue, append } = drillNextChunk({ ...drillQueue, carry }, batch?.questions);
    const next = batch ? withBatch(payload, batch) : payload;
    const open = withoutSuspended(append, next.questionMeta);
    set({ drillQueue: queue });
    if (open.length === 0) {
      completeStudySession();
      return;
    }
    set({
      payload: next,
      questions: [...questions, ...open],
      currentIndex: currentIndex + 1,
      ...freshQuestion(),
    });
  }

  return {
    wrongQuestions: [],
    retryRound: 0,
    xpEarned: 0,
    skipCorrectFeedback: false,
    drillQueue: null,
    drillStats: { answered: 0, correct: 0 },
    drillLoadStatus: 'idle',

    handleAnswer(isCorrect) {
      const { kind, questions, currentIndex, answered, questionStartedAt, drillQueue, drillStats } = get();
      const timeSpent = Date.now() - questionStartedAt;
      set({ answered: true });
      if (kind === 'learn') {
        get().handleLearnAnswer(isCorrect, timeSpent);
        return;
      }
      if (drillQueue && answered) return;
      const question = questions[currentIndex];
      const isRetry = drillQueue !== null && isDrillRetry(drillQueue, question);
      if (drillQueue && !isRetry) {
        const correct = drillStats.correct + (isCorrect ? 1 : 0);
        set({ drillStats: { answered: drillStats.answered + 1, correct } });
      }
      if (!isCorrect) putAside(question);
      if (get().retryRound === 0 && !isRetry) reportAnswer(question, isCorrect, timeSpent);
    },

    handleNext() {
      const { questions, currentIndex, drillQueue, continueDrill } = get();
      if (currentIndex + 1 < questions.length) set({ currentIndex: currentIndex + 1, ...freshQuestion() });
      else if (drillQueue) void continueDrill(currentIndex);
      else endRound();
    },

    skipCurrentQuestion(source) {
      const { route, payload, questions, currentIndex, retryRound, metaOf, handleNext } = get();
      const question = questions[currentIndex];
      if (!question) return;
      const key = [retryRound, currentIndex, question.id].join(':');
      if (key === lastSkipKey) return;
      lastSkipKey = key;
      trackStudyQuestionSkipped({
        questionType: question.type,
        skipSource: source,
        sessionId: payload?.session?.id,
        isNewWord: metaOf(question)?.isNewWord,
        mode: analyticsMode(route),
      });
      dismissKeyboard();
      // A drill's last question stays in sight until the next batch is there.
      set({ answered: true });
      putAside(question);
      handleNext();
    },

    setSkipCorrectFeedback: () => set({ skipCorrectFeedback: true }),

    async continueDrill(fromIndex, isRetry = false) {
      if (drillContinueFrom === fromIndex) return;
      drillContinueFrom = fromIndex;
      set({ drillLoadStatus: isRetry ? 'retrying' : 'idle' });
      let batch: StudySessionPayload | null;
      try {
        batch = await fetchBatch();
      } catch (error) {
        studyLogger.warn('Drill next batch load failed', {
          error: failureText(error) || 'Unknown',
          status: error instanceof ApiError ? error.status : undefined,
        });
        if (get().closed) return;
        drillContinueFrom = null;
        set({ drillLoadStatus: 'error' });
        return;
      }
      if (get().closed) return;
      set({ drillLoadStatus: 'idle' });
      appendChunk(batch);
    },

    retryWrongQuestions: () => startRound(1),
    endStudyNow: () => get().completeStudySession(),
  };
};
