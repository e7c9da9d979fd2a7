/**
 * Plays listening sessions, one at a time. Screens call it and read `useListenSessionStore`. Its parts: the steps of a
 * word (segmentPlayback), the queue's windows (queueWindows), what is played of each word (wordUnits), and the reports of
 * the time listened (progressReports).
 */
import { i18n } from '@/locales/i18n';
import { NativeAudioModule } from '@/platform/audioPlayer/audioPlayer';
import { createLatest } from '@/platform/latest';
import { listeningAudio } from '@/platform/listeningPlayer/listeningPlayer';
import type { NowPlaying, RemoteCommand } from '@/platform/listeningPlayer/types';
import { getWebBase } from '@/platform/serverAddress';
import { audioCache } from '@/services/audio/audioCache';
import { audioService } from '@/services/audio/audioService';
import {
  listenLogger,
  trackListenEnded,
  trackListenProgress,
  trackListenStarted,
} from '@/services/telemetry';
import { userChangeSlot } from '@/stores/userChange';
import { loadFailureText } from '@/ui/states/useFailureText';

import { fetchListenQueue } from '../api';
import { errorCodeOf, isListenCursorNotFound } from '../listenErrors';
import { type SleepTimer, useListenSettingsStore } from '../listenSettingsStore';
import { expandUnit, type ListenSegment } from '../segments';
import type { ListenSource, ListenUnit } from '../types';
import { KeepAlive } from './keepAlive';
import { rangeOf, useListenSessionStore, type WindowDirection } from './listenSessionStore';
import { ProgressReports } from './progressReports';
import { PROGRESS_WAIT_MS, QueueWindows } from './queueWindows';
import { prefetchSilences, type SegmentFailure, SegmentPlayback } from './segmentPlayback';
import { type FailedStep, ListenSession, newSessionId } from './session';
import { WordUnits } from './wordUnits';

export interface ListenStartOptions {
  source: ListenSource;
  /** Null for all of the learner's lists. */
  currentWordListId: string | null;
  shuffle: boolean;
  /** At the first word, not where the last session was. */
  fromStart: boolean;
}

type EndReason = 'user' | 'error' | 'finished' | 'empty_windows' | 'sleep_timer';

/** The way to another word, from the press on. A newer one overtakes it, and so does the end of the session. */
interface Move {
  signal: AbortSignal;
  /** How often the learner had paused. */
  pauses: number;
}

const TICK_MS = 1_000;
const REPORT_AFTER_MS = 15_000;
/** Below that a session's end is worth no report. */
const LEAST_REPORTED_MS = 1_000;
const MOST_SKIPPED_WORDS = 3;
const AUDIO_AHEAD = 2;
const MINUTE_MS = 60_000;

const store = () => useListenSessionStore.getState();

export class ListenPlayer {
  private readonly session = new ListenSession();
  private readonly keepAlive = new KeepAlive();
  private readonly progress = new ProgressReports(this.session);
  private readonly units = new WordUnits(this.session);
  private readonly windows = new QueueWindows(this.session, this.progress);
  private readonly playback = new SegmentPlayback(this.session, {
    onFinished: () => this.advanceSegment(),
    onFailed: (failure) => this.failSegment(failure),
    onPausedOutside: () => {
      this.notePause();
      void this.progress.flushProgress();
    },
    onResumedOutside: () => this.goOn(),
    onRefused: () => {
      if (store().status === 'playing') this.notePause();
    },
  });

  private releaseAudioSession: (() => void) | null = null;
  /** The next session waits for the last one's release. */
  private audioSessionReleased: Promise<void> = Promise.resolve();
  private lockScreenActive = false;

  private segments: ListenSegment[] = [];
  private readonly switchToken = createLatest();
  private pauses = 0;
  private skippedWords = 0;

  private ticker: ReturnType<typeof setInterval> | undefined;
  private lastTickAt = 0;
  private playedMsTotal = 0;
  private wordsCompleted = 0;
  private endedTracked = false;
  private lastError: { stage: FailedStep['stage']; code: string } | null = null;

