/** What a recording's file holds, measured apart from the recorder's own figures. */
import { fileStore } from '@/platform/fileStore/fileStore';
import { measure, rms } from '@/platform/recorder/pcm';

export { LEADING_VOICE_THRESHOLD, LEADING_VOICE_WINDOW_S } from '@/platform/recorder/pcm';

export const RECORDER_SAMPLE_RATE = 16_000;
export const HEAD_RMS_WINDOW_MS = 100;
export const HEAD_RMS_WINDOWS = 6;

const HEADER_BYTES = 44;
const DATA_SIZE_AT = 40;

/** From -1 to 1. The file has the usual header, and one channel of 16 bits a sample. */
export async function readWavSamples(fileUri: string): Promise<Float32Array> {
  const bytes = await fileStore.readBytes(fileUri);
  const mark = String.fromCharCode(...bytes.subarray(0, 4));
  if (mark !== 'RIFF') throw new Error(`不是 WAV 文件：开头是“${mark}”`);
  if (bytes.length < HEADER_BYTES) throw new Error('WAV 文件不完整：文件头不到 44 字节');
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  // Some recorders write the size only at the end, or never.
  const dataBytes = Math.min(view.getUint32(DATA_SIZE_AT, true), bytes.length - HEADER_BYTES);
  return Float32Array.from(
    { length: Math.floor(dataBytes / 2) },
    (_, index) => view.getInt16(HEADER_BYTES + 2 * index, true) / 32768,
  );
}

/** How loud each of the first moments is. Exactly 0 means that the microphone delivered nothing yet. */
export function headRmsProfile(samples: Float32Array, sampleRate: number): number[] {
  const window = Math.floor((sampleRate * HEAD_RMS_WINDOW_MS) / 1000);
  const profile: number[] = [];
  for (let start = 0; start < samples.length && profile.length < HEAD_RMS_WINDOWS; start += window) {
    profile.push(rms(samples.subarray(start, start + window)));
  }
  return profile;
}

export function analyse(samples: Float32Array, sampleRate: number) {
  const { peak, overallRms, leadingVoiceMs } = measure(samples, sampleRate);
  return { peak, rms: overallRms, leadingVoiceMs };
}
