import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { CardSearchBar } from './CardSearchBar';
import { chipBox, revealPosition } from './chipReveal';
import { FilterChips } from './FilterChips';

describe('the selected chip comes into view', () => {
  const widths = new Map([
    ['a', 100],
    ['b', 60],
    ['c', 80],
  ]);

  test.each([
    ['a', { left: 4, width: 100 }],
    ['c', { left: 4 + 100 + 8 + 60 + 8, width: 80 }],
    ['x', null],
  ])('%s lies where the chips before it end', (key, box) => {
    expect(chipBox(['a', 'b', 'c'], key, widths, 4)).toEqual(box);
  });

  test('its place is unknown until all chips before it have been measured', () => {
    expect(chipBox(['new', 'a'], 'a', widths, 0)).toBeNull();
  });

  test.each([
    ['in view', 120, 0, null],
    ['beyond the right end', 280, 0, 280 + 50 + 10 - 300],
    ['beyond the left end', 120, 200, 110],
    ['first of all', 4, 50, 0],
  ])('%s', (_name, left, position, expected) => {
    expect(revealPosition({ left, width: 50 }, { position, width: 300 }, 10)).toBe(expected);
  });
});

test('chips show their counts and choose by key', () => {
  const onSelect = jest.fn();
  const items = [
    { key: 'all', label: 'All' },
    { key: 'new', label: 'New', count: 0 },
    { key: 'weak', label: 'Weak', count: 12, disabled: true },
  ];
  render(<FilterChips items={items} selectedKey="all" onSelect={onSelect} />);
  fireEvent.press(screen.getByText('New 0'));
  fireEvent.press(screen.getByText('Weak 12'));
  fireEvent.press(screen.getByText('All'));
  expect(onSelect.mock.calls).toEqual([['new'], ['all']]);
});

test('the clear button is there while there is something to clear', () => {
  function Search({ clearable }: { clearable?: boolean }) {
    const [value, setValue] = useState('');
    return <CardSearchBar testID="search" value={value} onChangeText={setValue} clearable={clearable} />;
  }
  render(<Search />);
  expect(screen.queryByRole('button')).toBeNull();
  fireEvent.changeText(screen.getByTestId('search'), 'ตลาด');
  fireEvent.press(screen.getByRole('button'));
  expect(screen.getByTestId('search').props.value).toBe('');

  fireEvent.changeText(screen.getByTestId('search'), 'ตลาด');
  screen.rerender(<Search clearable={false} />);
  expect(screen.queryByRole('button')).toBeNull();
});
