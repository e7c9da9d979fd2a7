import type {
  CourseV3FlowStep,
  CourseV3Level,
  CourseV3ProgressMap,
  CourseV3UnitSummary,
} from '@/features/courseContent/types';

import {
  checkSubLessonUnlockV3,
  extractLearnedSlugs,
  findCurrentUnit,
  levelProgressPercent,
  levelUnitCounts,
  levelWordCount,
  nextSubLessonAfterCompletionV3,
  parseProgressState,
  subLessonProgressV3,
  summarizeCourseProgressV3,
} from './progressRules';

const lessons = (count: number) => Array.from({ length: count }, (_, index) => ({ order: index + 1 }));

function done(...orders: number[]) {
  return parseProgressState({ subLessonProgress: Object.fromEntries(orders.map((order) => [order, true])) });
}

test('only what is certain counts as progress', () => {
  const nothing = { subLessonProgress: {}, bestScores: {} };
  for (const value of [undefined, null, [], 'x', { subLessonProgress: [true], bestScores: null }]) {
    expect(parseProgressState(value)).toEqual(nothing);
  }
  const mixed = {
    subLessonProgress: { 1: true, 2: 'true', 3: 1 },
    bestScores: { 1: 90, 2: '90', 3: Number.NaN },
  };
  expect(parseProgressState(mixed)).toEqual({ subLessonProgress: { 1: true }, bestScores: { 1: 90 } });
});

test.each([
  [0, [], 0],
  [3, [1], 33],
  [8, [1], 13],
  [40, [...lessons(23)].map(({ order }) => order), 58],
])('of %i lessons, done %j: %i per cent', (count, orders, percent) => {
  expect(subLessonProgressV3(lessons(count), done(...orders)).progressPercent).toBe(percent);
});

test.each([
  ['LEVEL_1', [1], [true, true, false, false]],
  ['LEVEL_1', [1, 3], [true, true, true, false]],
  ['LEVEL_0', [], [true, true, true, true]],
])('in %s with %j done, the lessons open are %j', (level, orders, open) => {
  const unit = { level, subLessons: lessons(4) };
  expect(lessons(4).map(({ order }) => checkSubLessonUnlockV3(unit, done(...orders), order))).toEqual(open);
});

test.each([
  ['LEVEL_1', [1, 2], 2, 3, false],
  ['LEVEL_1', [2], 2, 1, true],
  ['LEVEL_0', [2, 3], 2, 4, false],
  ['LEVEL_0', [2, 3, 4], 2, 1, false],
  ['LEVEL_0', [1, 2, 3, 4], 4, undefined, undefined],
])('in %s with %j done, after lesson %i comes %s', (level, orders, completed, next, blocking) => {
  const unit = { level, subLessons: lessons(4) };
  const found = nextSubLessonAfterCompletionV3(unit, done(...orders), completed);
  expect([found?.subLesson.order, found?.blocking]).toEqual([next, blocking]);
});

/** Three lessons each. "locked" units can't be opened; numbers say how many lessons are done. */
function courseOf(...units: (number | 'locked' | 'completed' | 'milestone')[]) {
  const progress: CourseV3ProgressMap = {};
  const summaries = units.map((state, index): CourseV3UnitSummary => {
    const id = `u${index + 1}`;
    const count = typeof state === 'number' ? state : state === 'completed' ? 3 : 0;
    if (count > 0) {
      progress[id] = {
        status: state === 'completed' ? 'completed' : 'in_progress',
        ...done(...lessons(count).map(({ order }) => order)),
      };
    }
    return {
      meta: {
        id,
        level: 'LEVEL_1',
        kind: state === 'milestone' ? 'milestone' : 'unit',
        order: index + 1,
        titles: { en: '', zh: '', 'zh-Hant': '', ko: '', ja: '' },
        subLessons: lessons(3),
        wordCount: 10,
      },
      access: { canAccess: state !== 'locked' },
      contentRevision: '1',
    };
  });
  const level: CourseV3Level = {
    id: 'LEVEL_1',
    name: '',
    nameEn: '',
    description: '',
    descriptionEn: '',
    units: summaries,
  };
  return { level, progress };
}

test.each([
  ['one under way before an untouched one', [0, 1, 0] as const, 'u2'],
  ['the first untouched one', ['completed', 0, 0] as const, 'u2'],
  ['a milestone too', ['completed', 'milestone', 'locked'] as const, 'u2'],
  ['none whose lessons are all done', [3, 'locked'] as const, undefined],
  ['none when all is done', ['completed', 'completed'] as const, undefined],
])('the current unit: %s', (_, units, id) => {
  const { level, progress } = courseOf(...units);
  expect(findCurrentUnit([level], progress)?.unit.meta.id).toBe(id);
});

test('a level counts its units and words without milestones, its per cent with them', () => {
  const { level, progress } = courseOf('completed', 'completed', 'locked', 'milestone');
  expect(levelUnitCounts(level, progress)).toEqual({ completed: 2, total: 3 });
  expect(levelWordCount(level)).toBe(30);
  expect(levelProgressPercent(level, progress)).toBe(50);
  expect(
    summarizeCourseProgressV3(
      level.units.map(({ meta }) => meta),
      progress,
    ),
  ).toEqual({
    currentUnitId: 'u3',
    completedUnits: 2,
    totalUnits: 3,
    overallProgress: 67,
  });
  const begun = courseOf(1, 0);
  expect(levelProgressPercent(begun.level, begun.progress)).toBe(17);
});

test('a word taught twice is learned once', () => {
  const cards: CourseV3FlowStep['card'][] = [
    { kind: 'vocab', slug: 'a' },
    { kind: 'ai_report' },
    { kind: 'vocab_builder', items: [{ slug: 'b' }, { slug: 'a' }] },
  ];
  expect(extractLearnedSlugs({ flow: cards.map((card, step) => ({ step, card })) })).toEqual(['a', 'b']);
});
