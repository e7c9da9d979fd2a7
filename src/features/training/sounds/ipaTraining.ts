import { createStore } from 'zustand';

import { failureText } from '@/platform/failures';
import { trackTrainingAnswerSubmitted, trackTrainingStarted } from '@/services/telemetry';
import { studyLogger } from '@/services/telemetry/loggers';

import { trackCompleted } from '../session/trackCompleted';
import { accuracyOf, NO_ANSWERS, withAnswer, withSkip } from '../session/trainingStats';
import type { TrainingMode, TrainingStats } from '../session/types';
import { fetchSoundProgress, fetchSoundQuestions, postSoundAnswer } from './api';
import { masteryCells } from './masteryCells';
import type { IpaTrainingQuestion, LetterMasteryCell, SoundFigures, SoundType } from './types';

const USUAL_QUESTIONS = 15;
const CONTINUOUS_QUESTIONS = 50;
const REFILL_QUESTIONS = 20;
/** A continuous session asks for more when this many are left. */
const REFILL_AT = 3;

interface SessionResult extends Omit<TrainingStats, 'streak'> {
  /** In seconds. */
  timeSpent: number;
}

export interface IpaTrainingState {
  phase: 'setup' | 'quiz' | 'results';
  questions: IpaTrainingQuestion[];
  currentIndex: number;
  stats: TrainingStats;
  trainingMode: TrainingMode;
  questionLimit: number;
  /** Questions are on their way. */
  isLoading: boolean;
  /** Why the last questions didn't come. */
  error: unknown;
  allMastered: boolean;
  /** How the last start went. */
  startStatus: 'idle' | 'loading' | 'ready' | 'error' | 'empty';
  showFeedback: boolean;
  lastAnswerCorrect: boolean;
  lastSelectedAnswer: string | null;
  /** Right answers lead on at once. */
  skipCorrectFeedback: boolean;
  progressStats: SoundFigures | null;
  progressError: boolean;
  /** The first answer about the learner's progress is still to come. */
  isProgressPending: boolean;
  letterMastery: LetterMasteryCell[];
  lastResult: SessionResult | null;
}

const AT_FIRST: IpaTrainingState = {
  phase: 'setup',
  questions: [],
  currentIndex: 0,
  stats: NO_ANSWERS,
  trainingMode: 'normal',
  questionLimit: USUAL_QUESTIONS,
  isLoading: false,
  error: null,
  allMastered: false,
  startStatus: 'idle',
  showFeedback: false,
  lastAnswerCorrect: false,
  lastSelectedAnswer: null,
  skipCorrectFeedback: false,
  progressStats: null,
  progressError: false,
  isProgressPending: true,
  letterMastery: [],
  lastResult: null,
};

const NO_FEEDBACK = { showFeedback: false, lastSelectedAnswer: null };

