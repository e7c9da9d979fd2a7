import { useEffect } from 'react';

import { announce } from '@/platform/announce/announce';

/** Says which tile a hint points to. */
export function useAnnouncedHint(isHinted: boolean | undefined, label: string): void {
  useEffect(() => {
    if (isHinted) announce(label);
  }, [isHinted, label]);
}
