/** When the app's script began to run, on the clock of `performanceNow`. */
export function scriptStartTime(): number | null {
  // Set by the bundle's first line, in ms since the epoch.
  const { __BUNDLE_START_TIME__: bundleStart } = globalThis as { __BUNDLE_START_TIME__?: number };
  return bundleStart === undefined ? null : bundleStart - performance.timeOrigin;
}