  private sleepTimer: ReturnType<typeof setTimeout> | undefined;
  private sleepsAt: number | null = null;
  private unsubscribeSettings: (() => void) | null = null;

  constructor() {
    useListenSessionStore.subscribe(({ status }, before) => {
      if (status !== before.status) this.keepAlive.sync(status);
    });
  }

  // The session

  async start(options: ListenStartOptions): Promise<void> {
    if (this.playback.player) {
      const stopped = this.stop();
      const later = this.session.generation.signal;
      await stopped;
      if (later.aborted) return;
    }
    const signal = this.session.generation.begin();
    this.session.sessionActive = true;
    try {
      await this.runStart(options, signal);
    } catch (error) {
      if (!signal.aborted) this.teardown();
      throw error;
    }
  }

  private async runStart(options: ListenStartOptions, signal: AbortSignal): Promise<void> {
    const { source, currentWordListId, shuffle, fromStart } = options;
    store().setStatus('loading');
    store().setError(null);
    const scope = currentWordListId ?? 'all';
    Object.assign(this.session, { sessionId: newSessionId(), scope, source, shuffle });
    // A last report that failed has given its seconds back: they belong to the session before.
    this.progress.playedMsSinceReport = 0;

    await audioService.stop();
    if (signal.aborted) return;
    await this.audioSessionReleased;
    if (signal.aborted) return;
    // Two voices at once are none.
    this.releaseAudioSession = audioService.leaseSession(() => void this.pause());
    await listeningAudio.setSessionActive(true);
    if (signal.aborted) return;
    await listeningAudio.configureSession();
    if (signal.aborted) return;
    await audioCache.ensureReady();
    if (signal.aborted) return;
    const player = this.playback.open();
    player.addListener('remoteCommand', (command) => void this.onRemoteCommand(command));

    const page = await fetchListenQueue(this.windows.queueParams(fromStart));
    if (signal.aborted) return;
    this.windows.beginRange();
    store().begin({ source, scope, total: page.total, ...rangeOf(page) });
    this.startTicker();
    this.armSleepTimer(useListenSettingsStore.getState().sleepTimer);
    this.unsubscribeSettings = useListenSettingsStore.subscribe(({ sleepTimer }, before) => {
      if (sleepTimer !== before.sleepTimer) this.armSleepTimer(sleepTimer);
    });
    if (page.items.length === 0) {
      store().setStatus('ended');
      this.armSleepTimer('off');
      return;
    }
    trackListenStarted({
      source,
      scope: currentWordListId === null ? 'all' : 'book',
      shuffle,
      queueSize: page.items.length,
      resume: page.resumed,
      settings: useListenSettingsStore.getState().settings,
    });
    await this.switchToWord(0, false);
  }

  async stop(): Promise<void> {
    this.session.generation.begin();
    this.switchToken.cancel();
    this.playback.pause();
    if (this.session.sessionActive && store().status !== 'ended') {
      this.trackEnded(this.session.failedStep ? 'error' : 'user');
    }
    // Before the teardown, which forgets the word.
    const report =
      this.progress.playedMsSinceReport >= LEAST_REPORTED_MS ? this.progress.flushProgress() : null;
    this.teardown();
    if (report) await this.progress.withTimeout(report, PROGRESS_WAIT_MS);
  }

  /** Another person is signed in, or nobody: a last report would count for them. */
  forgetUser(): void {
    this.progress.endSession();
    void this.stop();
  }

  private teardown(): void {
    this.session.sessionActive = false;
    clearInterval(this.ticker);
    this.armSleepTimer('off');
    this.unsubscribeSettings?.();
    this.unsubscribeSettings = null;
    this.playback.close();
    if (this.releaseAudioSession) {
      this.releaseAudioSession();
      this.releaseAudioSession = null;
      this.audioSessionReleased = this.returnAudioSession();
    }
    this.keepAlive.endSession();
    this.progress.endSession();
    this.units.endSession();
    this.windows.endSession();
    this.session.failedStep = null;
    this.session.pendingIndex = null;
    this.lockScreenActive = false;
    this.segments = [];
    this.playedMsTotal = 0;
    this.wordsCompleted = 0;
    this.endedTracked = false;
    this.lastError = null;
    this.skippedWords = 0;
    store().reset();
  }

