/**
 * The one place where the app makes sound. A newer request, or a stop, overtakes what plays or loads: each raises
 * `playGeneration`, and a request whose generation has passed ends quietly at its next step.
 */
import { NativeAudioModule } from '@/platform/audioPlayer/audioPlayer';
import { isPlaybackRefused } from '@/platform/audioPlayer/playbackRefused';
import { failureText } from '@/platform/failures';
import { fileStore } from '@/platform/fileStore/fileStore';
import { performanceNow } from '@/platform/performanceClock/performanceClock';

import { ApiError } from '../apiErrors';
import { audioLogger } from '../telemetry/loggers';
import { audioCache } from './audioCache';
import { AudioSession, PLATFORM, safeStop } from './audioSession';
import { AudioSources, type ResolvedAudio, type VoiceOptions } from './audioSources';
import { showDailyLimit } from './dailyLimit';
import { planPlayback } from './playbackTimes';

export type { VoiceOptions } from './audioSources';

export interface LastPlayed {
  url: string;
  text?: string;
}

export interface UrlPlaybackOptions {
  speed?: number;
  text?: string;
}

interface PlaybackRequest {
  generation: number;
  playNum: number;
  startedAt: number;
  /** What it set `lastPlayed` to. */
  played?: LastPlayed;
}

interface Track {
  label: string;
  file: string;
  cached: boolean;
  speed?: number;
}

const MIN_DATA_BYTES = 100;
const SESSION_GLITCHES = ['returned false', 'play() called before load', 'Audio session activation failed'];

function now(): number {
  return performanceNow() ?? Date.now();
}

function isSessionGlitch(error: unknown): boolean {
  return SESSION_GLITCHES.some((words) => failureText(error).includes(words));
}

function shortLabel(label: string): string {
  return label.startsWith('url:') ? label.slice(-44) : label.slice(0, 30);
}

export class AudioService {
  playGeneration = 0;
  /** Null while no request runs. */
  playbackRequestGeneration: number | null = null;
  lastPlayed: LastPlayed | null = null;
  playCount = 0;
  cancelActivePlayback: (() => void) | null = null;

  private readonly session = new AudioSession();
  private readonly sources = new AudioSources((generation) => this.isPlayActive(generation));

  // Generations

  getPlayGeneration(): number {
    return this.playGeneration;
  }

  isPlayActive(generation: number): boolean {
    return generation === this.playGeneration;
  }

  isPlaybackInProgress(): boolean {
    return this.playbackRequestGeneration === this.playGeneration;
  }

  private nextPlayGeneration(): number {
    return ++this.playGeneration;
  }

  private beginPlaybackRequest(): number {
    const generation = this.nextPlayGeneration();
    this.playbackRequestGeneration = generation;
    return generation;
  }

  private endPlaybackRequest(generation: number): void {
    if (this.playbackRequestGeneration === generation) this.playbackRequestGeneration = null;
  }

  private abortActivePlayback(): void {
    this.cancelActivePlayback?.();
    this.cancelActivePlayback = null;
  }

  // Playing

  async play(text: string, speed?: number, voice: VoiceOptions = {}): Promise<void> {
    try {
      await this.runRequest((request) => this.playText(request, text, speed, voice));
    } catch (error) {
      if (!(error instanceof ApiError) || !error.isDailyLimitExceeded) throw error;
      showDailyLimit(error);
    }
  }

  async playFromUrl(url: string, options: UrlPlaybackOptions = {}): Promise<void> {
    if (!url) throw new Error('Audio URL is required');
    await this.runRequest((request) => this.playUrl(request, url, options));
  }

  async playFromBase64(data: string, format = 'wav'): Promise<void> {
    await this.runRequest((request) => this.playData(request, data, format));
  }

  private async runRequest(steps: (request: PlaybackRequest) => Promise<void>): Promise<void> {
    const generation = this.beginPlaybackRequest();
    const request: PlaybackRequest = { generation, playNum: 0, startedAt: 0 };
    this.lastPlayed = null;
    this.session.interruptLease();
    try {
      this.abortActivePlayback();
      await safeStop();
      request.playNum = ++this.playCount;
      request.startedAt = now();
      await steps(request);
    } catch (error) {
      // A request that fails late must not take away what a newer one played.
      if (this.lastPlayed === request.played) this.lastPlayed = null;
      throw error;
    } finally {
      this.endPlaybackRequest(generation);
    }
  }

