import strokes from '../../../../server/thai/strokes/strokes.json';
import { measurePathLength, parseStrokeSvgNative, samplePath } from './strokeSvg';

const at = (x: number, y: number) => ({ x, y });

test.each([
  ['M 10 10 L 40 10', 11, at(40, 10), 30],
  ['M10,10 h30', 11, at(40, 10), null],
  ['M0 0 L10 0 L10 10 Z', 14, at(0, 0), 34.142],
  ['M0 0 Q 5 10 10 0', 9, at(10, 0), 14.78],
  ['M0 0 C 0 10 10 10 10 0', 11, at(10, 0), 19.97],
  ['M0 0 S 5 5 10 0 L 20 0', 8, at(20, 0), null],
  ['m 10 10 l 30 0 m 0 10 l -30 0', 22, at(10, 20), 60],
  ['M 5 5', 1, at(5, 5), null],
  ['M0 0 L10 0 Z 5', 9, at(0, 0), 20],
  ['M0 0 A 5 5 0 0 1 10 0 L 6 0', 3, at(6, 0), null],
  ['M0 0 1.5.5 10-5', 6, at(10, -5), 11.69],
  ['M0 0 L L 3 0', 2, at(3, 0), null],
  ['', 0, undefined, null],
  ['5 5', 0, undefined, null],
])('%s', (path, count, last, length) => {
  const points = samplePath(path);
  expect(points).toHaveLength(count);
  if (last) expect(points.at(-1)).toEqual(last);
  if (length === null) expect(measurePathLength(path)).toBeNull();
  else expect(measurePathLength(path)).toBeCloseTo(length, 1);
});

test('Another step samples more coarsely; none at all means the usual one', () => {
  expect(samplePath('M 10 10 L 40 10', 10)).toEqual([10, 20, 30, 40].map((x) => at(x, 10)));
  expect(samplePath('M 10 10 L 40 10', 0)).toHaveLength(11);
});

test('Strokes, labels and view box are read in order, whatever else the text holds', () => {
  const svg = `<svg viewBox="0 0 50 50"><g id="d"><path id="x" d=" M0 0L1 1 "/><path d=""/><path fill="none" d="M2 2"/></g>
    <text x="3" y="no"><tspan>1</tspan>
    </text></svg>`;
  expect(parseStrokeSvgNative(svg)).toEqual({
    viewBox: '0 0 50 50',
    paths: ['M0 0L1 1', 'M2 2'],
    labels: [{ x: 3, y: 0, text: '1' }],
  });
  expect(parseStrokeSvgNative('<path d="M0 0"/>')?.viewBox).toBe('0 0 109 109');
  for (const empty of ['', undefined, '<svg/>', '<path d=" "/>'])
    expect(parseStrokeSvgNative(empty)).toBeNull();
});

test('Every stroke that the server has can be measured, and so be animated', () => {
  for (const [letter, svg] of Object.entries(strokes)) {
    const lengths = parseStrokeSvgNative(svg)?.paths.map(measurePathLength) ?? [null];
    expect([letter, lengths.every((length) => length !== null)]).toEqual([letter, true]);
  }
});