  /** Other apps may sound again, and the app's other sounds mix with them. */
  private async returnAudioSession(): Promise<void> {
    try {
      await listeningAudio.setSessionActive(false);
      await NativeAudioModule.configureSession(true);
      listenLogger.info('Listen audio session released', { platform: 'android' });
    } catch (error) {
      listenLogger.error('Listen audio session release failed', { code: errorCodeOf(error) });
    }
    audioService.invalidateAudioMode();
  }

  private async finishSession(reason: 'finished' | 'sleep_timer'): Promise<void> {
    this.switchToken.cancel();
    this.session.pendingIndex = null;
    this.playback.pause();
    const isAsleep = reason === 'sleep_timer';
    if (isAsleep) store().sleep();
    store().setStatus('ended');
    this.armSleepTimer('off');
    if (isAsleep) useListenSettingsStore.getState().setSleepTimer('off');
    const recorded = reason === 'finished' && store().hasMore ? 'empty_windows' : reason;
    this.trackEnded(recorded);
    const { signal } = this.session.generation;
    await this.progress.flushProgress();
    if (recorded === 'finished' && !signal.aborted) await this.progress.reportCompleted();
  }

  private trackEnded(reason: EndReason): void {
    if (this.endedTracked) return;
    this.endedTracked = true;
    const failure = reason === 'error' ? this.lastError : null;
    trackListenEnded({
      reason,
      secondsPlayed: Math.round(this.playedMsTotal / 1000),
      wordsCompleted: this.wordsCompleted,
      source: this.session.source,
      errorStage: failure?.stage,
      errorCode: failure?.code,
    });
  }

  private armSleepTimer(value: SleepTimer): void {
    clearTimeout(this.sleepTimer);
    this.sleepsAt = value === 'off' ? null : Date.now() + value * MINUTE_MS;
    if (value === 'off') return;
    this.sleepTimer = setTimeout(() => void this.finishSession('sleep_timer'), value * MINUTE_MS);
  }

  // Pausing

  async pause(): Promise<void> {
    if (store().status !== 'playing') return;
    this.notePause();
    this.playback.pause();
    await this.progress.flushProgress();
  }

  private notePause(): void {
    this.pauses++;
    store().setStatus('paused');
  }

  resume(): void {
    if (store().status !== 'paused') return;
    // Another sound of the app may have changed it.
    listeningAudio.configureSession().catch((error: unknown) => {
      listenLogger.warn('Listen audio mode failed', { code: errorCodeOf(error) });
    });
    const { failedStep } = this.session;
    if (!failedStep) {
      this.goOn();
      return;
    }
    store().setError(null);
    this.session.failedStep = null;
    if (failedStep.stage === 'segment') this.playSegment(store().segmentIndex);
    else if (failedStep.stage === 'unit') {
      store().setStatus('loading');
      void this.switchToWord(failedStep.index, false);
    } else if (failedStep.direction === 'previous') void this.previous();
    else void this.advanceWord();
  }

  private goOn(): void {
    this.lastTickAt = Date.now();
    // The step was still on its way when the learner paused.
    if (this.playback.isWaiting) {
      this.playSegment(store().segmentIndex);
      return;
    }
    store().setStatus('playing');
    if (this.playback.hasFinished) this.advanceSegment();
    else this.playback.resume();
  }

  /** The session waits until the learner tries again, which begins with the step that failed. */
  private pauseOnPlaybackError(failedStep: FailedStep, error: unknown, message = messageOf(error)): void {
    if (store().status === 'ended') return;
    const { stage } = failedStep;
    const code = errorCodeOf(error);
    listenLogger.warn('Listen playback failed', { stage, code });
    this.playback.pause();
    this.session.failedStep = failedStep;
    this.lastError = { stage, code };
    store().setError(message);
    store().setStatus('paused');
    void this.progress.flushProgress();
  }

