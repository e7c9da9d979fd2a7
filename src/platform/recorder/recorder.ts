import { EventEmitter } from 'expo';

import { failureText } from '../failures';
import { fileStore } from '../fileStore/fileStore';
import { microphone } from './microphone';
import { joinSamples, measure, resample, toWavFile } from './pcm';
import { type Recorder, recorderError, type RecorderEvents, type RecordingResultFile } from './types';

export type { Recorder, RecordingResultFile } from './types';

const SAMPLE_RATE = 16_000;

interface Recording {
  chunks: Float32Array[];
  sampleRate: number;
  requestedAt: number;
  startedAt: number;
  firstBufferDelayMs: number;
}

const events = new EventEmitter<RecorderEvents>();
let recording: Recording | null = null;
let starting: Promise<void> = Promise.resolve();
let hasClearedOldFiles = false;

function recordingsDirectory(): string {
  return `${fileStore.cacheDirectory}recordings/`;
}

/** Files of an earlier run belong to nobody: their screens are gone. */
async function clearOldFiles(): Promise<void> {
  if (hasClearedOldFiles) return;
  hasClearedOldFiles = true;
  await fileStore.whenReady();
  fileStore.deleteDirectory(recordingsDirectory());
}

async function begin(): Promise<void> {
  await clearOldFiles();
  recording = null;
  await microphone.close();
  const now = Date.now();
  const current: Recording = {
    chunks: [],
    sampleRate: SAMPLE_RATE,
    requestedAt: now,
    startedAt: now,
    firstBufferDelayMs: -1,
  };
  await microphone.open((samples, sampleRate) => {
    if (current.chunks.length === 0) current.firstBufferDelayMs = Date.now() - current.requestedAt;
    current.chunks.push(samples);
    current.sampleRate = sampleRate;
    if (recording === current) {
      events.emit('onDurationUpdate', { durationMs: Date.now() - current.startedAt });
    }
  });
  current.startedAt = Date.now();
  recording = current;
}

function store({ chunks, sampleRate, startedAt, firstBufferDelayMs }: Recording, stoppedAt: number) {
  const samples = resample(joinSamples(chunks), sampleRate, SAMPLE_RATE);
  const fileUri = `${recordingsDirectory()}${stoppedAt}.wav`;
  fileStore.writeBytes(fileUri, toWavFile(samples, SAMPLE_RATE));
  return {
    fileUri,
    durationMs: stoppedAt - startedAt,
    pcmDurationMs: Math.round((samples.length / SAMPLE_RATE) * 1000),
    pcmBytes: samples.length * 2,
    firstBufferDelayMs,
    ...measure(samples, SAMPLE_RATE),
  };
}

const NO_RECORDING: RecordingResultFile = {
  fileUri: '',
  durationMs: 0,
  pcmDurationMs: 0,
  pcmBytes: 0,
  firstBufferDelayMs: -1,
  leadingVoiceMs: -1,
  first250Rms: 0,
  overallRms: 0,
  peak: 0,
};

export const NativeRecorderModule: Recorder = {
  requestPermission: () => microphone.requestPermission(),
  prepare: () => microphone.prepare(),

  start() {
    starting = begin();
    return starting;
  },

  async stop() {
    await starting.catch(() => {}); // its own caller hears of it
    const stoppedAt = Date.now();
    const ended = recording;
    recording = null; // at once: a second stop meanwhile must not store the same sound again
    try {
      await microphone.close();
    } catch (error) {
      throw recorderError('STOP_ERROR', failureText(error));
    }
    return ended ? store(ended, stoppedAt) : NO_RECORDING;
  },

  addListener: (name, listener) => events.addListener(name, listener),
};
