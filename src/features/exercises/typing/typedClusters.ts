/** Judges Thai while it is typed, cluster by cluster: what takes up one place on the line is typed as one thing. */
import { normalizeThaiText } from '@/features/courseContent/normalizeThaiText';

export { normalizeThaiText };

export type TypingClusterResult =
  | { status: 'pending'; expected: string; actual?: undefined }
  /** "composing" is a beginning of what is expected, with its marks still to come. */
  | { status: 'correct' | 'incorrect' | 'composing'; expected: string; actual: string };

export interface TypingStats {
  /** Per cent of the settled clusters. */
  accuracy: number;
  wpm: number;
  correctChars: number;
  totalChars: number;
  elapsedMs: number;
}

/** How many clusters count as one word. */
const CLUSTERS_PER_WORD = 5;
const MS_PER_MINUTE = 60_000;

/** Joins the sign before it. Unlike the design system's test of that name, this one counts ำ in. */
export const isThaiCombiningMark = (char: string) => /^[\u0E31\u0E33-\u0E3A\u0E47-\u0E4E]$/.test(char);

/** For devices that can't cut Thai text themselves. */
export function manualThaiGraphemeClusters(text: string): string[] {
  const clusters: string[] = [];
  for (const char of text) {
    if (isThaiCombiningMark(char) && clusters.length > 0) clusters[clusters.length - 1] += char;
    else clusters.push(char);
  }
  return clusters;
}

let segmenter: Intl.Segmenter | undefined;

function graphemeClusters(text: string): string[] {
  if (typeof Intl.Segmenter !== 'function') return manualThaiGraphemeClusters(text);
  segmenter ??= new Intl.Segmenter('th', { granularity: 'grapheme' });
  return Array.from(segmenter.segment(text), ({ segment }) => segment);
}

const isLeadingVowel = (cluster: string) => /^[เแโใไ]$/.test(cluster);

/** A vowel that is written before its consonant forms one cluster with it. */
export function foldThaiLeadingVowels(clusters: readonly string[]): string[] {
  const folded: string[] = [];
  for (let index = 0; index < clusters.length; index++) {
    const cluster = clusters[index];
    const next = clusters[index + 1];
    const takesNext =
      isLeadingVowel(cluster) && next !== undefined && /[\u0E00-\u0E7F]/.test(next) && !isLeadingVowel(next);
    folded.push(takesNext ? cluster + next : cluster);
    if (takesNext) index++;
  }
  return folded;
}

export function getThaiGraphemeClusters(text: string): string[] {
  return foldThaiLeadingVowels(graphemeClusters(text));
}

const normalizedClusters = (text: string) => getThaiGraphemeClusters(normalizeThaiText(text));

/** A verdict for each cluster of the target. What was typed beyond its end isn't reported. */
export function compareThaiInput(target: string, typed: string): TypingClusterResult[] {
  const typedClusters = normalizedClusters(typed);
  return normalizedClusters(target).map((expected, index) => {
    if (index >= typedClusters.length) return { status: 'pending', expected };
    const actual = typedClusters[index];
    if (actual === expected) return { status: 'correct', expected, actual };
    const mayGrow = index === typedClusters.length - 1 && expected.startsWith(actual);
    return { status: mayGrow ? 'composing' : 'incorrect', expected, actual };
  });
}

function countSettled(results: readonly TypingClusterResult[]) {
  const correct = results.filter(({ status }) => status === 'correct').length;
  const incorrect = results.filter(({ status }) => status === 'incorrect').length;
  return { correct, settled: correct + incorrect };
}

export function calculateTypingAccuracy(results: readonly TypingClusterResult[]): number {
  const { correct, settled } = countSettled(results);
  return settled === 0 ? 0 : Math.round((100 * correct) / settled);
}

export function calculateWPM(clusterCount: number, elapsedMs: number): number {
  if (elapsedMs <= 0 || clusterCount <= 0) return 0;
  return Math.round(clusterCount / CLUSTERS_PER_WORD / (elapsedMs / MS_PER_MINUTE));
}

export function computeTypingStats(results: readonly TypingClusterResult[], elapsedMs: number): TypingStats {
  const { correct, settled } = countSettled(results);
  return {
    accuracy: calculateTypingAccuracy(results),
    wpm: calculateWPM(settled, elapsedMs),
    correctChars: correct,
    totalChars: settled,
    elapsedMs,
  };
}

export function isTypingComplete(results: readonly TypingClusterResult[]): boolean {
  return results.length > 0 && countSettled(results).settled === results.length;
}

export interface TypedWordVerdict {
  thai: string;
  isCorrect: boolean;
}

/** Which words of the target were typed right. `words` are all of them, in order, whether or not spaces part them. */
export function evaluatePerWordAccuracy(
  words: readonly { thai: string }[],
  results: readonly TypingClusterResult[],
): TypedWordVerdict[] {
  let position = 0;
  return words.map(({ thai }, index) => {
    if (index > 0) while (results[position]?.expected === ' ') position++;
    const length = normalizedClusters(thai).length;
    const own = results.slice(position, position + length);
    position += length;
    const isCorrect = length === 0 || (own.length > 0 && own.every(({ status }) => status === 'correct'));
    return { thai, isCorrect };
  });
}
