import { Keyboard, type KeyboardEvent } from 'react-native';

export type { KeyboardEvent };

/** Tells when the on-screen keyboard has come up or gone. A desktop browser has none and never calls. */
export function watchKeyboard(handlers: { onShown?: (event: KeyboardEvent) => void; onHidden?: () => void }) {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', (event) => handlers.onShown?.(event)),
    Keyboard.addListener('keyboardDidHide', () => handlers.onHidden?.()),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

export function dismissKeyboard() {
  Keyboard.dismiss();
}
