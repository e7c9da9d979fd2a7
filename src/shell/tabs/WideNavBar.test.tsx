import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';

import { useAuthStore } from '@/stores/authStore';

import { WideNavBar } from './WideNavBar';

type Props = ComponentProps<typeof WideNavBar>;

const emit = jest.fn(() => ({ defaultPrevented: false }));
const dispatch = jest.fn();
const routes = ['(home)', 'course'].map((name) => ({ key: `${name}-key`, name }));
const props = {
  state: { key: 'tabs', index: 0, routes },
  descriptors: { '(home)-key': { options: { title: 'Learning' } }, 'course-key': { options: {} } },
  navigation: { emit, dispatch },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
} as unknown as Omit<Props, 'variant'>;

test('opens another tab, unless its screen objects', () => {
  render(<WideNavBar {...props} variant="rail" />);
  fireEvent.press(screen.getByTestId('wide-nav-item-index'));
  expect(emit).toHaveBeenCalledTimes(1);
  expect(dispatch).not.toHaveBeenCalled(); // already there

  emit.mockReturnValueOnce({ defaultPrevented: true });
  fireEvent.press(screen.getByTestId('wide-nav-item-course'));
  expect(dispatch).not.toHaveBeenCalled();

  fireEvent.press(screen.getByTestId('wide-nav-item-course'));
  expect(dispatch).toHaveBeenCalledWith(
    expect.objectContaining({ target: 'tabs', payload: expect.objectContaining({ name: 'course' }) }),
  );
});

test('names the signed-in user in the sidebar only', () => {
  useAuthStore.setState({ user: { name: 'Mia' } as never });
  const { rerender } = render(<WideNavBar {...props} variant="rail" />);
  expect(screen.getByText('M')).toBeTruthy();
  expect(screen.queryByText('Mia')).toBeNull();
  rerender(<WideNavBar {...props} variant="sidebar" />);
  expect(screen.getByText('Mia')).toBeTruthy();
});

test('stands beside the notch of a phone on its side', () => {
  render(<WideNavBar {...props} insets={{ ...props.insets, left: 59 }} variant="rail" />);
  expect(screen.getByTestId('wide-nav-rail')).toHaveStyle({ width: 88 + 59, paddingLeft: 59 });
});
