import { isDueReview, masteryLevelOf, mixHex } from './masteryLevels';

test.each([
  [19, false, 'none'],
  [20, false, 'low'],
  [50, false, 'mid'],
  [79.9, false, 'mid'],
  [80, false, 'high'],
  [95, true, 'none'], // never asked
])('%d per cent, obsolete: %s', (mastery, skipTraining, level) => {
  const cell = { char: 'ก', ipa: 'g', mastery, skipTraining, isDue: true };
  expect(masteryLevelOf(cell)).toBe(level);
  expect(isDueReview(cell)).toBe(!skipTraining);
});

test('colours are mixed by the share of the first', () => {
  expect(mixHex('#000000', '#ffffff', 0.55)).toBe('#737373');
});
