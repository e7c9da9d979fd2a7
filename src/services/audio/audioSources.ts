/** Finds or fetches the audio of a Thai text or an address: in the cache, on the media origin, from text-to-speech. */
import { failureText } from '@/platform/failures';
import { fileStore } from '@/platform/fileStore/fileStore';

import { apiClient } from '../apiClient';
import { wholeBody } from '../sendRequest';
import { trackCustomEvent } from '../telemetry/events';
import { audioLogger } from '../telemetry/loggers';
import { audioCache, type CachedAudio } from './audioCache';

export interface VoiceOptions {
  voiceName?: string;
  gender?: string;
}

interface TtsRequest extends VoiceOptions {
  text: string;
  gender: string;
  clientSideSpeed: true;
  format: 'url';
}

interface TtsReply {
  url?: string;
  /** base64 */
  audio?: string;
}

type AudioData = { kind: 'data'; base64: string };
type AudioFile = { kind: 'file'; url: string; file: string };
type TtsAnswer = { kind: 'url'; url: string } | AudioData;

interface TextMapping {
  url: string;
  audio: CachedAudio | null;
  fresh: boolean;
}

export interface ResolvedAudio {
  /** Absent when the server sent the audio itself. */
  url?: string;
  file: string;
  /** Whether it was on the device before this request. */
  cached: boolean;
}

const DEFAULT_VOICE = 'th-TH-PremwadeeNeural';
const DEFAULT_GENDER = 'female';
const MAPPING_FRESH_MS = 24 * 60 * 60 * 1000;
const DOWNLOAD_TIMEOUT_MS = 15_000;
const TTS_TIMEOUT_MS = 30_000;
/** Anything shorter is a truncated reply or an error page. */
const MIN_AUDIO_BYTES = 2_000;
const PARALLEL_DOWNLOADS = 6;

/** Texts in the default voice keep the key that older entries have. */
export function textKey(text: string, { voiceName, gender = DEFAULT_GENDER }: VoiceOptions = {}): string {
  return `${voiceName ?? (gender === DEFAULT_GENDER ? DEFAULT_VOICE : gender)}:${text}`;
}

/** Callers who ask for the same work while it runs get the same answer. */
function shareWork<Result>(
  running: Map<string, Promise<Result>>,
  key: string,
  start: () => Promise<Result>,
): Promise<Result> {
  const shared = running.get(key);
  if (shared) return shared;
  const work = start().finally(() => {
    if (running.get(key) === work) running.delete(key);
  });
  running.set(key, work);
  return work;
}

/** The time-out ends with the reply's status; a long body may take its time. */
export async function fetchWithTimeout(url: string, bypassHttpCache: boolean): Promise<Uint8Array> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), DOWNLOAD_TIMEOUT_MS);
  let response: Response;
  try {
    response = await fetch(url, {
      signal: abort.signal,
      credentials: 'omit',
      ...(bypassHttpCache && { cache: 'no-store' }),
    });
  } catch (error) {
    // Not in the platform's words: those pass for a playback that the learner interrupted.
    if (abort.signal.aborted) throw new Error(`Audio download timed out after ${DOWNLOAD_TIMEOUT_MS}ms`);
    throw error;
  } finally {
    clearTimeout(timer);
  }
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  const audio = new Uint8Array(await wholeBody(response.arrayBuffer()));
  // When the connection is lost, Android hands over what has come, as if it were all.
  if (audio.length < Number(response.headers.get('content-length')))
    throw new Error('Audio download broke off');
  return audio;
}

export function fetchTts(
  text: string,
  { voiceName, gender = DEFAULT_GENDER }: VoiceOptions,
): Promise<TtsReply> {
  const request: TtsRequest = { text, gender, voiceName, clientSideSpeed: true, format: 'url' };
  return apiClient.post<TtsReply>('/api/tts', request, { timeoutMs: TTS_TIMEOUT_MS });
}

