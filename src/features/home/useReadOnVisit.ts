import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';

import { subscribeAppState } from '@/platform/appState/appState';

/** For what the clock says: read whenever the learner comes to the screen or the app. `read` must stay the same function. */
export function useReadOnVisit<T extends string | number>(read: () => T): T {
  const [value, setValue] = useState(read);
  useFocusEffect(useCallback(() => setValue(read()), [read]));
  useEffect(() => subscribeAppState((state) => state === 'active' && setValue(read())), [read]);
  return value;
}
