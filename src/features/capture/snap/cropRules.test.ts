import { coverSize, croppedPixels } from './cropRules';

const photo = { width: 3000, height: 4000 };
const stamp = { width: 312, height: 312 };

test('the photo covers the stamp', () => {
  expect(coverSize(photo, stamp)).toEqual({ width: 312, height: 416 });
});

test.each([
  [
    { scale: 1, x: 0, y: 0 },
    { originX: 0, originY: 500, width: 3000, height: 3000 },
  ],
  [
    { scale: 2, x: 0, y: 0 },
    { originX: 750, originY: 1250, width: 1500, height: 1500 },
  ],
  [
    { scale: 2, x: 156, y: 260 },
    { originX: 0, originY: 0, width: 1500, height: 1500 },
  ],
])('moved by %j', (view, pixels) => {
  expect(croppedPixels(photo, stamp, view)).toEqual(pixels);
});
