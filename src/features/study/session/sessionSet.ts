/** Loads a set, and what all kinds of sessions do with it. */
import { isWordNotSuspended, suspendWord, unsuspendWord } from '@/features/wordLists/suspendedWords/api';
import { reportSuspendFailure } from '@/features/wordLists/suspendedWords/reportSuspendFailure';
import { i18n } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { createLatest } from '@/platform/latest';
import { ApiError } from '@/services/apiClient';
import {
  studyLogger,
  trackStudySessionAbandoned,
  trackStudySessionCompleted,
  trackStudySessionStarted,
} from '@/services/telemetry';
import { isCurrentWordListNotSubscribed } from '@/stores/currentWordListStore';
import { createDrillQueue } from '@/stores/drillQueue';
import { showToast, UNDO_TOAST_DURATION_MS } from '@/stores/toastStore';
import { useUiStore } from '@/stores/uiStore';

import { fetchSession } from './api';
import { createLearnFlow } from './learnFlow';
import { analyticsMode, resolveStudySessionKind } from './sessionKind';
import { leaveSession } from './sessionRoutes';
import { freshQuestion, type SessionPart, type SessionSet, type StudySession } from './sessionState';
import type { StudySessionPayload, StudySessionRoute } from './types';
import { answersSentSoon } from './unsentAnswers';

export const isLearnWordListBlocked = (error: unknown): error is ApiError =>
  isCurrentWordListNotSubscribed(error) ||
  (error instanceof ApiError && error.status === 403 && error.problem?.code === 'ACCESS_DENIED');

/** A word can be learned only with its card. */
function withCardsOnly(payload: StudySessionPayload): StudySessionPayload {
  const { questionMeta, wordEntries, session } = payload;
  const hasCard = ({ id }: { id: string }) => {
    const meta = questionMeta[id];
    return meta !== undefined && wordEntries?.[meta.wordId] !== undefined;
  };
  const questions = payload.questions.filter(hasCard);
  if (questions.length === payload.questions.length) return payload;
  studyLogger.warn('Learn items missing questionMeta / wordEntry, skipped', {
    sessionId: session?.id,
    questionIds: payload.questions.filter((question) => !hasCard(question)).map(({ id }) => id),
  });
  return { ...payload, questions };
}

function openedLearnSet(reply: StudySessionPayload): Partial<StudySession> {
  const payload = withCardsOnly(reply);
  const { questions } = payload;
  if (questions.length === 0) return { stage: { kind: 'unusable' } };
  const learnFlow = createLearnFlow(questions.map(({ id }) => id));
  return { payload, questions, learnFlow, stage: { kind: 'ready' } };
}

const isDrill = ({ mode }: StudySessionRoute) =>
  mode === 'review' && useUiStore.getState().reviewMode === 'drill';

