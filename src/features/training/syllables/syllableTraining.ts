import { createStore } from 'zustand';

import { createLatest } from '@/platform/latest';
import { trackTrainingAnswerSubmitted, trackTrainingStarted } from '@/services/telemetry';

import { trackCompleted } from '../session/trackCompleted';
import { NO_ANSWERS, withAnswer, withSkip } from '../session/trainingStats';
import type { TrainingMode, TrainingStats } from '../session/types';
import { postSyllableAnswer } from './api';
import { type LoadedQuestions, loadQuestions, type PracticeEmpty } from './loadQuestions';
import type { SyllableAnswerDetails, SyllableQuestion } from './types';

const USUAL_QUESTIONS = 10;
const CONTINUOUS_QUESTIONS = 15;
const REFILL_QUESTIONS = 20;
/** A continuous session asks for more when this many are left. */
const REFILL_AT = 2;

export interface SyllableRoute {
  mode: TrainingMode;
  /** Of questions; the usual number without it. */
  limit?: number;
  unitId?: string;
}

type Phase =
  | { kind: 'loading' }
  | Extract<LoadedQuestions, { kind: 'failed' }>
  | { kind: 'empty'; empty: PracticeEmpty | null }
  | { kind: 'quiz' }
  | { kind: 'results'; seconds: number };

export interface SyllableTrainingState {
  phase: Phase;
  questions: SyllableQuestion[];
  currentIndex: number;
  stats: TrainingStats;
  /** To the current question, as long as its feedback shows. */
  answer: { isCorrect: boolean; details: SyllableAnswerDetails } | null;
  /** The next question is on its way. */
  isMoving: boolean;
}

const AT_FIRST: SyllableTrainingState = {
  phase: { kind: 'loading' },
  questions: [],
  currentIndex: 0,
  stats: NO_ANSWERS,
  answer: null,
  isMoving: false,
};

/** One screen's run through words that are cut into syllables. */
export function createSyllableTraining({ mode, limit, unitId }: SyllableRoute) {
  const store = createStore<SyllableTrainingState>(() => AT_FIRST);
  const { getState: get, setState: set } = store;
  const isContinuous = mode === 'continuous';
  const firstCount = isContinuous ? CONTINUOUS_QUESTIONS : limit || USUAL_QUESTIONS;
  const requests = createLatest();
  let startedAt = 0;
  let answeredAt = 0;
  /** The current question counts already: it stays on screen when nothing follows it. */
  let isCounted = false;

  async function load(): Promise<void> {
    const signal = requests.begin();
    set({ phase: { kind: 'loading' } });
    const loaded = await loadQuestions(firstCount, unitId);
    if (signal.aborted) return; // the screen has closed, or it loads anew
    if (loaded.kind === 'failed') return set({ phase: loaded });
    const { questions, empty } = loaded;
    if (questions.length === 0) return set({ phase: { kind: 'empty', empty } });
    answeredAt = Date.now();
    isCounted = false;
    set({ questions, phase: { kind: 'quiz' } });
    trackTrainingStarted({
      trainingType: 'syllable',
      questionLimit: isContinuous ? -1 : firstCount,
      trainingMode: mode,
    });
  }

  function start(): Promise<void> {
    startedAt = Date.now();
    set(AT_FIRST);
    return load();
  }

  function answer(isCorrect: boolean, details: SyllableAnswerDetails): void {
    const { questions, currentIndex, stats, isMoving } = get();
    // It has been skipped, and the next one would take the feedback away.
    if (isMoving) return;
    trackTrainingAnswerSubmitted({
      trainingType: 'syllable',
      isCorrect,
      responseTimeMs: Date.now() - answeredAt,
    });
    answeredAt = Date.now();
    isCounted = true;
    set({ answer: { isCorrect, details }, stats: withAnswer(stats, isCorrect) });
    // The score here goes on without the server.
    postSyllableAnswer(questions[currentIndex].word.id, isCorrect).catch(() => {});
  }

  function showResults(): number {
    requests.cancel();
    const seconds = Math.round((Date.now() - startedAt) / 1000);
    set({ phase: { kind: 'results', seconds }, answer: null, isMoving: false });
    return seconds;
  }

  function complete(): void {
    const seconds = showResults();
    trackCompleted('syllable', get().stats, seconds);
  }

  /** To the next question or the results. A continuous session may have to wait for more questions. */
  async function advance(): Promise<void> {
    const next = get().currentIndex + 1;
    if (isContinuous && next >= get().questions.length - REFILL_AT) {
      const signal = requests.begin();
      set({ isMoving: true });
      const more = await loadQuestions(REFILL_QUESTIONS, unitId);
      if (signal.aborted) return; // the session is over
      if (more.kind === 'loaded') set(({ questions }) => ({ questions: [...questions, ...more.questions] }));
    }
    const hasNext = next < get().questions.length;
    if (!hasNext && !isContinuous) return complete();
    if (hasNext) isCounted = false;
    set({ answer: null, isMoving: false, ...(hasNext && { currentIndex: next }) });
  }

  async function goOn(): Promise<void> {
    if (!get().isMoving) await advance();
  }

  return {
    store,
    actions: {
      start,
      /** Once more, after a failure or from another list. */
      reload: load,
      answer,
      goOn,
      async skip() {
        if (get().isMoving) return;
        if (!isCounted) set(({ stats }) => ({ stats: withSkip(stats) }));
        isCounted = true;
        await advance();
      },
      /** Ends the session before its time. */
      finishEarly: () => void showResults(),
      close: () => requests.cancel(),
    },
  };
}