  private setLastPlayed(request: PlaybackRequest, played: LastPlayed): void {
    request.played = played;
    this.lastPlayed = played;
  }

  private async playText(
    request: PlaybackRequest,
    text: string,
    speed: number | undefined,
    voice: VoiceOptions,
  ): Promise<void> {
    const { generation, playNum } = request;
    const shownText = text.slice(0, 30);
    audioLogger.info('play()', {
      text: shownText,
      playNum,
      platform: PLATFORM,
      speed: speed ?? 1,
      voiceName: voice.voiceName,
      gender: voice.gender,
    });
    if (!this.isPlayActive(generation)) return;
    await this.session.ensureAudioMode();
    if (!this.isPlayActive(generation)) return;
    await audioCache.ensureReady();
    if (!this.isPlayActive(generation)) return;
    const audio = await this.sources.resolveTextAudio(text, voice, generation);
    if (!audio || !this.isPlayActive(generation)) return;
    if (audio.url) this.setLastPlayed(request, { url: audio.url, text });
    audioLogger.debug('Cache resolved', {
      text: shownText,
      file: audio.file.slice(-30),
      cached: audio.cached,
      playNum,
    });
    const track: Track = { label: text, file: audio.file, cached: audio.cached, speed };
    try {
      await this.attemptPlayback(request, track);
    } catch (error) {
      await this.retryText(request, track, audio, error);
    }
  }

  /** A glitch of the audio session costs one more attempt, a cached file that doesn't play one more download. */
  private async retryText(
    request: PlaybackRequest,
    track: Track,
    { url, cached }: ResolvedAudio,
    firstFailure: unknown,
  ): Promise<void> {
    const { generation, playNum } = request;
    const text = track.label.slice(0, 30);
    let failure = firstFailure;
    if (!this.isPlayActive(generation) || isPlaybackRefused(failure)) throw failure;

    if (isSessionGlitch(failure)) {
      audioLogger.warn('Playback session glitch — reconfigure and retry', {
        text,
        error: failureText(failure, 80),
        playNum,
      });
      this.session.invalidate();
      await this.session.ensureAudioMode();
      if (!this.isPlayActive(generation)) return;
      try {
        await this.attemptPlayback(request, track);
        audioLogger.info('Session-reconfigure retry succeeded', { text, playNum });
        return;
      } catch (error) {
        const isFileToBlame = cached && url && !isPlaybackRefused(error);
        if (!isFileToBlame || !this.isPlayActive(generation)) throw error;
        failure = error;
      }
    } else if (!cached || !url) {
      audioLogger.error('Fresh audio failed to play', { text, error: failureText(failure, 100), playNum });
      throw failure;
    }

    audioLogger.warn('Cached playback failed, invalidating cache for retry', {
      text,
      error: failureText(failure, 80),
      playNum,
    });
    audioCache.remove(url);
    const { file } = await this.sources.downloadUrlToCache(url);
    if (!this.isPlayActive(generation)) return;
    audioLogger.info('Retry with fresh download', { text, playNum });
    await this.attemptPlayback(request, { ...track, file, cached: false });
    audioLogger.info('Retry succeeded', { text, playNum });
  }

