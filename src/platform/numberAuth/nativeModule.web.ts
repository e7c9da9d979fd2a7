import type { NativeNumberAuth } from './types';

declare global {
  /** Carriers can't tell a browser's number. Tests put a scripted kit here. */
  var __VELMARION_NUMBER_AUTH__: NativeNumberAuth | undefined;
}

export const findNumberAuthModule = (): NativeNumberAuth | null =>
  globalThis.__VELMARION_NUMBER_AUTH__ ?? null;
