import { revealOffset } from '@/ui/layout/stepScrolling';

import { shouldStackCells } from '../feedback/answerCellLayout';
import { getWideImageOption } from '../questionKit/optionSizes';
import { chooseTier } from './SplitHeroFit';

test.each([
  ['the largest that fits, within 1', [300, 200, 100], 199, null, 1],
  ['the smallest when none fits', [300, 200, 100], 50, null, 2],
  ['no larger one without 8 to spare', [300, 200, 100], 205, 2, 2],
  ['a larger one with room to spare', [300, 200, 100], 208, 2, 1],
  ['the one shown while it is 1 too tall', [300, 200, 100], 299, 0, 0],
  ['another once it is 2 too tall', [300, 200, 100], 298, 0, 1],
])('a hero takes %s', (_what, heights, usable, current, chosen) => {
  expect(chooseTier({ heights, usable, current })).toBe(chosen);
});

const at = (top: number, height: number) => ({ top, height });
test.each([
  ['in sight from the top', { target: at(100, 50) }, 0],
  ['further down', { target: at(900, 100) }, 500],
  ['near the end', { target: at(1450, 100) }, 1000],
  ['with something 16 taller beside it', { target: at(900, 100), secondary: at(980, 36) }, 516],
  ['with something 17 taller beside it', { target: at(900, 100), secondary: at(980, 37) }, 500],
  ['with something below the edge', { target: at(900, 100), secondary: at(1000, 10) }, 500],
])('to reveal what is %s', (_what, measures, offset) => {
  expect(revealOffset({ viewport: 500, content: 1500, ...measures })).toBe(offset);
});

test.each([
  [2, 600, null, 195, 172],
  [3, 600, null, 194, 171],
  [3, 600, 150, 194, 96],
  [4, 420, null, 99, 96],
])('%i pictures in %i by %p', (count, width, available, cellWidth, imageSize) => {
  expect(getWideImageOption(count, width, available)).toEqual({ cellWidth, imageSize });
});

test.each([
  ['short answers on a phone', 'มา', 'สวยมาก', 390, 1, false],
  ['the same in large type', 'มา', 'สวยมาก', 390, 1.2, true],
  ['a long word on a wide panel', undefined, 'ก'.repeat(30), 672, 1, true],
  ['a long sentence of short words', undefined, 'กิน ข้าว แล้ว หรือ ยัง ครับ ผม', 672, 1, false],
  ['vowels above and below, which add no width', undefined, 'กี่'.repeat(9), 390, 1, false],
])('%s', (_what, userAnswer, correctAnswer, panelWidth, fontScale, isStacked) => {
  const answers = [userAnswer, correctAnswer];
  expect(shouldStackCells({ answers, panelWidth, fontScale })).toBe(isStacked);
});
