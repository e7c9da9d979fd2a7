import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';

import { fetchUnreadCount } from './api';

/** Asked for whenever the learner comes to the screen. Until the answer is there, the last one stands. */
export function useUnreadMessagesCount(userId: string | null | undefined): number {
  const [count, setCount] = useState(0);
  // A new function counts as another visit, so it may only change with the learner.
  const load = useCallback(() => {
    if (!userId) {
      setCount(0);
      return;
    }
    let hasLeft = false;
    fetchUnreadCount()
      .then(({ unreadCount }) => {
        if (!hasLeft) setCount(unreadCount ?? 0);
      })
      .catch((error: unknown) => {
        if (!hasLeft) console.warn('[Messages] Unread count fetch failed:', error);
      });
    return () => {
      hasLeft = true;
    };
  }, [userId]);
  useFocusEffect(load);
  return count;
}