  private async playUrl(
    request: PlaybackRequest,
    url: string,
    { speed, text }: UrlPlaybackOptions,
  ): Promise<void> {
    const { generation, playNum } = request;
    audioLogger.info('playFromUrl()', {
      url: url.slice(0, 80),
      playNum,
      platform: PLATFORM,
      speed: speed ?? 1,
    });
    await audioCache.ensureReady();
    if (!this.isPlayActive(generation)) return;
    const entry = audioCache.getEntry(url);
    const { file } = entry ?? (await this.sources.downloadUrlToCache(url));
    if (!this.isPlayActive(generation)) return;
    audioCache.touch(url);
    this.setLastPlayed(request, { url, text });
    await this.session.ensureAudioMode();
    if (!this.isPlayActive(generation)) return;

    const track: Track = { label: `url:${url}`, file, cached: entry !== null, speed };
    try {
      await this.attemptPlayback(request, track);
    } catch (error) {
      const isFileToBlame = track.cached && !isPlaybackRefused(error) && !isSessionGlitch(error);
      if (!isFileToBlame || !this.isPlayActive(generation)) throw error;
      audioLogger.warn('Cached playback failed, downloading again', {
        url: url.slice(-60),
        error: failureText(error, 80),
        playNum,
      });
      const fresh = await this.sources.downloadUrlToCache(url);
      if (!this.isPlayActive(generation)) return;
      await this.attemptPlayback(request, { ...track, file: fresh.file, cached: false });
    }
  }

  private async playData(request: PlaybackRequest, data: string, format: string): Promise<void> {
    const { generation, playNum } = request;
    audioLogger.info('playFromBase64()', { format, playNum, platform: PLATFORM });
    await audioCache.ensureReady();
    if (!this.isPlayActive(generation)) return;

    const file = audioCache.playbackTempFile(format === 'wav' ? 'wav' : 'mp3');
    const deleteFile = (failureMessage: string) => {
      try {
        fileStore.deleteFile(file);
      } catch (error) {
        audioLogger.warn(failureMessage, { error: failureText(error, 100) });
      }
    };
    try {
      fileStore.writeBase64(file, data);
    } catch (error) {
      audioLogger.error('playFromBase64: failed to write temp file', { error: failureText(error, 200) });
      deleteFile('playFromBase64: cleanup after write fail');
      throw new Error(`Failed to write audio data: ${failureText(error, 100)}`);
    }
    const size = fileStore.fileSize(file);
    if (size < MIN_DATA_BYTES) {
      audioLogger.warn('playFromBase64: data too small', { size });
      deleteFile('playFromBase64: cleanup failed');
      throw new Error('Audio data too small to play');
    }
    await this.session.ensureAudioMode();
    if (!this.isPlayActive(generation)) return;
    try {
      await this.attemptPlayback(request, { label: `voice:${playNum}`, file, cached: true });
    } finally {
      // A newer request may already have its own audio under the same name.
      if (this.playbackRequestGeneration === generation) deleteFile('playFromBase64: temp cleanup failed');
    }
  }

  /** Resolves when the track has ended, or when the request was overtaken. */
  private async attemptPlayback(
    { generation, playNum, startedAt }: PlaybackRequest,
    { label, file, cached, speed: askedSpeed }: Track,
  ): Promise<void> {
    const text = shortLabel(label);
    const { duration } = await NativeAudioModule.load(file);
    if (!this.isPlayActive(generation)) return;
    if (askedSpeed !== undefined && askedSpeed !== 1) {
      try {
        await NativeAudioModule.setRate(askedSpeed);
      } catch (error) {
        audioLogger.warn('setRate failed, continuing at 1.0x', {
          speed: askedSpeed,
          error: failureText(error, 60),
        });
      }
      if (!this.isPlayActive(generation)) return;
    }
    const { speed, fallbackMs, timeoutMs } = planPlayback(duration, askedSpeed);

    await new Promise<void>((resolve, reject) => {
      let isSettled = false;
      let fallback: ReturnType<typeof setTimeout> | undefined;
      const subscriptions: { remove(): void }[] = [];
      const settle = (finish: () => void) => {
        if (isSettled) return;
        isSettled = true;
        clearTimeout(timeout);
        clearTimeout(fallback);
        for (const subscription of subscriptions) subscription.remove();
        if (this.cancelActivePlayback === cancel) this.cancelActivePlayback = null;
        finish();
      };
      const cancel = () => settle(resolve);

      const timeout = setTimeout(() => {
        audioLogger.error('Playback timeout — native module fired no event', { text, playNum, timeoutMs });
        if (this.isPlayActive(generation)) this.nextPlayGeneration();
        settle(() => reject(new Error(`Playback timeout after ${timeoutMs}ms`)));
      }, timeoutMs);
      subscriptions.push(
        NativeAudioModule.addListener('onComplete', () => {
          const totalMs = Math.round(now() - startedAt);
          audioLogger.info('Play OK', { text, cached, totalMs, duration, playNum });
          settle(resolve);
        }),
        NativeAudioModule.addListener('onError', ({ message }) => {
          audioLogger.error('Native playback error', { text, message, playNum });
          settle(() => reject(new Error(message)));
        }),
      );
      this.cancelActivePlayback = cancel;

      const onStarted = () => {
        if (isSettled) return;
        if (!this.isPlayActive(generation)) return settle(resolve);
        if (fallbackMs !== null) {
          fallback = setTimeout(() => {
            audioLogger.warn('Playback duration fallback — native module fired no complete event', {
              text: label.slice(0, 30),
              playNum,
              duration,
              speed,
              fallbackMs,
            });
            settle(resolve);
          }, fallbackMs);
        }
        audioLogger.info('Native play()', { text, duration, speed, cached, playNum });
      };
      NativeAudioModule.play().then(onStarted, (error: unknown) => settle(() => reject(error)));
    });
  }

