/** Cuts a run of Thai at the gaps between its clusters. Gap 0 follows the first cluster. */
import { getThaiCharacterClusters } from '@/features/lessonKit/questions/thaiAnswers';

export function splitPositionsFromWords(words: readonly string[]): Set<number> {
  const gaps = new Set<number>();
  let clusterCount = 0;
  for (const word of words.slice(0, -1)) {
    clusterCount += getThaiCharacterClusters(word).length;
    gaps.add(clusterCount - 1);
  }
  return gaps;
}

export function splitByPositions(clusters: readonly string[], gaps: ReadonlySet<number>): string[] {
  const pieces: string[] = [];
  let start = 0;
  for (const gap of [...gaps].sort((a, b) => a - b)) {
    pieces.push(clusters.slice(start, gap + 1).join(''));
    start = gap + 1;
  }
  if (start < clusters.length) pieces.push(clusters.slice(start).join(''));
  return pieces;
}
