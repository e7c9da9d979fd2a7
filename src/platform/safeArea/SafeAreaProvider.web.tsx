import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import {
  SafeAreaFrameContext,
  SafeAreaProvider as InsetsProvider,
  type SafeAreaProviderProps,
} from 'react-native-safe-area-context';

/** The library measures the window once, and a browser's changes its size at any time. */
export function SafeAreaProvider({ children, ...props }: SafeAreaProviderProps) {
  return (
    <InsetsProvider {...props}>
      <WindowFrame>{children}</WindowFrame>
    </InsetsProvider>
  );
}

function WindowFrame({ children }: { children: ReactNode }) {
  const { width, height } = useWindowDimensions();
  return <SafeAreaFrameContext value={{ x: 0, y: 0, width, height }}>{children}</SafeAreaFrameContext>;
}
