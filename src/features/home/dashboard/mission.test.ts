import type { CourseV3Figures } from '@/stores/dashboard';

import { computeMission, missionHeroLevelKey } from './mission';

const unit = { unitId: 'LEVEL_2_UNIT_4', order: 4, titleZh: '声调', titleEn: 'Tones', level: 'LEVEL_2' };
const course = (figures: Partial<CourseV3Figures> = {}): CourseV3Figures => ({
  currentUnit: unit,
  started: false,
  overallProgress: 42,
  completedUnits: 20,
  ...figures,
});
const goOn = {
  type: 'course_in_progress',
  course: 'v3',
  level: 2,
  unit: { unitId: 'LEVEL_2_UNIT_4', order: 4, title: '声调', titleEn: 'Tones' },
  progress: 42,
};

test.each([
  ['nothing yet', { streak: 0 }, null, { type: 'new_user' }],
  ['a first unit, not begun', { streak: 0, learnedWords: 0 }, course(), { type: 'new_user' }],
  ['a begun unit', { streak: 0 }, course({ started: true }), goOn],
  ['words, but no unit begun', { streak: 0, learnedWords: 3 }, course(), goOn],
  [
    'words without a course',
    { streak: 0, learnedWords: 12 },
    null,
    { type: 'completed_today', wordsLearned: 0 },
  ],
  [
    'a finished course',
    { streak: 3, newWordsCompleted: 5 },
    course({ currentUnit: undefined, started: true }),
    { type: 'completed_today', wordsLearned: 5 },
  ],
])('the mission with %s', (_, data, progress, mission) => {
  expect(computeMission(data, progress)).toEqual(mission);
});

test.each([
  [course(), 'LEVEL_2'],
  [course({ currentUnit: undefined }), 'LEVEL_7'],
  [course({ currentUnit: { ...unit, level: 'LEVEL_9' } }), 'LEVEL_7'],
  [undefined, 'LEVEL_7'],
])('case %#: the level of the mission’s colours', (progress, key) => {
  expect(missionHeroLevelKey(progress)).toBe(key);
});
