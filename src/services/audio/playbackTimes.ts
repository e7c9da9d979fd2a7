/** How long to wait for the end of a track. */
export interface PlaybackTimes {
  /** The given speed where it makes sense, else 1. */
  speed: number;
  /** When the track counts as played though the player reported nothing; null when its length is unknown. */
  fallbackMs: number | null;
  /** When a silent player counts as failed. */
  timeoutMs: number;
}

export function planPlayback(durationS: number, askedSpeed?: number): PlaybackTimes {
  const speed = askedSpeed !== undefined && Number.isFinite(askedSpeed) && askedSpeed > 0 ? askedSpeed : 1;
  if (!Number.isFinite(durationS) || durationS <= 0) return { speed, fallbackMs: null, timeoutMs: 30_000 };
  const expectedMs = Math.ceil((durationS * 1000) / speed);
  return {
    speed,
    fallbackMs: Math.max(1_000, expectedMs + 750),
    timeoutMs: Math.max(30_000, expectedMs + 5_000),
  };
}
