import { Stack } from 'expo-router';

import { nativeOpaqueHeaderOptions } from '@/ui/header/stackHeaderOptions';
import { nestedStackScreenLayout } from '@/ui/layout/screenColumns';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const screenLayout = nestedStackScreenLayout('webview');

export function WebViewLayout() {
  const { surface } = useAppTheme();
  return (
    <Stack
      screenLayout={screenLayout}
      screenOptions={{
        ...nativeOpaqueHeaderOptions(surface),
        // Until the screen is here and names its page.
        title: '',
        headerTintColor: surface.icon,
        headerTitleStyle: { color: surface.text, fontWeight: '600' },
        headerBackButtonDisplayMode: 'minimal',
        contentStyle: { backgroundColor: surface.appBackground },
      }}
    />
  );
}