export async function performDownload(url: string): Promise<CachedAudio> {
  let size = 0;
  for (const bypassHttpCache of [false, true]) {
    try {
      const audio = await fetchWithTimeout(url, bypassHttpCache);
      if (audio.length >= MIN_AUDIO_BYTES) return audioCache.put(url, audio);
      size = audio.length;
      audioLogger.warn('URL audio download truncated, retrying no-store', { url: url.slice(-60), size });
    } catch (error) {
      if (bypassHttpCache) throw error;
      audioLogger.warn('URL audio first download failed, retrying no-store', {
        url: url.slice(-60),
        error: failureText(error, 100),
      });
    }
  }
  throw new Error(`URL audio too small (${size} bytes)`);
}

export class AudioSources {
  urlDownloads = new Map<string, Promise<CachedAudio>>();
  textRefreshes = new Map<string, Promise<TtsAnswer>>();
  textRevalidations = new Map<string, Promise<void>>();

  /** `isActive` tells whether the playback request of a generation is still wanted. */
  constructor(private readonly isActive: (generation: number) => boolean) {}

  /** For an emptied cache: what still runs belongs to nobody. */
  forgetDownloads(): void {
    this.urlDownloads.clear();
    this.textRevalidations.clear();
  }

  downloadUrlToCache(url: string): Promise<CachedAudio> {
    return shareWork(this.urlDownloads, url, () => performDownload(url));
  }

  async ensureCachedFile(url: string): Promise<string> {
    return (audioCache.getEntry(url) ?? (await this.downloadUrlToCache(url))).file;
  }

  private async requestTextAudio(text: string, voice: VoiceOptions): Promise<TtsAnswer> {
    audioLogger.info('TTS API request', { text: text.slice(0, 30), ...voice });
    const { url, audio } = await fetchTts(text, voice);
    if (url) {
      audioCache.setTextEntry(textKey(text, voice), url);
      return { kind: 'url', url };
    }
    if (audio) return { kind: 'data', base64: audio };
    audioLogger.error('TTS API returned no audio data', { text: text.slice(0, 30) });
    throw new Error('TTS API returned no audio data');
  }

  private refreshTextAudio(text: string, voice: VoiceOptions): Promise<TtsAnswer> {
    return shareWork(this.textRefreshes, textKey(text, voice), () => this.requestTextAudio(text, voice));
  }

  /** Asks in the background whether a text still has the same audio. Never fails. */
  private revalidateTextAudio(text: string, currentUrl: string, voice: VoiceOptions): Promise<void> {
    const key = textKey(text, voice);
    return shareWork(this.textRevalidations, key, async () => {
      try {
        const { url } = await fetchTts(text, voice);
        if (!url) {
          audioLogger.warn('Background TTS revalidation returned no url', { text: text.slice(0, 30) });
          return;
        }
        if (url !== currentUrl) await this.downloadUrlToCache(url);
        audioCache.setTextEntry(key, url);
      } catch (error) {
        audioLogger.warn('Background TTS revalidation failed', {
          text: text.slice(0, 30),
          error: failureText(error, 120),
        });
      }
    });
  }

  private lookupTextMapping(text: string, voice: VoiceOptions): TextMapping | null {
    const entry = audioCache.getTextEntry(textKey(text, voice));
    if (!entry) return null;
    const fresh = Date.now() - entry.fetchedAt < MAPPING_FRESH_MS;
    const audio = audioCache.getEntry(entry.url);
    if (audio && !fresh) void this.revalidateTextAudio(text, entry.url, voice);
    return { url: entry.url, audio, fresh };
  }

  private async downloadAnswer(answer: TtsAnswer): Promise<AudioFile | AudioData> {
    if (answer.kind === 'data') return answer;
    return { kind: 'file', url: answer.url, file: (await this.downloadUrlToCache(answer.url)).file };
  }

  /** An address that no longer answers is replaced by a new one from text-to-speech. */
  private async downloadTextAudio(
    text: string,
    url: string,
    voice: VoiceOptions,
  ): Promise<AudioFile | AudioData> {
    try {
      return await this.downloadAnswer({ kind: 'url', url });
    } catch (error) {
      audioLogger.warn(`CDN failed (${failureText(error, 60)}), regenerating via TTS`, {
        text: text.slice(0, 30),
      });
    }
    return this.downloadAnswer(await this.refreshTextAudio(text, voice));
  }

