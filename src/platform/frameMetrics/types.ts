export interface FrameSummary {
  totalFrames: number;
  jankyFrames: number;
  /** Frames that took over 50 ms */
  slowFrames50: number;
  frozenFrames: number;
  p90Ms: number;
  p99Ms: number;
  byRoute: Record<string, { janky: number }>;
}

export interface NativeFrameMetrics {
  start(): void;
  stop(): void;
  setRoute(route: string): void;
  /** The frames since the last summary */
  takeSummary(): FrameSummary;
}
