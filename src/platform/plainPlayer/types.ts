export interface PlainPlayerStatus {
  isPlaying: boolean;
  /** Set by the update that tells of the end. */
  hasFinished: boolean;
  error: string | null;
}

/** A player of its own for one file or address, beside the app's audio service. */
export interface PlainPlayer {
  play(): void;
  pause(): void;
  /** Stops and frees it; it can't be used afterwards. */
  release(): void;
  addStatusListener(listener: (status: PlainPlayerStatus) => void): { remove(): void };
}
