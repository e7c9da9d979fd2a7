import { createMp3Encoder } from 'wasm-media-encoders';

export const SAMPLE_RATE = 22050;
const KILOBITS_A_SECOND = 32;

/** Players swallow the first moments of a file. The encoder itself adds twice as much. */
const LEAD_IN_SECONDS = 0.015;
/** Clients take a file below 2,000 bytes for a broken download. */
const SHORTEST_SECONDS = 0.55;

let encoder: ReturnType<typeof createMp3Encoder> | undefined;

export async function toMp3(samples: Float32Array): Promise<Buffer<ArrayBuffer>> {
  encoder ??= createMp3Encoder();
  // Nothing may wait from here on: all files come from the same encoder.
  const mp3 = await encoder;
  mp3.configure({
    channels: 1,
    sampleRate: SAMPLE_RATE,
    outputSampleRate: SAMPLE_RATE,
    bitrate: KILOBITS_A_SECOND,
  });
  const leadIn = Math.round(LEAD_IN_SECONDS * SAMPLE_RATE);
  const sound = new Float32Array(Math.max(leadIn + samples.length, SHORTEST_SECONDS * SAMPLE_RATE));
  sound.set(samples, leadIn);
  const file = Buffer.from(mp3.encode([sound]));
  return Buffer.concat([file, mp3.finalize()]);
}
