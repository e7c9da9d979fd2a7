import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal, StyleSheet, Text } from 'react-native';

import { showAlert, useShownAlert } from '@/platform/alert/alert.web';

import { AppDialogHost } from './AppDialogHost';
import { DialogShell } from './DialogShell';

jest.mock('@/platform/alert/alert', () => jest.requireActual('@/platform/alert/alert.web'));
// Not the iPhones' one, which knows no "back".
jest.mock('@/platform/modalWindow/ModalWindow', () =>
  jest.requireActual('@/platform/modalWindow/ModalWindow.tsx'),
);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.advanceTimersByTime(2000));

test('a firm dialog ignores taps beside it, but not the system’s "back"', () => {
  const onRequestClose = jest.fn();
  const dialog = (dismissOnBackdrop: boolean) => (
    <DialogShell visible onRequestClose={onRequestClose} dismissOnBackdrop={dismissOnBackdrop}>
      <Text>Sure?</Text>
    </DialogShell>
  );
  render(dialog(true));
  fireEvent.press(screen.getByTestId('dialog-shell-backdrop'));
  expect(onRequestClose).toHaveBeenCalledTimes(1);
  screen.rerender(dialog(false));
  expect(screen.queryByTestId('dialog-shell-backdrop')).toBeNull();
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  expect(onRequestClose).toHaveBeenCalledTimes(2);
  settle();
});

test('a dialog enters from the beginning each time', () => {
  const opacity = () => StyleSheet.flatten(screen.getByTestId('dialog-shell-overlay').props.style).opacity;
  const dialog = (visible: boolean) => (
    <DialogShell visible={visible} onRequestClose={jest.fn()}>
      <Text>Sure?</Text>
    </DialogShell>
  );
  render(dialog(true));
  settle();
  screen.rerender(dialog(false));
  expect(screen.queryByText('Sure?')).toBeNull();
  screen.rerender(dialog(true));
  expect(opacity()).toBe(0);
  settle();
});

describe('alerts on the web', () => {
  function Shown() {
    return <Text testID="shown">{useShownAlert()?.title ?? 'none'}</Text>;
  }

  test('show one after the other and run what is pressed', () => {
    const onDelete = jest.fn();
    const onDismiss = jest.fn();
    render(
      <>
        <AppDialogHost />
        <Shown />
      </>,
    );
    act(() => {
      showAlert('Delete it?', 'For good.', [
        { text: 'No', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: onDelete },
      ]);
      showAlert('Later', undefined, undefined, { cancelable: true, onDismiss });
    });
    expect(screen.getByText('For good.')).toBeTruthy();
    // Not cancelable: only its buttons close it.
    expect(screen.queryByTestId('app-alert-backdrop')).toBeNull();
    fireEvent.press(screen.getByText('Delete'));
    expect(onDelete).toHaveBeenCalledTimes(1);

    expect(screen.getByTestId('shown')).toHaveTextContent('Later');
    expect(screen.getByTestId('app-alert-button-0')).toBeTruthy();
    fireEvent.press(screen.getByTestId('app-alert-backdrop'));
    expect(onDismiss).toHaveBeenCalledTimes(1);
    expect(screen.getByTestId('shown')).toHaveTextContent('none');
    settle();
  });

  test('"back" gives a question the answer that changes nothing', () => {
    const onDelete = jest.fn();
    const onCancel = jest.fn();
    render(<AppDialogHost />);
    act(() =>
      showAlert('Delete it?', undefined, [
        { text: 'No', style: 'cancel', onPress: onCancel },
        { text: 'Delete', style: 'destructive', onPress: onDelete },
      ]),
    );
    act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
    expect([onCancel, onDelete].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
    settle();
    expect(screen.queryByText('Delete it?')).toBeNull();
  });
});
