/** What a running study session holds and can do. Three files make it: the set, its answers, and the way of new words. */
import type { StateCreator } from 'zustand';

import type { CourseV3Question } from '@/features/courseContent/cardTypes';
import type { DrillQueue } from '@/stores/drillQueue';

import type { LearnFlowState } from './learnFlow';
import type { StudyQuestionMeta, StudySessionKind, StudySessionPayload, StudySessionRoute } from './types';

export type SessionStage =
  | { kind: 'loading' }
  /** The word list can't be studied. The text is the server's. */
  | { kind: 'blocked'; message: string }
  /** No word of a set of new words came with all that it needs. */
  | { kind: 'unusable' }
  | { kind: 'empty' }
  | { kind: 'ready' }
  | { kind: 'running' }
  /** The first round has left questions to ask again. */
  | { kind: 'roundComplete' }
  | { kind: 'complete' };

export interface SessionSet {
  route: StudySessionRoute;
  kind: StudySessionKind;
  stage: SessionStage;
  payload: StudySessionPayload | null;
  /** Those being asked: the set's own at first. */
  questions: readonly CourseV3Question[];
  currentIndex: number;
  /** The current question has its answer. */
  answered: boolean;
  /** Milliseconds, like `Date.now()`. */
  questionStartedAt: number;
  /** Marked as known on this screen. */
  suspendedWordIds: ReadonlySet<string>;
  suspending: boolean;
  /** The screen has gone, or must not change any more. */
  closed: boolean;

  open(): void;
  close(): void;
  /** Also after a change of language, which a set under way ignores. */
  loadSession(): Promise<void>;
  handleStart(): void;
  metaOf(question: CourseV3Question | undefined): StudyQuestionMeta | undefined;
  withoutSuspended(
    questions: readonly CourseV3Question[],
    questionMeta?: StudySessionPayload['questionMeta'],
  ): CourseV3Question[];
  /** `restore` runs when the mark is taken back. Gives whether the word was marked. */
  markWordKnown(wordId: string, restore?: () => void): Promise<boolean>;
  undoMarkWordKnown(wordId: string, restore?: () => void): Promise<void>;
  completeStudySession(): void;
  trackCompleted(): void;
  trackAbandoned(): void;
}

export interface ReviewRounds {
  /** Answered wrong or skipped in this round. */
  wrongQuestions: readonly CourseV3Question[];
  /** 0 for the first round. */
  retryRound: number;
  xpEarned: number;
  /** Right answers get no feedback. */
  skipCorrectFeedback: boolean;
  /** null unless the session goes on until nothing is due. */
  drillQueue: DrillQueue<CourseV3Question> | null;
  drillStats: { answered: number; correct: number };
  /** Of the next batch. While the first attempt runs, the last answer's feedback stays. */
  drillLoadStatus: 'idle' | 'retrying' | 'error';

  handleAnswer(isCorrect: boolean): void;
  handleNext(): void;
  skipCurrentQuestion(source: 'typing_skip' | 'generic'): void;
  setSkipCorrectFeedback(): void;
  continueDrill(fromIndex: number, isRetry?: boolean): Promise<void>;
  retryWrongQuestions(): void;
  endStudyNow(): void;
}

export interface LearnSteps {
  /** null unless new words are learned. */
  learnFlow: LearnFlowState | null;
  /** Counts the steps shown. */
  learnStep: number;
  learnTestResult: { correct: boolean; timeSpentMs: number } | null;
  /** By word and meaning. */
  graduatedKeys: readonly string[];
  /** Learned, but not saved yet. */
  pendingGraduationKeys: readonly string[];
  isRetryingPending: boolean;
  /** A word of the set that the learner has opened once more, beside the set's own way. */
  revisitItemId: string | null;

  setRevisitItem(itemId: string | null): void;
  handleLearnStudyDone(): void;
  handleLearnKnown(): Promise<void>;
  handleLearnAnswer(correct: boolean, timeSpentMs: number): void;
  handleLearnTestDone(): void;
  retryPendingGraduations(): Promise<void>;
  setLearnSaved(globalWordId: string, inVocabularyBook: boolean): void;
}

export type StudySession = SessionSet & ReviewRounds & LearnSteps;
export type SessionPart<Part> = StateCreator<StudySession, [], [], Part>;

/** A question that has just come up. */
export const freshQuestion = () => ({ answered: false, questionStartedAt: Date.now() });

/** Several questions may be about one meaning, which is learned once. */
export const learnCardKey = ({ wordId, senseKey }: Pick<StudyQuestionMeta, 'wordId' | 'senseKey'>) =>
  senseKey ? `${wordId}:${senseKey}` : wordId;
