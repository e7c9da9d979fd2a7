import { panned, pinched, UNMOVED } from './panZoomRules';

const body = { width: 400, height: 800 };
const wide = { width: 400, height: 300 };

test.each([
  ['at scale 1 nothing moves', 1, { x: 50, y: 50 }, { x: 0, y: 0 }],
  ['enlarged, only the side that overflows moves', 2, { x: 500, y: 50 }, { x: 200, y: 0 }],
  ['within the limits it follows the finger', 2, { x: -30, y: 0 }, { x: -30, y: 0 }],
])('%s', (_, scale, moved, expected) => {
  expect(panned(UNMOVED, { ...UNMOVED, scale }, moved, wide, body)).toEqual({ scale, ...expected });
});

test.each([
  ['beyond the largest scale', 9, 5],
  ['below the smallest', 0.2, 1],
])('a pinch %s is held', (_, factor, scale) => {
  expect(pinched(UNMOVED, factor, 5, body, body).scale).toBe(scale);
});

test('getting smaller pulls the picture back over its frame', () => {
  expect(pinched({ scale: 4, x: 600, y: 0 }, 0.5, 5, body, body)).toEqual({ scale: 2, x: 200, y: 0 });
});
