// Which meanings come next: to be learned, reviewed, or practised.
import { wordById } from '../content/wordBank';
import { isGuessedId } from '../dictionary/guessedWords';
import { mainMeaningKey, ownMeaningKey } from './learnedWords';
import { isWanted, type Learner } from './learner';
import { isDue, type LearnedMeaning, masteryOfStep, reviewsLeftToday } from './schedule';

export interface Card {
  wordId: string;
  key: string;
  /** 0 for a new one. */
  step: number;
  /** A further meaning of a word that the learner knows. */
  isFurtherSense: boolean;
}

/** From here on, a word's other meanings are taught. */
const SOLID_MASTERY = 60;

/** Every meaning that a word has for the learner. */
export function keysOf({ own }: Learner, wordId: string): string[] {
  const senses = isGuessedId(wordId) && own.has(wordId) ? 0 : (wordById(wordId)?.senses.length ?? 1);
  return [
    ...(own.has(wordId) ? [ownMeaningKey(wordId)] : []),
    ...Array.from({ length: senses }, (_, index) => `${wordId}-${index + 1}`),
  ];
}

export function newCards(learner: Learner, wordIds: string[]): Card[] {
  return wordIds.flatMap((wordId) => {
    const word = learner.learned.get(wordId);
    if (word?.suspendedAt) return [];
    const meanings = word?.meanings ?? {};
    const main = mainMeaningKey(wordId);
    const isSolid = masteryOfStep(meanings[main]?.step ?? 0) >= SOLID_MASTERY;
    const open = keysOf(learner, wordId).filter((key) => !meanings[key] && isWanted(learner, wordId, key));
    const isFirst = (key: string) => key === main || key === ownMeaningKey(wordId);
    // The others come one at a time.
    const [next] = isSolid ? open.filter((key) => !isFirst(key)) : [];
    const isNewWord = Object.keys(meanings).length === 0;
    return open
      .filter((key) => isFirst(key) || key === next)
      .map((key, index) => ({ wordId, key, step: 0, isFurtherSense: !isNewWord || index > 0 }));
  });
}

interface LearnedCard {
  card: Card;
  meaning: LearnedMeaning;
}

const byWaiting = ({ meaning: a }: LearnedCard, { meaning: b }: LearnedCard) =>
  a.dueAt.localeCompare(b.dueAt);

/** From this step on a word has rested for a week: another day changes little. */
const RESTED_STEP = 3;

/**
 * The least known first. Among equals, what was learned or wrong yesterday isn't kept waiting by what is long forgotten; of
 * rested words the one that has waited longest comes first.
 */
const byUrgency = (a: LearnedCard, b: LearnedCard) =>
  a.card.step - b.card.step || (a.card.step < RESTED_STEP ? byWaiting(b, a) : byWaiting(a, b));

/**
 * Every third is the one that has waited longest, among equals the best known. Who reviews less than is due would else see the
 * newest words again and again, and the others never.
 */
function inTurns(due: readonly LearnedCard[]): LearnedCard[] {
  const waiting = due.toSorted((a, b) => byWaiting(a, b) || b.card.step - a.card.step);
  return [...new Set(due.flatMap((each, index) => (index % 2 ? [each, waiting[(index - 1) / 2]] : [each])))];
}

const lastAsked = ({ meaning }: LearnedCard) => meaning.reviewedAt ?? meaning.learnedAt;

/**
 * Learned ones: today's reviews, then those that weren't asked for the longest time. What is due beyond a day's share is among
 * the others.
 */
export function learnedCards(learner: Learner, wordIds: Iterable<string>): { due: Card[]; others: Card[] } {
  const { learned, today } = learner;
  const meanings: LearnedMeaning[] = [];
  const due: LearnedCard[] = [];
  const others: LearnedCard[] = [];
  for (const wordId of wordIds) {
    const word = learned.get(wordId);
    for (const [key, meaning] of Object.entries(word?.meanings ?? {})) {
      if (!isWanted(learner, wordId, key)) continue;
      // Also of words that were answered today and marked as known since.
      meanings.push(meaning);
      if (word?.suspendedAt) continue;
      const card = { wordId, key, step: meaning.step, isFurtherSense: false };
      (isDue(meaning, today) ? due : others).push({ card, meaning });
    }
  }
  others.push(...due.sort(byUrgency).splice(reviewsLeftToday(meanings, today)));
  others.sort((a, b) => lastAsked(a).localeCompare(lastAsked(b)));
  return { due: inTurns(due).map(({ card }) => card), others: others.map(({ card }) => card) };
}

/** How many of these words are to be reviewed today. */
export function countDueWords(learner: Learner, wordIds: Iterable<string>): number {
  return new Set(learnedCards(learner, wordIds).due.map(({ wordId }) => wordId)).size;
}
