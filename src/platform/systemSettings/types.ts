/**
 * Opens this app's page in the system's settings, where permissions are changed. Missing where a platform offers no such
 * page: the screen then shows in words where to allow it.
 */
export type OpenAppSettings = (() => Promise<void>) | null;
