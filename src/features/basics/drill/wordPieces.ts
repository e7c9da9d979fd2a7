/**
 * A word with a letter left out. Thai marks stand above and below the letter before them, so a blank follows these
 * clusters, not the characters.
 */
import { isThaiCombiningMark } from '@/ui/thai/glyphRules';
import { TONE_MARK_CHARS } from '@/ui/thai/script/toneTable';

import type { FillQuestion } from './types';

export type WordPiece =
  | { kind: 'text'; text: string }
  | {
      kind: 'cluster';
      /** What is shown of it; null when the letter itself is missing. */
      base: string | null;
      /** A mark is missing there. */
      above: boolean;
      below: boolean;
    };

type Blanked = Pick<FillQuestion, 'kind' | 'word' | 'blankStart' | 'blankLength'>;

interface Sign {
  sign: string;
  isHidden: boolean;
}

/** Whether each character of the word is hidden. */
export function blankMask({ kind, word, blankStart, blankLength }: Blanked): boolean[] {
  return [...word.thai].map((sign, at) => {
    const isInBlank = at >= blankStart && at < blankStart + blankLength;
    return isInBlank && !(kind === 'fill-vowel' && TONE_MARK_CHARS.has(sign));
  });
}

const isBelowMark = (sign: string) => /[\u0E38-\u0E3A]/.test(sign);

function clustersOf(question: Blanked): Sign[][] {
  const mask = blankMask(question);
  const clusters: Sign[][] = [];
  for (const [at, sign] of [...question.word.thai].entries()) {
    const part = { sign, isHidden: mask[at] };
    if (isThaiCombiningMark(sign) && clusters.length > 0) clusters.at(-1)!.push(part);
    else clusters.push([part]);
  }
  return clusters;
}

const textOf = (signs: Sign[]) => signs.map(({ sign }) => sign).join('');

export function wordPieces(question: Blanked): WordPiece[] {
  const pieces: WordPiece[] = [];
  for (const cluster of clustersOf(question)) {
    const firstHidden = cluster.findIndex(({ isHidden }) => isHidden);
    const last = pieces.at(-1);
    if (firstHidden >= 0) {
      const marks = cluster.slice(1).filter(({ isHidden }) => isHidden);
      pieces.push({
        kind: 'cluster',
        base: textOf(cluster.slice(0, firstHidden)) || null,
        above: marks.some(({ sign }) => !isBelowMark(sign)),
        below: marks.some(({ sign }) => isBelowMark(sign)),
      });
    } else if (last?.kind === 'text') last.text += textOf(cluster);
    else pieces.push({ kind: 'text', text: textOf(cluster) });
  }
  return pieces;
}
