export type GuessMark = 'correct' | 'present' | 'absent';
/** The best that is known of each typed character. */
export type KeyStateMap = Readonly<Record<string, GuessMark>>;

const RANK: Readonly<Record<GuessMark, number>> = { absent: 0, present: 1, correct: 2 };

/** A character counts as present only as often as the answer holds it elsewhere. */
export function evaluateGuess(guess: readonly string[], answer: readonly string[]): GuessMark[] {
  if (guess.length !== answer.length) {
    throw new Error(`guess length ${guess.length} != answer length ${answer.length}`);
  }
  const unmatched = answer.filter((cell, index) => guess[index] !== cell);
  return guess.map((cell, index) => {
    if (cell === answer[index]) return 'correct';
    const found = unmatched.indexOf(cell);
    if (found < 0) return 'absent';
    unmatched.splice(found, 1);
    return 'present';
  });
}

export const isSolved = (marks: readonly GuessMark[]): boolean =>
  marks.length > 0 && marks.every((mark) => mark === 'correct');

export function mergeKeyStates(
  known: KeyStateMap,
  guess: readonly string[],
  marks: readonly GuessMark[],
): KeyStateMap {
  const merged: Record<string, GuessMark> = { ...known };
  for (const [index, char] of guess.entries()) {
    const best = merged[char];
    if (best === undefined || RANK[marks[index]] > RANK[best]) merged[char] = marks[index];
  }
  return merged;
}
