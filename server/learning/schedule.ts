// When what was learned comes back.

/** Days until the next review, step by step. */
const DAYS_UNTIL_REVIEW = [1, 3, 7, 16, 35, 80, 180];
const LAST_STEP = DAYS_UNTIL_REVIEW.length;

/** One meaning of a word: each is learned and reviewed by itself. */
export interface LearnedMeaning {
  learnedAt: string;
  reviewedAt: string | null;
  /** 1 when just learned, up to 7. */
  step: number;
  dueAt: string;
  /** The sets of a day in which a right answer earned XP. */
  paid?: { day: string; sets: number[] };
}

/** Midnight here, that many days after today. */
export function startOfDay(date: Date, daysLater = 0): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater);
}

/** `spread`, from 0 to 1, has words come earlier that would else come all on one day, as they were learned. */
function onStep(step: number, today: Date, spread = 0): Pick<LearnedMeaning, 'step' | 'dueAt'> {
  const days = DAYS_UNTIL_REVIEW[step - 1];
  return { step, dueAt: startOfDay(today, days - Math.round((spread * days) / 7)).toISOString() };
}

export function justLearned(today: Date): LearnedMeaning {
  return { learnedAt: today.toISOString(), reviewedAt: null, ...onStep(1, today) };
}

export function isDue(meaning: LearnedMeaning, today: Date): boolean {
  return Date.parse(meaning.dueAt) <= today.getTime();
}

/** Two steps back: what was known for weeks is soon known again. */
const FORGOTTEN_STEPS = 2;

/** An answer before its time moves nothing: practising all day must not make a word look known. */
export function reviewed(meaning: LearnedMeaning, isRight: boolean, today: Date, spread = 0): LearnedMeaning {
  const reviewedAt = today.toISOString();
  if (!isDue(meaning, today)) return { ...meaning, reviewedAt };
  const { step } = meaning;
  if (isRight) return { ...meaning, ...onStep(Math.min(step + 1, LAST_STEP), today, spread), reviewedAt };
  const dueAt = startOfDay(today, 1).toISOString();
  return { ...meaning, step: Math.max(1, step - FORGOTTEN_STEPS), dueAt, reviewedAt };
}

/** Of 100. */
export function masteryOfStep(step: number): number {
  return Math.min(100, step * 20);
}
