import { act, renderHook } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import type { KeyboardEvent } from '@/platform/keyboard/keyboard';

import { resolveKeyboardInsets, useKeyboardBottomInset } from './keyboardInsets';

let mockHandlers: { onShown: (event: KeyboardEvent) => void; onHidden: () => void };
jest.mock('@/platform/keyboard/keyboard', () => ({
  watchKeyboard: (handlers: typeof mockHandlers) => {
    mockHandlers = handlers;
    return () => {};
  },
}));

const windowSize = { width: 1000, height: 800, scale: 1, fontScale: 1 };
beforeAll(() => Dimensions.set({ window: windowSize, screen: windowSize }));

const keyboardAt = (screenX: number, screenY: number, width: number, height: number) =>
  ({ endCoordinates: { screenX, screenY, width, height } }) as KeyboardEvent;

test('a floating keyboard takes room at the right, a docked one at the bottom', () => {
  expect(resolveKeyboardInsets(keyboardAt(30, 500, 300, 200))).toEqual({ bottom: 0, right: 970 });
  expect(resolveKeyboardInsets(keyboardAt(0, 520, 1000, 280))).toEqual({ bottom: 280, right: 0 });
  const belowTheBars = { width: 1000, height: 850 };
  expect(resolveKeyboardInsets(keyboardAt(0, 520, 1000, 280), belowTheBars).bottom).toBe(330);
});

test('follows the keyboard without trembling', () => {
  jest.useFakeTimers();
  const { result } = renderHook(useKeyboardBottomInset);
  const show = (height: number) =>
    act(() => {
      mockHandlers.onShown(keyboardAt(0, 800 - height, 1000, height));
      jest.advanceTimersByTime(100);
    });
  show(300);
  show(309);
  expect(result.current.inset).toBe(300);
  show(312);
  expect(result.current.inset).toBe(312);
  act(() => {
    mockHandlers.onShown(keyboardAt(0, 400, 1000, 400));
    mockHandlers.onHidden();
    jest.advanceTimersByTime(100);
  });
  expect(result.current.inset).toBe(0);
  jest.useRealTimers();
});
