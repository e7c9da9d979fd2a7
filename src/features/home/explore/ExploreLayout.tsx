import { Stack } from 'expo-router';

import { awaitedHeaderOptions } from '@/ui/header/stackHeaderOptions';
import { ScreenErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** The explore tab's own stack. Its screen fills the header. */
export function ExploreLayout() {
  const { surface } = useAppTheme();
  return (
    <Stack
      screenLayout={({ children }) => <ScreenErrorBoundary>{children}</ScreenErrorBoundary>}
      screenOptions={{
        ...awaitedHeaderOptions(surface),
        contentStyle: { backgroundColor: surface.appBackground },
      }}
    />
  );
}
