import { Stack } from 'expo-router';

import { ScreenErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** The stack of a tab whose screens draw their own headers. */
export function TabStack() {
  const { surface } = useAppTheme();
  return (
    <Stack
      screenLayout={({ children }) => <ScreenErrorBoundary>{children}</ScreenErrorBoundary>}
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: surface.appBackground } }}
    />
  );
}
