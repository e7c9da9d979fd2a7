import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { textIn } from '@/features/courseContent/testUnit';
import { SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';

import { WritingCard } from './WritingCard';

const word = { thai: 'ไก่', ipa: 'gài', translations: textIn('chicken') };
const letterOf = (letter: string, ...paths: string[]) => ({
  letter,
  sound: word,
  sample: word,
  strokeSvg: `${paths.map((path) => `<path d="${path}"/>`).join('')}<text x="1" y="1">${letter}1</text>`,
});
const LINE = 'M0 0 L50 50';

const onComplete = jest.fn();
const show = (...characters: ReturnType<typeof letterOf>[]) =>
  render(
    <SessionToneProvider tone="neutral">
      <WritingCard
        card={{ kind: 'writing', characters }}
        locale="en"
        levelTheme={getCourseV3LevelTheme('LEVEL_1', false)}
        onComplete={onComplete}
      />
    </SessionToneProvider>,
  );
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const mayContinue = () => screen.queryByText('Continue') !== null;
const press = (id: string) => fireEvent.press(screen.getByTestId(`course-v3-writing-${id}`));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('A letter counts as seen once all of its strokes are written', () => {
  show(letterOf('ก', LINE, LINE, LINE));
  pass(5740);
  expect(mayContinue()).toBe(false);
  pass(10);
  fireEvent.press(screen.getByText('Continue'));
  expect(onComplete).toHaveBeenCalledTimes(1);
  press('replay');
  expect(mayContinue()).toBe(true);
});

test('Every letter has to be seen to its end; what was left halfway begins anew', () => {
  show(letterOf('ก', LINE), letterOf('ข', 'M0 0 H50'));
  pass(1000);
  press('next');
  pass(0);
  expect(screen.getByText('2 / 2')).toBeTruthy(); // shown at once: a stroke like this one can't be animated
  expect(mayContinue()).toBe(false);
  press('previous');
  pass(1740);
  expect(mayContinue()).toBe(false);
  pass(10);
  expect(mayContinue()).toBe(true);
});

test('Faulty content stops the card; content without strokes keeps it waiting', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => show()).toThrow('writing card characters 为空');
  expect(() => show({ ...letterOf('ก'), strokeSvg: '<svg/>' })).toThrow('strokeSvg 解析失败');
  show({ ...letterOf('ก'), strokeSvg: '' });
  expect(screen.getByText('Loading strokes…')).toBeTruthy();
  expect(screen.queryByTestId('course-v3-writing-replay')).toBeNull();
});
