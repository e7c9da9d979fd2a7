/** One run through a group of letters: a card comes back until it is answered right. */
import { type Random, shuffleArray as shuffle } from '@/features/gameKit/seededRandom';

import { buildPhonemeCards } from './letterCards';
import {
  LETTER_TRAINING_RANDOM_SAMPLE_SIZE,
  type LetterTrainingGroup,
  type LetterTrainingSession,
  type PhonemeCard,
  type PhonemeQuestion,
  type PhonemeQuestionType,
} from './types';

export { shuffle };

const QUESTION_TYPES: PhonemeQuestionType[] = ['letter-to-sound', 'sound-to-letter'];
const WRONG_OPTIONS = 3;

export function buildSession(
  groupId: LetterTrainingGroup,
  startedAt: number,
  random: Random = Math.random,
): LetterTrainingSession {
  const ids = shuffle(
    buildPhonemeCards(groupId).map(({ id }) => id),
    random,
  );
  const queue = groupId === 'random' ? ids.slice(0, LETTER_TRAINING_RANDOM_SAMPLE_SIZE) : ids;
  return { groupId, totalCards: queue.length, queue, masteredIds: new Set(), attempts: 0, startedAt };
}

export const pickNextCard = (
  { queue }: LetterTrainingSession,
  cards: readonly PhonemeCard[],
): PhonemeCard | undefined => cards.find(({ id }) => id === queue[0]);

export const isCompleted = ({ queue }: LetterTrainingSession): boolean => queue.length === 0;

/** The card comes again after all others. */
export function skipCard(session: LetterTrainingSession): LetterTrainingSession {
  const [current, ...others] = session.queue;
  return current === undefined ? session : { ...session, queue: [...others, current] };
}

export function submitAnswer(session: LetterTrainingSession, isCorrect: boolean): LetterTrainingSession {
  const [current, ...queue] = session.queue;
  if (current === undefined) return session;
  const attempts = session.attempts + 1;
  if (!isCorrect) return { ...skipCard(session), attempts };
  return { ...session, queue, masteredIds: new Set([...session.masteredIds, current]), attempts };
}

/**
 * Who hears ใอ can't tell that it wasn't ไอ, and only the tone parts เอียะ from เอีย. Consonants that sound the same are told
 * apart by their names.
 */
const isHeardAs = (card: PhonemeCard, other: PhonemeCard): boolean =>
  card.kind === 'vowel' && other.kind === 'vowel' && card.ipa.replace('ˈ', '') === other.ipa.replace('ˈ', '');

/** `cards` are all of the group: wrong options come from them. */
export function generateQuestion(
  card: PhonemeCard,
  cards: readonly PhonemeCard[],
  random: Random = Math.random,
): PhonemeQuestion {
  const type = QUESTION_TYPES[Math.floor(random() * QUESTION_TYPES.length)] ?? QUESTION_TYPES[0];
  const answerOf = ({ ipa, letter }: PhonemeCard) => (type === 'letter-to-sound' ? ipa : letter);
  const correctAnswer = answerOf(card);
  const different = type === 'letter-to-sound' ? cards : cards.filter((other) => !isHeardAs(card, other));
  const others = [...new Set(different.map(answerOf))].filter((one) => one && one !== correctAnswer);
  const wrong = shuffle(others, random).slice(0, WRONG_OPTIONS);
  return {
    id: `${card.id}__${type}`,
    card,
    type,
    options: shuffle([correctAnswer, ...wrong], random),
    correctAnswer,
  };
}
