import type { View } from 'react-native';

/** Gives keyboards and screen readers a control back, once what lay over it has gone. */
export function focusControl(control: View | null): void {
  requestAnimationFrame(() => (control as unknown as HTMLElement | null)?.focus());
}
