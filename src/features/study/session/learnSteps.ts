/** New words: each is studied, then asked. One answered right is learned, and saved in the background. */
import { router } from 'expo-router';

import { failureText } from '@/platform/failures';
import { withTimeout } from '@/platform/withTimeout';
import { ApiError } from '@/services/apiClient';
import { studyLogger, trackStudyWordGraduated } from '@/services/telemetry';
import { invalidateDailyWordCache } from '@/stores/dailyWordUsage';
import { showToast } from '@/stores/toastStore';

import {
  completeLearnStudy,
  completeLearnTest,
  type LearnFlowState,
  markLearnStudyKnown,
  unmarkLearnStudyKnown,
} from './learnFlow';
import { createPendingRequests } from './pendingRequests';
import { isSenseUnavailable } from './reviewRounds';
import { freshQuestion, learnCardKey, type LearnSteps, type SessionPart } from './sessionState';
import { sendAnswer } from './unsentAnswers';

/** The result doesn't wait longer for what is being saved. */
const MOST_WAIT_MS = 5000;

interface Graduation {
  wordId: string;
  senseKey?: string | null;
  /** Without a wrong answer before. */
  isCorrect: boolean;
  timeSpentMs: number;
}

const isSetExpired = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status === 403 && error.problem?.code === 'LEARN_SESSION_EXPIRED';

const withKey = (keys: readonly string[], key: string) => (keys.includes(key) ? keys : [...keys, key]);
const withoutKey = (keys: readonly string[], key: string) => keys.filter((other) => other !== key);

export const createLearnSteps: SessionPart<LearnSteps> = (set, get) => {
  const posts = createPendingRequests();
  const results = new Map<string, Graduation>();
  /** Of the results that are being saved. */
  const keysUnderWay = new Set<string>();
  /** The last step is done, and its screen waits for what is being saved. */
  let isEnding = false;

  const questionOf = (itemId: string) => get().questions.find(({ id }) => id === itemId);
  const metaOfItem = (itemId: string) => get().metaOf(questionOf(itemId));

  function keepPending(key: string): void {
    if (get().closed) return;
    set(({ pendingGraduationKeys }) => ({ pendingGraduationKeys: withKey(pendingGraduationKeys, key) }));
  }

  function failGraduation(error: unknown, key: string, sessionId: string, graduation: Graduation): void {
    const { closed } = get();
    if (isSetExpired(error)) {
      if (closed) return;
      // Several of them may fail at once.
      get().close();
      showToast(error.userMessage, 'warning');
      router.replace('/study');
      return;
    }
    if (isSenseUnavailable(error)) {
      if (closed) return;
      set(({ pendingGraduationKeys }) => ({ pendingGraduationKeys: withoutKey(pendingGraduationKeys, key) }));
      showToast(error.userMessage, 'warning');
      return;
    }
    studyLogger.warn('Learn graduation failed', {
      sessionId,
      wordId: graduation.wordId,
      senseKey: graduation.senseKey,
      status: error instanceof ApiError ? error.status : undefined,
      error: failureText(error) || 'Unknown',
    });
    keepPending(key);
  }

  function keepGraduated(key: string, sessionId: string, wordId: string): void {
    trackStudyWordGraduated({ sessionId, wordId });
    invalidateDailyWordCache();
    if (get().closed) return;
    set(({ graduatedKeys, pendingGraduationKeys }) => ({
      graduatedKeys: withKey(graduatedKeys, key),
      pendingGraduationKeys: withoutKey(pendingGraduationKeys, key),
    }));
  }

  async function postGraduation(key: string): Promise<void> {
    const sessionId = get().payload?.session?.id;
    if (!sessionId) return;
    const graduation = results.get(key);
    if (!graduation) {
      studyLogger.warn('Learn graduation result missing', { sessionId, cardKey: key });
      keepPending(key);
      return;
    }
    const { wordId, senseKey, isCorrect, timeSpentMs } = graduation;
    const report = { sessionId, globalWordId: wordId, isCorrect, timeSpent: timeSpentMs };
    const onSaved = () => keepGraduated(key, sessionId, wordId);
    keysUnderWay.add(key);
    try {
      await sendAnswer(senseKey ? { ...report, senseKey } : report, onSaved);
      onSaved();
    } catch (error) {
      failGraduation(error, key, sessionId, graduation);
    }
    keysUnderWay.delete(key);
  }

  async function advanceLearn(next: LearnFlowState): Promise<void> {
    if (isEnding) return;
    if (next.current) {
      set(({ learnStep }) => ({
        learnFlow: next,
        learnStep: learnStep + 1,
        learnTestResult: null,
        revisitItemId: null,
        ...freshQuestion(),
      }));
      return;
    }
    isEnding = true;
    await withTimeout(posts.settled(), MOST_WAIT_MS, () => new Error('Answers take long')).catch(() =>
      keysUnderWay.forEach(keepPending),
    );
    if (!get().closed) get().completeStudySession();
  }

  return {
    learnFlow: null,
    learnStep: 0,
    learnTestResult: null,
    graduatedKeys: [],
    pendingGraduationKeys: [],
    isRetryingPending: false,
    revisitItemId: null,

    setRevisitItem: (revisitItemId) => set({ revisitItemId }),

    handleLearnStudyDone() {
      const { learnFlow, suspending } = get();
      if (learnFlow && !suspending) void advanceLearn(completeLearnStudy(learnFlow));
    },

    async handleLearnKnown() {
      const itemId = get().learnFlow?.current?.itemId;
      const meta = itemId && metaOfItem(itemId);
      if (!meta) return;
      const restore = () =>
        set(({ learnFlow }) => ({ learnFlow: learnFlow && unmarkLearnStudyKnown(learnFlow, itemId) }));
      const isMarked = await get().markWordKnown(meta.wordId, restore);
      const { learnFlow, closed } = get();
      if (isMarked && !closed && learnFlow) void advanceLearn(markLearnStudyKnown(learnFlow));
    },

    handleLearnAnswer(correct, timeSpentMs) {
      if (get().learnFlow?.current?.kind === 'test') set({ learnTestResult: { correct, timeSpentMs } });
    },

    handleLearnTestDone() {
      const { learnFlow, learnTestResult } = get();
      if (learnFlow?.current?.kind !== 'test') return;
      const { itemId } = learnFlow.current;
      const meta = metaOfItem(itemId);
      const hasPassed = learnTestResult?.correct === true;
      if (hasPassed && meta) {
        const key = learnCardKey(meta);
        const isFirst = !results.has(key);
        results.set(key, {
          wordId: meta.wordId,
          senseKey: meta.senseKey,
          isCorrect: !learnFlow.wrongCount[itemId],
          timeSpentMs: learnTestResult.timeSpentMs,
        });
        if (isFirst) posts.hold(postGraduation(key));
      }
      void advanceLearn(completeLearnTest(learnFlow, hasPassed));
    },

    async retryPendingGraduations() {
      if (get().isRetryingPending) return;
      set({ isRetryingPending: true });
      await Promise.all(get().pendingGraduationKeys.map(postGraduation));
      set({ isRetryingPending: false });
    },

    setLearnSaved(globalWordId, inVocabularyBook) {
      const { payload } = get();
      const entry = payload?.wordEntries?.[globalWordId];
      if (!entry) return;
      const wordEntries = { ...payload.wordEntries, [globalWordId]: { ...entry, inVocabularyBook } };
      set({ payload: { ...payload, wordEntries } });
    },
  };
};
