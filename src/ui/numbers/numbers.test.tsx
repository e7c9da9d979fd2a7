import { render, screen } from '@testing-library/react-native';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { DisplayNumber } from './DisplayNumber';
import { formatTime } from './formatTime';
import { LinearProgressIndicator } from './LinearProgressIndicator';
import { NumberHero } from './NumberHero';

const styleOf = (element: { props: { style?: StyleProp<TextStyle> } }) =>
  StyleSheet.flatten(element.props.style);

test.each([
  ['title', 9, 14, 2],
  ['sm', 16, 20, 4],
  ['md', 21, 22, 4],
  ['lg', 32, 22, 4],
] as const)('in size %s the percent sign is %i and the unit %i', (size, percentSize, unitSize, margin) => {
  render(<DisplayNumber value={7} size={size} percent unit="days" />);
  expect(styleOf(screen.getByText('%')).fontSize).toBe(percentSize);
  expect(styleOf(screen.getByText('days'))).toMatchObject({ fontSize: unitSize, marginLeft: margin });
});

test.each([
  [-5, undefined, 0],
  [0, undefined, 0],
  [50, '50%', 4],
  [100, '100%', undefined],
  [140, '100%', undefined],
])('progress %i', (progress, fillWidth, trackMargin) => {
  render(
    <LinearProgressIndicator
      progress={progress}
      color="green"
      trackColor="grey"
      height={8}
      testID="bar"
      fillTestID="fill"
    />,
  );
  const fill = screen.queryByTestId('fill');
  const track = screen.queryByTestId('bar-track');
  expect(fill ? styleOf(fill).width : undefined).toBe(fillWidth);
  expect(track ? styleOf(track).marginLeft : undefined).toBe(trackMargin);
});

test('a hero without a figure is the page title alone', () => {
  const secondary = [{ value: 3, label: 'Streak' }];
  render(<NumberHero title="Words" secondary={secondary} testID="hero" />);
  expect(screen.getByTestId('hero-page-title')).toHaveTextContent('Words');
  expect(screen.queryByText('Streak')).toBeNull();
  screen.rerender(<NumberHero title="Words" primary={{ value: 12 }} secondary={secondary} testID="hero" />);
  expect(screen.getByTestId('hero-primary')).toHaveTextContent('12');
  expect(screen.getByTestId('hero-secondary')).toHaveTextContent('3Streak');
});

test.each([
  [0, '0:00'],
  [59, '0:59'],
  [65, '1:05'],
  [605, '10:05'],
  [3725, '62:05'],
])('%i seconds read %s', (seconds, text) => {
  expect(formatTime(seconds)).toBe(text);
});
