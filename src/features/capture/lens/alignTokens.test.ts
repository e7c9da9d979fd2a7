import { alignTokensToOcrText, buildNormalizedIndexMap } from './alignTokens';

test.each<[string, string[], string, string, [number, number][]]>([
  [
    'a space belongs to no word',
    ['กิน', 'ข้าว'],
    'กิน ข้าว',
    'exact',
    [
      [0, 3],
      [4, 8],
    ],
  ],
  [
    'nor does a line feed',
    ['abcd', 'efgh', 'ijkl'],
    'abcd efgh\nijkl',
    'exact',
    [
      [0, 4],
      [5, 9],
      [10, 14],
    ],
  ],
  ['sara am in parts', ['น้ำ'], '\u0e19\u0e49\u0e4d\u0e32', 'exact', [[0, 4]]],
  ['sara am around its tone mark', ['น้ำ'], '\u0e19\u0e4d\u0e49\u0e32', 'exact', [[0, 4]]],
  [
    'marks typed in another order',
    ['ปู่', 'มา'],
    '\u0e1b\u0e48\u0e39 มา',
    'exact',
    [
      [0, 3],
      [4, 6],
    ],
  ],
  [
    'a word of nothing visible',
    ['ab', '\u200b', 'c'],
    'abc',
    'exact',
    [
      [0, 2],
      [2, 2],
      [2, 3],
    ],
  ],
  [
    'a word that the photo lacks',
    ['abcdefgh', 'x', 'ijkl'],
    'abcdefghijkl',
    'fuzzy',
    [
      [0, 8],
      [8, 8],
      [8, 12],
    ],
  ],
  [
    'a repeated letter goes to the later word',
    ['abcdefgh', 'h', 'ijkl'],
    'abcdefghijkl',
    'fuzzy',
    [
      [0, 7],
      [7, 8],
      [8, 12],
    ],
  ],
  [
    'a misread letter',
    ['abcdefgh', 'ijkl'],
    'abcdefgXijkl',
    'fuzzy',
    [
      [0, 8],
      [8, 12],
    ],
  ],
  ['too different', ['ab', 'ba', 'cd'], 'abcd', 'failed', []],
  ['nothing visible at all', ['\u200b'], 'abc', 'failed', []],
  ['no words', [], 'abc', 'failed', []],
  ['too long to compare', ['a'.repeat(2001)], 'b'.repeat(2000), 'failed', []],
])('%s', (_, tokens, text, quality, ranges) => {
  expect(alignTokensToOcrText(tokens, text)).toEqual({ quality, ranges });
});

test('letters that compose across clusters keep their place', () => {
  expect(buildNormalizedIndexMap('\u1100\u1161b')).toEqual({
    text: '\uac00b',
    startMap: [0, 2],
    endMap: [2, 3],
  });
});
