// How well a learner reads and types the script: one record a skill, with everything in it that was ever asked. Training
// calls `recordAnswers`; its figures and consonant 2048 read `scriptMastery`.
import { now } from '../clock';
import type { ServerContext } from '../context';
import { earnIn } from './earning';
import { addToHour } from './learningHours';
import { justLearned, type LearnedMeaning, reviewed } from './schedule';

/** Letters go by themselves ("ก"), vowels by their pattern ("เ◌า"), words by their id. */
export type ScriptSkill = 'initial' | 'vowel' | 'final' | 'syllable' | 'typing';

/** Due as words are: `isDue` of schedule.ts tells. */
export interface ScriptMastery extends LearnedMeaning {
  /** 0 to 100. */
  mastery: number;
  asked: number;
  right: number;
}

export interface ScriptAnswer {
  item: string;
  isRight: boolean;
}

type Store = Pick<ServerContext, 'database'>;

const KIND = 'script-mastery';
/** Letters are asked much faster than words. */
const ANSWER_XP = 2;
/** What one answer changes. */
export const MASTERY_STEP = 20;
export const MASTERED = 80;

export const isMastered = ({ mastery }: ScriptMastery): boolean => mastery >= MASTERED;

/** By item. What was never asked isn't there. */
export async function scriptMastery(
  { database }: Store,
  userId: string,
  skill: ScriptSkill,
): Promise<Map<string, ScriptMastery>> {
  return new Map(Object.entries((await database.documents.read(userId, KIND, skill)) ?? {}));
}

function answered(before: ScriptMastery | undefined, isRight: boolean, today: Date): ScriptMastery {
  const { mastery = 0, asked = 0, right = 0 } = before ?? {};
  return {
    ...(before
      ? reviewed(before, isRight, today)
      : { ...justLearned(today), reviewedAt: today.toISOString() }),
    mastery: Math.min(100, Math.max(0, mastery + (isRight ? MASTERY_STEP : -MASTERY_STEP))),
    asked: asked + 1,
    right: right + (isRight ? 1 : 0),
  };
}

/** In their order. Callers name only items that exist. */
export async function recordAnswers(
  store: Store,
  userId: string,
  skill: ScriptSkill,
  answers: readonly ScriptAnswer[],
): Promise<void> {
  const today = now(userId);
  let paid = 0;
  await store.database.documents.update(
    userId,
    KIND,
    (stored) => {
      const items = new Map(Object.entries(stored ?? {}));
      for (const { item, isRight } of answers) {
        const known = answered(items.get(item), isRight, today);
        const earning = isRight ? earnIn(known, today) : known;
        if (earning !== known) paid++;
        items.set(item, earning);
      }
      return Object.fromEntries(items);
    },
    skill,
  );
  const right = answers.filter(({ isRight }) => isRight).length;
  await addToHour(store, userId, { right, wrong: answers.length - right, xp: ANSWER_XP * paid });
}
