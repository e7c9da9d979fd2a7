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
let hasClearedOldFiles = false;

/** Starts and stops take turns: two starts at once would leave a microphone open that no stop knows of. */
let lastStep: Promise<unknown> = Promise.resolve();

function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const result = lastStep.then(step, step);
  lastStep = result;
  return result;
}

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

async function end(): Promise<RecordingResultFile> {
  const stoppedAt = Date.now();
  const ended = recording;
  recording = null;
  try {
    await microphone.close();
  } catch (error) {
    throw recorderError('STOP_ERROR', failureText(error));
  }
  return ended ? store(ended, stoppedAt) : NO_RECORDING;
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

  start: () => inTurn(begin),
  stop: () => inTurn(end),
  addListener: (name, listener) => events.addListener(name, listener),
};
