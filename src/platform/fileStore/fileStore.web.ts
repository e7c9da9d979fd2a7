import { decodeBase64, encodeBase64 } from './base64';
import { type BrowserDatabase, openBrowserDatabase } from './browserDatabase';
import type { FileStore } from './types';

export type { FileStore } from './types';

interface StoredFile {
  size: number;
  /** The contents until the browser has stored them; for good when it can't. */
  unsaved?: Uint8Array;
}

const CACHE = 'file:///cache/';
const DOCUMENTS = 'file:///documents/';

const files = new Map<string, StoredFile>();
/** Directories that were created and may still be empty; all others show in the addresses of their files. */
const directories = new Set<string>([CACHE, DOCUMENTS]);

/** Some browsers refuse their database to private windows: files then last as long as the page. */
const database: Promise<BrowserDatabase | null> =
  typeof indexedDB === 'undefined'
    ? Promise.resolve(null)
    : openBrowserDatabase().catch((error: unknown) => {
        console.warn('[files] kept in memory only', error);
        return null;
      });
let isReady = typeof indexedDB === 'undefined';

const loading = database.then(async (opened) => {
  const sizes = await opened?.loadSizes().catch((error: unknown) => {
    console.warn('[files] stored files could not be listed', error);
  });
  sizes?.forEach((size, address) => files.set(address, { size }));
  isReady = true;
});

function assertReady(): void {
  if (!isReady) throw new Error('The file store is still loading: await fileStore.whenReady() first');
}

/** A file's size after a change, null for none. */
type FileChange = [address: string, size: number | null];

/** Tabs of one browser share the stored files, and tell each other what they changed. */
const otherTabs = typeof indexedDB === 'undefined' ? null : new BroadcastChannel('files');
const changedElsewhere = new Set<string>();

otherTabs?.addEventListener('message', ({ data }: MessageEvent<FileChange[]>) => {
  for (const [address, size] of data) {
    if (files.get(address)?.unsaved) continue; // replaced here in a moment
    if (size === null) files.delete(address);
    else files.set(address, { size });
    changedElsewhere.add(address);
  }
});

async function save(
  apply: (database: BrowserDatabase) => Promise<void>,
  changes: FileChange[],
  saved?: () => void,
): Promise<void> {
  try {
    const opened = await database;
    if (!opened) return;
    await apply(opened);
    saved?.();
    otherTabs?.postMessage(changes);
  } catch (error) {
    console.warn('[files] a change was not stored', error);
  }
}

function addressesBelow(directory: string): string[] {
  assertReady();
  return [...files.keys(), ...directories].filter(
    (address) => address.startsWith(directory) && address !== directory,
  );
}

function writeBytes(address: string, bytes: Uint8Array): void {
  assertReady();
  // A copy: the caller may go on using its buffer, of which `bytes` may be a small part.
  const contents = bytes.slice();
  const file: StoredFile = { size: contents.length, unsaved: contents };
  files.set(address, file);
  void save(
    (opened) => opened.write(address, contents),
    [[address, contents.length]],
    () => delete file.unsaved,
  );
}

async function readBytes(address: string): Promise<Uint8Array> {
  await loading;
  // Pictures and recordings that the browser itself handed out have addresses of its own.
  if (/^(blob|data):/.test(address)) {
    return new Uint8Array(await (await fetch(address)).arrayBuffer());
  }
  const file = files.get(address);
  const bytes = file?.unsaved ?? (file && (await (await database)?.read(address)));
  if (!bytes) throw new Error(`No such file: ${address}`);
  return bytes;
}

export const fileStore: FileStore = {
  cacheDirectory: CACHE,
  documentDirectory: DOCUMENTS,
  whenReady: () => loading,

  directoryExists: (address) => directories.has(address) || addressesBelow(address).length > 0,
  createDirectory(address) {
    directories.add(address);
  },
  deleteDirectory(address) {
    const below = addressesBelow(address);
    directories.delete(address);
    for (const each of below) {
      files.delete(each);
      directories.delete(each);
    }
    void save(
      (opened) => opened.delete(below),
      below.map((each) => [each, null]),
    );
  },
  listDirectory: (address) => [
    ...new Set(addressesBelow(address).map((below) => below.slice(address.length).split('/')[0])),
  ],
  directorySize: (address) =>
    addressesBelow(address).reduce((total, below) => total + (files.get(below)?.size ?? 0), 0),

  fileExists(address) {
    assertReady();
    return files.has(address);
  },
  fileSize(address) {
    assertReady();
    return files.get(address)?.size ?? 0;
  },
  writeBytes,
  writeText: (address, text) => writeBytes(address, new TextEncoder().encode(text)),
  writeBase64: (address, base64) => writeBytes(address, decodeBase64(base64)),
  deleteFile(address) {
    assertReady();
    if (files.delete(address)) void save((opened) => opened.delete([address]), [[address, null]]);
  },
  moveFile(from, to) {
    assertReady();
    const file = files.get(from);
    if (!file) throw new Error(`No such file: ${from}`);
    files.delete(from);
    files.set(to, file);
    void save(
      (opened) => opened.move(from, to),
      [
        [from, null],
        [to, file.size],
      ],
    );
  },

  takeForeignChange: (address) => changedElsewhere.delete(address),

  readBytes,
  readText: async (address) => new TextDecoder().decode(await readBytes(address)),
  readBase64: async (address) => encodeBase64(await readBytes(address)),
};
