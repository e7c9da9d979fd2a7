import { NativeAudioModule } from '@/platform/audioPlayer/audioPlayer';
import { failureText } from '@/platform/failures';
import { withTimeout } from '@/platform/withTimeout';

import { audioLogger } from '../telemetry/loggers';

/** What the log calls every platform. */
export const PLATFORM = 'android';

const STOP_TIMEOUT_MS = 2_000;

/** A player that doesn't answer fails the caller: nothing could be played over it. */
export async function safeStop(): Promise<void> {
  const stopping = NativeAudioModule.stop().catch((error: unknown) => {
    audioLogger.warn('NativeAudioModule.stop() threw', { error: failureText(error, 60) });
  });
  await withTimeout(stopping, STOP_TIMEOUT_MS, () => {
    audioLogger.error('NativeAudioModule.stop() timed out', { timeoutMs: STOP_TIMEOUT_MS });
    return new Error(`NativeAudioModule.stop() timed out after ${STOP_TIMEOUT_MS}ms`);
  });
}

/** The device's one audio session, which playback shares with the recorder and the listening player. */
export class AudioSession {
  /** Raised by every attempt to configure or deactivate the session. */
  sessionEpoch = 0;
  /** The listening player holds the session. */
  sessionLeased = false;
  /** Called when another sound takes it. */
  private onInterrupted: () => void = () => {};
  /** Known to be configured for playback. */
  private _audioModeValid = false;

  invalidate(): void {
    this._audioModeValid = false;
  }

  private async configurePlaybackSession(): Promise<void> {
    try {
      await NativeAudioModule.configureSession(true);
    } finally {
      this.sessionEpoch++;
    }
  }

  async ensureAudioMode(): Promise<void> {
    if (!this._audioModeValid) await this.renewAudioMode();
  }

  /** Also when it seems configured: another app may have taken the session. */
  async renewAudioMode(): Promise<void> {
    audioLogger.debug('Configuring native audio session', { platform: PLATFORM });
    try {
      await this.configurePlaybackSession();
    } catch (error) {
      audioLogger.error('Audio session configuration failed', {
        platform: PLATFORM,
        error: failureText(error, 100),
      });
      throw new Error(`Audio session failed: ${failureText(error, 80)}`);
    }
    this._audioModeValid = true;
    audioLogger.debug('Audio session configured');
  }

  async deactivate(): Promise<void> {
    // An overtaken request may have finished its set-up since the stop began.
    this.invalidate();
    audioLogger.debug('Deactivating audio session (explicit stop)');
    try {
      await NativeAudioModule.deactivateSession();
    } catch (error) {
      audioLogger.warn('Audio session deactivation failed', { error: failureText(error, 100) });
    } finally {
      this.sessionEpoch++;
    }
  }

  /** Leaves the session marked as not configured, so that the next playback makes sure of it. */
  async restore(): Promise<boolean> {
    try {
      await this.configurePlaybackSession();
    } catch (error) {
      audioLogger.error('Failed to restore playback session after recording', {
        platform: PLATFORM,
        error: failureText(error, 100),
      });
      return false;
    }
    audioLogger.info('Playback session restored after recording', { platform: PLATFORM });
    return true;
  }

  lease(onInterrupted: () => void): () => void {
    this.sessionLeased = true;
    this.onInterrupted = onInterrupted;
    return () => {
      this.sessionLeased = false;
      this.onInterrupted = () => {};
    };
  }

  interruptLease(): void {
    this.onInterrupted();
  }
}