  private failSegment(failure: SegmentFailure): void {
    const step = { stage: 'segment' } as const;
    if (failure.kind === 'download') {
      // Browsers and phones name the cause in words for developers.
      this.pauseOnPlaybackError(step, failure.error, i18n.t('common:networkCheckRetry'));
    } else if (failure.kind === 'player') {
      this.pauseOnPlaybackError(step, failure.error, i18n.t('listen:player.errors.segmentLoad'));
    } else if (failure.kind === 'stalled') {
      this.pauseOnPlaybackError(step, i18n.t('listen:player.errors.stalled'));
    } else {
      // The next try downloads it anew.
      const url = store().currentSegment?.url;
      if (url) audioCache.remove(url);
      this.pauseOnPlaybackError(step, i18n.t('listen:player.errors.segmentLoad'));
    }
  }

  // From word to word

  async next(): Promise<void> {
    const { queue, index } = store();
    if (queue.length > 0) await this.advanceWord(this.session.pendingIndex ?? index, true);
  }

  async previous(): Promise<void> {
    const { queue, index, hasPrevious, prevBeforeWordId } = store();
    if (queue.length === 0) return;
    const target = (this.session.pendingIndex ?? index) - 1;
    if (target >= 0 || !hasPrevious || prevBeforeWordId === null) {
      await this.switchToWord(Math.max(0, target));
      return;
    }
    const move = this.beginMove();
    const { indexShift } = this.session;
    this.session.pendingIndex = target;
    try {
      await this.windows.loadWindow('previous');
    } catch (error) {
      if (move.signal.aborted) return;
      this.session.pendingIndex = null;
      await this.recoverWindow(error, 'previous', move);
      return;
    }
    const { pendingIndex } = this.session;
    if (move.signal.aborted || pendingIndex === null) return;
    if (this.session.indexShift !== indexShift) {
      await this.switchToWord(Math.max(0, pendingIndex), true, move);
      return;
    }
    this.session.pendingIndex = null;
    listenLogger.warn('Listen previous found no earlier word');
    // The current word plays on, unless it came to its end meanwhile.
    if (this.playback.hasFinished && store().status === 'playing') await this.advanceWord();
  }

  async jumpTo(index: number): Promise<void> {
    await this.switchToWord(index);
  }

  loadAdjacent(direction: WindowDirection): Promise<void> {
    return this.windows.loadAdjacent(direction);
  }

  private beginMove(): Move {
    return { signal: this.switchToken.begin(), pauses: this.pauses };
  }

  /** Whoever paused while a word was on its way hears it when they go on. */
  private isHeld({ pauses }: Move): boolean {
    return pauses !== this.pauses && store().status === 'paused';
  }

  private async switchToWord(target: number, report = true, move = this.beginMove()): Promise<void> {
    const item = store().queue[target];
    if (!item) return;
    const shiftBefore = this.session.indexShift;
    if (report) void this.progress.flushProgress();
    this.session.pendingIndex = target;
    listenLogger.debug('Listen switch word start', { index: target });
    let unit: ListenUnit | null;
    try {
      unit = await this.units.ensureUnit(item, target);
    } catch (error) {
      if (move.signal.aborted) return;
      this.session.pendingIndex = null;
      const index = target + this.session.indexShift - shiftBefore;
      this.pauseOnPlaybackError({ stage: 'unit', index }, error);
      return;
    }
    listenLogger.debug('Listen switch word unit ready', {
      index: target,
      isCurrent: !move.signal.aborted,
      hasUnit: unit !== null,
    });
    if (move.signal.aborted) return;
    this.session.pendingIndex = null;
    const index = target + this.session.indexShift - shiftBefore;
    if (unit) this.playWord(unit, index, move);
    else await this.skipWord(index, move);
  }

