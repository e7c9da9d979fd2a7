import type { Settings } from './types';

export type { Settings } from './types';

declare global {
  var __VELMARION_SETTINGS__: Settings | undefined;
}

/** The server writes them into the page, so that one web build serves every edition and address. */
export function readSettings(): Settings {
  return globalThis.__VELMARION_SETTINGS__ ?? {};
}
