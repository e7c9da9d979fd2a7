import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Pressable, StyleSheet } from 'react-native';

import { AnchoredMenu, type AnchoredMenuAction } from './AnchoredMenu';
import { computeMenuPosition } from './menuPosition';
import { useLongPressMenu } from './useLongPressMenu';

const WINDOW = { width: 400, height: 800 };
const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };
const PANEL = { width: 220, height: 200 };

test.each([
  [
    'under its anchor, right edges in line',
    { x: 300, y: 100, width: 80, height: 40 },
    'end',
    PANEL,
    [160, 144],
  ],
  [
    'under its anchor, left edges in line',
    { x: 20, y: 100, width: 80, height: 40 },
    'start',
    PANEL,
    [20, 144],
  ],
  ['above an anchor near the bottom', { x: 300, y: 700, width: 80, height: 40 }, 'end', PANEL, [160, 496]],
  ['inside the margin', { x: 390, y: 100, width: 10, height: 40 }, 'start', PANEL, [168, 144]],
  [
    'wider than the room',
    { x: 300, y: 100, width: 80, height: 40 },
    'end',
    { width: 500, height: 50 },
    [12, 144],
  ],
  [
    'too tall for either side',
    { x: 20, y: 400, width: 80, height: 40 },
    'start',
    { width: 220, height: 700 },
    [20, 88],
  ],
  [
    'taller than the window',
    { x: 20, y: 400, width: 80, height: 40 },
    'start',
    { width: 220, height: 900 },
    [20, 12],
  ],
] as const)('a panel %s', (_, anchor, align, panel, [left, top]) => {
  expect(computeMenuPosition({ anchor, panel, align, gap: 4, window: WINDOW, insets: NO_INSETS })).toEqual({
    left,
    top,
  });
});

describe('menu', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const chosen = jest.fn();
  const action = (label: string, rest: Partial<AnchoredMenuAction> = {}) => ({
    label,
    onPress: () => chosen(label),
    ...rest,
  });
  const menu = (visible: boolean, actions: AnchoredMenuAction[], onDismissed?: () => void) => (
    <AnchoredMenu
      visible={visible}
      onClose={jest.fn()}
      anchor={{ x: 20, y: 30 }}
      actions={actions}
      onDismissed={onDismissed}
    />
  );

  test('shows once it knows its size, and takes touches only then', () => {
    render(menu(true, [action('Copy')]));
    const panel = () => screen.getByTestId('anchored-menu');
    expect(StyleSheet.flatten(panel().props.style).opacity).toBe(0);
    fireEvent.press(screen.getByTestId('anchored-menu-row-0'));
    expect(chosen).not.toHaveBeenCalled();

    fireEvent(panel(), 'layout', { nativeEvent: { layout: { x: 0, y: 0, ...PANEL } } });
    expect(StyleSheet.flatten(panel().props.style)).toMatchObject({ opacity: 1, left: 20, top: 30 });
    fireEvent.press(screen.getByTestId('anchored-menu-row-0'));
    expect(chosen).toHaveBeenCalledWith('Copy');
  });

  test('sets groups and runs of destructive rows apart, and marks what is chosen', () => {
    render(
      menu(true, [
        action('Name', { groupTitle: 'Sort', selected: true }),
        action('Date', { groupTitle: 'More' }),
        action('Clear', { destructive: true }),
        action('Delete', { destructive: true }),
      ]),
    );
    const there = (id: string) => screen.queryByTestId(`anchored-menu-${id}`) !== null;
    expect(['group-divider-0', 'group-divider-1', 'divider-2', 'divider-3'].map(there)).toEqual([
      false,
      true,
      true,
      false,
    ]);
    expect(there('row-0-check')).toBe(true);
    const isChecked = (row: number) =>
      screen.getByTestId(`anchored-menu-row-${row}`).props.accessibilityState.checked;
    expect([0, 1].map(isChecked)).toEqual([true, false]);
  });

  test('says that it is gone 300 ms after closing, unless it has opened again', () => {
    const onDismissed = jest.fn();
    const show = (visible: boolean) => screen.rerender(menu(visible, [], onDismissed));
    render(menu(true, [], onDismissed));
    show(false);
    act(() => jest.advanceTimersByTime(299));
    show(true);
    act(() => jest.advanceTimersByTime(1000));
    expect(onDismissed).not.toHaveBeenCalled();
    show(false);
    act(() => jest.advanceTimersByTime(300));
    expect(onDismissed).toHaveBeenCalledTimes(1);
  });

  test('what a long press offers runs once its menu has gone', () => {
    function Row() {
      const { open, menu: rowMenu } = useLongPressMenu<string>({
        testID: 'row-menu',
        actionsOf: (word) => [action(`Delete ${word}`)],
      });
      return (
        <>
          <Pressable testID="row" onLongPress={() => open?.('น้ำ', 10, 10)} />
          {rowMenu}
        </>
      );
    }
    chosen.mockClear();
    render(<Row />);
    fireEvent(screen.getByTestId('row'), 'longPress');
    fireEvent(screen.getByTestId('row-menu'), 'layout', {
      nativeEvent: { layout: { x: 0, y: 0, ...PANEL } },
    });
    fireEvent.press(screen.getByTestId('row-menu-row-0'));
    expect(screen.queryByTestId('row-menu')).toBeNull();
    expect(chosen).not.toHaveBeenCalled();
    act(() => jest.advanceTimersByTime(300));
    expect(chosen).toHaveBeenCalledWith('Delete น้ำ');
  });

  test('an anchor that isn’t on screen is a fault', () => {
    jest.spyOn(console, 'error').mockImplementation(() => {});
    expect(() =>
      render(<AnchoredMenu visible onClose={jest.fn()} anchor={{ ref: { current: null } }} actions={[]} />),
    ).toThrow('AnchoredMenu: anchor.ref 未挂载');
  });
});
