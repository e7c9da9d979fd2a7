import { Stack } from 'expo-router';

import { nestedStackScreenLayout } from '@/ui/layout/screenColumns';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const screenLayout = nestedStackScreenLayout('word-lists');

/** The pages switch their own headers on. */
export function WordListsLayout() {
  const { surface } = useAppTheme();
  return (
    <Stack
      screenLayout={screenLayout}
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: surface.appBackground } }}
    >
      <Stack.Screen name="[id]" />
    </Stack>
  );
}
