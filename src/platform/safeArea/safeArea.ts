import { use } from 'react';
import { Dimensions } from 'react-native';
import { type EdgeInsets, SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';

export { SafeAreaFrameContext } from 'react-native-safe-area-context';
export { SafeAreaProvider } from './SafeAreaProvider';

export interface SafeAreaFrame {
  width: number;
  height: number;
}

const NO_INSETS: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** The parts of the screen's edges that notches, rounded corners and system bars cover. */
export function useSafeAreaInsets(): EdgeInsets {
  return use(SafeAreaInsetsContext) ?? NO_INSETS;
}

/** The size of the app's window as the safe area sees it. */
export function useSafeAreaFrame(): SafeAreaFrame {
  return use(SafeAreaFrameContext) ?? Dimensions.get('window');
}
