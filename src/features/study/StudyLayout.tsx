import { Stack } from 'expo-router';

import { NestedStack } from '@/ui/layout/NestedStack';

/** A session is left through its own button only. */
export function StudyLayout() {
  return (
    <NestedStack hostRoute="study">
      <Stack.Screen name="session" options={{ headerLeft: () => null, gestureEnabled: false }} />
    </NestedStack>
  );
}
