import { getAppState, subscribeAppState } from '@/platform/appState/appState';

const RETURN_TIMEOUT_MS = 2_000;

/** Answers whether the app is in the foreground, waiting for it if need be. */
export function waitForAppActive(timeoutMs = RETURN_TIMEOUT_MS): Promise<boolean> {
  if (getAppState() === 'active') return Promise.resolve(true);
  return new Promise((resolve) => {
    const settle = (isActive: boolean) => {
      clearTimeout(timer);
      unsubscribe();
      resolve(isActive);
    };
    const timer = setTimeout(() => settle(getAppState() === 'active'), timeoutMs);
    const unsubscribe = subscribeAppState((state) => state === 'active' && settle(true));
  });
}

/** Settles once the user has been back in the app for so long. Leaving it again starts the wait anew. */
export function watchReturn(delayMs: number): { returned: Promise<void>; stop: () => void } {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let unsubscribe = () => {};
  const returned = new Promise<void>((resolve) => {
    unsubscribe = subscribeAppState((state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(resolve, delayMs);
    });
  });
  const stop = () => {
    clearTimeout(timer);
    unsubscribe();
  };
  return { returned, stop };
}
