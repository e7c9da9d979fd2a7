/** What a recording is like, beside its file. Times in milliseconds, levels from 0 to 1. */
export interface RecordingResultFile {
  fileUri: string;
  /** From the start to the stop. */
  durationMs: number;
  /** The sound that arrived meanwhile; less than `durationMs` when some was lost. */
  pcmDurationMs: number;
  pcmBytes: number;
  /** How long the microphone took to deliver its first sound, -1 when none came. */
  firstBufferDelayMs: number;
  /** When somebody began to speak, -1 when nobody did. */
  leadingVoiceMs: number;
  first250Rms: number;
  overallRms: number;
  peak: number;
}

export type RecorderEvents = { onDurationUpdate: (event: { durationMs: number }) => void };

/**
 * Records 16 kHz mono WAV files with 16 bits a sample. Failures carry a `code`: "ERR_UNAVAILABLE" where there is no
 * microphone, "PERMISSION_DENIED", "STOP_ERROR".
 */
export interface Recorder {
  requestPermission(): Promise<{ granted: boolean; canAskAgain: boolean }>;
  /** Readies what a start needs, without listening yet. */
  prepare(): Promise<void>;
  start(): Promise<void>;
  /** Without a recording it only resets the recorder; the result then has no file. */
  stop(): Promise<RecordingResultFile>;
  addListener<Name extends keyof RecorderEvents>(
    name: Name,
    listener: RecorderEvents[Name],
  ): { remove(): void };
}

export type OnSamples = (samples: Float32Array, sampleRate: number) => void;

/** What a platform has to offer for a recorder. Samples are mono, from -1 to 1, at whatever rate it has. */
export interface Microphone {
  requestPermission(): Promise<{ granted: boolean; canAskAgain: boolean }>;
  prepare(): Promise<void>;
  open(onSamples: OnSamples): Promise<void>;
  /** Resolves once the last samples have been handed over. Does nothing when it isn't open. */
  close(): Promise<void>;
}

export function recorderError(code: string, message: string): Error {
  return Object.assign(new Error(message), { code });
}
