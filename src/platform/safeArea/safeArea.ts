import { use, useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';
import { type EdgeInsets, SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';

export { SafeAreaFrameContext } from 'react-native-safe-area-context';
export { SafeAreaProvider } from './SafeAreaProvider';

export interface SafeAreaFrame {
  width: number;
  height: number;
}

const NO_INSETS: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

let override: EdgeInsets | null = null;
const listeners = new Set<() => void>();

/** Stands in for the device's insets, since a desktop browser and the tests have none of their own. */
export function overrideSafeAreaInsets(insets: Partial<EdgeInsets> | null) {
  override = insets && { ...NO_INSETS, ...insets };
  listeners.forEach((listener) => listener());
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

const getOverride = () => override;

/** The parts of the screen's edges that notches, rounded corners and system bars cover. */
export function useSafeAreaInsets(): EdgeInsets {
  const measured = use(SafeAreaInsetsContext);
  return useSyncExternalStore(subscribe, getOverride, getOverride) ?? measured ?? NO_INSETS;
}

/** The size of the app's window as the safe area sees it. */
export function useSafeAreaFrame(): SafeAreaFrame {
  return use(SafeAreaFrameContext) ?? Dimensions.get('window');
}
