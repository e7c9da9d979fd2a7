// What a learner can read. Nothing is asked in bare Thai script before its letters are taught: lessons go by the units
// before them, study sessions by the units that the learner has finished, or by how well they read in practice.
import { isUnitCompleted } from '../../src/features/course/progressRules';
import type { CourseV3ProgressMap } from '../../src/features/courseContent/types';
import { signsOf, signsTaughtBy } from '../content/course/spelling';
import type { CourseUnit } from '../content/course/types';
import type { BankWord } from '../content/types';
import type { LearnedWord } from '../learning/learnedWords';
import { courseRoad as road, type ListedUnit } from './catalogue';

export type CanRead = (word: BankWord) => boolean;

export const readsAll: CanRead = () => true;

export const teachesScript = ({ letters, vowels, signs, toneRule }: Partial<CourseUnit>): boolean =>
  Boolean(letters ?? vowels ?? signs ?? toneRule);

const scriptUnits = road.filter(({ plan }) => teachesScript(plan));

function readerOf(signs: Iterable<string>): CanRead {
  const known = new Set(signs);
  return ({ syllables }) =>
    syllables.every(({ thai }) => /[ก-ฮ]/.test(thai) && signsOf(thai).every((sign) => known.has(sign)));
}

function readerAfter(isDone: (unit: ListedUnit) => boolean): CanRead {
  const done = scriptUnits.filter(isDone);
  if (done.length === scriptUnits.length) return readsAll;
  return readerOf(done.flatMap(({ plan }) => ('words' in plan ? signsTaughtBy(plan) : [])));
}

export const canReadAll = (progress: CourseV3ProgressMap): boolean =>
  scriptUnits.every(({ id }) => isUnitCompleted(progress[id]));

/** Who has come to this unit, with what the unit itself teaches. */
export function readerIn(unit: ListedUnit): CanRead {
  const place = road.indexOf(unit);
  return readerAfter((other) => road.indexOf(other) <= place);
}

const lastScriptUnit = road.indexOf(scriptUnits.at(-1)!);

/** Whether the unit has words that can't be read yet where it stands. Level 0 shows the few letters that it asks for. */
export const asksBySound = (unit: ListedUnit): boolean =>
  unit.level !== 'LEVEL_0' && road.indexOf(unit) < lastScriptUnit && !scriptUnits.includes(unit);

export const lettersBefore = (unit: ListedUnit): string[] =>
  scriptUnits
    .filter((other) => road.indexOf(other) < road.indexOf(unit))
    .flatMap(({ plan }) => ('letters' in plan && plan.letters) || []);

const ENOUGH_WORDS = 15;
const ENOUGH_RIGHT = 0.8;

/** Whoever chooses to practise in Thai script and does it well could read before. */
function readsInPractice(learned: Iterable<LearnedWord>): boolean {
  const answers = [...learned].flatMap(({ wasRead }) => wasRead ?? []);
  return answers.length >= ENOUGH_WORDS && answers.filter(Boolean).length >= ENOUGH_RIGHT * answers.length;
}

export function readerWith(progress: CourseV3ProgressMap, learned: Iterable<LearnedWord>): CanRead {
  return readsInPractice(learned) ? readsAll : readerAfter(({ id }) => isUnitCompleted(progress[id]));
}
