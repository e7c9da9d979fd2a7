import {
  completeLearnStudy,
  completeLearnTest,
  createLearnFlow,
  learnFlowIntroducedCount,
  markLearnStudyKnown,
  unmarkLearnStudyKnown,
} from './learnFlow';

/** Plays a set to its end. `answers` are those of the tests in order; once used up, all are right. */
function play(items: string, random: () => number, answers = '') {
  const rest = [...answers];
  const steps: string[] = [];
  let flow = createLearnFlow([...items], random);
  while (flow.current) {
    const { kind, itemId } = flow.current;
    steps.push(kind === 'study' ? itemId.toLowerCase() : itemId);
    flow =
      kind === 'study'
        ? completeLearnStudy(flow, random)
        : completeLearnTest(flow, rest.shift() !== 'x', random);
  }
  return { steps: steps.join(''), flow };
}

// Small letters are studied, capitals asked.
test.each([
  ['ABC', 0, '.x..', 'abAcBbCB'],
  ['ABCDE', 0, '', 'abAcdBeCDE'],
  ['ABCDE', 0.999, '', 'abcCBdeEDA'],
  ['A', 0, 'xxx', 'aAaAaA'],
])('%s with a draw of %d and answers "%s" goes %s', (items, draw, answers, steps) => {
  expect(play(items, () => draw, answers).steps).toBe(steps);
});

test('a word answered wrong three times leaves the set without passing', () => {
  const { flow } = play('A', () => 0, 'xxx');
  expect(flow).toMatchObject({ passed: [], removed: ['A'], wrongCount: { A: 3 } });
});

test('a word marked as known comes back when the mark is taken back, but not once the set has ended', () => {
  const started = createLearnFlow(['A', 'B'], () => 0);
  expect(learnFlowIntroducedCount(started)).toBe(1);
  const marked = markLearnStudyKnown(started, () => 0);
  expect(marked.current).toEqual({ kind: 'study', itemId: 'B' });
  expect(learnFlowIntroducedCount(marked)).toBe(2);

  const restored = unmarkLearnStudyKnown(marked, 'A');
  expect(restored).toMatchObject({ current: marked.current, removed: [], relearn: ['A'] });
  expect(completeLearnStudy(restored, () => 0).current).toEqual({ kind: 'study', itemId: 'A' });

  const ended = markLearnStudyKnown(marked, () => 0);
  expect(ended.current).toBeNull();
  expect(unmarkLearnStudyKnown(ended, 'A')).toBe(ended);
});

test('each kind of step has its own way on', () => {
  const study = createLearnFlow(['A'], () => 0);
  expect(() => completeLearnTest(study, true)).toThrow('completeLearnTest: current step is not a test');
  const asked = completeLearnStudy(study, () => 0);
  expect(() => completeLearnStudy(asked)).toThrow('completeLearnStudy: current step is not a study card');
  expect(() => markLearnStudyKnown(asked)).toThrow('markLearnStudyKnown: current step is not a study card');
});
