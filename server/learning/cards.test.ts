import { learnedCards } from './cards';
import type { Learner } from './learner';
import { isDue, justLearned, reviewed } from './schedule';

/** Somebody new, and what they do. */
function newLearner() {
  const learned: Learner['learned'] = new Map();
  const learner = { learned, own: new Map(), scopes: new Set(['default']) } as unknown as Learner;
  const meaningOf = (wordId: string) => learned.get(wordId)!.meanings[`${wordId}-1`];
  const actions = {
    travelTo(day: number) {
      learner.today = new Date(2030, 2, 1 + day, 12);
    },
    learn(count: number) {
      for (let left = count; left > 0; left--) {
        const id = `w-${learned.size}`;
        learned.set(id, { suspendedAt: null, meanings: { [`${id}-1`]: justLearned(learner.today) } });
      }
    },
    answer(wordIds: string[], isRight: (index: number) => boolean = () => true) {
      for (const [index, wordId] of wordIds.entries()) {
        const after = reviewed(meaningOf(wordId), isRight(index), learner.today);
        learned.get(wordId)!.meanings[`${wordId}-1`] = after;
      }
    },
    /** The words to be reviewed today. */
    today: () => learnedCards(learner, learned.keys()).due.map(({ wordId }) => wordId),
    overdue: () => [...learned.keys()].filter((wordId) => isDue(meaningOf(wordId), learner.today)),
    stepOf: (wordId: string) => meaningOf(wordId).step,
  };
  actions.travelTo(0);
  return actions;
}

/** Every sixth answer is wrong. */
const mostly = (index: number) => index % 6 > 0;

test('after a month away at most 60 words a day come back, the least known first, and none is lost', () => {
  const { travelTo, learn, answer, today, overdue, stepOf } = newLearner();
  for (let day = 0; day < 90; day++) {
    travelTo(day);
    expect(today()).toHaveLength(overdue().length);
    answer(today(), mostly);
    learn(5);
  }

  travelTo(120);
  const missing = new Set(overdue());
  expect(missing.size).toBeGreaterThan(300);
  const waiting = overdue().filter((wordId) => !today().includes(wordId));
  expect(Math.max(...today().map(stepOf))).toBeLessThanOrEqual(Math.min(...waiting.map(stepOf)));
  for (let day = 120; day < 135; day++) {
    travelTo(day);
    const words = today();
    expect(words.length).toBeLessThanOrEqual(60);
    for (const wordId of words) missing.delete(wordId);
    answer(words, mostly);
    learn(5);
  }
  expect(missing).toEqual(new Set());
  expect(today()).toHaveLength(overdue().length);
});

test('a day’s share stays the same while it is answered, and the next one comes the next day', () => {
  const { travelTo, learn, answer, today, overdue } = newLearner();
  learn(200);
  travelTo(30);
  const share = today();
  expect(share).toHaveLength(60);
  answer(share.slice(0, 20), () => false);
  // Sent twice, or practised once more.
  answer(share.slice(0, 10));
  learn(5);
  expect(today()).toEqual(share.slice(20));
  // A game may ask what waits for another day.
  const [waiting] = overdue().filter((wordId) => !share.includes(wordId));
  answer([waiting]);
  expect(today()).toEqual(share.slice(20, 59));
  answer(today());
  expect(today()).toEqual([]);

  travelTo(31);
  expect(today()).toHaveLength(60);
  expect(today()).toEqual(expect.arrayContaining(share.slice(0, 20)));
});

test('who learns a lot has all reviews of an ordinary day at once', () => {
  const { travelTo, learn, answer, today, overdue } = newLearner();
  for (let day = 0; day < 40; day++) {
    travelTo(day);
    expect(today()).toHaveLength(overdue().length);
    answer(today());
    learn(20);
  }
  // Each word came 1, 4, 11 and 27 days after it was learned.
  travelTo(40);
  expect(today()).toHaveLength(80);
});

test('who reviews less than is due still meets the words of the first weeks', () => {
  const { travelTo, learn, answer, today } = newLearner();
  const lastAsked = new Map<string, number>();
  for (let day = 0; day < 90; day++) {
    travelTo(day);
    const words = today().slice(0, 25);
    for (const wordId of words) lastAsked.set(wordId, day);
    answer(words, mostly);
    learn(4);
  }
  const first = [...lastAsked].filter(([wordId]) => Number(wordId.slice(2)) < 50);
  expect(first).toHaveLength(50);
  expect(Math.min(...first.map(([, day]) => day))).toBeGreaterThan(50);
});
