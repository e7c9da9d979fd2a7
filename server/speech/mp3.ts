import { createMp3Encoder } from 'wasm-media-encoders';

import { letOthersIn } from '../session';

export const SAMPLE_RATE = 22050;
const KILOBITS_A_SECOND = 32;

/** Players swallow the first moments of a file. The encoder itself adds twice as much. */
const LEAD_IN_SECONDS = 0.015;
/** Clients take a file below 2,000 bytes for a broken download. */
const SHORTEST_SECONDS = 0.55;

/** A longer sound is encoded in pieces of this length: others are answered in between. */
const PIECE_SECONDS = 8;

let shortSounds: ReturnType<typeof createMp3Encoder> | undefined;

export async function toMp3(samples: Float32Array): Promise<Buffer<ArrayBuffer>> {
  const leadIn = Math.round(LEAD_IN_SECONDS * SAMPLE_RATE);
  const sound = new Float32Array(Math.max(leadIn + samples.length, SHORTEST_SECONDS * SAMPLE_RATE));
  sound.set(samples, leadIn);
  const piece = PIECE_SECONDS * SAMPLE_RATE;
  // All short files come from the same encoder, and nothing may come between their beginning and end.
  const mp3 = await (sound.length > piece ? createMp3Encoder() : (shortSounds ??= createMp3Encoder()));
  mp3.configure({
    channels: 1,
    sampleRate: SAMPLE_RATE,
    outputSampleRate: SAMPLE_RATE,
    bitrate: KILOBITS_A_SECOND,
  });
  const file: Buffer[] = [];
  for (let start = 0; start < sound.length; start += piece) {
    if (start > 0) await letOthersIn();
    file.push(Buffer.from(mp3.encode([sound.subarray(start, start + piece)])));
  }
  return Buffer.concat([...file, mp3.finalize()]);
}
