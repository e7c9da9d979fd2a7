import type { RecordingResultFile } from '@/platform/recorder/types';

import { analyse, headRmsProfile, RECORDER_SAMPLE_RATE } from './wavSamples';

/** One measured recording. Times in milliseconds, levels from 0 to 1; -1 where the recorder didn't say. */
export interface RecorderTestResult {
  firstFrameDelayMs: number;
  /** From the press until the recorder had started. */
  startLatencyMs: number;
  /** From the press to the release. */
  wallClockMs: number;
  pcmDurationMs: number;
  /** The share of the sound that is missing; NaN where that can't be told. */
  dropRate: number;
  /** -1 when nobody spoke. */
  leadingVoiceMs: number;
  headRms: number[];
  peak: number;
  rms: number;
  fileUri: string;
  bytes: number;
}

type StoppedRecording = Pick<RecordingResultFile, 'fileUri'> & Partial<RecordingResultFile>;

function dropRateOf(wallClockMs: number, firstFrameDelayMs: number, pcmDurationMs: number): number {
  const expectedMs = wallClockMs - firstFrameDelayMs;
  if (pcmDurationMs <= 0 || firstFrameDelayMs < 0 || expectedMs <= 0) return NaN;
  return 1 - pcmDurationMs / expectedMs;
}

export function toResult(
  stopped: StoppedRecording,
  times: { startLatencyMs: number; wallClockMs: number },
  samples: Float32Array,
): RecorderTestResult {
  const { fileUri, firstBufferDelayMs = -1, pcmDurationMs = -1, pcmBytes = -1 } = stopped;
  return {
    ...times,
    ...analyse(samples, RECORDER_SAMPLE_RATE),
    headRms: headRmsProfile(samples, RECORDER_SAMPLE_RATE),
    firstFrameDelayMs: firstBufferDelayMs,
    pcmDurationMs,
    dropRate: dropRateOf(times.wallClockMs, firstBufferDelayMs, pcmDurationMs),
    fileUri,
    bytes: pcmBytes,
  };
}

export const dropText = (dropRate: number): string =>
  Number.isNaN(dropRate) ? 'n/a' : `${(100 * dropRate).toFixed(1)}%`;

/** In columns, so that the lines of several recordings can be compared. */
export function consoleLine(result: RecorderTestResult): string {
  const column = (ms: number) => `${String(ms).padStart(4)}ms`;
  return [
    `[REC] head100ms=[${result.headRms.map((level) => level.toFixed(4)).join(' ')}]`,
    `leadingVoice=${column(result.leadingVoiceMs)}`,
    `firstFrame=${column(result.firstFrameDelayMs)}`,
    `startLatency=${column(result.startLatencyMs)}`,
    `wall=${result.wallClockMs}ms`,
    `pcm=${result.pcmDurationMs}ms`,
    `drop=${dropText(result.dropRate)}`,
    `peak=${result.peak.toFixed(3)}`,
    `rms=${result.rms.toFixed(4)}`,
    `bytes=${result.bytes}`,
  ].join(' ');
}
