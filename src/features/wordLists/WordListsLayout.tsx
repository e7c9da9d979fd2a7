import { Stack } from 'expo-router';

import { NestedStack } from '@/ui/layout/NestedStack';

export function WordListsLayout() {
  return (
    <NestedStack hostRoute="word-lists">
      <Stack.Screen name="[id]" />
    </NestedStack>
  );
}
