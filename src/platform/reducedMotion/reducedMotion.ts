import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

// The phone answers only later, so the first frames may still move.
let enabled = false;
let watching = false;
const listeners = new Set<() => void>();

function update(next: boolean) {
  if (next === enabled) return;
  enabled = next;
  listeners.forEach((listener) => listener());
}

function watch() {
  if (watching) return;
  watching = true;
  AccessibilityInfo.addEventListener('reduceMotionChanged', update);
  AccessibilityInfo.isReduceMotionEnabled().then(update, () => {});
}

function subscribe(listener: () => void) {
  watch();
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Whether the user asked the device for less motion; changes with the setting. */
export function useReducedMotion(): boolean {
  return useSyncExternalStore(
    subscribe,
    () => enabled,
    () => enabled,
  );
}
