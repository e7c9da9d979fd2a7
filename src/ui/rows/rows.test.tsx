import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text, View } from 'react-native';

import { appSurface } from '../theme/surfaceTokens';
import { groupedRowStyle } from './groupedRows';
import { SettingsRow, SettingsRowInlineButton } from './SettingsRow';
import { SheetSection } from './SheetSection';
import { formatUnreadCount } from './StatusBadge';

const layout = (width: number) => ({ nativeEvent: { layout: { x: 0, y: 0, width, height: 40 } } });
const styleOf = (testID: string) => StyleSheet.flatten(screen.getByTestId(testID).props.style);

test.each([
  [{ subtitle: 'Two', value: 'Three' }, 'One, Two, Three'],
  [{ value: 'Three' }, 'One, Three'],
  [{ value: <Text>Three</Text> }, 'One'],
  [{ value: <Text>Three</Text>, valueLabel: 'Three' }, 'One, Three'],
])('a row with %j is read as "%s"', (props, label) => {
  render(<SettingsRow testID="row" icon="home" title="One" {...props} onPress={() => {}} />);
  expect(screen.getByTestId('row').props.accessibilityLabel).toBe(label);
});

test('a double tap that opened a page leads no further', () => {
  const goOn = jest.fn();
  render(
    <>
      <SettingsRow testID="row" icon="home" title="Study" trailing="chevron" onPress={() => {}} />
      <SettingsRow testID="next" icon="home" title="Lists" trailing="chevron" onPress={goOn} />
    </>,
  );
  const tap = (testID: string, timestamp: number) =>
    fireEvent.press(screen.getByTestId(testID), { nativeEvent: { timestamp } });
  tap('row', 1000);
  tap('next', 1150);
  expect(goOn).not.toHaveBeenCalled();
  tap('next', 2000);
  expect(goOn).toHaveBeenCalledTimes(1);
});

test('a segmented control stands beside the title while there is room for both', () => {
  const segmented = { node: <View testID="control" />, width: 200, stackedTestID: 'stacked' };
  render(<SettingsRow testID="row" icon="home" title="Speed" segmented={segmented} />);
  expect(screen.getByTestId('stacked')).toBeTruthy();
  fireEvent(screen.getByTestId('row-title-measure', { includeHiddenElements: true }), 'layout', layout(60));
  fireEvent(screen.getByTestId('row'), 'layout', layout(360));
  expect(screen.queryByTestId('stacked')).toBeNull();
  expect(screen.getByTestId('control')).toBeTruthy();

  fireEvent(screen.getByTestId('row'), 'layout', layout(359));
  expect(screen.getByTestId('stacked')).toBeTruthy();
});

test('the buttons over a row have room beside its texts, and rest with it', () => {
  const open = jest.fn();
  const edit = jest.fn();
  const row = (disabled: boolean) => (
    <SettingsRow
      testID="row"
      icon="home"
      title="List"
      onPress={open}
      disabled={disabled}
      actions={<SettingsRowInlineButton testID="edit" onPress={edit} />}
    />
  );
  render(row(false));
  expect(styleOf('row-actions').opacity).toBe(0);
  fireEvent(screen.getByTestId('row-actions'), 'layout', layout(52));
  expect(styleOf('row-actions')).toMatchObject({ opacity: 1, right: 8 });

  fireEvent.press(screen.getByTestId('edit'));
  expect(edit).toHaveBeenCalledTimes(1);
  expect(open).not.toHaveBeenCalled();

  screen.rerender(row(true));
  fireEvent.press(screen.getByTestId('edit'));
  fireEvent.press(screen.getByTestId('row'));
  expect(edit).toHaveBeenCalledTimes(1);
  expect(open).not.toHaveBeenCalled();
  expect(styleOf('row-actions')).toMatchObject({ opacity: 0.5, pointerEvents: 'none' });
});

test('a disabled row blocks its switch', () => {
  const switchProps = { testID: 'switch', disabled: false };
  render(<SettingsRow icon="home" title="Sound" trailing="switch" disabled switchProps={switchProps} />);
  expect(screen.getByTestId('switch').props.disabled).toBe(true);
});

test.each([
  [0, 1, [24, 24], [1, 1]],
  [0, 3, [24, 0], [1, 0]],
  [1, 3, [0, 0], [0, 0]],
  [2, 3, [0, 24], [0, 1]],
])('row %i of %i has the corners and lines of its place', (index, count, radii, lines) => {
  const dark = groupedRowStyle({ index, count, surface: appSurface.dark, isDark: true });
  expect([dark.borderTopLeftRadius, dark.borderBottomLeftRadius]).toEqual(radii);
  expect([dark.borderTopWidth, dark.borderBottomWidth]).toEqual(lines);
  expect(dark.borderLeftWidth).toBe(1);
  expect(groupedRowStyle({ index, count, surface: appSurface.light }).borderLeftWidth).toBe(0);
});

test('lines stand only between the rows that a section shows', () => {
  render(
    <SheetSection>
      <View />
      {false}
      <View />
    </SheetSection>,
  );
  expect(screen.getAllByTestId('grouped-row-divider')).toHaveLength(1);
});

test.each([
  [0, '0'],
  [99, '99'],
  [100, '99+'],
])('%i unread messages read "%s"', (count, text) => {
  expect(formatUnreadCount(count)).toBe(text);
});
