/** Times in whole or part milliseconds on the platform's steady clock. What a platform doesn't measure is null. */
interface MeasuredPerformance {
  now?: () => number;
  /** Chromium and Hermes only */
  memory?: { usedJSHeapSize?: number | null };
}

function measured(): MeasuredPerformance | undefined {
  return (globalThis as { performance?: MeasuredPerformance }).performance;
}

export function performanceNow(): number | null {
  return measured()?.now?.() ?? null;
}

export function usedHeapBytes(): number | null {
  return measured()?.memory?.usedJSHeapSize ?? null;
}

/** Calls back with the duration of each entry, those from before this call too. Does nothing where unsupported. */
export function observeDurations(type: 'longtask' | 'event', onDuration: (durationMs: number) => void): void {
  if (typeof PerformanceObserver === 'undefined') return;
  if (!PerformanceObserver.supportedEntryTypes?.includes(type)) return;
  new PerformanceObserver((list) => {
    for (const entry of list.getEntries()) onDuration(entry.duration);
  }).observe({ type, buffered: true });
}
