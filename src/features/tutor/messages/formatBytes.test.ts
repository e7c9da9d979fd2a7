import { formatBytes } from './formatBytes';

test.each([
  [0, '0 B'],
  [1023, '1023 B'],
  [1024, '1 KB'],
  [1536, '2 KB'],
  [1_048_575, '1024 KB'],
  [1_048_576, '1.0 MB'],
  [-1, null],
  [Number.NaN, null],
  [undefined, null],
])('%s bytes are %s', (size, expected) => {
  expect(formatBytes(size)).toBe(expected);
});
