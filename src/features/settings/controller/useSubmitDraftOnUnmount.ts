import { useEffect } from 'react';

import { subscribeAppState } from '@/platform/appState/appState';
import { useStableCallback } from '@/platform/useStableCallback';

/** For a page that can close while somebody writes on it. An app in the background may not come back. */
export function useSubmitDraftOnUnmount(submit: () => unknown, submitInBackground = submit): void {
  const submitLatest = useStableCallback(submit);
  const submitForNow = useStableCallback(submitInBackground);
  useEffect(
    () => subscribeAppState((state) => void (state === 'background' && submitForNow())),
    [submitForNow],
  );
  useEffect(() => () => void submitLatest(), [submitLatest]);
}
