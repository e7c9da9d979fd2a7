import { Stack } from 'expo-router';

import { NestedStack } from '@/ui/layout/NestedStack';

/** One chat at a time: who comes with another word meets the chat that is open. */
export function TutorChatLayout() {
  return (
    <NestedStack hostRoute="tutor">
      <Stack.Screen name="index" dangerouslySingular />
    </NestedStack>
  );
}
