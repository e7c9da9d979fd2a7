import { Stack } from 'expo-router';

import { nativeOpaqueHeaderOptions, noHeaderTitle } from '@/ui/header/stackHeaderOptions';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** The home tab's own stack. */
export function HomeLayout() {
  const { surface } = useAppTheme();
  return (
    <Stack
      screenOptions={{
        ...nativeOpaqueHeaderOptions(surface),
        title: '',
        headerTitle: noHeaderTitle,
        headerTintColor: surface.icon,
        contentStyle: { backgroundColor: surface.appBackground },
      }}
    />
  );
}
