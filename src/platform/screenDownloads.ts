import { whenIdle } from './whenIdle';

/** The screens and texts that a browser is fetching because somebody opened them. */
const pending = new Set<Promise<unknown>>();

export function noteScreenDownload(download: Promise<unknown>): void {
  pending.add(download);
  const forget = () => void pending.delete(download);
  download.then(forget, forget);
}

export const isFetchingScreens = () => pending.size > 0;

/**
 * Resolves once they are drawn. What is fetched ahead waits for this, or it would take the line from the screen that is
 * wanted now.
 */
export async function whenScreensAreHere(): Promise<void> {
  while (isFetchingScreens()) {
    await Promise.allSettled(pending);
    await new Promise<void>((resolve) => void whenIdle(resolve));
  }
}
