import {
  buildCourseV3SpeechEvaluatedProps,
  buildCourseV3TalkTimeTurnProps,
  buildCourseV3UnitClickedProps,
  buildReportContext,
  speechErrorCode,
} from './courseEvents';

test('optional properties are left out, but a speech evaluation says null', () => {
  const click = { unitId: 'u', levelId: 'l', isLocked: true };
  expect(buildCourseV3UnitClickedProps(click)).not.toHaveProperty('lock_reason');
  expect(buildCourseV3UnitClickedProps({ ...click, lockReason: null })).toHaveProperty('lock_reason', null);
  const turn = { unitId: 'u', userTurns: 1, sessionEnded: false };
  expect(buildCourseV3TalkTimeTurnProps({ ...turn, coveredObjectives: [] })).not.toHaveProperty(
    'covered_objectives',
  );
  expect(
    buildCourseV3SpeechEvaluatedProps({ unitId: 'u', score: 80, passed: true, isError: false }),
  ).toHaveProperty('question_id', null);
});

test.each([
  [{ code: ' E1 ', status: 500 }, 'E1'],
  [{ code: '  ', status: 503 }, 'HTTP_503'],
  [{ status: 0 }, 'HTTP_0'],
  [new Error('HTTP 500: broken'), 'HTTP_500'],
  [new Error('HTTP 5000'), 'UNKNOWN'],
  [{ name: 'TimeoutError' }, 'TIMEOUT'],
  [new Error('Network request failed'), 'NETWORK'],
  [undefined, 'UNKNOWN'],
])('%p has the code %s', (failure, code) => {
  expect(speechErrorCode(failure)).toBe(code);
});

describe('report context', () => {
  const water = { thai: 'น้ำ', ipa: 'náːm', translations: { en: 'water', zh: '水' } };
  const details = { wordThai: 'น้ำ', wordIpa: 'náːm', wordTranslation: 'water' };
  const index = new Map([
    ['water', water],
    ['water#2', water],
  ]);

  test.each([
    [
      { kind: 'question', question: { id: 'q1', type: 'choice', targetSlug: 'water#2' } },
      { wordId: 'water', ...details, questionType: 'choice' },
    ],
    [
      { kind: 'question', question: { id: 'q1', type: 'choice' } },
      { wordId: 'q1', questionType: 'choice' },
    ],
    [
      { kind: 'vocab', slug: 'unknown' },
      { wordId: 'unknown', questionType: 'vocab' },
    ],
    [
      { kind: 'phrase', ...water },
      { wordId: 'phrase-น้ำ', ...details, questionType: 'phrase' },
    ],
    [
      { kind: 'vocab_builder', items: [{ slug: 'a' }, { slug: 'b' }] },
      { wordIds: ['a', 'b'], questionType: 'vocab_builder' },
    ],
    [{ kind: 'theory' }, { questionType: 'theory' }],
  ])('%j', (card, context) => {
    expect(buildReportContext(card, index, 'en')).toEqual(context);
  });
});
