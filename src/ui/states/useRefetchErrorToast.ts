import { useEffect, useEffectEvent } from 'react';

import { showToast } from '@/stores/toastStore';

/** Tells once of each reload that failed while the screen keeps what it has. */
export function useRefetchErrorToast(failure: unknown, message: string | null, hasData: boolean): void {
  const tell = useEffectEvent(() => {
    if (failure && hasData && message) showToast(message, 'error');
  });
  useEffect(() => tell(), [failure]);
}
