import { useEffect } from 'react';

import { useCourseV3ScrollLock } from '@/features/lessonKit/runtime/runtimeContext';

/** The page stands still while a finger does something else on it. */
export function useScrollLockWhile(isBusy: boolean): void {
  const setScrollLocked = useCourseV3ScrollLock();
  useEffect(() => {
    if (!isBusy) return;
    setScrollLocked(true);
    return () => setScrollLocked(false);
  }, [isBusy, setScrollLocked]);
}
