import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions, StyleSheet } from 'react-native';

import { useUiStore } from '@/stores/uiStore';

import { ThaiKeyboardDock, ThaiKeyboardDockProvider } from './ThaiKeyboardDock';
import { ThaiTypingInput, type ThaiTypingInputProps } from './ThaiTypingInput';

const onSubmit = jest.fn();

function Exercise(props: Partial<ThaiTypingInputProps>) {
  const [value, setValue] = useState('');
  return (
    <ThaiTypingInput
      context="writing"
      locale="en"
      target="กิน"
      value={value}
      onChange={setValue}
      onSubmit={onSubmit}
      placeholder="Type here"
      {...props}
    />
  );
}

const screenWith = (props: Partial<ThaiTypingInputProps> = {}) => (
  <ThaiKeyboardDockProvider>
    <Exercise {...props} />
    <ThaiKeyboardDock />
  </ThaiKeyboardDockProvider>
);

const press = (id: string) => fireEvent.press(screen.getByTestId(id));
const type = (...keys: string[]) => keys.forEach((key) => press(`thai-key-${key}`));
const isLit = (key: string) =>
  StyleSheet.flatten(screen.getByTestId(`thai-key-${key}`).props.style).borderColor !== 'transparent';
const typedText = () => screen.getByTestId('thai-typed-text');

beforeEach(() => {
  onSubmit.mockClear();
  useUiStore.setState(useUiStore.getInitialState());
});

test('Typed on the docked keyboard, wrong clusters show as typed, and space hands in a full answer', () => {
  render(screenWith());
  expect(useUiStore.getState().thaiKeyboardDocked).toBe(true);
  type('KeyD', 'KeyB', 'KeyM');
  expect(typedText()).toHaveTextContent('กิท');
  type('space');
  expect(onSubmit).toHaveBeenCalledTimes(1);
  type('backspace', 'KeyO', 'KeyD');
  expect(typedText()).toHaveTextContent('กินก');
});

test('Key hints light up shift first, and one pill turns all hints of this kind of exercise on and off', () => {
  render(screenWith({ target: 'โต๊ะ' }));
  press('thai-typing-hint');
  expect(isLit('shift')).toBe(true);
  expect(isLit('KeyF')).toBe(false);
  type('shift');
  expect(isLit('KeyF')).toBe(true);
  type('KeyF');
  expect(isLit('Digit9')).toBe(true);
  type('KeyD');
  expect(isLit('backspace')).toBe(true);

  press('thai-typing-hint');
  expect(isLit('backspace')).toBe(false);
  expect(useUiStore.getState().typingHints).toEqual({
    writing: { ghost: false, keyHint: false },
    typing: { ghost: true, keyHint: true },
  });
  type('backspace', 'backspace');
  expect(screen.getByText('Type here')).toBeTruthy();
});

test('A character that no key types is told, hints or not', () => {
  render(screenWith({ target: '-' }));
  expect(screen.getByText(/isn't on the on-screen keyboard/)).toBeTruthy();
});

test("The phone's own keyboard types into a hidden field, and its space follows the same rule", () => {
  jest.useFakeTimers();
  render(screenWith());
  press('thai-typing-mode');
  expect(screen.queryByTestId('thai-keyboard-dock')).toBeNull();
  expect(useUiStore.getState().thaiKeyboardDocked).toBe(false);
  const field = screen.getByTestId('thai-typing-input-system');
  fireEvent.changeText(field, 'กิ');
  fireEvent.changeText(field, 'กิ ');
  expect(typedText()).toHaveTextContent('กิน'); // the outline: nothing was added
  expect(onSubmit).not.toHaveBeenCalled();
  fireEvent.changeText(field, 'กิน');
  fireEvent.changeText(field, 'กิน ');
  expect(onSubmit).toHaveBeenCalledTimes(1);
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});

test("On a phone lying on its side the phone's keyboard is used, until it stands again", () => {
  const upright = { width: 390, height: 844, scale: 1, fontScale: 1 };
  const turn = (window: typeof upright) => act(() => Dimensions.set({ window, screen: window }));
  turn({ ...upright, width: 844, height: 390 });
  render(screenWith());
  expect(screen.queryByTestId('thai-keyboard-dock')).toBeNull();
  expect(screen.queryByTestId('thai-typing-mode')).toBeNull();
  turn(upright);
  expect(screen.getByTestId('thai-keyboard-dock')).toBeTruthy();
});

test('Once answered, nothing is left to type with', () => {
  const { rerender } = render(screenWith());
  rerender(screenWith({ disabled: true }));
  for (const id of ['thai-keyboard-dock', 'thai-typing-hint', 'thai-typing-mode']) {
    expect(screen.queryByTestId(id)).toBeNull();
  }
});

test('Without a dock on its screen it says so', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => render(<Exercise />)).toThrow('ThaiKeyboardDockProvider');
});
