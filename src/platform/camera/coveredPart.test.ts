import { coveredPart } from './coveredPart';

test.each([
  // A tall picture in a wider preview overflows above and below.
  [
    { x: 0, y: 0, width: 400, height: 400 },
    { width: 400, height: 400 },
    { width: 1000, height: 2000 },
    { x: 0, y: 500, width: 1000, height: 1000 },
  ],
  [
    { x: 100, y: 100, width: 200, height: 100 },
    { width: 400, height: 800 },
    { width: 1080, height: 1920 },
    { x: 300, y: 240, width: 480, height: 240 },
  ],
  // Beyond the picture's edge there is nothing to cut.
  [
    { x: 300, y: 0, width: 200, height: 100 },
    { width: 400, height: 400 },
    { width: 400, height: 400 },
    { x: 300, y: 0, width: 100, height: 100 },
  ],
])('%j of a preview %j shows a picture %j at %j', (rect, preview, picture, part) => {
  expect(coveredPart(rect, preview, picture)).toEqual(part);
});
