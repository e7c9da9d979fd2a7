import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';

import { M3SegmentedControl, type SegmentedOption } from './M3SegmentedControl';

const OPTIONS: SegmentedOption[] = [
  { value: 'a', label: 'First', testID: 'first' },
  { value: 'b', label: 'Second', testID: 'second', disabled: true },
];

test('tells every press but those on disabled segments', () => {
  const onChange = jest.fn();
  render(<M3SegmentedControl value="a" onChange={onChange} options={OPTIONS} />);
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('First');
  fireEvent.press(screen.getByTestId('first'));
  fireEvent.press(screen.getByTestId('second'));
  expect(onChange.mock.calls).toEqual([['a']]);
});

test('something after a label makes all segments as wide as they need', () => {
  const basis = () => StyleSheet.flatten(screen.getByTestId('first').props.style).flexBasis;
  render(<M3SegmentedControl value="none" onChange={jest.fn()} options={OPTIONS} />);
  expect(basis()).toBe(0);
  expect(screen.queryByRole('tab', { selected: true })).toBeNull();
  const withBadge = [OPTIONS[0], { ...OPTIONS[1], trailing: <View /> }];
  screen.rerender(<M3SegmentedControl value="none" onChange={jest.fn()} options={withBadge} />);
  expect(basis()).toBe('auto');
});
