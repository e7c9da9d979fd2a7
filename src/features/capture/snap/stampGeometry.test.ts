import {
  edgeCenters,
  getResultStampTop,
  getStampGeometry,
  perforatedPath,
  RESULT_STAMP_CENTER_Y,
  RESULT_STAMP_WIDTH,
  STAMP_ASPECTS,
  viewfinderRect,
} from './stampGeometry';

test('the outline of a portrait stamp', () => {
  expect(getStampGeometry().outerPath).toBe(
    'M3 0 H108 Q111 0 111 3 V152 Q111 155 108 155 H3 Q0 155 0 152 V3 Q0 0 3 0 Z',
  );
});

test.each([
  ['portrait', 60],
  ['square', 48],
  ['landscape', 60],
] as const)('a %s stamp has %i holes, none in a corner', (aspect, holes) => {
  const geometry = getStampGeometry(aspect);
  expect(perforatedPath(geometry).match(/a2\.5/g)).toHaveLength(holes);
  const [first] = edgeCenters(geometry.topBottomPerforations, geometry.width);
  expect(first).toBeGreaterThan(5.5);
});

test.each(STAMP_ASPECTS)('the middle of a %s result stamp stays in place', (aspect) => {
  const height = RESULT_STAMP_WIDTH * getStampGeometry(aspect).aspectRatio;
  expect(getResultStampTop(aspect) + height / 2).toBeCloseTo(RESULT_STAMP_CENTER_Y);
});

test.each([
  ['portrait', 149.61, 424.78],
  ['square', 209.9, 304.2],
  ['landscape', 253.08, 217.85],
] as const)('the %s viewfinder of a phone', (aspect, y, height) => {
  const rect = viewfinderRect({ width: 390, height: 844 }, aspect);
  expect(rect.x).toBeCloseTo(42.9);
  expect(rect.width).toBeCloseTo(304.2);
  expect(rect.y).toBeCloseTo(y, 1);
  expect(rect.height).toBeCloseTo(height, 1);
});
