/** A release of the app's scripts. */
export interface ScriptUpdate {
  updateId?: string | null;
  manifest?: { extra?: { critical?: unknown } | null } | object | null;
}

/** What the device's update service reports. It looks for updates by itself. */
export interface UpdateState {
  /** Newer than what runs, and not downloaded yet. */
  isUpdateAvailable: boolean;
  /** Downloaded; the next start runs it. */
  isUpdatePending: boolean;
  availableUpdate?: ScriptUpdate;
  downloadedUpdate?: ScriptUpdate;
  checkError?: unknown;
}

export interface UpdateService {
  useUpdateState(): UpdateState;
  /** Of the downloaded scripts that run in place of the app's own; null when none do. */
  runningUpdateId(): string | null;
  /** Fails when the available update can't be downloaded. */
  downloadUpdate(): Promise<void>;
  /** Starts the app anew, with the downloaded update. */
  reloadApp(): Promise<void>;
}
