// Which meanings come next: to be learned, reviewed, or practised.
import { wordById } from '../content/wordBank';
import { isGuessedId } from '../dictionary/guessedWords';
import { mainMeaningKey, ownMeaningKey } from './learnedWords';
import { isWanted, type Learner } from './learner';
import { isDue, masteryOfStep } from './schedule';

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

/** Learned ones: the most overdue first, then those that weren't asked for the longest time. */
export function learnedCards(learner: Learner, wordIds: Iterable<string>): { due: Card[]; others: Card[] } {
  const due: { card: Card; since: string }[] = [];
  const others: typeof due = [];
  for (const wordId of wordIds) {
    const word = learner.learned.get(wordId);
    if (!word || word.suspendedAt) continue;
    for (const [key, meaning] of Object.entries(word.meanings)) {
      if (!isWanted(learner, wordId, key)) continue;
      const card = { wordId, key, step: meaning.step, isFurtherSense: false };
      if (isDue(meaning, learner.today)) due.push({ card, since: meaning.dueAt });
      else others.push({ card, since: meaning.reviewedAt ?? meaning.learnedAt });
    }
  }
  const inOrder = (cards: typeof due) =>
    cards.sort((a, b) => a.since.localeCompare(b.since)).map(({ card }) => card);
  return { due: inOrder(due), others: inOrder(others) };
}
