import { buildCalendarColumns, levelThresholds, type StudyDay } from './calendarWeeks';

// A Wednesday.
const now = new Date(2030, 2, 13, 23, 30);

const daysOf = (data: StudyDay[]) => buildCalendarColumns(data, now).flat();
const levelsOf = (data: StudyDay[]) =>
  Object.fromEntries(daysOf(data).flatMap((day) => (day && day.level > 0 ? [[day.date, day.level]] : [])));

test('twelve weeks from Monday on, up to today', () => {
  const columns = buildCalendarColumns([], now);
  expect(columns).toHaveLength(12);
  expect(columns[0][0]).toEqual({ date: '2029-12-24', level: 0 });
  expect(columns[11].map((day) => day?.date)).toEqual([
    '2030-03-11',
    '2030-03-12',
    '2030-03-13',
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
});

test('a day that only the server has begun is the last one', () => {
  expect(daysOf([{ date: '2030-03-14', value: 1 }]).filter(Boolean)).toHaveLength(81);
});

test('a later entry of a day counts, and one from before the calendar changes nothing', () => {
  const data = [
    { date: '2029-12-23', value: 900 },
    { date: '2030-03-01', value: 900 },
    { date: '2030-03-01', value: 1 },
    { date: '2030-03-02', value: 2 },
    { date: '2030-03-03', value: 3 },
    { date: '2030-03-04', value: 4 },
    { date: '2030-03-05', value: 5 },
  ];
  expect(levelsOf(data)).toEqual({
    '2030-03-01': 1,
    '2030-03-02': 1,
    '2030-03-03': 2,
    '2030-03-04': 3,
    '2030-03-05': 4,
  });
});

test.each([
  [[], [0, 0, 0]],
  [
    [0, 5],
    [5, 5, 5],
  ],
  [
    [4, 2, 3, 1],
    [2, 3, 4],
  ],
])('the levels of %j end at %j', (values, thresholds) => {
  expect(levelThresholds(values)).toEqual(thresholds);
});
