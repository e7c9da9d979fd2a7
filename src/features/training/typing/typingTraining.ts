import { createStore } from 'zustand';

import { createLatest } from '@/platform/latest';
import { ApiError } from '@/services/apiErrors';
import { trackTrainingStarted } from '@/services/telemetry';

import { trackCompleted } from '../session/trackCompleted';
import { NO_ANSWERS, withAnswer, withSkip } from '../session/trainingStats';
import type { TrainingStats } from '../session/types';
import { fetchTypingSession, postTypedWord } from './api';
import type { TypingV3Level } from './levels';
import { skippedResult, typedResult } from './sentenceResults';
import type { TypingFigures, TypingSentence, TypingSentenceResult } from './types';

interface TypingTrainingStats extends TrainingStats {
  totalTimeMs: number;
}

type StartProblem = { kind: 'noSentences' } | { kind: 'failed'; failure: unknown };

export interface TypingTrainingState {
  phase: 'setup' | 'training' | 'results';
  level: TypingV3Level;
  questionLimit: number;
  /** Of the level, as last received. */
  figures: TypingFigures | null;
  isLoadingFigures: boolean;
  isStarting: boolean;
  startProblem: StartProblem | null;
  sentences: TypingSentence[];
  currentIndex: number;
  /** What is typed of the current sentence. */
  input: string;
  /** One a sentence; the current one has its own as soon as it is submitted. */
  results: TypingSentenceResult[];
  stats: TypingTrainingStats;
}

const NOTHING_DONE = {
  currentIndex: 0,
  input: '',
  results: [],
  stats: { ...NO_ANSWERS, totalTimeMs: 0 },
};

const AT_FIRST: TypingTrainingState = {
  ...NOTHING_DONE,
  phase: 'setup',
  level: 1,
  questionLimit: 10,
  figures: null,
  isLoadingFigures: false,
  isStarting: false,
  startProblem: null,
  sentences: [],
};

/** The client itself deals with a session that has ended. */
const isSignedOut = (error: unknown) => error instanceof ApiError && error.isUnauthorized;

/** One screen's typing: its set-up, its sentences and what came of them. */
export function createTypingTraining() {
  const store = createStore<TypingTrainingState>(() => AT_FIRST);
  const { getState: get, setState: set } = store;
  const figuresRequests = createLatest();
  const starts = createLatest();
  let typingSince: number | null = null;
  let isCompletionSent = false;

  async function loadFigures(): Promise<void> {
    const signal = figuresRequests.begin();
    set({ isLoadingFigures: true });
    try {
      const { stats } = await fetchTypingSession(get().level, 0);
      if (!signal.aborted) set({ figures: stats });
    } catch (error) {
      if (!isSignedOut(error)) console.warn('[typing] fetchStats failed:', error);
    }
    if (!signal.aborted) set({ isLoadingFigures: false });
  }

  async function start(): Promise<void> {
    const signal = starts.begin();
    const { level, questionLimit } = get();
    set({ isStarting: true, startProblem: null });
    isCompletionSent = false;
    try {
      const { sentences, stats: figures } = await fetchTypingSession(level, questionLimit);
      if (signal.aborted) return; // the screen has closed
      if (sentences.length === 0) {
        set({ startProblem: { kind: 'noSentences' } });
      } else {
        typingSince = null;
        set({ ...NOTHING_DONE, sentences, figures, phase: 'training' });
        trackTrainingStarted({
          trainingType: 'typing',
          questionLimit,
          trainingMode: `level_${level}`,
        });
      }
    } catch (failure) {
      if (!signal.aborted && !isSignedOut(failure)) set({ startProblem: { kind: 'failed', failure } });
    }
    if (!signal.aborted) set({ isStarting: false });
  }

  /** A start that is on its way begins anew with the choice. */
  function choose(choice: Partial<Pick<TypingTrainingState, 'level' | 'questionLimit'>>): void {
    set(choice);
    if (get().isStarting) void start();
  }

  const isJudged = () => get().results.length > get().currentIndex;

  function type(input: string): void {
    if (isJudged()) return;
    if (input) typingSince ??= Date.now();
    set({ input });
  }

  function submit(): void {
    if (isJudged()) return;
    const { sentences, currentIndex, input, results, stats } = get();
    const elapsedMs = typingSince === null ? 0 : Date.now() - typingSince;
    const result = typedResult(sentences[currentIndex], input, elapsedMs);
    const { totalTimeMs } = stats;
    set({
      results: [...results, result],
      stats: { ...withAnswer(stats, result.isAllCorrect), totalTimeMs: totalTimeMs + elapsedMs },
    });
    for (const { globalWordId, isCorrect } of result.perWordResults) {
      // What is shown goes on without the server.
      if (globalWordId) postTypedWord(globalWordId, isCorrect).catch(() => {});
    }
  }

  function showResults(): void {
    set({ phase: 'results' });
    const { stats } = get();
    if (isCompletionSent || stats.total === 0) return;
    isCompletionSent = true;
    trackCompleted('typing', stats, Math.round(stats.totalTimeMs / 1000));
  }

  function goOn(): void {
    const { currentIndex, sentences } = get();
    if (currentIndex + 1 >= sentences.length) return showResults();
    typingSince = null;
    set({ currentIndex: currentIndex + 1, input: '' });
  }

  return {
    store,
    actions: {
      loadFigures,
      start,
      type,
      submit,
      goOn,
      skip() {
        const { sentences, currentIndex, results, stats } = get();
        if (isJudged()) return;
        set({ results: [...results, skippedResult(sentences[currentIndex])], stats: withSkip(stats) });
        goOn();
      },
      setLevel(level: TypingV3Level) {
        choose({ level });
        void loadFigures();
      },
      setQuestionLimit: (questionLimit: number) => choose({ questionLimit }),
      /** Ends the session before its time. */
      finishEarly: showResults,
      backToSetup() {
        starts.cancel();
        set({ phase: 'setup', isStarting: false });
        void loadFigures();
      },
      close() {
        figuresRequests.cancel();
        starts.cancel();
      },
    },
  };
}
