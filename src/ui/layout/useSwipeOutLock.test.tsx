import { renderHook } from '@testing-library/react-native';
import { NavigationContext } from 'expo-router/react-navigation';
import type { ComponentProps, ReactNode } from 'react';

import { useSwipeOutLock } from './useSwipeOutLock';

test('the stack around takes no swipe as long as the page refuses it', () => {
  const setOptions = jest.fn();
  const page = { getParent: () => ({ setOptions }) };
  const value = page as unknown as ComponentProps<typeof NavigationContext>['value'];
  const wrapper = ({ children }: { children: ReactNode }) => (
    <NavigationContext value={value}>{children}</NavigationContext>
  );
  const { rerender, unmount } = renderHook(useSwipeOutLock, { initialProps: false, wrapper });
  rerender(true);
  unmount();
  expect(setOptions.mock.calls).toEqual([[{ gestureEnabled: false }], [{ gestureEnabled: true }]]);
});
