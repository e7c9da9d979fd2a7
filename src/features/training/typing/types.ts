import type { TypedWordVerdict, TypingStats } from '@/features/exercises/typing/typedClusters';

export interface TypingSentence {
  id: string;
  thai: string;
  ipa: string;
  meaning: string;
  /** One more line below the meaning. */
  context?: string;
  /** Without it the sentence can't be heard. */
  audioUrl?: string;
  words: { thai: string; globalWordId?: string }[];
}

/** Words of one level. */
export interface TypingFigures {
  masteredCount: number;
  totalWords: number;
  dueCount: number;
  totalStudied: number;
}

export interface TypingSessionResponse {
  sentences: TypingSentence[];
  stats: TypingFigures;
}

export interface TypedWord extends TypedWordVerdict {
  globalWordId?: string;
}

/** Of one sentence, typed or skipped. */
export interface TypingSentenceResult {
  sentenceId: string;
  stats: TypingStats;
  perWordResults: TypedWord[];
  isAllCorrect: boolean;
}
