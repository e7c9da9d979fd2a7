import { Alert } from 'react-native';

import type { AlertButton, AlertOptions, ShownAlert } from './types';

export function showAlert(
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
): void {
  Alert.alert(title, message, buttons, options);
}

/** The system draws its alerts itself. */
export function useShownAlert(): ShownAlert | null {
  return null;
}

export function closeAlert(_alert: ShownAlert): void {}
