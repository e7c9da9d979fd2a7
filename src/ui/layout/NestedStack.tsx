import { Stack } from 'expo-router';
import { type ReactNode, useState } from 'react';

import { awaitedHeaderOptions } from '../header/stackHeaderOptions';
import { useAppTheme } from '../theme/useAppTheme';
import { nestedStackScreenLayout } from './screenColumns';

interface NestedStackProps {
  /** Of this stack in the root stack. It stays the same. */
  hostRoute: string;
  /** Screens that need options of their own. */
  children?: ReactNode;
}

/** The pages of a feature, which fill their headers themselves. */
export function NestedStack({ hostRoute, children }: NestedStackProps) {
  const { surface } = useAppTheme();
  const [screenLayout] = useState(() => nestedStackScreenLayout(hostRoute));
  return (
    <Stack
      screenLayout={screenLayout}
      screenOptions={{
        ...awaitedHeaderOptions(surface),
        contentStyle: { backgroundColor: surface.appBackground },
      }}
    >
      {children}
    </Stack>
  );
}
