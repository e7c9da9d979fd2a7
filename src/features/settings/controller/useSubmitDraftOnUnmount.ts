import { useEffect } from 'react';

import { useStableCallback } from '@/platform/useStableCallback';

/** For a page that can close while somebody writes on it. */
export function useSubmitDraftOnUnmount(submit: () => unknown): void {
  const submitLatest = useStableCallback(submit);
  useEffect(() => () => void submitLatest(), [submitLatest]);
}