/** One screen's training of one kind of sound. Without a kind nothing can be loaded. */
export function createIpaTraining(type: SoundType | null, unitId?: string) {
  const store = createStore<IpaTrainingState>(() => AT_FIRST);
  const { getState: get, setState: set } = store;
  let startedAt = 0;
  let answeredAt = 0;
  let isRefilling = false;
  let isCompletionSent = false;

  async function refetchProgress(): Promise<void> {
    if (!type) return;
    try {
      const progress = await fetchSoundProgress(type);
      const cells = masteryCells(type, progress);
      set({
        progressError: false,
        ...(progress.stats && { progressStats: progress.stats }),
        ...(cells.length > 0 && { letterMastery: cells }),
      });
    } catch (error) {
      studyLogger.warn('Training progress fetch failed', { type, error: failureText(error) });
      set({ progressError: true });
    }
    set({ isProgressPending: false });
  }

  /** Null when they couldn't be loaded. */
  async function loadQuestions(count: number): Promise<IpaTrainingQuestion[] | null> {
    if (!type) return null;
    set({ isLoading: true, error: null });
    try {
      const { questions, meta } = await fetchSoundQuestions(type, count, unitId);
      if (meta?.allMastered) set({ allMastered: true });
      return questions;
    } catch (error) {
      studyLogger.warn('Training questions fetch failed', { type, count, error: failureText(error) });
      set({ error });
      return null;
    } finally {
      set({ isLoading: false });
    }
  }

  async function startTraining({ mode, limit }: { mode?: TrainingMode; limit?: number } = {}): Promise<void> {
    const trainingMode = mode ?? get().trainingMode;
    const questionLimit = limit || get().questionLimit;
    const isContinuous = trainingMode === 'continuous';
    const count = isContinuous ? CONTINUOUS_QUESTIONS : questionLimit;
    set({ trainingMode, questionLimit, startStatus: 'loading' });
    const questions = await loadQuestions(count);
    if (!type || !questions?.length) {
      set({ startStatus: questions ? 'empty' : 'error' });
      return;
    }
    studyLogger.info('Training started', { type, mode: trainingMode, received: questions.length, count });
    startedAt = Date.now();
    answeredAt = startedAt;
    isCompletionSent = false;
    set({
      ...NO_FEEDBACK,
      phase: 'quiz',
      startStatus: 'ready',
      questions,
      currentIndex: 0,
      stats: NO_ANSWERS,
      skipCorrectFeedback: false,
    });
    trackTrainingStarted({
      trainingType: type,
      questionLimit: isContinuous ? -1 : count,
      trainingMode,
    });
  }

  function showResults(message: 'Training completed' | 'Training abandoned'): void {
    const { stats } = get();
    const { total, correct, maxStreak } = stats;
    const durationMs = Date.now() - startedAt;
    const timeSpent = Math.floor(durationMs / 1000);
    studyLogger.info(message, { type, total, correct, maxStreak, accuracy: accuracyOf(stats), durationMs });
    set({ ...NO_FEEDBACK, phase: 'results', lastResult: { total, correct, maxStreak, timeSpent } });
  }

  function complete(): void {
    showResults('Training completed');
    if (!type || isCompletionSent) return;
    isCompletionSent = true;
    const { stats, lastResult } = get();
    trackCompleted(type, stats, lastResult?.timeSpent);
  }

  async function refill(): Promise<void> {
    isRefilling = true;
    const more = await loadQuestions(REFILL_QUESTIONS);
    isRefilling = false;
    if (more?.length) set(({ questions }) => ({ questions: [...questions, ...more] }));
  }

  /** To the next question or the results. In a continuous session it may have to wait for more questions. */
  async function advance({ waits }: { waits: boolean }): Promise<void> {
    set(NO_FEEDBACK);
    const { currentIndex, questions, trainingMode } = get();
    const next = currentIndex + 1;
    if (trainingMode === 'continuous') {
      if (next >= questions.length - REFILL_AT && !isRefilling) {
        const refilling = refill();
        if (waits) await refilling;
      }
      if (next < get().questions.length) set({ currentIndex: next });
    } else if (next < questions.length) {
      set({ currentIndex: next });
    } else {
      complete();
    }
  }

  function submitAnswer(selected: string, isCorrect: boolean): void {
    const { questions, currentIndex, stats, skipCorrectFeedback } = get();
    const question = questions[currentIndex];
    if (!question || !type) return;
    set({ stats: withAnswer(stats, isCorrect) });
    const { thaiLetter, vowelPattern, correctAnswer } = question;
    trackTrainingAnswerSubmitted({
      trainingType: type,
      isCorrect,
      responseTimeMs: Date.now() - answeredAt,
      ...(type === 'vowels' ? { vowelPattern } : { thaiLetter }),
      ...(type === 'finals' ? { finalSound: correctAnswer } : { ipa: correctAnswer }),
    });
    answeredAt = Date.now();
    if (isCorrect && skipCorrectFeedback) void advance({ waits: false });
    else set({ showFeedback: true, lastAnswerCorrect: isCorrect, lastSelectedAnswer: selected });
    postSoundAnswer(type, question, isCorrect).catch((error: unknown) => {
      const wordId = question.word.id;
      studyLogger.warn('Training answer sync failed', { type, wordId, error: failureText(error) });
    });
  }

  return {
    store,
    actions: {
      refetchProgress,
      startTraining,
      submitAnswer,
      setTrainingMode: (trainingMode: TrainingMode) => set({ trainingMode }),
      setQuestionLimit: (questionLimit: number) => set({ questionLimit }),
      restart: () => startTraining(),
      handleNext: () => advance({ waits: true }),
      handleSkip() {
        set(({ stats }) => ({ stats: withSkip(stats) }));
        return advance({ waits: true });
      },
      /** Ends the session before its time. */
      confirmExit: () => showResults('Training abandoned'),
      enableSkipCorrect: () => set({ skipCorrectFeedback: true }),
    },
  };
}
