import { useEffect, useEffectEvent } from 'react';

import { useToast } from '@/stores/toastStore';

/** Tells why nothing came of a press, where the page stays as it was. */
export function useFailureToast(failure: string | null | undefined): void {
  const toast = useToast();
  const tell = useEffectEvent(() => {
    if (failure) toast.show(failure, 'error');
  });
  useEffect(() => tell(), [failure]);
}
