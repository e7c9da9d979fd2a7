import { type BallSurroundings, floatingBallPlace, offersFloatingBall } from './floatingBall';

test.each([
  ['/course', true],
  ['/course/v3/level/LEVEL_1', true],
  ['/word-lists', true],
  ['/courses', false],
  ['/dictionary/lookup', false],
  ['/', false],
])('offered on %s: %s', (path, offered) => {
  expect(offersFloatingBall(path)).toBe(offered);
});

const phone: BallSurroundings = {
  windowWidth: 390,
  insets: { bottom: 20, right: 4 },
  contentAreaWidth: 386,
  sideNavWidth: 0,
  aboveBottomTabBar: true,
  anchorHeight: 0,
  path: '/study',
  segments: ['study'],
  besideSplitCard: false,
};
const wide: BallSurroundings = {
  ...phone,
  windowWidth: 1456,
  contentAreaWidth: 1200,
  sideNavWidth: 256,
  aboveBottomTabBar: false,
};

test.each<[string, BallSurroundings, { right: number; bottom: number }]>([
  ['a phone', phone, { right: 20, bottom: 132 }],
  ['a phone with a high footer', { ...phone, anchorHeight: 150 }, { right: 20, bottom: 158 }],
  ['beside the question column', wide, { right: 4 + 228, bottom: 36 }],
  [
    'inside the two columns of the course tab',
    { ...wide, path: '/course', segments: ['(tabs)', 'course'] },
    { right: 4 + 60, bottom: 36 },
  ],
  ['inside the frame of a split page', { ...wide, path: '/word-lists' }, { right: 4 + 60, bottom: 36 }],
  ['in the frame of a card in two panes', { ...wide, besideSplitCard: true }, { right: 4 + 60, bottom: 52 }],
  [
    'beside that frame where there is room',
    { ...wide, windowWidth: 1600, contentAreaWidth: 1400, besideSplitCard: true },
    { right: 4 + 72, bottom: 36 },
  ],
])('%s', (_case, around, place) => {
  expect(floatingBallPlace(around)).toEqual(place);
});
