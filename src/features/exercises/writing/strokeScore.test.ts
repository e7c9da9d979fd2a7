import {
  angleProfileSimilarity,
  curvatureProfileSimilarity,
  dtwDistance,
  normalizeToUnit,
  resample,
  scoreStroke,
} from './strokeScore';
import { samplePath } from './strokeSvg';

const line = (x1: number, y1: number, x2: number, y2: number) => samplePath(`M${x1} ${y1} L${x2} ${y2}`);
const TEMPLATE = line(20, 50, 90, 50);

test.each([
  ['the same line', line(20, 50, 90, 50), 1, true],
  ['drawn backwards', line(90, 50, 20, 50), 0.55, false],
  ['10 lower', line(20, 60, 90, 60), 1, true],
  ['20 lower', line(20, 70, 90, 70), 0.64, false],
  ['half as long', line(20, 50, 55, 50), 0.89875, false],
  ['three points', TEMPLATE.slice(0, 3), 0, false],
])('%s', (_name, drawn, similarity, pass) => {
  const score = scoreStroke(drawn, TEMPLATE);
  expect(score.similarity).toBeCloseTo(similarity, 5);
  expect(score.pass).toBe(pass);
});

test('Without regard to the place only the shape counts', () => {
  expect(scoreStroke(line(0, 0, 700, 0), TEMPLATE, { positionSensitive: false }).pass).toBe(true);
});

test('What equals its bound passes', () => {
  // The endpoint tolerance is 15.4.
  expect(scoreStroke(line(20, 50, 74.6, 50), TEMPLATE).pass).toBe(true);
  expect(scoreStroke(line(20, 50, 74.5, 50), TEMPLATE).pass).toBe(false);
  const { similarity } = scoreStroke(TEMPLATE, TEMPLATE);
  expect(similarity).toBeCloseTo(1, 12);
});

test.each([
  [49.9, 0.66],
  [50, 0.6],
  [130, 0.6],
  [130.1, 0.55],
])('A template %d long asks for %d', (length, threshold) => {
  const points = [
    { x: 0, y: 0 },
    { x: length, y: 0 },
  ];
  expect(scoreStroke(TEMPLATE, points).metrics.threshold).toBe(threshold);
});

test('Strokes without a length or without points are no trouble', () => {
  const dot = Array.from({ length: 5 }, () => ({ x: 3, y: 4 }));
  expect(resample(dot)).toHaveLength(32);
  expect(normalizeToUnit(dot)[0]).toEqual({ x: 0.5, y: 0.5 });
  expect(scoreStroke(dot, TEMPLATE)).toMatchObject({ pass: false, metrics: { lengthRatio: 0 } });
  expect(
    resample(
      [
        { x: 0, y: 0 },
        { x: 0, y: 0 },
        { x: 4, y: 0 },
      ],
      3,
    ).map(({ x }) => x),
  ).toEqual([0, 2, 4]);
  expect(resample([])).toEqual([]);
  expect(dtwDistance([], TEMPLATE)).toBe(Infinity);
  expect(angleProfileSimilarity(dot.slice(0, 1), TEMPLATE)).toBe(0);
  expect(curvatureProfileSimilarity(dot.slice(0, 2), TEMPLATE)).toBe(1);
});
