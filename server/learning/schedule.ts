// When what was learned comes back.

/** Days until the next review, step by step. */
const DAYS_UNTIL_REVIEW = [1, 3, 7, 16, 35];
const LAST_STEP = DAYS_UNTIL_REVIEW.length;

/** One meaning of a word: each is learned and reviewed by itself. */
export interface LearnedMeaning {
  learnedAt: string;
  reviewedAt: string | null;
  /** 1 when just learned, up to 5. */
  step: number;
  dueAt: string;
  /** The sets of a day in which a right answer earned XP. */
  paid?: { day: string; sets: number[] };
}

/** Midnight here, that many days after today. */
export function startOfDay(date: Date, daysLater = 0): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater);
}

function onStep(step: number, today: Date): Pick<LearnedMeaning, 'step' | 'dueAt'> {
  return { step, dueAt: startOfDay(today, DAYS_UNTIL_REVIEW[step - 1]).toISOString() };
}

export function justLearned(today: Date): LearnedMeaning {
  return { learnedAt: today.toISOString(), reviewedAt: null, ...onStep(1, today) };
}

export function isDue(meaning: LearnedMeaning, today: Date): boolean {
  return Date.parse(meaning.dueAt) <= today.getTime();
}

/** An answer before its time moves nothing: practising all day must not make a word look known. */
export function reviewed(meaning: LearnedMeaning, isRight: boolean, today: Date): LearnedMeaning {
  const next = isDue(meaning, today)
    ? onStep(isRight ? Math.min(meaning.step + 1, LAST_STEP) : 1, today)
    : undefined;
  return { ...meaning, ...next, reviewedAt: today.toISOString() };
}

/** Of 100. */
export function masteryOfStep(step: number): number {
  return step * 20;
}
