import { formatXP } from './formatXP';

test.each([
  [0, '0'],
  [999, '999'],
  [1000, '1.0K'],
  [1250, '1.3K'],
  [9999, '10.0K'],
  [10_000, '10K'],
  [999_999, '999K'],
  [1_000_000, '1.0M'],
  [25_000_000, '25M'],
  [3_000_000_000, '3.0B'],
])('%i XP are %s', (xp, text) => {
  expect(formatXP(xp)).toBe(text);
});
