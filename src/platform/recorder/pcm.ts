/** Sound as samples from -1 to 1, one channel. */

export function joinSamples(chunks: Float32Array[]): Float32Array {
  const joined = new Float32Array(chunks.reduce((total, chunk) => total + chunk.length, 0));
  let position = 0;
  for (const chunk of chunks) {
    joined.set(chunk, position);
    position += chunk.length;
  }
  return joined;
}

/** Input samples on each side of an output sample that count, times the reduction. */
const REACH = 8;

/** Weights that keep what the lower of the two rates can hold and drop the rest, which would sound as hiss. */
function filterAround(offset: number, reduction: number): Float32Array {
  const reach = Math.ceil(REACH * reduction);
  const weights = Float32Array.from({ length: 2 * reach + 1 }, (_, index) => {
    const distance = (index - reach - offset) / reduction;
    if (Math.abs(distance) >= REACH) return 0;
    const angle = Math.PI * distance;
    const window = 0.5 + 0.5 * Math.cos(angle / REACH);
    return window * (distance === 0 ? 1 : Math.sin(angle) / angle);
  });
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  return weights.map((weight) => weight / total);
}

export function resample(samples: Float32Array, fromRate: number, toRate: number): Float32Array {
  if (fromRate === toRate) return samples;
  const reduction = Math.max(1, fromRate / toRate);
  const reach = Math.ceil(REACH * reduction);
  // Whole rates repeat their few offsets over and over.
  const filters = new Map<number, Float32Array>();
  const output = new Float32Array(Math.floor((samples.length * toRate) / fromRate));
  for (let index = 0; index < output.length; index++) {
    const remainder = (index * fromRate) % toRate;
    const centre = (index * fromRate - remainder) / toRate;
    let filter = filters.get(remainder);
    if (!filter) {
      filter = filterAround(remainder / toRate, reduction);
      filters.set(remainder, filter);
    }
    const first = Math.max(0, centre - reach);
    const last = Math.min(samples.length - 1, centre + reach);
    let sum = 0;
    for (let input = first; input <= last; input++) sum += samples[input] * filter[input - centre + reach];
    output[index] = sum;
  }
  return output;
}

const WAV_HEADER_BYTES = 44;

/** A WAV file of 16 bits a sample. */
export function toWavFile(samples: Float32Array, sampleRate: number): Uint8Array {
  const dataBytes = samples.length * 2;
  const view = new DataView(new ArrayBuffer(WAV_HEADER_BYTES + dataBytes));
  const writeMark = (offset: number, mark: string) =>
    [...mark].forEach((letter, index) => view.setUint8(offset + index, letter.charCodeAt(0)));
  writeMark(0, 'RIFF');
  view.setUint32(4, WAV_HEADER_BYTES - 8 + dataBytes, true);
  writeMark(8, 'WAVEfmt ');
  view.setUint32(16, 16, true); // bytes of the format that follow
  view.setUint16(20, 1, true); // PCM
  view.setUint16(22, 1, true); // channels
  view.setUint32(24, sampleRate, true);
  view.setUint32(28, sampleRate * 2, true); // bytes a second
  view.setUint16(32, 2, true); // bytes a sample
  view.setUint16(34, 16, true); // bits a sample
  writeMark(36, 'data');
  view.setUint32(40, dataBytes, true);
  samples.forEach((sample, index) => {
    const value = Math.max(-32768, Math.min(32767, Math.round(sample * 32768)));
    view.setInt16(WAV_HEADER_BYTES + index * 2, value, true);
  });
  return new Uint8Array(view.buffer);
}

/** The average level, from 0 to 1. */
export function rms(samples: Float32Array): number {
  if (samples.length === 0) return 0;
  return Math.sqrt(samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length);
}

/** Somebody speaks in the first window of this length that is at least this loud. */
export const LEADING_VOICE_WINDOW_S = 0.02;
export const LEADING_VOICE_THRESHOLD = 0.015;

export function measure(samples: Float32Array, sampleRate: number) {
  const window = Math.floor(sampleRate * LEADING_VOICE_WINDOW_S);
  let leadingVoiceMs = -1;
  for (let start = 0; start < samples.length && leadingVoiceMs < 0; start += window) {
    if (rms(samples.subarray(start, start + window)) >= LEADING_VOICE_THRESHOLD) {
      leadingVoiceMs = Math.round((start / sampleRate) * 1000);
    }
  }
  return {
    leadingVoiceMs,
    first250Rms: rms(samples.subarray(0, sampleRate / 4)),
    overallRms: rms(samples),
    peak: samples.reduce((highest, sample) => Math.max(highest, Math.abs(sample)), 0),
  };
}
