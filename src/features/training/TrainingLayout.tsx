import { Stack } from 'expo-router';

import { NestedStack } from '@/ui/layout/NestedStack';

/** The pages of script and training. The first one stands at their common address, /training. */
export const TrainingLayout = () => (
  <NestedStack hostRoute="training">
    <Stack.Screen name="initials" />
  </NestedStack>
);
