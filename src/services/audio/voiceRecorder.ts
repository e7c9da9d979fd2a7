import { createStore } from 'zustand/vanilla';

import { failureCode, failureText, hasErrorCode } from '@/platform/failures';
import { createPlainPlayer, type PlainPlayer } from '@/platform/plainPlayer/plainPlayer';
import { NativeRecorderModule, type RecordingResultFile } from '@/platform/recorder/recorder';
import { recorderError } from '@/platform/recorder/types';

import { audioLogger } from '../telemetry/loggers';
import { audioService } from './audioService';
import { readRecordingAsBase64, releaseRecording } from './recordingFiles';

export interface RecorderState {
  isRecording: boolean;
  durationMs: number;
  permissionGranted: boolean;
  /** Whether the system will still ask the user. */
  canAskAgain: boolean;
  /** This device has no microphone for the app. */
  recordingUnavailable: boolean;
}

export interface RecordingResult {
  /** The whole WAV file in base64. */
  audioData: string;
  format: 'wav';
}

export type StartDiagnostic = 'PREWARM_BLOCKED' | 'PREWARM_RESET_FAILED';

const PREPARATION_LIMIT_MS = 600;
const PREPARATION_POLL_MS = 25;
/** Base64 characters; a shorter file holds next to no sound. */
const SHORT_RECORDING = 1_000;

/**
 * Recording and playback share one audio session. A preparation takes it for recording and holds only as long as the
 * audio service hasn't taken it back, which its session epoch tells.
 */
export class VoiceRecorder {
  readonly store = createStore<RecorderState>(() => ({
    isRecording: false,
    durationMs: 0,
    permissionGranted: false,
    canAskAgain: true,
    recordingUnavailable: false,
  }));

  private mounted = false;
  private prewarm: Promise<void> | null = null;
  private startInFlight: Promise<void> | null = null;
  /** A start that is still preparing when a stop comes doesn't begin any more. */
  private stops = 0;
  private prewarmedEpoch: number | null = null;
  private startDiagnostic: StartDiagnostic | null = null;
  private lastRecording: string | null = null;
  private replayPlayer: PlainPlayer | null = null;
  private durationUpdates: { remove(): void } | null = null;

  open(): void {
    this.mounted = true;
    this.durationUpdates = NativeRecorderModule.addListener('onDurationUpdate', ({ durationMs }) =>
      this.store.setState({ durationMs }),
    );
  }

  close(): void {
    this.mounted = false;
    const stopQuietly = () =>
      NativeRecorderModule.stop().then(
        ({ fileUri }) => discardRecording(fileUri),
        () => {},
      );
    if (this.startInFlight) this.startInFlight.then(stopQuietly, stopQuietly);
    else if (this.store.getState().isRecording) void stopQuietly();
    this.store.setState({ isRecording: false });
    this.durationUpdates?.remove();
    this.replayPlayer?.release();
    this.replayPlayer = null;
    discardRecording(this.lastRecording);
    this.lastRecording = null;
  }

  requestPermission = async (): Promise<boolean> => {
    try {
      const { granted, canAskAgain } = await NativeRecorderModule.requestPermission();
      this.store.setState({ permissionGranted: granted, canAskAgain, recordingUnavailable: false });
      if (!granted) audioLogger.warn('Recording permission denied', { canAskAgain });
      return granted;
    } catch (error) {
      if (hasErrorCode(error, 'ERR_UNAVAILABLE')) {
        this.store.setState({ permissionGranted: false, recordingUnavailable: true });
        audioLogger.info('Recording unavailable in this browser', { error: failureText(error) });
      } else {
        audioLogger.error('Failed to request recording permission', { error: failureText(error) });
      }
      return false;
    }
  };

  private isPrepared(): boolean {
    return this.prewarmedEpoch === audioService.getSessionEpoch();
  }

  private async prepare(): Promise<void> {
    try {
      await NativeRecorderModule.prepare();
      audioService.invalidateAudioMode();
      this.prewarmedEpoch = audioService.getSessionEpoch();
      audioLogger.debug('Recording session prewarmed');
    } catch (error) {
      this.prewarmedEpoch = null;
      audioLogger.warn('Recording prewarm failed; startRecording will init on demand', {
        error: failureText(error),
      });
    } finally {
      this.prewarm = null;
    }
  }

  prewarmRecording = async (): Promise<boolean> => {
    const { permissionGranted, isRecording } = this.store.getState();
    if (!permissionGranted || isRecording || this.prewarm || this.startInFlight) return false;
    if (audioService.isPlaybackInProgress()) return false;
    this.prewarm = this.prepare();
    await this.prewarm;
    return this.isPrepared();
  };

  /** Gives up after a while: a start with a fresh engine is better than none. */
  private async ensurePrepared(requestedAt: number): Promise<void> {
    while (!this.isPrepared()) {
      if (await this.prewarmRecording()) return;
      if (Date.now() - requestedAt >= PREPARATION_LIMIT_MS) return this.resetEngine();
      await new Promise((resolve) => setTimeout(resolve, PREPARATION_POLL_MS));
    }
  }

  private async resetEngine(): Promise<void> {
    const { permissionGranted, isRecording } = this.store.getState();
    audioLogger.warn('Recording prewarm blocked; resetting native engine before start', {
      blockedBy: {
        prewarming: this.prewarm !== null,
        recording: isRecording,
        startInFlight: this.startInFlight !== null,
        playback: audioService.isPlaybackInProgress(),
        permission: permissionGranted,
      },
    });
    this.startDiagnostic = 'PREWARM_BLOCKED';
    try {
      await NativeRecorderModule.stop();
      this.prewarmedEpoch = null;
    } catch (error) {
      this.startDiagnostic = 'PREWARM_RESET_FAILED';
      audioLogger.error('Recording engine reset failed; starting with a possibly stale engine', {
        error: failureText(error),
      });
    }
  }

