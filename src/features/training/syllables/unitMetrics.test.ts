import { syllableUnitMetrics } from './unitMetrics';

test.each([
  [4, 296, { unitWidth: 56, unitHeight: 64, thaiSize: 30 }],
  [5, 300, { unitWidth: 40, unitHeight: 46, thaiSize: 21 }],
  [9, 300, { unitWidth: 36, unitHeight: 44, thaiSize: 19 }],
  [9, 0, { unitWidth: 56, unitHeight: 64, thaiSize: 30 }],
])('%i tiles in a row of %i', (count, width, metrics) => {
  expect(syllableUnitMetrics(count, width)).toEqual({ ...metrics, sliceWidth: 24 });
});
