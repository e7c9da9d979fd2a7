import { getThaiHighlightRanges } from './highlightRanges';

test.each([
  ['กิน', [0], ['กิ']],
  ['น้ำ', [1], ['น้']], // a mark stands for its letter, ำ for itself
  ['เขียน', [0, 2, 3], ['เขีย']], // neighbours make one range
  ['เขา', [0, 2], ['เ', 'า']],
  ['เกาะ', [0, 0, 9, -1], ['เ']],
  ['กิน', [], []],
])('%s at %j', (text, indices, expected) => {
  const ranges = getThaiHighlightRanges(text, indices);
  expect(ranges.map(({ start, end }) => text.slice(start, end))).toEqual(expected);
});
