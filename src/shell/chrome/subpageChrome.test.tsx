import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Text } from 'react-native';

import { PaneRowShell } from './PaneRowShell';
import { PaneStackContext } from './paneStack';
import { resolveHeaderRight } from './renderGlassHeader';
import { useTierRearrange } from './splitHooks';
import { SubpageHeader } from './SubpageHeader';
import { useSubpageScroll } from './subpageScroll';

const mockRouter = { canGoBack: jest.fn(() => false), back: jest.fn(), replace: jest.fn() };
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  useRouter: () => mockRouter,
  usePathname: () => '/settings/font',
}));

test('the title comes into the bar once the large one has scrolled away', () => {
  const { result } = renderHook(() => useSubpageScroll());
  const scrollTo = (y: number) =>
    act(() => result.current.onScroll({ nativeEvent: { contentOffset: { y } } } as never));
  const flags = () => [result.current.scrolled, result.current.titleVisible];

  scrollTo(500);
  expect(flags()).toEqual([true, false]); // the large title hasn't been laid out yet
  act(() => result.current.onTitleLayout({ nativeEvent: { layout: { y: 8, height: 45 } } } as never));
  expect(flags()).toEqual([true, true]);
  scrollTo(53);
  expect(flags()).toEqual([true, false]);
  scrollTo(0);
  expect(flags()).toEqual([false, false]);
});

describe('SubpageHeader', () => {
  test('goes back in the history, or else to the parent page', () => {
    render(<SubpageHeader title="Font" mode="detail" />);
    fireEvent.press(screen.getByTestId('subpage-header-back'));
    expect(mockRouter.replace).toHaveBeenCalledWith('/settings/general');

    mockRouter.canGoBack.mockReturnValueOnce(true);
    fireEvent.press(screen.getByTestId('subpage-header-back'));
    expect(mockRouter.back).toHaveBeenCalledTimes(1);
  });

  test('has nowhere to go back to at the root of a pane', () => {
    render(
      <PaneStackContext value={{ isPaneRoot: true, hasFrameHeader: false }}>
        <SubpageHeader title="Font" mode="list" />
      </PaneStackContext>,
    );
    expect(screen.queryByTestId('subpage-header-back')).toBeNull();
    expect(screen.getByTestId('subpage-header-back-placeholder')).toBeTruthy();
  });
});

test('no lines beside the selected row of a pane', () => {
  const rows = (selected: number | null) =>
    [0, 1, 2].map((index) => (
      <PaneRowShell
        key={index}
        index={index}
        selected={index === selected}
        prevSelected={selected !== null && index - 1 === selected}
      />
    ));
  const { rerender } = render(<>{rows(null)}</>);
  expect(screen.getAllByTestId('grouped-row-divider')).toHaveLength(2);
  rerender(<>{rows(1)}</>);
  expect(screen.queryAllByTestId('grouped-row-divider')).toHaveLength(0);
});

const item = <Text>item</Text>;
test.each<[string, ReactNode, string[]]>([
  ['nothing', false, []],
  ['an empty list', [], []],
  ['one element', item, ['right']],
  [
    'a fragment with one element',
    <>
      {item}
      {null}
    </>,
    ['right'],
  ],
  ['a list', [<Text key="a" />, false, <Text key="b" />], ['rightItems']],
])('%s on the right of a glass header', (_name, content, fields) => {
  expect(Object.keys(resolveHeaderRight(content))).toEqual(fields);
});

describe('useTierRearrange', () => {
  const seen: string[] = [];
  const useWatched = ({ split, ready }: { split: boolean; ready: boolean }) =>
    useTierRearrange(
      split,
      ({ growing, shrinking }) => seen.push(growing ? 'growing' : shrinking ? 'shrinking' : 'same'),
      { ready },
    );
  beforeEach(() => void seen.splice(0));

  test('tells a change that came before the screen was ready once it is', () => {
    const { rerender } = renderHook(useWatched, { initialProps: { split: false, ready: false } });
    rerender({ split: true, ready: false });
    expect(seen).toEqual([]);
    rerender({ split: true, ready: true });
    rerender({ split: false, ready: true });
    expect(seen).toEqual(['growing', 'shrinking']);
  });

  test('forgets a change that was taken back meanwhile', () => {
    const { rerender } = renderHook(useWatched, { initialProps: { split: false, ready: false } });
    rerender({ split: true, ready: false });
    rerender({ split: false, ready: false });
    rerender({ split: false, ready: true });
    expect(seen).toEqual(['same']);
  });
});
