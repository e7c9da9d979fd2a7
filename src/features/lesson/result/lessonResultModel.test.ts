import { buildLessonResultModel } from './lessonResultModel';

test.each([
  [19, 20, undefined, 95, 'evaluation.perfect', 'complete.motivationHigh'],
  [17, 20, undefined, 85, 'evaluation.excellent', 'complete.motivationHigh'],
  [2, 3, undefined, 67, 'evaluation.keepGoing', 'complete.motivationMid'],
  [23, 40, undefined, 58, 'evaluation.tryHarder', 'complete.motivationLow'],
  [11, 20, undefined, 55, 'evaluation.tryHarder', 'complete.motivationLow'],
  [0, 0, undefined, 0, 'evaluation.tryHarder', 'complete.motivationLow'],
  [8, 10, 80, 80, 'evaluation.good', 'complete.motivationMid'],
  [7, 10, 80, 70, 'evaluation.almostPassed', 'complete.motivationLow'],
])('%i of %i with a pass mark of %p', (correctCount, totalCount, passingScore, accuracy, title, line) => {
  const model = buildLessonResultModel({ correctCount, totalCount, passingScore, xpEarned: 10 });
  expect(model).toMatchObject({ accuracy, evaluationKey: title, motivationKey: line });
  expect(model.reward).toEqual(
    accuracy < (passingScore ?? 0) ? { kind: 'passing', passingScore, gap: 10 } : { kind: 'xp', xp: 10 },
  );
});
