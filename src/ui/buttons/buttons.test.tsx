import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import { ModalBackdrop } from '../surfaces/ModalBackdrop';
import { TonalSurface } from '../surfaces/TonalSurface';
import { getTonal } from '../theme/tonal';
import { ButtonHugLabelContext, PrimaryButton } from './PrimaryButton';
import { SecondaryPressable } from './SecondaryPressable';

const style = (testID = 'button') => StyleSheet.flatten(screen.getByTestId(testID).props.style);

test.each([
  ['disabled', { disabled: true }, 0.4],
  ['loading', { loading: true }, 1],
  ['disabled while loading', { disabled: true, loading: true }, 0.4],
])('%s: no presses, opacity %d', (_, state, opacity) => {
  const onPress = jest.fn();
  render(
    <PrimaryButton tone="primary" testID="button" onPress={onPress} {...state}>
      Go
    </PrimaryButton>,
  );
  fireEvent.press(screen.getByTestId('button'));
  expect(onPress).not.toHaveBeenCalled();
  expect(style().opacity).toBe(opacity);
  expect(screen.getByTestId('button')).toBeDisabled();
  expect(screen.queryByText('Go') === null).toBe('loading' in state);
});

test('the second tap of a double tap leaves alone what took the place of the button', () => {
  const onNext = jest.fn();
  const tap = (testID: string, nativeEvent: object) =>
    fireEvent.press(screen.getByTestId(testID), { nativeEvent });
  render(
    <>
      <PrimaryButton tone="primary" testID="button" onPress={jest.fn()} />
      <PrimaryButton tone="primary" testID="next" onPress={onNext} />
    </>,
  );
  tap('button', { timestamp: 1000 });
  tap('next', { timestamp: 1150 });
  expect(onNext).not.toHaveBeenCalled();
  tap('next', { timestamp: 1600 });
  expect(onNext).toHaveBeenCalledTimes(1);
  // Browsers tell apart clicks at two places, however quick.
  tap('button', { timeStamp: 3000, detail: 1 });
  tap('next', { timeStamp: 3100, detail: 1 });
  expect(onNext).toHaveBeenCalledTimes(2);
});

test('a double tap on a button that opens a dialog does not close it again', () => {
  const close = jest.fn();
  render(
    <>
      <SecondaryPressable testID="open" onPress={jest.fn()}>
        Open
      </SecondaryPressable>
      <ModalBackdrop testID="backdrop" onPress={close} />
    </>,
  );
  const tap = (testID: string, timestamp: number) =>
    fireEvent.press(screen.getByTestId(testID), { nativeEvent: { timestamp } });
  tap('open', 5000);
  tap('backdrop', 5150);
  expect(close).not.toHaveBeenCalled();
  tap('backdrop', 6000);
  expect(close).toHaveBeenCalledTimes(1);
});

test('a pressed pill dims; a filled button changes its corners instead', () => {
  jest.useFakeTimers();
  render(
    <>
      <PrimaryButton tone="primary" shape="pill" testID="pill" />
      <PrimaryButton tone="primary" testID="button" />
    </>,
  );
  expect(style().borderRadius).toBe(16);
  fireEvent(screen.getByTestId('pill'), 'pressIn');
  fireEvent(screen.getByTestId('button'), 'pressIn');
  expect(style('pill').opacity).toBe(0.88);
  act(() => jest.advanceTimersByTime(1000));
  expect(style().opacity).toBe(1);
  expect(style().borderRadius).toBeCloseTo(12, 1);
  jest.useRealTimers();
});

test('while loading, a hugging button keeps its label for the width', () => {
  render(
    <ButtonHugLabelContext value={true}>
      <PrimaryButton tone="primary" testID="button" loading>
        Go
      </PrimaryButton>
    </ButtonHugLabelContext>,
  );
  expect(screen.getByText('Go', { includeHiddenElements: true })).toBeTruthy();
  expect(screen.getByTestId('button-loading-spinner')).toBeTruthy();
  expect(style().width).toBeUndefined();
});

test('a tonal button takes the colours of its surface, and needs one', () => {
  render(
    <TonalSurface tonal="success">
      <PrimaryButton variant="tonal" testID="button">
        Go
      </PrimaryButton>
    </TonalSurface>,
  );
  const { container, on } = getTonal('success').light;
  expect(style().backgroundColor).toBe(on);
  expect(StyleSheet.flatten(screen.getByText('Go').props.style).color).toBe(container);

  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => render(<PrimaryButton variant="tonal" />)).toThrow('useTonal() 必须在 <TonalSurface> 内调用');
});
