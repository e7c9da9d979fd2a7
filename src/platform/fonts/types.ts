export interface AppFonts {
  /** True once the fonts that the first screen waits for are here, or have failed. */
  ready: boolean;
  error: Error | null;
}