  private playWord(unit: ListenUnit, index: number, move: Move): void {
    this.skippedWords = 0;
    this.segments = expandUnit(unit, useListenSettingsStore.getState().settings);
    store().setIndex(index);
    this.updateLockScreen(unit, index);
    if (this.isHeld(move)) {
      store().setSegment(0, this.segments[0]);
      this.playback.hold();
    } else this.playSegment(0);
    if (!this.keepAlive.keepAliveHeld) this.keepAlive.sync(store().status);
    this.prefetchAhead().catch((error: unknown) => {
      listenLogger.warn('Listen prefetch failed', { code: errorCodeOf(error) });
    });
  }

  /** The server has nothing for the word. */
  private async skipWord(index: number, move: Move): Promise<void> {
    this.skippedWords++;
    listenLogger.warn('Listen unit missing, skipping word', { index, count: this.skippedWords });
    if (this.skippedWords > MOST_SKIPPED_WORDS) {
      this.pauseOnPlaybackError({ stage: 'unit', index }, i18n.t('listen:player.errors.noUnits'));
    } else await this.advanceWord(index, true, move);
  }

  /** To the word after that one, in this window or the next; then from the beginning, or to the end. */
  private async advanceWord(from = store().index, report = true, move = this.beginMove()): Promise<void> {
    const { queue, hasMore, nextAfterWordId } = store();
    if (from + 1 < queue.length) await this.switchToWord(from + 1, report, move);
    else if (hasMore && nextAfterWordId !== null) await this.playNextWindow(move);
    else if (useListenSettingsStore.getState().settings.loop) await this.openWindow(true, 'next', move);
    else await this.finishSession('finished');
  }

  private async playNextWindow(move: Move): Promise<void> {
    const { length } = store().queue;
    const { indexShift } = this.session;
    void this.progress.flushProgress();
    this.showLoading(move);
    try {
      await this.windows.loadWindow('more');
    } catch (error) {
      if (!move.signal.aborted) await this.recoverWindow(error, 'next', move);
      return;
    }
    if (move.signal.aborted) return;
    const firstNew = length + this.session.indexShift - indexShift;
    if (firstNew < store().queue.length) await this.switchToWord(firstNew, false, move);
    else await this.finishSession('finished');
  }

  /** The word at the window's edge has left the queue: the session goes on with a new window. */
  private async recoverWindow(error: unknown, direction: 'previous' | 'next', move: Move): Promise<void> {
    if (!isListenCursorNotFound(error)) {
      this.pauseOnPlaybackError({ stage: 'window', direction }, error);
      return;
    }
    listenLogger.warn('Listen window cursor not found, reopening', {
      direction: direction === 'next' ? 'more' : direction,
    });
    await this.openWindow(false, direction, move);
  }

  /** Takes the place of the whole queue, and plays its first word. */
  private async openWindow(fromStart: boolean, direction: 'previous' | 'next', move: Move): Promise<void> {
    this.showLoading(move);
    // The server begins the new window at the word that was reported last.
    await this.progress.withTimeout(this.progress.flushProgress(), PROGRESS_WAIT_MS);
    if (move.signal.aborted) return;
    try {
      const page = await fetchListenQueue(this.windows.queueParams(fromStart));
      if (move.signal.aborted) return;
      this.windows.beginRange();
      store().replaceWindow(rangeOf(page));
      if (page.items.length === 0) await this.windows.loadWindow('more');
    } catch (error) {
      if (!move.signal.aborted) this.pauseOnPlaybackError({ stage: 'window', direction }, error);
      return;
    }
    if (move.signal.aborted) return;
    if (store().queue.length === 0) await this.finishSession('finished');
    else await this.switchToWord(0, false, move);
  }

  private showLoading(move: Move): void {
    if (!this.isHeld(move)) store().setStatus('loading');
  }

  private async prefetchAhead(): Promise<void> {
    const { index } = store();
    const audio = this.prefetchAudio(index + 1, index + AUDIO_AHEAD).catch((error: unknown) => {
      listenLogger.warn('Listen audio prefetch failed', { code: errorCodeOf(error) });
    });
    await Promise.all([audio, this.units.prefetchUnits()]);
  }

