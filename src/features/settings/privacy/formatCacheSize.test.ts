import { formatCacheSize } from './formatCacheSize';

test.each([
  [0, '0 KB'],
  [100, '1 KB'], // something is there
  [1536, '2 KB'],
  [1_048_575, '1024 KB'],
  [1_572_864, '1.5 MB'],
])('%i bytes: %s', (bytes, text) => expect(formatCacheSize(bytes)).toBe(text));
