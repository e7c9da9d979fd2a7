/** Bytes from the browser's secure random source; null when it has none. */
export function secureRandomBytes(count: number): Uint8Array | null {
  return globalThis.crypto?.getRandomValues(new Uint8Array(count)) ?? null;
}
