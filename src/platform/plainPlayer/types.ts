export interface PlainPlayerStatus {
  /** It knows how long the sound is. */
  isLoaded: boolean;
  isPlaying: boolean;
  /** Set by the update that tells of the end. */
  hasFinished: boolean;
  /** In seconds, as is the length. */
  currentTime: number;
  duration: number;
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
