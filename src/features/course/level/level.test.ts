import {
  clearLevelMemory,
  levelMemoryGeneration,
  rememberedLevelBootstrap,
  rememberedLevelListScroll,
  rememberLevelBootstrap,
  rememberLevelListScroll,
} from '../levelMemory';
import { makeCourse, makeLevel, makeSummary } from '../testCourse';
import { resolveLevelSelectedUnitId } from './levelSelection';

const locked = { canAccess: false, reason: 'requires_previous' };
const done = { status: 'completed', subLessonProgress: { 1: true, 2: true }, bestScores: {} } as const;
const level = makeLevel(makeSummary(1), makeSummary(2), makeSummary(3, locked));
const progress = { LEVEL_1_UNIT_1: done };

test.each([
  ['the one asked for', ['LEVEL_1_UNIT_1', 'LEVEL_1_UNIT_2'], 'LEVEL_1_UNIT_1'],
  ['the last one for a locked one', ['LEVEL_1_UNIT_3', 'LEVEL_1_UNIT_1'], 'LEVEL_1_UNIT_1'],
  ['the current one for one of another level', ['LEVEL_2_UNIT_1', null], 'LEVEL_1_UNIT_2'],
  ['the current one', [undefined, null], 'LEVEL_1_UNIT_2'],
])('beside the list stands %s', (_, candidates, id) => {
  expect(resolveLevelSelectedUnitId(level, progress, candidates)).toBe(id);
});

test('with all done the first unit stands there, with all locked none', () => {
  const allDone = { ...progress, LEVEL_1_UNIT_2: done };
  expect(resolveLevelSelectedUnitId(level, allDone, [])).toBe('LEVEL_1_UNIT_1');
  expect(resolveLevelSelectedUnitId(makeLevel(makeSummary(1, locked)), {}, [])).toBeNull();
});

test('what was loaded for one learner is never remembered for the next', () => {
  const course = makeCourse(makeSummary(1));
  const generation = levelMemoryGeneration();
  rememberLevelBootstrap('LEVEL_1', course, generation);
  rememberLevelListScroll('LEVEL_1', 120);
  expect([rememberedLevelBootstrap('LEVEL_1'), rememberedLevelListScroll('LEVEL_1')]).toEqual([course, 120]);

  clearLevelMemory();
  rememberLevelBootstrap('LEVEL_1', course, generation);
  expect(rememberedLevelBootstrap('LEVEL_1')).toBeUndefined();
  expect(rememberedLevelListScroll('LEVEL_1')).toBeUndefined();
  rememberLevelBootstrap('LEVEL_1', course, levelMemoryGeneration());
  expect(rememberedLevelBootstrap('LEVEL_1')).toBe(course);
});
