interface StartupTiming {
  executeJavaScriptBundleEntryPointStart?: number | null;
}

/** When the app's script began to run, on the clock of `performanceNow`. */
export function scriptStartTime(): number | null {
  const { performance } = globalThis as { performance?: { rnStartupTiming?: StartupTiming } };
  return performance?.rnStartupTiming?.executeJavaScriptBundleEntryPointStart ?? null;
}
