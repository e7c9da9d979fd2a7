import { Stack } from 'expo-router';

import {
  awaitedHeaderOptions,
  nativeOpaqueHeaderOptions,
  noHeaderTitle,
} from '@/ui/header/stackHeaderOptions';
import { ScreenErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { nestedStackScreenLayout } from '@/ui/layout/screenColumns';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const screenLayout = nestedStackScreenLayout('course');

export function CourseLayout() {
  const { surface } = useAppTheme();
  return (
    <Stack
      screenLayout={({ children }) => <ScreenErrorBoundary>{children}</ScreenErrorBoundary>}
      screenOptions={{ contentStyle: { backgroundColor: surface.appBackground } }}
    >
      <Stack.Screen name="v3" options={{ headerShown: false }} />
    </Stack>
  );
}

/** The pages set their own headers; a lesson is left through its own button only. */
export function CourseV3Layout() {
  const { surface } = useAppTheme();
  return (
    <Stack
      screenLayout={screenLayout}
      screenOptions={{ contentStyle: { backgroundColor: surface.appBackground } }}
    >
      <Stack.Screen name="index" options={{ title: 'Course v3' }} />
      <Stack.Screen name="level/[levelId]" options={{ headerShown: false }} />
      <Stack.Screen name="[unitId]/index" options={{ headerShown: false }} />
      <Stack.Screen name="[unitId]/vocabulary" options={awaitedHeaderOptions(surface)} />
      <Stack.Screen
        name="[unitId]/learn/[subOrder]"
        options={{
          ...nativeOpaqueHeaderOptions(surface),
          headerShown: true,
          title: '',
          headerTitle: noHeaderTitle,
          headerBackVisible: false,
          headerLeft: () => null,
          gestureEnabled: false,
        }}
      />
    </Stack>
  );
}
