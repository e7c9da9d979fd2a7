import { SCORE } from './rules';

/** "assisted": solved with an item's help, or after a mistake. */
export type CrosswordOutcome = 'clean' | 'assisted' | 'failed';

export interface CrosswordWordResult {
  /** Cells of the word. */
  charCount: number;
  /** By typing or by a reveal. */
  completed: boolean;
  /** As a whole. */
  revealed: boolean;
  /** How often it was completed wrong. */
  errors: number;
  usedAssist: boolean;
}

export function crosswordOutcome({
  revealed,
  errors,
  usedAssist,
}: Pick<CrosswordWordResult, 'revealed' | 'errors' | 'usedAssist'>): CrosswordOutcome {
  if (revealed) return 'failed';
  return errors > 0 || usedAssist ? 'assisted' : 'clean';
}

export function scoreCrosswordWord(word: CrosswordWordResult): number {
  if (!word.completed || word.revealed) return 0;
  const base = SCORE.BASE + SCORE.PER_CHAR * word.charCount;
  const errorFactor = Math.max(SCORE.MIN_ERROR_MULTIPLIER, SCORE.ERROR_MULTIPLIER ** word.errors);
  const assistFactor = word.usedAssist ? SCORE.ASSISTED_MULTIPLIER : 1;
  // 180 × 0.8 × 0.8 falls just short of a whole number in binary.
  return Math.floor(Math.round(base * errorFactor * assistFactor * 1_000_000) / 1_000_000);
}

export const isTimeBonusEligible = (wordCount: number, seconds: number): boolean =>
  seconds <= wordCount * SCORE.TIME_BONUS_SECONDS_PER_WORD;

/** Of one board. Its bonuses come with its last word. */
export function scoreCrosswordGame(words: readonly CrosswordWordResult[], seconds: number): number {
  const total = words.reduce((sum, word) => sum + scoreCrosswordWord(word), 0);
  if (words.length === 0 || !words.every(({ completed }) => completed)) return total;
  const isPerfect = words.every((word) => crosswordOutcome(word) === 'clean');
  const withBonus = isPerfect ? total + SCORE.PERFECT_BONUS : total;
  return isTimeBonusEligible(words.length, seconds)
    ? Math.floor((withBonus * SCORE.TIME_BONUS_PERCENT) / 100)
    : withBonus;
}

// The most that can be reached

const cleanWords = (charCounts: readonly number[]): CrosswordWordResult[] =>
  charCounts.map((charCount) => ({
    charCount,
    completed: true,
    revealed: false,
    errors: 0,
    usedAssist: false,
  }));

export const computeCrosswordMaxScore = (charCounts: readonly number[]): number =>
  scoreCrosswordGame(cleanWords(charCounts), 0);

/** Of a board that isn't finished. */
export const computeCrosswordPartialBoardMaxScore = (charCounts: readonly number[]): number =>
  cleanWords(charCounts).reduce((sum, word) => sum + scoreCrosswordWord(word), 0);

interface ReportedBoard {
  reportedCount: number;
  dealtCount: number;
  charCounts: readonly number[];
}

export const computeCrosswordSessionMaxScore = (boards: readonly ReportedBoard[]): number =>
  boards.reduce((sum, { reportedCount, dealtCount, charCounts }) => {
    const isWhole = reportedCount >= dealtCount;
    return (
      sum +
      (isWhole ? computeCrosswordMaxScore(charCounts) : computeCrosswordPartialBoardMaxScore(charCounts))
    );
  }, 0);
