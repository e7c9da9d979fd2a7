import { assetAddress } from '@/platform/assetAddress';
import { listeningAudio } from '@/platform/listeningPlayer/listeningPlayer';
import type { ListeningPlayer, ListeningStatus } from '@/platform/listeningPlayer/types';
import { audioService } from '@/services/audio/audioService';
import { listenLogger } from '@/services/telemetry';

import type { ListenSegment } from '../segments';
import { useListenSessionStore } from './listenSessionStore';
import type { ListenSession } from './session';

/** A step that doesn't start gets one more push, then counts as failed; so does one that stands still. */
const KICK_AFTER_MS = 1_500;
const STALLED_AFTER_MS = 8_000;

const SILENCE_FILES: Record<number, () => number> = {
  600: () => require('../../../../assets/audio/silence-600.wav'),
  800: () => require('../../../../assets/audio/silence-800.wav'),
  1500: () => require('../../../../assets/audio/silence-1500.wav'),
  3000: () => require('../../../../assets/audio/silence-3000.wav'),
};

export function silenceSource(ms: number): Promise<string> {
  const file = SILENCE_FILES[ms];
  if (!file) throw new Error(`There is no silence of ${ms} ms`);
  const address = assetAddress(file());
  return address.startsWith('http') ? audioService.ensureCachedFile(address) : Promise.resolve(address);
}

/** With them on the device a session goes on without a connection. */
export function prefetchSilences(): Promise<unknown> {
  return Promise.all(Object.keys(SILENCE_FILES).map((ms) => silenceSource(Number(ms))));
}

