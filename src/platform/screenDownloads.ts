import { whenIdle } from './whenIdle';

/** What a browser is fetching because somebody opened a screen: its code and texts, and what it shows. */
const pending = { screens: new Set<Promise<unknown>>(), data: new Set<Promise<unknown>>() };

function note(downloads: Set<Promise<unknown>>, download: Promise<unknown>): void {
  downloads.add(download);
  const forget = () => void downloads.delete(download);
  download.then(forget, forget);
}

export const noteScreenDownload = (download: Promise<unknown>) => note(pending.screens, download);
export const noteDataDownload = (download: Promise<unknown>) => note(pending.data, download);

export const isFetchingScreens = () => pending.screens.size > 0;

/**
 * Resolves once they are drawn. What is fetched ahead waits for this, or it would take the line from the screen that is
 * wanted now.
 */
export async function whenScreensAreHere(): Promise<void> {
  while (pending.screens.size + pending.data.size > 0) {
    await Promise.allSettled([...pending.screens, ...pending.data]);
    await new Promise<void>((resolve) => void whenIdle(resolve));
  }
}
