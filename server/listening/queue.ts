// Which words a listening session plays, and in which order.
import type { ListenQueueCounts, ListenSource } from '../../src/features/listening/types';
import { thaiOfGlobalId } from '../dictionary/guessedWords';
import { type Card, learnedCards, newCards } from '../learning/cards';
import type { Learner } from '../learning/learner';
import type { WordSources } from '../learning/wordSources';

/** A word with the meaning that is played. */
export type QueuedWord = Pick<Card, 'wordId' | 'key'>;

const WINDOW = 50;

/** The first meaning of each: windows are asked for by the word alone. */
function eachWordOnce(cards: Card[]): Map<string, QueuedWord> {
  const words = new Map<string, QueuedWord>();
  for (const { wordId, key } of cards) {
    if (!words.has(wordId)) words.set(wordId, { wordId, key });
  }
  return words;
}

/** One list plays its own words; all of them also those of the course, which are in no list. */
function wordIdsOf({ listed, places, isOneList }: WordSources): string[] {
  const wordIds = isOneList ? listed : new Set([...listed, ...places.keys()]);
  return [...wordIds].filter((wordId) => thaiOfGlobalId(wordId) !== null);
}

export function listeningQueues(
  learner: Learner,
  sources: WordSources,
): Record<ListenSource, () => QueuedWord[]> {
  const wordIds = wordIdsOf(sources);
  const inOrderOf = (date: 'learnedAt' | 'dueAt', cards: Card[]) => {
    const dateOf = ({ wordId, key }: Card) => learner.learned.get(wordId)!.meanings[key][date];
    return cards.sort((a, b) => dateOf(a).localeCompare(dateOf(b)));
  };
  const learned = () => {
    const { due, others } = learnedCards(learner, wordIds);
    return inOrderOf('learnedAt', [...due, ...others]);
  };
  return {
    review: () => [...eachWordOnce(inOrderOf('dueAt', learnedCards(learner, wordIds).due)).values()],
    new: () => [...eachWordOnce(newCards(learner, wordIds)).values()],
    learned: () => [...eachWordOnce(learned()).values()],
    all: () => {
      const words = eachWordOnce([...learned(), ...newCards(learner, wordIds)]);
      return wordIds.flatMap((wordId) => words.get(wordId) ?? []);
    },
  };
}

export function countQueues(queues: ReturnType<typeof listeningQueues>): ListenQueueCounts {
  const { review, new: unlearned, learned, all } = queues;
  return {
    review: review().length,
    new: unlearned().length,
    learned: learned().length,
    all: all().length,
  };
}

export interface WindowStart {
  /** The window begins after this word. */
  afterWordId?: string;
  /** It ends before this one. */
  beforeWordId?: string;
  /** Without either it begins at this one, if the queue has it. */
  placeWordId?: string;
}

/** From where to where the window reaches; null when the word that it was asked by has left the queue. */
export function windowOf(
  queue: QueuedWord[],
  { afterWordId, beforeWordId, placeWordId }: WindowStart,
): { start: number; end: number } | null {
  const indexOf = (id: string | undefined) => queue.findIndex(({ wordId }) => wordId === id);
  const cursor = afterWordId ?? beforeWordId;
  if (cursor === undefined) {
    const start = Math.max(0, indexOf(placeWordId));
    return { start, end: Math.min(queue.length, start + WINDOW) };
  }
  const index = indexOf(cursor);
  if (index < 0) return null;
  return afterWordId === undefined
    ? { start: Math.max(0, index - WINDOW), end: index }
    : { start: index + 1, end: Math.min(queue.length, index + 1 + WINDOW) };
}
