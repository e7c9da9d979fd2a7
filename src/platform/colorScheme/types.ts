export type ColorScheme = 'light' | 'dark';

/** Platforms also answer null or "unspecified" when they don't know. */
export function knownScheme(reported: unknown): ColorScheme | null {
  return reported === 'light' || reported === 'dark' ? reported : null;
}
