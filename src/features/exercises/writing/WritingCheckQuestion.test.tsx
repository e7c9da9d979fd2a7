import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';

import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { textIn } from '@/features/courseContent/testUnit';
import { SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';

import { WritingCheckQuestion } from './WritingCheckQuestion';
import { isWritingCharacterComplete, parseViewBox, toViewBox } from './writingValidation';

const onAttempt = jest.fn();
const word = { thai: 'ไก่', ipa: 'gài', translations: textIn('chicken') };

const TWO_LINES = '<svg viewBox="0 0 100 100"><path d="M20 30 L90 30"/><path d="M20 70 L90 70"/></svg>';

function ask(strokeSvg = TWO_LINES, props: Partial<React.ComponentProps<typeof WritingCheckQuestion>> = {}) {
  const character = { letter: 'ก', sound: word, strokeSvg, sample: word };
  return render(
    <SessionToneProvider tone="neutral">
      <WritingCheckQuestion
        question={{ id: 'q', type: 'writing_check', question: textIn('Write it'), character }}
        locale="en"
        levelTheme={getCourseV3LevelTheme('LEVEL_1', false)}
        onAttempt={onAttempt}
        solved={false}
        {...props}
      />
    </SessionToneProvider>,
  );
}

/** Positions in the view box; the canvas is 280 wide until it is measured. */
function draw(from: [number, number], to = from, end = 'onResponderRelease') {
  const touch = (name: string, x: number, y: number) =>
    act(() => {
      const [pageX, pageY] = [x * 2.8, y * 2.8];
      const nativeEvent = { pageX, pageY, locationX: pageX, locationY: pageY };
      screen.getByTestId('course-v3-writing-canvas').props[name]({ nativeEvent });
    });
  const steps = from === to ? [] : [0.25, 0.5, 0.75, 1];
  touch('onResponderGrant', ...from);
  for (const step of steps) {
    const [x, y] = [0, 1].map((axis) => from[axis] + (to[axis] - from[axis]) * step);
    touch('onResponderMove', x, y);
  }
  touch(end, ...to);
}
const drawFirst = () => draw([20, 30], [90, 30]);
const drawSecond = () => draw([20, 70], [90, 70]);
const progress = () => screen.getByTestId('course-v3-writing-progress');
const press = (id: string) => fireEvent.press(screen.getByTestId(`course-v3-writing-${id}`));

beforeEach(() => onAttempt.mockClear());

test('Strokes must come in order; each outcome is reported once', () => {
  ask();
  drawSecond();
  drawSecond();
  expect(progress()).toHaveTextContent(/0 \/ 2 · \d+%/);
  expect(onAttempt.mock.calls).toEqual([[false]]);
  drawFirst();
  expect(progress()).toHaveTextContent(/1 \/ 2$/);
  drawSecond();
  expect(progress()).toHaveTextContent(/2 \/ 2$/);
  expect(onAttempt.mock.calls).toEqual([[false], [true]]);
});

test('Undo takes back the last stroke, clear all of them', () => {
  ask();
  drawFirst();
  press('undo');
  expect(progress()).toHaveTextContent(/0 \/ 2$/);
  drawFirst();
  draw([50, 50]);
  expect(progress()).toHaveTextContent(/1 \/ 2 · 0%$/);
  press('undo');
  expect(progress()).toHaveTextContent(/1 \/ 2$/);
  press('clear');
  expect(progress()).toHaveTextContent(/0 \/ 2$/);
});

test.each([
  ['completion', [false, true]],
  ['first-attempt', [false, false, true]],
] as const)('After three failed strokes the letter can be skipped under "%s"', (scoring, attempts) => {
  ask(TWO_LINES, { scoring });
  draw([50, 50]);
  draw([50, 50], [51, 51], 'onResponderTerminate'); // taken away: counts nowhere
  draw([50, 50]);
  expect(screen.queryByTestId('course-v3-writing-skip')).toBeNull();
  draw([50, 50]);
  press('clear');
  press('skip');
  expect(onAttempt.mock.calls.flat()).toEqual(attempts);
});

test('Whoever uses a screen reader can skip the letter at once', async () => {
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValueOnce(true);
  ask();
  fireEvent.press(await screen.findByTestId('course-v3-writing-skip'));
  expect(onAttempt.mock.calls).toEqual([[true]]);
});

test('Content without strokes stops the question', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => ask('')).toThrow('"hasStrokeSvg":false');
  expect(() => ask('<svg/>')).toThrow('"hasStrokeSvg":true');
});

test.each([
  ['10 20 50 40', { x: 10, y: 20, width: 50, height: 40 }],
  ['0,0,0,50', { x: 0, y: 0, width: 109, height: 50 }],
  ['', { x: 0, y: 0, width: 109, height: 109 }],
])('View box "%s"', (text, box) => {
  expect(parseViewBox(text)).toEqual(box);
});

test('Touches map to the view box, each axis by itself', () => {
  const box = { x: 10, y: 0, width: 100, height: 50 };
  expect(toViewBox({ x: 100, y: 100 }, { width: 200, height: 200 }, box)).toEqual({ x: 60, y: 25 });
  expect(toViewBox({ x: 7, y: 7 }, { width: 0, height: 0 }, box)).toEqual({ x: 7, y: 7 });
});

test('A character without strokes is never complete', () => {
  expect(isWritingCharacterComplete([], 0)).toBe(false);
  expect(isWritingCharacterComplete(['passed'], 2)).toBe(false);
});
