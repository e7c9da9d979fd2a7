import { getRandomValues } from 'expo-crypto';

/** Bytes from the platform's secure random source; null when it has none. */
export function secureRandomBytes(count: number): Uint8Array | null {
  try {
    // getRandomBytes of the same library falls back to ordinary random numbers in development builds.
    return getRandomValues(new Uint8Array(count));
  } catch {
    return null;
  }
}
