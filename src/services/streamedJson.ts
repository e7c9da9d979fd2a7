import { parse } from 'partial-json';

import { loadHant, toHant } from '@/locales/hant/loader';
import { getDisplayLocale } from '@/locales/localeStore';

import { wholeBody } from './sendRequest';

/**
 * Reads a reply whose text is one JSON value while it arrives. After every chunk `show` gets what the text says so far;
 * the whole text comes back for the caller to judge. Both are in the script that the user reads.
 */
export async function readStreamedJson(response: Response, show: (partial: object) => void): Promise<string> {
  const isHant = getDisplayLocale() === 'zh-Hant';
  if (isHant) await loadHant();

  let received = '';
  const take = (piece: string): string => {
    received += piece;
    const text = isHant ? toHant(received) : received;
    const partial = piece && readIncompleteJson(text);
    if (partial) show(partial);
    return text;
  };

  const reader = response.body?.getReader();
  if (!reader) return take(await wholeBody(response.text()));
  const decoder = new TextDecoder();
  for (;;) {
    const { done, value } = await wholeBody(reader.read());
    if (done) return take(decoder.decode());
    take(decoder.decode(value, { stream: true }));
  }
}

/** The object or list that an unfinished JSON text begins, or null while it can't be read. */
export function readIncompleteJson(text: string): object | null {
  try {
    const value: unknown = parse(text);
    return typeof value === 'object' ? value : null;
  } catch {
    return null;
  }
}
