import { revealOffset } from './revealing';

const VISIBLE = { top: 100, height: 500 };

test.each([
  ['in sight already', 200, 'sight', null],
  ['above', 60, 'sight', 36],
  ['at the very top', 0, 'sight', 0],
  ['cut off below', 580, 'sight', 154],
  ['asked to stand at the top', 200, 'top', 200],
] as const)('what is %s', (_place, top, place, offset) => {
  expect(revealOffset({ top, height: 50 }, VISIBLE, place)).toBe(offset);
});