export const createSessionSet =
  (route: StudySessionRoute): SessionPart<SessionSet> =>
  (set, get) => {
    const kind = resolveStudySessionKind(route);
    const loads = createLatest();
    let isCompletionTracked = false;

    function opened(payload: StudySessionPayload): Partial<StudySession> {
      const { questions } = payload;
      if (questions.length === 0) return { payload, questions, stage: { kind: 'empty' } };
      if (kind === 'learn') return openedLearnSet(payload);
      const drillQueue = isDrill(route) ? createDrillQueue<(typeof questions)[number]>() : null;
      return { payload, questions, drillQueue, stage: { kind: 'ready' } };
    }

    function failLoading(error: unknown): void {
      if (kind === 'learn' && isLearnWordListBlocked(error)) {
        set({ stage: { kind: 'blocked', message: error.userMessage } });
        return;
      }
      studyLogger.warn('Study session load failed', {
        error: failureText(error) || 'Unknown',
        status: error instanceof ApiError ? error.status : undefined,
      });
      showToast(i18n.t('study:errors.loadFailed'), 'error');
      leaveSession();
    }

    return {
      route,
      kind,
      stage: { kind: 'loading' },
      payload: null,
      questions: [],
      currentIndex: 0,
      answered: false,
      questionStartedAt: 0,
      suspendedWordIds: new Set(),
      suspending: false,
      closed: false,

      open: () => set({ closed: false }),
      close() {
        loads.cancel();
        set({ closed: true });
      },

      async loadSession() {
        const { stage } = get();
        if (stage.kind === 'running' || stage.kind === 'roundComplete' || stage.kind === 'complete') return;
        const signal = loads.begin();
        set({ stage: { kind: 'loading' } });
        try {
          // How a set is made depends on what the device remembers.
          if (!useUiStore.persist.hasHydrated()) await useUiStore.persist.rehydrate();
          // Or it would ask for the last words once more.
          await answersSentSoon();
          if (signal.aborted) return;
          const payload = await fetchSession(route);
          if (!signal.aborted) set(opened(payload));
        } catch (error) {
          if (!signal.aborted) failLoading(error);
        }
      },

      handleStart() {
        const { payload } = get();
        // After a change of language another set may be on its way.
        loads.cancel();
        set({ stage: { kind: 'running' }, ...freshQuestion() });
        trackStudySessionStarted({
          sessionId: payload?.session?.id,
          mode: analyticsMode(route),
          focusQuestionType: route.questionType,
          wordListId: route.wordListId,
          totalQuestions: payload?.questions.length,
          newWordsCount: payload?.session?.newWordsCount ?? 0,
          reviewWordsCount: payload?.session?.reviewWordsCount ?? 0,
        });
      },

      metaOf: (question) => question && get().payload?.questionMeta[question.id],

      withoutSuspended(questions, questionMeta = get().payload?.questionMeta ?? {}) {
        const { suspendedWordIds } = get();
        return questions.filter(({ id }) => !suspendedWordIds.has(questionMeta[id]?.wordId ?? ''));
      },

      async markWordKnown(wordId, restore) {
        if (get().suspending) return false;
        set({ suspending: true });
        try {
          await suspendWord(wordId);
        } catch (error) {
          reportSuspendFailure('Suspend word failed', wordId, error, i18n.t);
          return false;
        } finally {
          set({ suspending: false });
        }
        set(({ suspendedWordIds }) => ({ suspendedWordIds: new Set(suspendedWordIds).add(wordId) }));
        showToast(i18n.t('study:suspend.done'), 'success', {
          duration: UNDO_TOAST_DURATION_MS,
          actionButton: {
            label: i18n.t('study:suspend.undo'),
            onPress: () => void get().undoMarkWordKnown(wordId, restore),
          },
        });
        return true;
      },

      async undoMarkWordKnown(wordId, restore) {
        try {
          await unsuspendWord(wordId, { undo: true });
        } catch (error) {
          if (!isWordNotSuspended(error)) {
            reportSuspendFailure('Undo suspend word failed', wordId, error, i18n.t);
            return;
          }
        }
        const { closed, suspendedWordIds } = get();
        if (closed) return;
        set({ suspendedWordIds: new Set([...suspendedWordIds].filter((id) => id !== wordId)) });
        restore?.();
      },

      completeStudySession() {
        get().trackCompleted();
        set({ stage: { kind: 'complete' } });
      },

      trackCompleted() {
        if (isCompletionTracked) return;
        isCompletionTracked = true;
        trackStudySessionCompleted(get().payload?.session?.id, {
          mode: analyticsMode(route),
          focusQuestionType: route.questionType,
        });
      },

      trackAbandoned() {
        const { payload, questions, currentIndex, learnFlow, pendingGraduationKeys } = get();
        const doneCount = learnFlow ? learnFlow.studied.length : currentIndex;
        const step = learnFlow?.current;
        const question = learnFlow
          ? questions.find(({ id }) => step?.kind === 'test' && id === step.itemId)
          : questions[currentIndex];
        trackStudySessionAbandoned(doneCount, payload?.questions.length ?? 0, {
          sessionId: payload?.session?.id,
          currentQuestionType: question?.type,
          currentIndex: doneCount,
          mode: analyticsMode(route),
          pendingCount: learnFlow ? pendingGraduationKeys.length : undefined,
        });
      },
    };
  };
