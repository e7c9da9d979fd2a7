import { buildPhonemeCards } from './letterCards';
import {
  buildSession,
  generateQuestion,
  isCompleted,
  pickNextCard,
  skipCard,
  submitAnswer,
} from './letterSession';
import { LETTER_TRAINING_GROUPS, type LetterTrainingGroup } from './types';

const first = () => 0;

test.each([
  ['random', 74],
  ['consonant-A', 10],
  ['consonant-B', 9],
  ['consonant-C1', 10],
  ['consonant-C2', 13],
  ['vowel-short', 9],
  ['vowel-long', 9],
  ['vowel-diphthong', 14],
  ['vowel-silent', 0],
] as const)('%s has %i cards', (group, count) => {
  const cards = buildPhonemeCards(group as LetterTrainingGroup);
  expect(cards).toHaveLength(count);
  expect(new Set(cards.map(({ id }) => id)).size).toBe(count);
});

test('vowels are read on อ', () => {
  const letters = buildPhonemeCards('vowel-diphthong').map(({ letter }) => letter);
  expect(letters).toEqual(expect.arrayContaining(['เอีย', 'ใอ', 'ฤๅ']));
});

test('each question has its answer and three others, whoever deals', () => {
  for (const group of LETTER_TRAINING_GROUPS) {
    const cards = buildPhonemeCards(group);
    for (const card of cards) {
      const { options, correctAnswer } = generateQuestion(card, cards);
      expect(options).toContain(correctAnswer);
      expect(new Set(options).size).toBe(4);
    }
  }
});

test.each([
  ['ไอ', 'ใอ'],
  ['เอีย', 'เอียะ'],
])('%s is no wrong answer to the sound of %s', (other, heard) => {
  const cards = buildPhonemeCards('vowel-diphthong');
  const card = cards.find(({ letter }) => letter === heard)!;
  const asked = Array.from({ length: 200 }, () => generateQuestion(card, cards));
  expect(asked.flatMap(({ options }) => options)).not.toContain(other);
});

test('a card comes back after the others until it is answered right', () => {
  const cards = buildPhonemeCards('consonant-B');
  let session = buildSession('consonant-B', 0, first);
  const ids = cards.map(({ id }) => id);
  expect(session.queue).toEqual([...ids.slice(1), ids[0]]);

  const [missed, skipped] = session.queue;
  session = skipCard(submitAnswer(session, false));
  expect(session.queue.slice(-2)).toEqual([missed, skipped]);
  expect(session).toMatchObject({ attempts: 1, totalCards: 9 });

  while (!isCompleted(session)) session = submitAnswer(session, true);
  expect(session.attempts).toBe(10);
  expect(session.masteredIds).toEqual(new Set(ids));
  expect(pickNextCard(session, cards)).toBeUndefined();
  expect(submitAnswer(session, false)).toBe(session);
});

test('a mix takes 20 cards', () => {
  expect(new Set(buildSession('random', 0).queue).size).toBe(20);
});
