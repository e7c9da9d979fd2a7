export interface ListeningStatus {
  /** Set by the one event that tells of the source's end. */
  didJustFinish: boolean;
  isLoaded: boolean;
  /** "failed" for a source that can't be played. */
  playbackState: string;
  playing: boolean;
  /** "paused" when somebody paused it: this player, another app, a headset. Never for a source at its end. */
  timeControlStatus: string;
  reasonForWaiting: string | null;
  /** In seconds, as is the length. */
  currentTime: number;
  duration: number;
}

/** What the lock screen tells of the sound. */
export interface NowPlaying {
  title: string;
  artist: string;
  albumTitle: string;
  artworkUrl: string;
}

export type RemoteCommand = 'nextTrack' | 'previousTrack';

export type ListeningPlayerEvents = {
  status: (status: ListeningStatus) => void;
  /** A button of the lock screen. */
  remoteCommand: (command: RemoteCommand) => void;
  /** The browser plays no sound before the first tap. Nothing is wrong with the source. */
  refused: () => void;
};

/** Plays one file after the other, also behind a locked screen. */
export interface ListeningPlayer {
  readonly paused: boolean;
  readonly status: ListeningStatus;
  /** Takes the place of what plays. */
  replace(fileAddress: string): void;
  /** The voice keeps its pitch. */
  setRate(rate: number): void;
  play(): void;
  pause(): void;
  showOnLockScreen(nowPlaying: NowPlaying): void;
  updateLockScreen(nowPlaying: NowPlaying): void;
  clearLockScreen(): void;
  addListener<Name extends keyof ListeningPlayerEvents>(
    name: Name,
    listener: ListeningPlayerEvents[Name],
  ): { remove(): void };
  /** Silences and frees it; it can't be used afterwards. */
  remove(): void;
}

export interface ListeningAudio {
  setSessionActive(active: boolean): Promise<void>;
  /** Sound goes on in silent mode and in the background, and no other app's beside it. */
  configureSession(): Promise<void>;
  createPlayer(): ListeningPlayer;
}
