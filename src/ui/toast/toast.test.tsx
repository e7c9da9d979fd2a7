/*
 * Tests toasts from the store's calls to what is drawn, along with the arithmetic that places
 * them. The toast store is shared by the tests, so each one ends by hiding its toast and running
 * the timers out. Layout never happens by itself here: the tests fire layout events with fake
 * views that answer the measuring calls at once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';

import { withInsets } from '@/platform/safeArea/testInsets';
import { hideToast, showToast } from '@/stores/toastStore';

import {
  ToastAnchorRoot,
  ToastAnchorView,
  useFabClearance,
  useToastBottomAnchorHeight,
} from './toastAnchors';
import { ToastHost } from './ToastHost';
import { rootNavChrome, toastBottom } from './toastPlacement';
import { ToastProvider } from './ToastProvider';

// Puts the root toast inside the tabs for the whole file; the window's width then decides whether
// there is a bottom bar to clear.
jest.mock('expo-router', () => ({ useSegments: () => ['(tabs)'] }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  // The timers must run out while they are still fake, or a fading toast would be left in the
  // store for the next test.
  act(() => {
    hideToast();
    jest.runAllTimers();
  });
  jest.useRealTimers();
});

const shownToast = () => screen.queryByTestId('toast');
const bottomOf = () => StyleSheet.flatten(screen.getByTestId('toast-container').props.style).bottom;

test('a newer toast replaces the old one, whose timer never hides it', () => {
  render(<ToastProvider />);
  act(() => showToast('first', 'success', { duration: 1000 }));
  act(() => void jest.advanceTimersByTime(900));
  act(() => showToast('second'));
  expect(screen.queryByText('first')).toBeNull();
  // This reaches 4899 ms, long past the 1000 ms at which the first toast's timer was due. One more
  // millisecond ends the second toast's time, and 200 cover its fade.
  act(() => void jest.advanceTimersByTime(3999));
  expect(screen.getByText('second')).toBeTruthy();
  act(() => void jest.advanceTimersByTime(1 + 200));
  expect(shownToast()).toBeNull();
});

test('the undo button works once, and not while the toast fades', () => {
  const undo = jest.fn();
  render(<ToastProvider />);
  act(() => showToast('removed', 'success', { actionButton: { label: 'Undo', onPress: undo } }));
  const button = screen.getByRole('button', { name: 'Undo' });
  fireEvent.press(button);
  // No time passes between the two presses, so the second comes before the fade can end.
  fireEvent.press(button);
  expect(undo).toHaveBeenCalledTimes(1);
});

test('a tap may show the next toast', () => {
  render(<ToastProvider />);
  act(() => showToast('tap me', 'info', { onPress: () => showToast('tapped') }));
  fireEvent.press(screen.getByTestId('toast'));
  // Long enough for the tapped toast's own hiding to finish, which must not take the new toast
  // with it.
  act(() => void jest.advanceTimersByTime(1000));
  expect(screen.getByText('tapped')).toBeTruthy();
});

test('only the topmost open dialog draws the toast, and the root once all are closed', () => {
  function Dialogs({ open }: { open: string[] }) {
    return (
      <ToastProvider>
        {open.map((name) => (
          <View key={name} testID={name}>
            <ToastHost />
          </View>
        ))}
      </ToastProvider>
    );
  }
  const { rerender } = render(<Dialogs open={['lower', 'upper']} />);
  act(() => showToast('hello'));
  // The search can match both the pressable and the native view it renders, so it asks for more
  // than none instead of exactly one.
  const drawnIn = (name: string) => screen.getByTestId(name).findAllByProps({ testID: 'toast' }).length > 0;
  expect(screen.getAllByText('hello')).toHaveLength(1);
  expect(drawnIn('upper')).toBe(true);
  rerender(<Dialogs open={['lower']} />);
  expect(drawnIn('lower')).toBe(true);
  rerender(<Dialogs open={[]} />);
  expect(screen.getAllByText('hello')).toHaveLength(1);
});

test.each([
  ['in the tabs', { aboveBottomTabBar: true }, 81],
  ['elsewhere', {}, 40],
  ['over a footer', { aboveBottomTabBar: true, anchor: 120 }, 128],
  ['over the keyboard', { anchor: 120, keyboardBottom: 300 }, 308],
])('%s the toast stands at its height', (_where, surroundings, bottom) => {
  // From this base the rows give 49 + 24 + 8 = 81, 24 + 16 = 40, 120 + 8 = 128 and 300 + 8 = 308.
  // An anchor replaces the tab bar's height, while the keyboard wins only when it is higher.
  const none = { bottomInset: 24, anchor: 0, aboveBottomTabBar: false, keyboardBottom: 0 };
  expect(toastBottom({ ...none, ...surroundings })).toBe(bottom);
});

test('the chrome follows the window', () => {
  const insets = { left: 0, right: 0 };
  expect(rootNavChrome(400, insets, true)).toMatchObject({ aboveBottomTabBar: true, columnWidth: 400 });
  // Wide windows cap the column at 672. At 700 the cap still holds, but outside the tabs no side
  // navigation is counted.
  expect(rootNavChrome(1280, insets, true)).toMatchObject({ sideNavWidth: 256, columnWidth: 672 });
  expect(rootNavChrome(700, insets, false)).toMatchObject({ sideNavWidth: 0, columnWidth: 672 });
});

test('a toast in a sheet stays above the buttons of the sheet', () => {
  render(
    <ToastAnchorRoot testID="sheet">
      <ToastAnchorView testID="buttons" />
      <ToastHost anchored />
    </ToastAnchorRoot>,
  );
  act(() => showToast('saved'));
  fireEvent(screen.getByTestId('sheet'), 'layout', { nativeEvent: { layout: { height: 600 } } });
  const buttons = {
    // The buttons begin 520 down a body of 600, which leaves 80 below their top, and the clearance
    // of 8 makes 88. The layout height of 60 plays no part in a sheet.
    measureLayout: (_root: unknown, done: (left: number, top: number) => void) => done(0, 520),
  };
  fireEvent(screen.getByTestId('buttons'), 'layout', {
    currentTarget: buttons,
    nativeEvent: { layout: { height: 60 } },
  });
  expect(bottomOf()).toBe(88);
});

test('a footer lifts the toast while its screen is there, and so a floating button', () => {
  // The window is 1334 high, so the footer's top stands 150 above the bottom and the toast at 158.
  const footer = { measureInWindow: (done: (x: number, y: number) => void) => done(0, 1334 - 150) };
  let clearance = 0;
  function FloatingButton({ height }: { height: number }) {
    useToastBottomAnchorHeight(height, 'button');
    clearance = useFabClearance('button', 100, 20);
    return null;
  }
  const { rerender } = render(
    <ToastProvider>
      <FloatingButton height={50} />
      <ToastAnchorView testID="footer" />
    </ToastProvider>,
    withInsets({ bottom: 10 }),
  );
  act(() => showToast('hello'));
  fireEvent(screen.getByTestId('footer'), 'layout', { currentTarget: footer, nativeEvent: { layout: {} } });
  expect(bottomOf()).toBe(158);
  // The button's own height of 50 is left out by its id: 150 + 8 - 20 = 138, which beats the base
  // of 100.
  expect(clearance).toBe(138);
  rerender(
    <ToastProvider>
      <FloatingButton height={0} />
    </ToastProvider>,
  );
  // A height of 0 registers no anchor and the footer has unmounted, so both fall back to their
  // bare positions.
  expect(clearance).toBe(100);
  expect(bottomOf()).toBe(10 + 16);
});
