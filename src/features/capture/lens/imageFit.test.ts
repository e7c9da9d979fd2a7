import { fitLensImage, projectLensBox } from './imageFit';

const body = { width: 400, height: 800 };
const photo = { width: 4000, height: 3000 };

test('a photo is shown whole, or fills its room', () => {
  expect(fitLensImage(photo, body, 'contain')).toEqual({ left: 0, top: 250, width: 400, height: 300 });
  const cover = fitLensImage(photo, body, 'cover');
  expect(cover).toMatchObject({ top: 0, height: 800 });
  expect(cover.left).toBeCloseTo(-333.33);
});

test('a line in the cropped margin has no box', () => {
  const fit = fitLensImage(photo, body, 'cover');
  expect(projectLensBox({ x: 0, y: 0.5, w: 0.2, h: 0.1 }, fit, body)).toBeNull();
  expect(projectLensBox({ x: 0.2, y: 0.5, w: 0.2, h: 0.1 }, fit, body)).toMatchObject({
    top: 400,
    height: 80,
  });
});
