import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { fetchBriefs } from '../api';
import type { WordBrief } from '../types';
import type { LensMemory } from './lensMemory';

const MOST_WORDS = 50;
const LONGEST_WORD = 100;

export function parseWordBrief(value: unknown): WordBrief {
  if (value === undefined) throw new Error('Dictionary batch response is missing an entry');
  const { ipa, translation, inDictionary } = (value ?? {}) as Record<string, unknown>;
  const isTextOrNull = (field: unknown): field is string | null =>
    field === null || typeof field === 'string';
  if (!isTextOrNull(ipa) || !isTextOrNull(translation) || typeof inDictionary !== 'boolean') {
    throw new Error('Dictionary batch response has a malformed entry');
  }
  return { ipa, translation, inDictionary };
}

/** All or nothing. */
export async function fetchWordBriefs(words: readonly string[]): Promise<Map<string, WordBrief>> {
  const wanted = [...new Set(words)].filter((word) => word.length > 0 && word.length <= LONGEST_WORD);
  const briefs = new Map<string, WordBrief>();
  for (let start = 0; start < wanted.length; start += MOST_WORDS) {
    const asked = wanted.slice(start, start + MOST_WORDS);
    const entries = new Map(Object.entries((await fetchBriefs(asked)).entries ?? {}));
    asked.forEach((word) => briefs.set(word, parseWordBrief(entries.get(word))));
  }
  return briefs;
}

interface WordBriefs {
  entries: ReadonlyMap<string, WordBrief>;
  /** Of the last request; it stays until one goes well. */
  error: unknown;
}

/**
 * The short meanings of the listed words. Keeps what it has learned, and asks for no word twice. What failed is asked for
 * again with the next list, also when that comes from another `source` with the same words.
 */
export function useLensWordBriefs(
  words: readonly string[],
  memory?: LensMemory,
  source?: unknown,
): WordBriefs {
  const [briefs, setBriefs] = useState<WordBriefs>(() => ({ entries: new Map(memory?.briefs), error: null }));
  const requested = useRef(new Set(briefs.entries.keys()));

  /** Returns what drops the request, or nothing when there is none. */
  const fetchMissing = useEffectEvent(() => {
    const asked = requested.current;
    const pending = words.filter((word) => word && !asked.has(word));
    if (pending.length === 0) return undefined;
    pending.forEach((word) => asked.add(word));
    const release = () => pending.forEach((word) => asked.delete(word));
    let isWaiting = true;
    fetchWordBriefs(pending).then(
      (fetched) => {
        if (!isWaiting) return; // another line has been chosen
        isWaiting = false;
        fetched.forEach((brief, word) => memory?.briefs.set(word, brief));
        setBriefs(({ entries }) => ({ entries: new Map([...entries, ...fetched]), error: null }));
      },
      (error: unknown) => {
        if (!isWaiting) return;
        isWaiting = false;
        release();
        setBriefs(({ entries }) => ({ entries, error }));
      },
    );
    return () => {
      if (isWaiting) release();
      isWaiting = false;
    };
  });
  const list = words.join('\n');
  useEffect(() => fetchMissing(), [list, source]);
  return briefs;
}
