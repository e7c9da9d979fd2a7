import type { ReactNode } from 'react';
import { type EdgeInsets, SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** For `render` in tests: a device whose edges are covered so far. */
export function withInsets(insets: Partial<EdgeInsets>) {
  const value = { top: 0, right: 0, bottom: 0, left: 0, ...insets };
  return {
    wrapper: ({ children }: { children: ReactNode }) => (
      <SafeAreaInsetsContext value={value}>{children}</SafeAreaInsetsContext>
    ),
  };
}