/** How the log names a recording. */
const audioKey = ({ url }: ListenSegment) => url && (/([^/?#]*)(?:[?#].*)?$/.exec(url)?.[1] ?? null);

export type SegmentFailure =
  | { kind: 'download' | 'player'; error: unknown }
  | { kind: 'unplayable' | 'stalled' };

interface PlaybackEvents {
  onFinished(): void;
  onFailed(failure: SegmentFailure): void;
  /** By another app, a headset or the lock screen. */
  onPausedOutside(): void;
  onResumedOutside(): void;
  /** The browser waits for a tap. */
  onRefused(): void;
}

/** Plays the steps of a word one by one, and notices when one doesn't. */
export class SegmentPlayback {
  player: ListeningPlayer | null = null;

  /** Numbers: of the step that was asked for last, the one that the player holds, and the one that ended last. */
  private segmentToken = 0;
  private replacedToken = 0;
  private finishedToken = 0;

  private segmentStarted = false;
  private segmentReplacedAt: number | null = null;
  private segmentKicked = false;
  private lastPositionS = 0;
  private lastPositionAt = 0;

  constructor(
    private readonly session: ListenSession,
    private readonly events: PlaybackEvents,
  ) {}

  open(): ListeningPlayer {
    const player = listeningAudio.createPlayer();
    player.addListener('status', (status) => this.onPlaybackStatus(status));
    player.addListener('refused', () => {
      if (this.player === player) this.events.onRefused();
    });
    this.player = player;
    return player;
  }

  close(): void {
    this.player?.clearLockScreen();
    this.player?.remove();
    this.player = null;
    this.forgetStart();
  }

  /** A step was asked for that the player doesn't hold yet. */
  get isWaiting(): boolean {
    return this.replacedToken !== this.segmentToken;
  }

  get hasFinished(): boolean {
    return this.finishedToken === this.segmentToken;
  }

  /** The next one to play, but not now. */
  hold(): void {
    this.segmentToken++;
    this.forgetStart();
  }

  async playSegmentSource(segment: ListenSegment): Promise<void> {
    const { signal } = this.session.generation;
    const token = ++this.segmentToken;
    const isLatest = () => token === this.segmentToken && !signal.aborted;
    this.forgetStart();
    const source = { segment: token, audio: audioKey(segment), silenceMs: segment.silenceMs };
    listenLogger.debug('Listen segment download start', source);
    let file: string;
    try {
      file = await (segment.url === null
        ? silenceSource(segment.silenceMs!)
        : audioService.ensureCachedFile(segment.url));
    } catch (error) {
      if (isLatest()) this.events.onFailed({ kind: 'download', error });
      return;
    }
    const { status, index, segmentIndex } = useListenSessionStore.getState();
    listenLogger.debug('Listen segment download done', {
      segment: token,
      latest: this.segmentToken,
      isCurrent: !signal.aborted,
      status,
      hasPlayer: this.player !== null,
    });
    // A learner who paused meanwhile hears it when they go on.
    if (!isLatest() || !this.player || status !== 'playing') return;
    listenLogger.debug('Listen segment start', { index, segmentIndex, ...source });
    try {
      this.player.replace(file);
      this.replacedToken = token;
      this.player.setRate(segment.rate);
      this.player.play();
    } catch (error) {
      this.events.onFailed({ kind: 'player', error });
      return;
    }
    this.lastPositionS = 0;
    this.noteStart();
  }

  /** Goes on with the step that the player holds. */
  resume(): void {
    if (!this.segmentStarted) this.noteStart();
    this.noteProgress();
    this.playOn();
  }

  /** An iPhone's player refuses while the learner is on the phone. */
  private playOn(): boolean {
    try {
      this.player?.play();
      return true;
    } catch (error) {
      this.events.onFailed({ kind: 'player', error });
      return false;
    }
  }

  pause(): void {
    this.player?.pause();
  }

  /** Time that passes without a step playing is no standstill. */
  noteProgress(): void {
    this.lastPositionAt = Date.now();
  }

  /** Whether the learner has been hearing something since the last look. Reports a step that stands still. */
  checkProgress(): boolean {
    const now = Date.now();
    if (this.segmentStarted) return !this.stalled(now);
    const waited = this.segmentReplacedAt === null ? 0 : now - this.segmentReplacedAt;
    if (waited >= KICK_AFTER_MS && !this.segmentKicked && this.player?.paused) {
      this.segmentKicked = true;
      this.logStall('kick');
      if (!this.playOn()) return false;
    }
    if (waited >= STALLED_AFTER_MS) {
      this.logStall('never_started');
      this.events.onFailed({ kind: 'stalled' });
    } else this.noteProgress();
    return false;
  }

  private forgetStart(): void {
    this.segmentStarted = false;
    this.segmentReplacedAt = null;
  }

  private noteStart(): void {
    this.segmentReplacedAt = Date.now();
    this.segmentKicked = false;
    this.noteProgress();
  }

  private stalled(now: number): boolean {
    if (!this.player) return false;
    const { currentTime } = this.player.status;
    if (currentTime !== this.lastPositionS) {
      this.lastPositionS = currentTime;
      this.lastPositionAt = now;
      return false;
    }
    if (now - this.lastPositionAt < STALLED_AFTER_MS) return false;
    this.logStall('no_progress');
    this.events.onFailed({ kind: 'stalled' });
    return true;
  }

  private logStall(kind: 'kick' | 'never_started' | 'no_progress'): void {
    const { index, segmentIndex } = useListenSessionStore.getState();
    listenLogger.warn('Listen stalled', { kind, index, segmentIndex, ...this.player?.status });
  }

  private onPlaybackStatus(status: ListeningStatus): void {
    const store = useListenSessionStore.getState();
    const position = { index: store.index, segmentIndex: store.segmentIndex };
    const isOpen = !this.isWaiting && !this.hasFinished;
    if (status.didJustFinish) {
      listenLogger.debug('Listen segment finish event', {
        segment: this.segmentToken,
        replaced: this.replacedToken,
        finished: this.finishedToken,
      });
      if (!isOpen) return;
      this.finishedToken = this.segmentToken;
      this.forgetStart();
      listenLogger.debug('Listen segment finished', position);
      this.events.onFinished();
      return;
    }
    if (isOpen && status.playbackState === 'failed') {
      this.events.onFailed({ kind: 'unplayable' });
      return;
    }
    const isPaused = this.player?.paused ?? true;
    if (status.playing) {
      // What an older step still plays says nothing about the one that is on its way.
      if (isOpen) this.segmentStarted = true;
      if (store.status === 'ended') this.pause();
      else if (store.status === 'paused' && store.error === null && !isPaused) {
        listenLogger.info('Listen resumed externally', position);
        this.events.onResumedOutside();
      }
    } else if (
      this.segmentStarted &&
      status.timeControlStatus === 'paused' &&
      isPaused &&
      store.status === 'playing'
    ) {
      listenLogger.info('Listen paused externally', position);
      this.events.onPausedOutside();
    }
  }
}