  startRecording = async (): Promise<void> => {
    const requestedAt = Date.now();
    this.startDiagnostic = null;
    const { stops } = this;
    const waitedForPrewarm = this.prewarm !== null;
    const stoppedPlayback = audioService.isPlaybackInProgress();
    audioLogger.info('Recording start requested', { waitedForPrewarm, stoppedPlayback });
    if (stoppedPlayback) {
      await audioService.stop();
      await this.prewarmRecording();
    }
    await this.prewarm;
    await this.ensurePrepared(requestedAt);
    if (!this.mounted) {
      audioLogger.info('Recording start aborted: unmounted before native start');
      return;
    }
    if (stops !== this.stops) {
      audioLogger.info('Recording start aborted: stopped before native start');
      return;
    }

    this.store.setState({ durationMs: 0 });
    const start = NativeRecorderModule.start();
    this.startInFlight = start;
    try {
      await start;
    } catch (error) {
      this.handleRefusedStart(error);
      throw error;
    } finally {
      if (this.startInFlight === start) this.startInFlight = null;
      audioService.invalidateAudioMode();
    }
    if (!this.mounted) return;
    this.store.setState({ isRecording: true });
    audioLogger.info('Recording started', {
      preset: 'NativeRecorder',
      expectedFormat: 'PCM/WAV 16kHz mono 16-bit',
      startLatencyMs: Date.now() - requestedAt,
      waitedForPrewarm,
      stoppedPlayback,
    });
  };

  private handleRefusedStart(error: unknown): void {
    if (hasErrorCode(error, 'PERMISSION_DENIED')) {
      this.store.setState({ permissionGranted: false, canAskAgain: false });
      audioLogger.warn('Recording permission denied', { error: failureText(error) });
    }
    if (hasErrorCode(error, 'ERR_UNAVAILABLE')) this.store.setState({ recordingUnavailable: true });
  }

  private async stopEngine(): Promise<RecordingResultFile> {
    this.stops += 1;
    try {
      const stopped = await NativeRecorderModule.stop();
      audioService.invalidateAudioMode();
      if (!(await audioService.restorePlaybackSession())) {
        audioLogger.warn('Playback session not handed back after stop', {
          directPlaybackMayStillUseRecordingSession: true,
        });
      }
      return stopped;
    } catch (error) {
      audioService.invalidateAudioMode();
      // After this failure the session may still be recording: it is left alone.
      if (!hasErrorCode(error, 'STOP_ERROR') && !(await audioService.restorePlaybackSession())) {
        audioLogger.warn('Playback session not handed back after failed stop', {
          errorCode: failureCode(error) ?? 'UNKNOWN',
          directPlaybackMayStillUseRecordingSession: true,
        });
      }
      throw error;
    } finally {
      this.store.setState({ isRecording: false });
    }
  }

  stopRecording = async (): Promise<RecordingResult> => {
    const { fileUri: uri, ...figures } = await this.stopEngine();
    if (figures.pcmBytes === 0) {
      audioLogger.warn('Recording holds no sound at all', { ...figures, uri });
      discardRecording(uri);
      throw recorderError('NO_AUDIO_CAPTURED', 'No sound was recorded');
    }
    let audioData: string;
    try {
      audioData = await readRecordingAsBase64(uri);
    } catch (error) {
      audioLogger.error('Failed to read recording file', { uri, error: failureText(error) });
      throw error;
    }
    logRecording(uri, figures, audioData);
    this.keepForReplay(uri);
    return { audioData, format: 'wav' };
  };

  private keepForReplay(uri: string): void {
    if (!this.mounted) return discardRecording(uri);
    const previous = this.lastRecording;
    this.lastRecording = uri;
    if (previous && previous !== uri) {
      releaseRecording(previous, 'Failed to delete previous recording file');
    }
  }

  getStartDiagnostic = (): StartDiagnostic | null => this.startDiagnostic;

  playLastRecording = async (): Promise<void> => {
    const uri = this.lastRecording;
    if (!uri) {
      audioLogger.warn('No recording to play back');
      return;
    }
    if (!this.mounted) return;
    try {
      // Without an open session a phone's player is silent, and a word that was just stopped takes the session along.
      await audioService.warmup();
      if (!this.mounted) return;
      this.replayPlayer?.release();
      this.replayPlayer = createPlainPlayer(uri);
      this.replayPlayer.play();
      audioLogger.info('Playing back last recording', { uri });
    } catch (error) {
      audioLogger.error('Playback failed', { uri, error: failureText(error) });
    }
  };
}

/** Nobody is left to hear it once the screen has closed. */
function discardRecording(uri: string | null): void {
  if (uri) releaseRecording(uri, 'Failed to delete recording file on unmount');
}

function logRecording(uri: string, figures: Omit<RecordingResultFile, 'fileUri'>, audioData: string): void {
  const estimatedBytes = Math.round(audioData.length * 0.75);
  const record = {
    ...figures,
    base64Length: audioData.length,
    estimatedBytes,
    estimatedKB: Math.round((estimatedBytes / 1024) * 10) / 10,
    base64Prefix: audioData.slice(0, 20),
    isBase64PaddingValid: audioData.length % 4 === 0,
    uri,
  };
  if (audioData.length < SHORT_RECORDING) {
    audioLogger.warn('Recording audio too short — possibly empty', record);
  } else {
    audioLogger.info('Recording stopped', record);
  }
}
