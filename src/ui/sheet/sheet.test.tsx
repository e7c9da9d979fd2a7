import 'react-native-gesture-handler/jestSetup';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { lazy } from 'react';
import { Dimensions, View } from 'react-native';

import { withInsets } from '@/platform/safeArea/testInsets';

import { ModalBackdrop } from '../surfaces/ModalBackdrop';
import { ActionSheetModal } from './ActionSheetModal';
import { SheetShell } from './SheetShell';

// Pointer events can be sent here; the phones' gestures can't.
jest.mock('@/platform/dragDown/DragDownArea', () =>
  jest.requireActual('@/platform/dragDown/DragDownArea.web'),
);
let mockPath = '/study';
jest.mock('expo-router', () => ({ usePathname: () => mockPath }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

interface Move {
  y: number;
  at: number;
}

function drag(moves: Move[], released: number) {
  const header = screen.getByTestId('sheet-shell-header');
  const event = ({ y, at }: Move) => ({
    nativeEvent: { pointerId: 1, button: 0, clientY: y },
    currentTarget: { setPointerCapture: () => {} },
    timeStamp: at,
  });
  fireEvent(header, 'pointerDown', event({ y: 0, at: 0 }));
  moves.forEach((move) => fireEvent(header, 'pointerMove', event(move)));
  fireEvent(header, 'pointerUp', event({ y: moves.at(-1)!.y, at: released }));
  act(() => void jest.runOnlyPendingTimers());
}

/** A steady drag, one move every 50 ms. The first 10 points only begin it. */
const slowly = (distance: number) =>
  Array.from({ length: 20 }, (_, step) => ({ y: 10 + (distance * step) / 19, at: (step + 1) * 50 }));

test.each([
  ['a short slow drag', slowly(60), 1000, 0],
  [
    'the same drag, fast',
    [
      { y: 10, at: 20 },
      { y: 70, at: 60 },
    ],
    65,
    1,
  ],
  [
    'a fast drag that came to rest',
    [
      { y: 10, at: 20 },
      { y: 70, at: 60 },
    ],
    400,
    0,
  ],
  ['a long slow drag', slowly(120), 1000, 1],
  [
    'a drag that went up first',
    [
      { y: -20, at: 50 },
      { y: 200, at: 900 },
    ],
    1000,
    0,
  ],
])('%s', (_name, moves, released, closes) => {
  const onRequestClose = jest.fn();
  render(<SheetShell visible onRequestClose={onRequestClose} />);
  drag(moves, released);
  expect(onRequestClose).toHaveBeenCalledTimes(closes);
});

test('a double tap on a row that opens a dialog does not close it again', () => {
  const close = jest.fn();
  render(
    <>
      <ActionSheetModal
        visible
        onClose={jest.fn()}
        cancelLabel="Cancel"
        actions={[{ label: 'Delete', onPress: jest.fn() }]}
      />
      <ModalBackdrop testID="dialog-backdrop" onPress={close} />
    </>,
  );
  fireEvent.press(screen.getByText('Delete'), { nativeEvent: { timestamp: 5000 } });
  fireEvent.press(screen.getByTestId('dialog-backdrop'), { nativeEvent: { timestamp: 5150 } });
  expect(close).not.toHaveBeenCalled();
});

test('a sheet that is still on its way closes when its page is left', () => {
  const Late = lazy(() => new Promise<never>(() => {}));
  const onRequestClose = jest.fn();
  const sheet = () => (
    <SheetShell visible onRequestClose={() => onRequestClose()}>
      <Late />
    </SheetShell>
  );
  const { rerender } = render(sheet());
  expect(onRequestClose).not.toHaveBeenCalled();
  mockPath = '/settings';
  rerender(sheet());
  expect(onRequestClose).toHaveBeenCalledTimes(1);
});

test('a tap beside the sheet asks to close, and the owner decides', () => {
  const onRequestClose = jest.fn();
  render(<SheetShell visible onRequestClose={onRequestClose} title="Settings" />);
  fireEvent.press(screen.getByTestId('sheet-shell-backdrop'));
  expect(onRequestClose).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Settings')).toBeTruthy();
});

test.each([
  [390, 54],
  [800, 24],
])('on a window %i wide the content begins %i points inside the panel', (width, padding) => {
  const size = { width, height: 800, scale: 1, fontScale: 1 };
  Dimensions.set({ window: size, screen: size });
  render(<SheetShell visible onRequestClose={() => {}} />, withInsets({ left: 30 }));
  expect(screen.getByTestId('sheet-shell')).toHaveStyle({ paddingLeft: padding });
});

describe('action sheet', () => {
  const sheet = (visible: boolean, props = {}) => (
    <ActionSheetModal
      visible={visible}
      onClose={() => {}}
      cancelLabel="Cancel"
      actions={['Rename', 'Share', 'Delete'].map((label) => ({ label, onPress: () => {} }))}
      {...props}
    />
  );

  test('tells once that it has gone, unless it opens again first', () => {
    const onDismissed = jest.fn();
    const show = (visible: boolean) => screen.rerender(sheet(visible, { onDismissed }));
    const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
    render(sheet(false, { onDismissed }));
    wait(1000);
    show(true);
    show(false);
    wait(299);
    show(true);
    wait(1000);
    expect(onDismissed).not.toHaveBeenCalled();
    show(false);
    wait(300);
    expect(onDismissed).toHaveBeenCalledTimes(1);
  });

  test('divides its rows, and shows the cancel row alone without actions', () => {
    render(sheet(true));
    expect(screen.getAllByTestId('grouped-row-divider')).toHaveLength(3);
    screen.rerender(sheet(true, { actions: [] }));
    expect(screen.queryByTestId('grouped-row-divider')).toBeNull();
    expect(screen.getByText('Cancel')).toBeTruthy();
  });

  test('a disabled action ignores presses', () => {
    const onPress = jest.fn();
    render(sheet(true, { actions: [{ label: 'Share', disabled: true, selected: true, onPress }] }));
    fireEvent.press(screen.getByTestId('action-sheet-row-0'));
    expect(onPress).not.toHaveBeenCalled();
    expect(screen.getByTestId('action-sheet-row-0-check')).toBeTruthy();
  });
});

test('a sheet without content renders nothing while hidden', () => {
  render(
    <SheetShell visible={false} onRequestClose={() => {}}>
      <View testID="content" />
    </SheetShell>,
  );
  expect(screen.queryByTestId('content')).toBeNull();
});
