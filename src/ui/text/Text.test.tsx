import { render, screen } from '@testing-library/react-native';

import { standardSpring } from './springs';
import { fitLineHeight, Text } from './Text';

test.each([
  [{ fontSize: 20 }, { fontSize: 20 }],
  [{ fontSize: 22 }, [{ fontSize: 22 }, { lineHeight: 30 }]],
  [
    { fontSize: 30, lineHeight: 30 },
    { fontSize: 30, lineHeight: 30 },
  ],
  [
    [{ fontSize: 24 }, { lineHeight: 26 }],
    [{ fontSize: 24 }, { lineHeight: 26 }],
  ],
  [undefined, undefined],
])('%j is fitted to %j', (style, fitted) => expect(fitLineHeight(style)).toEqual(fitted));

test.each([
  [{}, 'text-typography-900 text-md'],
  [
    { size: 'xl', bold: true, className: 'mt-2 text-center' },
    'text-typography-900 text-xl font-bold mt-2 text-center',
  ],
  [{ className: 'text-course-level-3' }, 'text-md text-course-level-3'],
  [{ className: 'text-2xl' }, 'text-typography-900 text-2xl'],
] as const)('%j has the classes %j', (props, classes) => {
  render(<Text {...props}>word</Text>);
  expect(screen.getByText('word').props.className).toBe(classes);
});

test('a text within a text keeps its parent’s colour and size', () => {
  render(
    <Text>
      a <Text bold>word</Text>
    </Text>,
  );
  expect(screen.getByText('word').props.className).toBe('font-bold');
});

test('springs have their damping ratio', () => {
  expect(standardSpring.defaultEffects).toEqual({ stiffness: 1600, damping: 80, mass: 1 });
  expect(standardSpring.defaultSpatial.damping).toBeCloseTo(47.6235, 4);
});
