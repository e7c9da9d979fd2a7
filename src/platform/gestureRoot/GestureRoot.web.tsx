import type { ReactNode } from 'react';
import { View } from 'react-native';

/** Browsers need no root, so the gesture library comes only with the screens that use it. */
export function GestureRoot({ children }: { children?: ReactNode }) {
  return <View style={{ flex: 1 }}>{children}</View>;
}
