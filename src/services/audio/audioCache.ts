/**
 * Audio heard once plays again without network: files by the address they came from, and which address speaks which
 * text.
 */
import { failureText } from '@/platform/failures';
import { fileStore } from '@/platform/fileStore/fileStore';

import { audioLogger } from '../telemetry/loggers';

export interface CachedAudio {
  /** A local address. */
  file: string;
  bytes: number;
}

export interface TextEntry {
  url: string;
  fetchedAt: number;
}

interface AudioCacheIndex {
  files: Record<string, { file: string; bytes: number; lastPlayedAt: number }>;
  textMap: Record<string, TextEntry>;
}

export const AUDIO_CACHE_MAX_BYTES = 500 * 1024 * 1024;
/** An eviction makes room for a while, so that it doesn't run on every store. */
const BYTES_AFTER_EVICTION = 450 * 1024 * 1024;
const WRITE_DELAY_MS = 1_000;

const INDEX_FILE = 'index.json';
const NEW_INDEX_FILE = 'index.json.tmp';
const PLAYBACK_FILE = '__voice_playback__.';

/** Stored files are found by it: it must never change. */
export function hashName(text: string): string {
  let first = 0x811c9dc5;
  let second = 0x9e3779b9;
  for (let index = 0; index < text.length; index++) {
    const unit = text.charCodeAt(index);
    first = Math.imul(first ^ unit, 0x01000193);
    second = Math.imul(second ^ unit, 0x85ebca6b);
    second = (second << 13) | (second >>> 19);
  }
  return `${(first >>> 0).toString(36)}_${(second >>> 0).toString(36)}`;
}