  /** Also what the settings switch off: they may change. */
  private async prefetchAudio(from: number, to: number): Promise<void> {
    const addresses = store()
      .queue.slice(from, to + 1)
      .map((item) => this.units.freshUnit(item))
      .filter((unit) => unit !== null)
      .flatMap(({ audio, example }) => [
        audio.word,
        audio.meaning,
        ...(example ? [audio.example, audio.translation] : []),
      ]);
    await Promise.all([
      prefetchSilences(),
      ...[...new Set(addresses)].map((address) => audioService.ensureCachedFile(address)),
    ]);
  }

  // From step to step

  private playSegment(index: number): void {
    const segment = this.segments[index];
    store().setSegment(index, segment);
    store().setError(null);
    this.session.failedStep = null;
    store().setStatus('playing');
    void this.playback.playSegmentSource(segment);
  }

  private advanceSegment(): void {
    const { status, segmentIndex, startOrdinal, index, queue } = store();
    if (status !== 'playing') return;
    // Phones may stop the app's timers behind a locked screen.
    if (Date.now() - this.lastTickAt > 2 * TICK_MS) this.countPlayed();
    if (this.sleepsAt !== null && Date.now() >= this.sleepsAt) {
      void this.finishSession('sleep_timer');
      return;
    }
    if (segmentIndex + 1 < this.segments.length) {
      this.playSegment(segmentIndex + 1);
      return;
    }
    trackListenProgress({ index: startOrdinal + index, origin: queue[index]?.origin });
    this.wordsCompleted++;
    // The learner is on the way to another word already.
    if (this.session.pendingIndex === null) void this.advanceWord();
  }

  private startTicker(): void {
    this.lastTickAt = Date.now();
    clearInterval(this.ticker);
    this.ticker = setInterval(() => this.tick(), TICK_MS);
  }

  private tick(): void {
    if (store().status !== 'playing') this.playback.noteProgress();
    else if (this.playback.checkProgress()) {
      this.countPlayed();
      return;
    }
    this.lastTickAt = Date.now();
  }

  /** The time since it was last counted. */
  private countPlayed(): void {
    const now = Date.now();
    const elapsed = now - this.lastTickAt;
    this.lastTickAt = now;
    this.playedMsTotal += elapsed;
    this.progress.playedMsSinceReport += elapsed;
    if (this.progress.playedMsSinceReport >= REPORT_AFTER_MS) void this.progress.flushProgress();
  }

  // The lock screen

  private updateLockScreen({ thai, meaning }: ListenUnit, index: number): void {
    const { player } = this.playback;
    if (!player) return;
    const { startOrdinal, total } = store();
    const progress = i18n.t('listen:player.progress', { current: startOrdinal + index, total });
    const nowPlaying: NowPlaying = {
      title: thai,
      artist: `${meaning} · ${progress}`,
      albumTitle: `Velmarion ${i18n.t('listen:title')}`,
      artworkUrl: `${getWebBase()}/icons/icon-512x512.png`,
    };
    if (this.lockScreenActive) player.updateLockScreen(nowPlaying);
    else player.showOnLockScreen(nowPlaying);
    this.lockScreenActive = true;
  }

  private async onRemoteCommand(command: RemoteCommand): Promise<void> {
    const { status, index } = store();
    listenLogger.info('Listen remote command', {
      command,
      status,
      pendingIndex: this.session.pendingIndex,
      index,
    });
    if (status !== 'playing' && status !== 'paused') return;
    this.keepAlive.acquire(status);
    await (command === 'nextTrack' ? this.next() : this.previous());
    this.keepAlive.sync(store().status);
  }
}

const messageOf = (error: unknown) => loadFailureText(i18n.getFixedT(null, 'common'), error);

export const listenPlayer = new ListenPlayer();
userChangeSlot.add(() => listenPlayer.forgetUser());
