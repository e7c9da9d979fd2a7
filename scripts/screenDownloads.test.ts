import { cutShared } from './screenDownloads';

/** Modules 1, 2, 3 … of these sizes, and which of them each screen needs. */
function cut(sizes: number[], screens: Record<string, number[]>): number[][] {
  const shared = new Map(sizes.map((size, index) => [index + 1, 'x'.repeat(size)]));
  const files = cutShared(new Map(Object.entries(screens)), shared);
  return files.map(({ ids }) => ids.toSorted()).toSorted((a, b) => a[0] - b[0]);
}

test('what the same screens use comes in one file, and others do without it', () => {
  const screens = { home: [1], profile: [1], lesson: [1, 2, 3], session: [1, 2, 3] };
  expect(cut([50_000, 100_000, 100_000], screens)).toEqual([[1], [2, 3]]);
});

test('for little code, no screen waits for one more file', () => {
  expect(cut([50_000, 900, 700], { home: [1, 2], lesson: [1, 2, 3], session: [1, 3] })).toEqual([[1, 2, 3]]);
});
