/**
 * The order in which new words are shown and asked: a few to study, then a question or two about any of those studied. A
 * word answered wrong is studied again. States are never changed in place.
 */

/** Words studied between two blocks of questions. */
export const LEARN_STUDY_BEFORE_TEST = { min: 2, max: 3 };
/** Questions in one block. */
export const LEARN_TEST_BLOCK = { min: 1, max: 2 };
/** After so many wrong answers a word leaves the set. */
export const LEARN_MAX_WRONG = 3;

export interface LearnFlowState {
  /** Ids in the order of the set. */
  items: readonly string[];
  /** Of the first item that hasn't been shown. */
  nextNewIndex: number;
  /** null when the set has ended. */
  current: { kind: 'study' | 'test'; itemId: string } | null;
  /** Studied or marked as known, each once. */
  studied: readonly string[];
  awaitingTest: readonly string[];
  /** To be studied again. */
  relearn: readonly string[];
  /** The rest of the running block of questions. */
  testQueue: readonly string[];
  passed: readonly string[];
  /** Marked as known, or answered wrong too often. */
  removed: readonly string[];
  wrongCount: Readonly<Record<string, number>>;
  studiedSinceTest: number;
  /** So many have to be studied before the next block. */
  studyGap: number;
}

/** Gives a number from 0 up to, but not including, 1. */
type Random = () => number;

export const randomInt = ({ min, max }: { min: number; max: number }, random: Random) =>
  min + Math.floor(random() * (max - min + 1));

export function sample(list: readonly string[], count: number, random: Random): string[] {
  const rest = [...list];
  const taken: string[] = [];
  while (taken.length < count && rest.length > 0) {
    taken.push(...rest.splice(Math.floor(random() * rest.length), 1));
  }
  return taken;
}

export function withTestBlock(state: LearnFlowState, random: Random): LearnFlowState {
  const block = sample(state.awaitingTest, randomInt(LEARN_TEST_BLOCK, random), random);
  const [itemId, ...testQueue] = block;
  return {
    ...state,
    current: { kind: 'test', itemId },
    testQueue,
    awaitingTest: state.awaitingTest.filter((id) => !block.includes(id)),
    studiedSinceTest: 0,
    studyGap: randomInt(LEARN_STUDY_BEFORE_TEST, random),
  };
}

export function advance(state: LearnFlowState, random: Random): LearnFlowState {
  const { items, nextNewIndex, awaitingTest, relearn, testQueue, studiedSinceTest, studyGap } = state;
  if (testQueue.length > 0) {
    const [itemId, ...rest] = testQueue;
    return { ...state, current: { kind: 'test', itemId }, testQueue: rest };
  }
  if (studiedSinceTest >= studyGap && awaitingTest.length > 0) return withTestBlock(state, random);
  if (relearn.length > 0) {
    const [itemId, ...rest] = relearn;
    return { ...state, current: { kind: 'study', itemId }, relearn: rest };
  }
  if (nextNewIndex < items.length) {
    const current = { kind: 'study', itemId: items[nextNewIndex] } as const;
    return { ...state, current, nextNewIndex: nextNewIndex + 1 };
  }
  return awaitingTest.length > 0 ? withTestBlock(state, random) : { ...state, current: null };
}

const withOnce = (list: readonly string[], id: string) => (list.includes(id) ? list : [...list, id]);

function currentItem({ current }: LearnFlowState, kind: 'study' | 'test', caller: string): string {
  if (current?.kind === kind) return current.itemId;
  throw new Error(`${caller}: current step is not a ${kind === 'study' ? 'study card' : 'test'}`);
}

export function createLearnFlow(items: readonly string[], random: Random = Math.random): LearnFlowState {
  const state: LearnFlowState = {
    items,
    nextNewIndex: 0,
    current: null,
    studied: [],
    awaitingTest: [],
    relearn: [],
    testQueue: [],
    passed: [],
    removed: [],
    wrongCount: {},
    studiedSinceTest: 0,
    studyGap: randomInt(LEARN_STUDY_BEFORE_TEST, random),
  };
  return advance(state, random);
}

/** How many items the learner has met, with the one on screen. */
export function learnFlowIntroducedCount({ studied, current }: LearnFlowState): number {
  const isNew = current?.kind === 'study' && !studied.includes(current.itemId);
  return studied.length + (isNew ? 1 : 0);
}

export function completeLearnStudy(state: LearnFlowState, random: Random = Math.random): LearnFlowState {
  const itemId = currentItem(state, 'study', 'completeLearnStudy');
  const next = {
    ...state,
    studied: withOnce(state.studied, itemId),
    awaitingTest: [...state.awaitingTest, itemId],
    studiedSinceTest: state.studiedSinceTest + 1,
  };
  return advance(next, random);
}

export function markLearnStudyKnown(state: LearnFlowState, random: Random = Math.random): LearnFlowState {
  const itemId = currentItem(state, 'study', 'markLearnStudyKnown');
  const next = { ...state, studied: withOnce(state.studied, itemId), removed: [...state.removed, itemId] };
  return advance(next, random);
}

/** The mark was taken back: the item comes once more, unless the set has ended. */
export function unmarkLearnStudyKnown(state: LearnFlowState, itemId: string): LearnFlowState {
  if (!state.current || !state.removed.includes(itemId)) return state;
  return {
    ...state,
    removed: state.removed.filter((id) => id !== itemId),
    relearn: [...state.relearn, itemId],
  };
}

export function completeLearnTest(
  state: LearnFlowState,
  correct: boolean,
  random: Random = Math.random,
): LearnFlowState {
  const itemId = currentItem(state, 'test', 'completeLearnTest');
  if (correct) return advance({ ...state, passed: [...state.passed, itemId] }, random);
  const wrong = (state.wrongCount[itemId] ?? 0) + 1;
  const list = wrong >= LEARN_MAX_WRONG ? 'removed' : 'relearn';
  const next = {
    ...state,
    wrongCount: { ...state.wrongCount, [itemId]: wrong },
    [list]: [...state[list], itemId],
  };
  return advance(next, random);
}
