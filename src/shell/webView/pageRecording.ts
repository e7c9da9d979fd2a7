import { failureText } from '@/platform/failures';
import { fileStore } from '@/platform/fileStore/fileStore';
import { NativeRecorderModule, type RecordingResultFile } from '@/platform/recorder/recorder';
import { audioService } from '@/services/audio/audioService';
import { getPostHog } from '@/services/telemetry';

import type { CallPage } from './pageAudio';

/** A file with fewer bytes holds no sound. */
const MIN_RECORDING_BYTES = 200;

function track(event: string, properties?: Record<string, unknown>): void {
  getPostHog()?.capture(event, properties);
}

function deleteFile(address: string): void {
  try {
    fileStore.deleteFile(address);
  } catch (error) {
    track('webview_recording_cleanup_failed', { error: failureText(error, 200) });
  }
}

/** Records for a page. Each stop gives the page either the recording or one error text. */
export class PageRecording {
  private pendingStart: Promise<void> | null = null;
  private active = false;
  /** Counts what ends a start that is still asking for the microphone: a stop, or the end of the page. */
  private stops = 0;

  constructor(private callPage: CallPage) {}

  private fail(phase: 'start' | 'stop' | 'read', error: unknown): void {
    const text = failureText(error, 200);
    track('webview_recording_error', { error: text, phase });
    this.callPage('__VELMARION_RECORDING_ERROR__', text);
  }

  async start(): Promise<void> {
    track('webview_recording_start');
    const { stops } = this;
    try {
      const { granted } = await NativeRecorderModule.requestPermission();
      if (!granted) {
        track('webview_recording_error', { error: 'permission_denied' });
        this.callPage('__VELMARION_RECORDING_ERROR__', 'Permission denied');
        return;
      }
      await audioService.stop();
      if (stops !== this.stops) return;
      await this.startRecorder();
      this.active = true;
      audioService.invalidateAudioMode();
      track('webview_recording_started');
    } catch (error) {
      audioService.invalidateAudioMode();
      this.fail('start', error);
    }
  }

  private async startRecorder(): Promise<void> {
    const start = NativeRecorderModule.start();
    this.pendingStart = start;
    try {
      await start;
    } finally {
      if (this.pendingStart === start) this.pendingStart = null;
    }
  }

  async stop(): Promise<void> {
    track('webview_recording_stop');
    this.stops += 1;
    await this.pendingStart?.catch(() => {}); // `start` has told the page
    let file: RecordingResultFile;
    try {
      file = await NativeRecorderModule.stop();
    } catch (error) {
      this.fail('stop', error);
      return;
    } finally {
      this.active = false;
      audioService.invalidateAudioMode();
    }
    try {
      await this.handOver(file);
    } catch (error) {
      this.fail('read', error);
    }
  }

  /** Without a recording there is no file: to the page that is an empty one. */
  private async handOver({ fileUri, durationMs }: RecordingResultFile): Promise<void> {
    const recording = fileUri ? await fileStore.readBase64(fileUri) : '';
    if (fileUri) deleteFile(fileUri);
    const base64Length = recording.length;
    if (Math.round(base64Length * 0.75) < MIN_RECORDING_BYTES) {
      track('webview_recording_error', { error: 'empty_recording', base64Length });
      this.callPage('__VELMARION_RECORDING_ERROR__', 'Recording is empty — microphone may not be accessible');
      return;
    }
    track('webview_recording_complete', { durationMs, base64Length });
    this.callPage('__VELMARION_RECORDING_RESULT__', recording, 'wav', durationMs);
  }

  /** The page is gone: nobody waits for what was recorded. */
  close(): void {
    this.stops += 1;
    const discard = () =>
      NativeRecorderModule.stop().then(
        ({ fileUri }) => void (fileUri && deleteFile(fileUri)),
        () => {},
      );
    if (this.pendingStart) this.pendingStart.then(discard, discard);
    else if (this.active) void discard();
    this.active = false;
  }
}
