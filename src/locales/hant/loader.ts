/**
 * Traditional Chinese: its texts and the converters between the scripts. The dictionaries weigh more than the rest of
 * the app, so they load only for who reads Traditional; what converts may be called once they are here.
 */
import type { TextTables } from '../namespaces';
import { importBundle } from './importBundle';

interface HantBundle {
  HANT_RESOURCES: TextTables;
  toHant: (text: string) => string;
  toHans: (text: string) => string;
}

let bundle: HantBundle | null = null;
let pending: Promise<void> | null = null;

/** All callers share one load; after a failure the next call tries again. */
export function loadHant(): Promise<void> {
  pending ??= importBundle().then(
    (loaded) => {
      bundle = loaded;
    },
    (error) => {
      pending = null;
      throw error;
    },
  );
  return pending;
}

function loadedBundle(operation: string): HantBundle {
  if (!bundle) throw new Error(`[zh-hant] ${operation} called before loadHant()`);
  return bundle;
}

export function getHantResources(): TextTables {
  return loadedBundle('getHantResources').HANT_RESOURCES;
}

export function toHant(text: string): string {
  return loadedBundle('toHant').toHant(text);
}

/** A copy of a reply in Traditional script; keys stay as they are. */
export function toHantDeep<T>(value: T): T {
  return convertDeep(value, loadedBundle('toHantDeep').toHant) as T;
}

export function toHansDeep<T>(value: T): T {
  return convertDeep(value, loadedBundle('toHansDeep').toHans) as T;
}

/** What the learner typed, as the server knows it. */
export function toHansQuery(text: string): string {
  return loadedBundle('toHansQuery').toHans(text);
}

const CHINESE = /[\u3400-\u9fff\uf900-\ufaff]/;

function convertDeep(value: unknown, convert: (text: string) => string): unknown {
  if (typeof value === 'string') return CHINESE.test(value) ? convert(value) : value;
  if (Array.isArray(value)) return value.map((item) => convertDeep(item, convert));
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, convertDeep(item, convert)]));
}
