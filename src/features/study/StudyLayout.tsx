import { Stack } from 'expo-router';

import { awaitedHeaderOptions } from '@/ui/header/stackHeaderOptions';
import { nestedStackScreenLayout } from '@/ui/layout/screenColumns';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const screenLayout = nestedStackScreenLayout('study');

/** The pages fill their headers themselves; a session is left through its own button only. */
export function StudyLayout() {
  const { surface } = useAppTheme();
  return (
    <Stack
      screenLayout={screenLayout}
      screenOptions={{
        ...awaitedHeaderOptions(surface),
        contentStyle: { backgroundColor: surface.appBackground },
      }}
    >
      <Stack.Screen name="session" options={{ headerLeft: () => null, gestureEnabled: false }} />
    </Stack>
  );
}
