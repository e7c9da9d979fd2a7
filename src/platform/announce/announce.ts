import { AccessibilityInfo } from 'react-native';

/** Has the screen reader say a text that stands nowhere on the page. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibility(text);
}
