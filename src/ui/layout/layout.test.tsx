import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet, Text, View } from 'react-native';

import { withInsets } from '@/platform/safeArea/testInsets';
import { captureReactError } from '@/services/telemetry/errorCapture';

import {
  CenteredScreen,
  PanelContentArea,
  useColumnScrollStyles,
  useContentAreaWidth,
} from './contentColumns';
import { ErrorBoundary, OverlayErrorBoundary } from './ErrorBoundary';
import { ListDetailFrame, ListDetailSplitContext } from './listDetail';
import { useListboxKeyboardNav, useScrollToIndexRetry } from './listNavigation';
import { RootStackScreenColumn } from './screenColumns';
import { useLayoutSize } from './windowTiers';

let mockPath = '/';
jest.mock('expo-router', () => ({ usePathname: () => mockPath }));
jest.mock('@/services/telemetry/errorCapture', () => ({ captureReactError: jest.fn() }));

function resize(width: number, height = 800) {
  const size = { width, height, scale: 1, fontScale: 1 };
  act(() => Dimensions.set({ window: size, screen: size }));
}

afterEach(() => jest.restoreAllMocks());

function Room({ name }: { name: string }) {
  return <Text testID={name}>{`${useLayoutSize().tier} ${useContentAreaWidth()}`}</Text>;
}
const roomOf = (name: string) => screen.getByTestId(name).props.children;

describe('the page column', () => {
  test('leaves out the navigation and keeps clear of the notch', () => {
    resize(1440);
    render(
      <View testID="window">
        <CenteredScreen>
          <Room name="centred" />
        </CenteredScreen>
        <CenteredScreen besideWideNav fullWidth>
          <Room name="beside" />
        </CenteredScreen>
      </View>,
      withInsets({ left: 40, right: 20 }),
    );
    expect([roomOf('centred'), roomOf('beside')]).toEqual(['expanded 1380', 'expanded 1124']);
    const columnStyle = (name: string) =>
      StyleSheet.flatten(screen.getByTestId(name).parent?.parent?.parent?.props.style);
    expect(columnStyle('centred')).toMatchObject({ width: 672, marginLeft: 40, marginRight: 20 });
    expect(columnStyle('beside')).toMatchObject({ paddingLeft: 0, paddingRight: 20 });
  });

  test('a scroll view spans the room only where it is wider than the column', () => {
    resize(672);
    const { result } = renderHook(useColumnScrollStyles, { wrapper: CenteredScreen });
    expect(result.current).toEqual({});
    resize(673);
    expect(result.current.style).toMatchObject({ width: 673 });
    expect(result.current.contentContainerStyle).toMatchObject({ maxWidth: 672 });
  });

  test.each([
    ['learned-words', '/learned-words', 900, 0, true],
    ['learned-words', '/learned-words', 900, 24, false],
    ['listen/index', '/listen', 900, 0, false],
  ])('%s at %s, %i wide with insets of %i, splits: %s', (routeName, path, width, inset, split) => {
    mockPath = path;
    resize(width);
    render(
      <RootStackScreenColumn routeName={routeName}>
        <ListDetailSplitContext.Consumer>
          {(value) => <Text>{String(value)}</Text>}
        </ListDetailSplitContext.Consumer>
      </RootStackScreenColumn>,
      withInsets({ left: inset, right: inset }),
    );
    expect(screen.getByText(String(split))).toBeTruthy();
  });
});

test('a page in the detail pane lays itself out for the pane', () => {
  resize(1100);
  const frame = (split: boolean) => (
    <PanelContentArea width={860}>
      <ListDetailFrame
        testID="words"
        split={split}
        narrow="detail"
        list={<Room name="list" />}
        detail={<Room name="detail" />}
      />
    </PanelContentArea>
  );
  render(frame(true));
  expect([roomOf('list'), roomOf('detail')]).toEqual(['expanded 860', 'compact 488']);
  expect(StyleSheet.flatten(screen.getByTestId('words-split').props.style).width).toBe(812);
  screen.rerender(frame(false));
  expect(screen.queryByTestId('list')).toBeNull();
  expect(roomOf('detail')).toBe('expanded 860');
});

describe('a failing part', () => {
  let failure: Error | null = null;
  function Fragile() {
    if (failure) throw failure;
    return <Text>works</Text>;
  }
  beforeEach(() => void jest.spyOn(console, 'error').mockImplementation(() => {}));

  test('is reported and drawn again on retry', () => {
    failure = new Error('no such word');
    render(
      <ErrorBoundary>
        <Fragile />
      </ErrorBoundary>,
    );
    expect(screen.getByText('no such word')).toBeTruthy();
    expect(captureReactError).toHaveBeenCalledWith(failure, expect.any(String));
    failure = null;
    fireEvent.press(screen.getByTestId('error-boundary-retry'));
    expect(screen.getByText('works')).toBeTruthy();
  });

  test('of an overlay leaves the page alone', () => {
    failure = new Error('');
    render(
      <View>
        <Text>the page</Text>
        <OverlayErrorBoundary name="UpdateModal">
          <Fragile />
        </OverlayErrorBoundary>
      </View>,
    );
    expect(screen.getByText('the page')).toBeTruthy();
    expect(screen.getByText(/ · UpdateModal$/)).toBeTruthy();
  });
});

describe('keys in a list', () => {
  test.each([
    ['ArrowDown', -1, 3, 0],
    ['ArrowUp', -1, 3, 0],
    ['ArrowDown', 2, 3, 'past end'],
    ['ArrowDown', -1, 0, 'past end'],
    ['Home', 2, 3, 0],
    ['End', 2, 3, null],
    ['End', -1, 0, null],
  ])('%s on row %i of %i: %s', (key, activeIndex, count, expected) => {
    let outcome: unknown = null;
    const options = {
      count,
      activeIndex,
      onMove: (index: number) => (outcome = index),
      onPastEnd: () => (outcome = 'past end'),
    };
    const { result } = renderHook(() => useListboxKeyboardNav(options));
    const preventDefault = jest.fn();
    result.current({ key, target: { getAttribute: () => 'textbox' }, preventDefault });
    expect(preventDefault).not.toHaveBeenCalled();
    result.current({ key, target: { getAttribute: () => 'option' }, preventDefault });
    expect(preventDefault).toHaveBeenCalled();
    expect(outcome).toBe(expected);
  });
});

test('gives up scrolling to a row after ten tries', () => {
  jest.useFakeTimers();
  const list = { current: { scrollToOffset: jest.fn(), scrollToIndex: jest.fn() } };
  const fallback = jest.fn();
  const { result } = renderHook(() => useScrollToIndexRetry([]));
  const fail = (index: number) => {
    const info = { index, averageItemLength: 50 };
    result.current.onScrollToIndexFailed(list, () => ({ viewPosition: 0.5 }), info, fallback);
    jest.advanceTimersByTime(60);
  };
  for (let attempt = 0; attempt < 10; attempt++) fail(40);
  expect(list.current.scrollToIndex).toHaveBeenCalledTimes(10);
  expect(fallback).not.toHaveBeenCalled();
  fail(40);
  expect(fallback).toHaveBeenCalledWith(40);
  fail(41);
  expect(list.current.scrollToIndex).toHaveBeenLastCalledWith({
    index: 41,
    animated: false,
    viewPosition: 0.5,
  });
  jest.useRealTimers();
});
