// When what was learned comes back.
import { startOfDay } from '../clock';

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
  /** When an answer last moved it. One before its time moves nothing. */
  movedOn?: string;
  /** The set of the last answer. */
  set?: number;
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
  const next = isRight
    ? onStep(Math.min(step + 1, LAST_STEP), today, spread)
    : { step: Math.max(1, step - FORGOTTEN_STEPS), dueAt: startOfDay(today, 1).toISOString() };
  return { ...meaning, ...next, reviewedAt, movedOn: reviewedAt };
}

/** After weeks away hundreds are due: they come back over several days. */
const MOST_A_DAY = 60;
/** Whoever learns a lot has more reviews than that on ordinary days, but hardly more than words learned in ten of them. */
const DAYS_OF_PACE = 10;

/** How many of these may still be reviewed today. Every answer takes one off, and only midnight adds any. */
export function reviewsLeftToday(meanings: readonly LearnedMeaning[], today: Date): number {
  const [since, midnight] = [-DAYS_OF_PACE, 0].map((days) => startOfDay(today, days).toISOString());
  const pace = meanings.filter(({ learnedAt }) => learnedAt >= since && learnedAt < midnight).length;
  const done = meanings.filter(({ movedOn }) => movedOn && movedOn >= midnight).length;
  return Math.max(0, Math.max(MOST_A_DAY, pace) - done);
}

/** Of 100. */
export function masteryOfStep(step: number): number {
  return Math.min(100, step * 20);
}
