/** The latest queries of this device, newest first, whoever is signed in. */
import { keyValueStore } from '@/platform/keyValueStore';

const KEY = 'dictionary-search-history';
const MOST_QUERIES = 50;

let lastChange: Promise<void> = Promise.resolve();

export async function getSearchHistory(): Promise<string[]> {
  try {
    return readList(await keyValueStore.getItem(KEY));
  } catch (error) {
    warn('getSearchHistory', error);
    return [];
  }
}

export function addToSearchHistory(query: string): Promise<void> {
  const added = query.trim();
  if (!added) return Promise.resolve();
  return change('addToSearchHistory', async () => {
    // A failed read must not count as an empty history: writing it back would delete the stored one.
    const stored = await keyValueStore.getItem(KEY);
    const others = readList(stored).filter((other) => other !== added);
    await keyValueStore.setItem(KEY, JSON.stringify([added, ...others].slice(0, MOST_QUERIES)));
  });
}

export function clearSearchHistory(): Promise<void> {
  return change('clearSearchHistory', () => keyValueStore.removeItem(KEY));
}

/** One change after the other: two at once would both start from the same list. */
function change(name: string, run: () => Promise<void>): Promise<void> {
  lastChange = lastChange.then(run).catch((error) => warn(name, error));
  return lastChange;
}

function readList(stored: string | null): string[] {
  try {
    const value: unknown = JSON.parse(stored ?? '[]');
    return Array.isArray(value) ? value : [];
  } catch (error) {
    warn('getSearchHistory', error);
    return [];
  }
}

function warn(name: string, error: unknown): void {
  console.warn(`[SearchHistory] ${name} failed:`, error instanceof Error ? error.message : error);
}
