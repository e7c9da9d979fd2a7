import { Stack } from 'expo-router';

import { awaitedHeaderOptions } from '@/ui/header/stackHeaderOptions';
import { nestedStackScreenLayout } from '@/ui/layout/screenColumns';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const screenLayout = nestedStackScreenLayout('dictionary');

export function DictionaryLayout() {
  const { surface } = useAppTheme();
  return (
    <Stack
      screenLayout={screenLayout}
      screenOptions={{
        ...awaitedHeaderOptions(surface),
        contentStyle: { backgroundColor: surface.appBackground },
      }}
    >
      <Stack.Screen name="lookup" />
    </Stack>
  );
}