  // Stopping and the audio session

  async stop(): Promise<void> {
    const generation = this.nextPlayGeneration();
    this.abortActivePlayback();
    this.session.invalidate();
    await safeStop();
    if (this.isPlayActive(generation)) await this.session.deactivate();
  }

  remove(): void {
    this.stop().catch(() => {}); // logged where it failed
  }

  private async silence(): Promise<void> {
    this.nextPlayGeneration();
    this.abortActivePlayback();
    await safeStop();
  }

  /** For the return to the foreground, where other apps may have taken the session. */
  async warmup(): Promise<void> {
    if (this.session.sessionLeased) {
      audioLogger.info('Warmup skipped: audio session leased to listen mode');
      return;
    }
    audioLogger.debug('Warmup called', { platform: PLATFORM });
    await this.silence();
    await this.session.renewAudioMode();
    audioLogger.debug('Warmup complete');
  }

  /** After a recording. The next playback still configures the session anew. */
  restorePlaybackSession(): Promise<boolean> {
    return this.session.restore();
  }

  /**
   * Lends the session to the listening player, which is told when another sound begins meanwhile. Returns the function
   * that ends the lease.
   */
  leaseSession(onInterrupted: () => void = () => {}): () => void {
    return this.session.lease(onInterrupted);
  }

  /** To be called by whoever prepared, started or stopped a recording. */
  invalidateAudioMode(): void {
    this.session.invalidate();
  }

  /** Moves with every change of the session, by which a recorder sees that its preparation is spent. */
  getSessionEpoch(): number {
    return this.session.sessionEpoch;
  }

  // Cache and sources

  getLastPlayed(): LastPlayed | null {
    return this.lastPlayed;
  }

  prefetch(text: string, voice?: VoiceOptions): Promise<void> {
    return this.sources.prefetch(text, voice);
  }

  prefetchFromUrl(url: string): Promise<void> {
    return this.sources.prefetchFromUrl(url);
  }

  prefetchFromCdnUrls(urls: Record<string, string>): Promise<void> {
    return this.sources.prefetchFromCdnUrls(urls);
  }

  /** The caller has waited for the audio cache before. */
  ensureCachedFile(url: string): Promise<string> {
    return this.sources.ensureCachedFile(url);
  }

  getCacheSizeBytes(): Promise<number> {
    return audioCache.getSizeBytes();
  }

  async clearCache(): Promise<void> {
    await this.stop();
    this.sources.forgetDownloads();
    this.lastPlayed = null;
    await audioCache.clear();
  }

  async resetAndDiagnose(): Promise<void> {
    audioLogger.info('=== Audio Reset & Diagnose ===', { platform: PLATFORM, playCount: this.playCount });
    await this.silence();
    await this.clearCache();
    this.playCount = 0;
    await this.session.renewAudioMode();
    audioLogger.info('Audio reset complete — cache cleared');
  }
}

export const audioService = new AudioService();
