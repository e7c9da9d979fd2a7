import { Stack } from 'expo-router';

import { NestedStack } from '@/ui/layout/NestedStack';

export function DictionaryLayout() {
  return (
    <NestedStack hostRoute="dictionary">
      <Stack.Screen name="lookup" />
    </NestedStack>
  );
}
