import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';

import { useAppReturn } from '@/platform/appState/useAppReturn';

/** For what the clock says: read whenever the learner comes to the screen or the app. `read` must stay the same function. */
export function useReadOnVisit<T extends string | number>(read: () => T): T {
  const [value, setValue] = useState(read);
  useFocusEffect(useCallback(() => setValue(read()), [read]));
  useAppReturn(() => setValue(read()));
  return value;
}
