// What a learner knows: one record a word, with each of its meanings that was learned. Lessons call `learnWords` with the
// words that they taught, sessions `learnMeaning` and `reviewMeaning`; lists and games read `learnedWords`.
import { now, startOfDay } from '../clock';
import { taughtOrdinal } from '../content/course/taught';
import type { ServerContext } from '../context';
import { earnIn } from './earning';
import { addToHour } from './learningHours';
import { justLearned, type LearnedMeaning, masteryOfStep, reviewed } from './schedule';

export interface LearnedWord {
  /** When the learner marked the word as known: it isn't taught or asked while this stands. */
  suspendedAt: string | null;
  /** By the id that the dictionary gives a sense ("w-nam-1"), or by `ownMeaningKey`. May be empty for a marked word. */
  meanings: Record<string, LearnedMeaning>;
  /** Whether the last answer was right in practice that asks in Thai script alone. */
  wasRead?: boolean;
}

type Store = Pick<ServerContext, 'database'>;

const KIND = 'learned-word';
/** For a right answer, and for a word that a session taught. */
export const ANSWER_XP = 10;
const MASTERED = 80;
const FAMILIAR = 40;

/** The key of the sense that is taught first. */
export function mainMeaningKey(wordId: string): string {
  return `${wordId}-${taughtOrdinal(wordId)}`;
}

/** The key of the learner's own definition of a word. */
export function ownMeaningKey(wordId: string): string {
  return `${wordId}-own`;
}

/** By word id. */
export async function learnedWords({ database }: Store, userId: string): Promise<Map<string, LearnedWord>> {
  const words = await database.documents.list(userId, KIND);
  return new Map(words.map(({ id, value }) => [id, value]));
}

async function keepLearned(
  { database }: Store,
  userId: string,
  wordId: string,
  key: string,
): Promise<boolean> {
  let isNew = false;
  await database.documents.update(
    userId,
    KIND,
    (word) => {
      if (word?.meanings[key]) return word;
      isNew = true;
      const meanings = { ...word?.meanings, [key]: justLearned(now(userId)) };
      return { suspendedAt: word?.suspendedAt ?? null, meanings };
    },
    wordId,
  );
  return isNew;
}

/** False when it was learned before. `xp` is what it earns. */
export async function learnMeaning(
  store: Store,
  userId: string,
  wordId: string,
  key: string,
  xp = 0,
): Promise<boolean> {
  const isNew = await keepLearned(store, userId, wordId, key);
  if (isNew) await addToHour(store, userId, { learned: 1, xp });
  return isNew;
}

/** The main meanings of these words. Answers how many of them are new to the learner. */
export async function learnWords(store: Store, userId: string, wordIds: Iterable<string>): Promise<number> {
  let learned = 0;
  for (const wordId of new Set(wordIds)) {
    if (await keepLearned(store, userId, wordId, mainMeaningKey(wordId))) learned++;
  }
  if (learned > 0) await addToHour(store, userId, { learned });
  return learned;
}

/**
 * Counts the answer, and moves the meaning on if it is due. False for one that was never learned. A `set` asks once: what
 * comes again was sent twice, perhaps days later, since its reply was lost. `xp` is what a right answer earns.
 */
export async function reviewMeaning(
  store: Store,
  userId: string,
  wordId: string,
  key: string,
  isRight: boolean,
  { isInScript = false, xp = ANSWER_XP, set }: { isInScript?: boolean; xp?: number; set?: number } = {},
): Promise<boolean> {
  const today = now(userId);
  let before: LearnedMeaning | undefined;
  let isRepeated = false;
  let earnsXp = false;
  await store.database.documents.update(
    userId,
    KIND,
    (word) => {
      before = word?.meanings[key];
      isRepeated = set !== undefined && before?.set === set;
      if (!word || !before || isRepeated) return word;
      const paid = isRight ? earnIn(before, today, set) : before;
      earnsXp = paid !== before;
      const answered = { ...reviewed(paid, isRight, today, Math.random()), set: set ?? before.set };
      const meanings = { ...word.meanings, [key]: answered };
      return { ...word, meanings, ...(isInScript && { wasRead: isRight }) };
    },
    wordId,
  );
  if (!before) return false;
  if (isRepeated) return true;
  const isFirstToday = !before.reviewedAt || Date.parse(before.reviewedAt) < startOfDay(today).getTime();
  await addToHour(store, userId, {
    reviewed: isFirstToday ? 1 : 0,
    ...(isRight ? { right: 1, xp: earnsXp ? xp : 0 } : { wrong: 1 }),
  });
  return true;
}

/** Marks a word as known. False when it is marked already. */
export async function suspendWord(
  { database }: Store,
  userId: string,
  wordId: string,
  at = now(userId).toISOString(),
): Promise<boolean> {
  let isNew = false;
  await database.documents.update(
    userId,
    KIND,
    (word) => {
      if (word?.suspendedAt) return word;
      isNew = true;
      return { meanings: {}, ...word, suspendedAt: at };
    },
    wordId,
  );
  return isNew;
}

/**
 * Takes the mark back: the word goes on where it was. `nextReview` is null for a word that is new again. Null when the
 * word isn't marked.
 */
export async function unsuspendWord(
  { database }: Store,
  userId: string,
  wordId: string,
): Promise<{ nextReview: string | null } | null> {
  let wasMarked = false;
  const word = await database.documents.update(
    userId,
    KIND,
    (stored) => {
      if (!stored?.suspendedAt) return stored;
      wasMarked = true;
      return isStarted(stored) ? { ...stored, suspendedAt: null } : null;
    },
    wordId,
  );
  return wasMarked ? { nextReview: word && nextReview(word) } : null;
}

function isStarted(word: LearnedWord): boolean {
  return Object.keys(word.meanings).length > 0;
}

function nextReview(word: LearnedWord): string {
  return Object.values(word.meanings)
    .map(({ dueAt }) => dueAt)
    .sort()[0];
}

/** From 0 to 100: that of the meaning that is known best. */
export function masteryOf({ meanings }: LearnedWord): number {
  return masteryOfStep(Math.max(0, ...Object.values(meanings).map(({ step }) => step)));
}

export type MasteryLevel = 'learning' | 'familiar' | 'mastered';

export function masteryLevel(word: LearnedWord): MasteryLevel {
  const mastery = masteryOf(word);
  if (word.suspendedAt || mastery >= MASTERED) return 'mastered';
  return mastery >= FAMILIAR ? 'familiar' : 'learning';
}
