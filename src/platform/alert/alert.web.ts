/** Browsers have no alert that fits the app, so the app's own dialog host draws these, one after the other. */
import { useSyncExternalStore } from 'react';

import type { AlertButton, AlertOptions, ShownAlert } from './types';

let waiting: ShownAlert[] = [];
const listeners = new Set<() => void>();

function setWaiting(alerts: ShownAlert[]): void {
  waiting = alerts;
  listeners.forEach((listener) => listener());
}

export function showAlert(
  title: string,
  message?: string,
  buttons: AlertButton[] = [],
  options: AlertOptions = {},
): void {
  setWaiting([...waiting, { title, message, buttons, options }]);
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

const getShown = () => waiting[0] ?? null;

export function useShownAlert(): ShownAlert | null {
  return useSyncExternalStore(subscribe, getShown, getShown);
}

export function closeAlert(alert: ShownAlert): void {
  setWaiting(waiting.filter((other) => other !== alert));
}
