/**
 * The app's own files. Every look-up and change answers at once; only reading contents takes time. Addresses begin
 * with `cacheDirectory` or `documentDirectory`, and those of directories end with a slash.
 */
export interface FileStore {
  /** The device may empty it when space runs low. */
  readonly cacheDirectory: string;
  /** Kept until the app is removed. */
  readonly documentDirectory: string;
  /** To be awaited before anything else: the web build has to load its list of files first. */
  whenReady(): Promise<void>;

  directoryExists(address: string): boolean;
  /** With its parents; does nothing when it exists. */
  createDirectory(address: string): void;
  /** With everything in it; does nothing when it is missing. */
  deleteDirectory(address: string): void;
  /** The names of its files and directories. */
  listDirectory(address: string): string[];
  /** The bytes of all files below it, 0 when it is missing. */
  directorySize(address: string): number;

  fileExists(address: string): boolean;
  /** In bytes, 0 when it is missing. */
  fileSize(address: string): number;
  /** The three writers replace a file of that name and create missing directories. */
  writeBytes(address: string, bytes: Uint8Array): void;
  writeText(address: string, text: string): void;
  /** Writes what the text decodes to. */
  writeBase64(address: string, base64: string): void;
  /** Does nothing when it is missing. */
  deleteFile(address: string): void;
  /** Takes the place of a file that already has the new name. */
  moveFile(from: string, to: string): void;

  /** Whether another tab of the browser has written this file since the last question. */
  takeForeignChange(address: string): boolean;

  readBytes(address: string): Promise<Uint8Array>;
  readText(address: string): Promise<string>;
  readBase64(address: string): Promise<string>;
}
