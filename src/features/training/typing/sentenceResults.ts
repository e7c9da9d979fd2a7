/** How a typed sentence was, and all of a session together. */
import {
  compareThaiInput,
  computeTypingStats,
  evaluatePerWordAccuracy,
  type TypingStats,
} from '@/features/exercises/typing/typedClusters';

import type { TypingSentence, TypingSentenceResult } from './types';

const NOTHING_TYPED: TypingStats = { accuracy: 0, wpm: 0, correctChars: 0, totalChars: 0, elapsedMs: 0 };

export function typedResult(
  { id, thai, words }: TypingSentence,
  input: string,
  elapsedMs: number,
): TypingSentenceResult {
  const clusters = compareThaiInput(thai, input);
  const stats = computeTypingStats(clusters, elapsedMs);
  const perWordResults = evaluatePerWordAccuracy(words, clusters).map((word, index) => ({
    ...word,
    globalWordId: words[index].globalWordId,
  }));
  return { sentenceId: id, stats, perWordResults, isAllCorrect: stats.accuracy === 100 };
}

export const skippedResult = ({ id, words }: TypingSentence): TypingSentenceResult => ({
  sentenceId: id,
  stats: NOTHING_TYPED,
  perWordResults: words.map((word) => ({ ...word, isCorrect: false })),
  isAllCorrect: false,
});

/** Skipped sentences count too. */
export function averageWpm(results: readonly TypingSentenceResult[]): number {
  if (results.length === 0) return 0;
  return Math.round(results.reduce((sum, { stats }) => sum + stats.wpm, 0) / results.length);
}
