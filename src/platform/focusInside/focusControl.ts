import { AccessibilityInfo, type View } from 'react-native';

/** Gives screen readers a control back, once what lay over it has gone. */
export function focusControl(control: View | null): void {
  requestAnimationFrame(() => {
    if (control) AccessibilityInfo.sendAccessibilityEvent(control, 'focus');
  });
}
