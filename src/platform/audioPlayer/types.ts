export type AudioPlayerEvents = {
  /** The track played to its end. */
  onComplete: () => void;
  onError: (event: { message: string }) => void;
};

/** Plays one track at a time. A track that was stopped or replaced sends no further events. */
export interface AudioPlayer {
  /** Makes the audio session the app's own; `forPlayback` false leaves it open to recording. */
  configureSession(forPlayback: boolean): Promise<void>;
  deactivateSession(): Promise<void>;
  /** `duration` is in seconds, 0 or not finite when it can't be told. */
  load(fileAddress: string): Promise<{ duration: number }>;
  setRate(rate: number): Promise<void>;
  /** Fails with the code `PLAYBACK_REFUSED` when the browser wants a tap first. */
  play(): Promise<void>;
  stop(): Promise<void>;
  /** Keeps the app's script running behind a locked screen, for the background task of that name. */
  startJsKeepAlive(task: string): Promise<void>;
  stopJsKeepAlive(): Promise<void>;
  addListener<Name extends keyof AudioPlayerEvents>(
    name: Name,
    listener: AudioPlayerEvents[Name],
  ): { remove(): void };
}

export const PLAYBACK_REFUSED = 'PLAYBACK_REFUSED';
