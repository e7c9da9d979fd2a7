import { create } from 'zustand';

/** How many parts of the app a browser has failed to download. Each is asked for again until it comes. */
const useFailures = create<{ count: number }>(() => ({ count: 0 }));
const waiting = new Set<() => void>();

export const useHasFailedDownloads = () => useFailures((state) => state.count > 0);

export function countFailedDownload(change: 1 | -1): void {
  useFailures.setState(({ count }) => ({ count: count + change }));
}

/** Moves with each wish for an attempt at once. */
let wishes = 0;
export const retriesWished = () => wishes;

export function waitBeforeRetry(ms: number): Promise<void> {
  return new Promise((resolve) => {
    const goOn = () => {
      clearTimeout(timer);
      waiting.delete(goOn);
      resolve();
    };
    const timer = setTimeout(goOn, ms);
    waiting.add(goOn);
  });
}

/** For who doesn't want to wait until the next attempt. */
export function retryDownloads(): void {
  wishes += 1;
  for (const goOn of waiting) goOn();
}