export function cacheFileName(url: string): string {
  const extension = /\.([a-z0-9]{1,5})(?=[?#]|$)/i.exec(url)?.[1].toLowerCase() ?? 'mp3';
  return `${hashName(url)}.${extension}`;
}

function emptyIndex(): AudioCacheIndex {
  return { files: {}, textMap: {} };
}

function parseIndex(text: string): AudioCacheIndex {
  const { files, textMap } = JSON.parse(text) ?? {};
  if (!files || !textMap || typeof files !== 'object' || typeof textMap !== 'object') {
    throw new Error('The index lacks its files or texts');
  }
  return { files, textMap };
}

export class AudioCache {
  ready = false;
  readyPromise: Promise<void> | null = null;
  index = emptyIndex();
  totalBytes = 0;
  writeTimer: ReturnType<typeof setTimeout> | null = null;

  private get directory(): string {
    return `${fileStore.cacheDirectory}audio-cache/`;
  }

  /** Where files lay before; nothing is kept there any more. */
  private get legacyDirectory(): string {
    return `${fileStore.documentDirectory}audio-cache/`;
  }

  private get indexFile(): string {
    return this.addressOf(INDEX_FILE);
  }

  private addressOf(file: string): string {
    return this.directory + file;
  }

  async ensureReady(): Promise<void> {
    if (this.ready) return;
    if (!this.readyPromise) {
      const initialisation = this.initialize().catch((error: unknown) => {
        if (this.readyPromise === initialisation) this.readyPromise = null;
        throw error;
      });
      this.readyPromise = initialisation;
    }
    return this.readyPromise;
  }

  private async initialize(): Promise<void> {
    await fileStore.whenReady();
    try {
      fileStore.deleteDirectory(this.legacyDirectory);
    } catch (error) {
      audioLogger.warn('Failed to delete legacy audio cache directory', { error: failureText(error, 120) });
    }
    fileStore.createDirectory(this.directory);
    const index = await this.loadIndex();
    if (this.ready) return; // cleared meanwhile
    this.index = index;
    this.totalBytes = Object.values(index.files).reduce((total, { bytes }) => total + bytes, 0);
    this.reconcile();
    this.ready = true;
  }

  private async loadIndex(): Promise<AudioCacheIndex> {
    const newAddress = this.addressOf(NEW_INDEX_FILE);
    if (!fileStore.fileExists(this.indexFile) && fileStore.fileExists(newAddress)) {
      // The last run ended between deleting the old index and moving in the new one.
      try {
        const index = parseIndex(await fileStore.readText(newAddress));
        fileStore.moveFile(newAddress, this.indexFile);
        return index;
      } catch {
        // It ended while writing: the file is no more than an orphan.
      }
    }
    if (!fileStore.fileExists(this.indexFile)) {
      const fileCount = this.listFiles().length;
      if (fileCount > 0) {
        audioLogger.warn('Audio cache index missing but audio files exist; reconcile will delete them', {
          fileCount,
        });
      }
      return emptyIndex();
    }
    try {
      return parseIndex(await fileStore.readText(this.indexFile));
    } catch (error) {
      audioLogger.error('Failed to parse audio cache index, resetting', { error: failureText(error, 120) });
      return emptyIndex();
    }
  }

  /** Everything but the index and the recording that may be playing. */
  private listFiles(): string[] {
    return fileStore
      .listDirectory(this.directory)
      .filter((file) => file !== INDEX_FILE && !file.startsWith(PLAYBACK_FILE));
  }

  private reconcile(): void {
    let listed: Set<string>;
    try {
      listed = new Set(this.listFiles());
    } catch (error) {
      audioLogger.warn('Failed to list audio cache directory', { error: failureText(error, 120) });
      return;
    }
    const indexed = new Set(Object.values(this.index.files).map(({ file }) => file));
    for (const file of listed) {
      if (indexed.has(file)) continue;
      try {
        fileStore.deleteFile(this.addressOf(file));
      } catch (error) {
        audioLogger.warn('Failed to delete orphan audio cache file', {
          file,
          error: failureText(error, 120),
        });
      }
    }
    for (const [url, { file }] of Object.entries(this.index.files)) {
      if (!listed.has(file)) this.forget(url);
    }
    for (const [key, { url }] of Object.entries(this.index.textMap)) {
      if (!this.index.files[url]) delete this.index.textMap[key];
    }
  }

  private forget(url: string): void {
    this.totalBytes -= this.index.files[url].bytes;
    delete this.index.files[url];
  }

  getEntry(url: string): CachedAudio | null {
    const entry = this.index.files[url];
    if (!entry) return null;
    const file = this.addressOf(entry.file);
    if (fileStore.fileExists(file)) return { file, bytes: entry.bytes };
    this.forget(url);
    this.scheduleWrite();
    return null;
  }

  put(url: string, audio: Uint8Array): CachedAudio {
    const name = cacheFileName(url);
    const file = this.addressOf(name);
    fileStore.writeBytes(file, audio);
    const bytes = audio.length;
    this.totalBytes += bytes - (this.index.files[url]?.bytes ?? 0);
    this.index.files[url] = { file: name, bytes, lastPlayedAt: Date.now() };
    this.evictIfNeeded();
    this.scheduleWrite();
    return { file, bytes };
  }

  /** Isn't worth a write of its own. */
  touch(url: string): void {
    const entry = this.index.files[url];
    if (entry) entry.lastPlayedAt = Date.now();
  }

  remove(url: string): void {
    if (!this.index.files[url]) return;
    this.deleteEntry(url, 'Failed to delete audio cache file');
    this.scheduleWrite();
  }

  private deleteEntry(url: string, failureMessage: string): void {
    try {
      fileStore.deleteFile(this.addressOf(this.index.files[url].file));
    } catch (error) {
      audioLogger.warn(failureMessage, { url: url.slice(-60), error: failureText(error, 120) });
    }
    this.forget(url);
  }

  private evictIfNeeded(): void {
    if (this.totalBytes <= AUDIO_CACHE_MAX_BYTES) return;
    const oldestFirst = Object.entries(this.index.files).sort(
      ([, one], [, other]) => one.lastPlayedAt - other.lastPlayedAt,
    );
    for (const [url] of oldestFirst) {
      if (this.totalBytes <= BYTES_AFTER_EVICTION) return;
      this.deleteEntry(url, 'Failed to evict audio cache file');
    }
  }

  getTextEntry(key: string): TextEntry | null {
    return this.index.textMap[key] ?? null;
  }

  setTextEntry(key: string, url: string): void {
    this.index.textMap[key] = { url, fetchedAt: Date.now() };
    this.scheduleWrite();
  }

  /** The one file for audio that comes without an address. It isn't created here. */
  playbackTempFile(extension: 'mp3' | 'wav'): string {
    return this.addressOf(PLAYBACK_FILE + extension);
  }

  async clear(): Promise<void> {
    await fileStore.whenReady();
    this.cancelWrite();
    this.ready = false;
    this.readyPromise = null;
    this.index = emptyIndex();
    this.totalBytes = 0;
    for (const directory of [this.directory, this.legacyDirectory]) {
      try {
        fileStore.deleteDirectory(directory);
      } catch (error) {
        audioLogger.error('Failed to delete audio cache directory', {
          uri: directory.slice(-40),
          error: failureText(error, 120),
        });
        throw error;
      }
    }
    fileStore.createDirectory(this.directory);
    this.ready = true;
  }

  /** What the cache takes on the device, its index included. */
  async getSizeBytes(): Promise<number> {
    await fileStore.whenReady();
    return fileStore.directorySize(this.directory) + fileStore.directorySize(this.legacyDirectory);
  }

  /** Later changes join a pending write, which doesn't wait any longer for them. */
  private scheduleWrite(): void {
    this.writeTimer ??= setTimeout(() => void this.flush(), WRITE_DELAY_MS);
  }

  private cancelWrite(): void {
    if (this.writeTimer) clearTimeout(this.writeTimer);
    this.writeTimer = null;
  }

  private async flush(): Promise<void> {
    if (fileStore.takeForeignChange(this.indexFile)) await this.takeInForeignEntries();
    this.flushNow();
  }

  /** What another tab has stored since: files that no index names are deleted at the next start. */
  private async takeInForeignEntries(): Promise<void> {
    try {
      const { files, textMap } = parseIndex(await fileStore.readText(this.indexFile));
      for (const [url, entry] of Object.entries(files)) {
        if (this.index.files[url] || !fileStore.fileExists(this.addressOf(entry.file))) continue;
        this.index.files[url] = entry;
        this.totalBytes += entry.bytes;
      }
      this.index.textMap = { ...textMap, ...this.index.textMap };
    } catch (error) {
      audioLogger.warn('Failed to read the audio cache index of another tab', {
        error: failureText(error, 120),
      });
    }
  }

  flushNow(): void {
    this.cancelWrite();
    try {
      const newIndex = this.addressOf(NEW_INDEX_FILE);
      fileStore.writeText(newIndex, JSON.stringify(this.index));
      fileStore.moveFile(newIndex, this.indexFile);
    } catch (error) {
      audioLogger.error('Failed to write audio cache index', { error: failureText(error, 120) });
    }
  }
}

export const audioCache = new AudioCache();