  /** Null when the playback request of that generation was overtaken. */
  async resolveTextAudio(
    text: string,
    voice: VoiceOptions,
    generation: number,
  ): Promise<ResolvedAudio | null> {
    const mapping = this.lookupTextMapping(text, voice);
    if (mapping?.audio) {
      audioCache.touch(mapping.url);
      return { url: mapping.url, file: mapping.audio.file, cached: true };
    }
    let audio: AudioFile | AudioData;
    if (mapping?.fresh) {
      audio = await this.downloadTextAudio(text, mapping.url, voice);
    } else {
      const answer = await this.refreshTextAudio(text, voice);
      if (!this.isActive(generation)) return null;
      audio = answer.kind === 'data' ? answer : await this.downloadTextAudio(text, answer.url, voice);
    }
    if (!this.isActive(generation)) return null;
    if (audio.kind === 'data') return { file: this.writeTemporaryAudio(audio.base64), cached: false };
    return { url: audio.url, file: audio.file, cached: false };
  }

  private writeTemporaryAudio(base64: string): string {
    const file = audioCache.playbackTempFile('mp3');
    fileStore.writeBase64(file, base64);
    const fileSize = fileStore.fileSize(file);
    if (fileSize >= MIN_AUDIO_BYTES) return file;
    try {
      fileStore.deleteFile(file);
    } catch {
      // The next recording is written over it.
    }
    audioLogger.error('TTS API returned audio too small', {
      base64Length: base64.length,
      estimatedSize: Math.floor((base64.length * 3) / 4),
      fileSize,
      minRequired: MIN_AUDIO_BYTES,
    });
    throw new Error(`TTS audio too small (${fileSize} bytes), likely corrupted`);
  }

  async prefetch(text: string, voice: VoiceOptions = {}): Promise<void> {
    if (!text) return;
    const shownText = text.slice(0, 30);
    try {
      await audioCache.ensureReady();
      const mapping = this.lookupTextMapping(text, voice);
      if (mapping?.audio) {
        audioLogger.info('Prefetch hit (cached)', { text: shownText, size: mapping.audio.bytes });
        return;
      }
      if (mapping?.fresh) {
        await this.downloadUrlToCache(mapping.url);
        audioLogger.info('Prefetch done', { text: shownText, url: mapping.url.slice(-60) });
        return;
      }
      audioLogger.info('Prefetch start', { text: shownText });
      const answer = await this.refreshTextAudio(text, voice);
      if (answer.kind === 'data') {
        audioLogger.warn('Prefetch: TTS API returned no url', { text: shownText });
        return;
      }
      const { bytes } = await this.downloadUrlToCache(answer.url);
      audioLogger.info('Prefetch done', { text: shownText, size: bytes });
    } catch (error) {
      audioLogger.warn('Prefetch failed', { text: shownText, error: failureText(error, 120) });
    }
  }

  async prefetchFromUrl(url: string): Promise<void> {
    if (!url) return;
    try {
      await audioCache.ensureReady();
      await this.ensureCachedFile(url);
    } catch (error) {
      audioLogger.warn('URL prefetch failed', { url: url.slice(-60), error: failureText(error, 120) });
    }
  }

  /** `urls` by the Thai text that each speaks. */
  async prefetchFromCdnUrls(urls: Record<string, string>): Promise<void> {
    await audioCache.ensureReady();
    const batch = { total: Object.keys(urls).length, downloaded: 0, skipped: 0, failed: 0 };
    const waiting = Object.values(urls).values();

    const takeUrls = async () => {
      for (const url of waiting) {
        if (audioCache.getEntry(url)) {
          batch.skipped++;
          continue;
        }
        try {
          await this.downloadUrlToCache(url);
          batch.downloaded++;
        } catch (error) {
          batch.failed++;
          audioLogger.debug('Prefetch failed', { url: url.slice(-60), error: failureText(error, 60) });
        }
      }
    };
    await Promise.all(Array.from({ length: PARALLEL_DOWNLOADS }, takeUrls));

    audioLogger.info('Prefetch complete', batch);
    if (batch.failed === 0) return;
    audioLogger.warn('Prefetch incomplete', batch);
    try {
      trackCustomEvent('audio_prefetch_failed', batch);
    } catch (error) {
      console.warn('[safeTrack] capture failed:', 'audio_prefetch_failed', failureText(error, 60));
    }
  }
}
