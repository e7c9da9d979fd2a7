import { weekBars } from './weekBars';

test.each([
  ['the best day is full', [10, 0, 40, 0, 0, 0, 0], [11, 0, 44, 0, 0, 0, 0]],
  ['a little is still seen', [1, 0, 400, 0, 0, 0, 0], [6, 0, 44, 0, 0, 0, 0]],
  ['days to come stay empty', [10, 0, 10, 5, 0, 0, 0], [44, 0, 44, 0, 0, 0, 0]],
  ['nothing yet', [0, 0, 0, 0, 0, 0, 0], [0, 0, 0, 0, 0, 0, 0]],
])('on a Tuesday: %s', (_, xp, heights) => {
  expect(weekBars(xp, 2, 44)).toEqual(heights);
});
