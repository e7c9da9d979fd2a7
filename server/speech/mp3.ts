// Sound clips are bare mp3 frames of one format, none of which needs the frame before it: clips join by plain concatenation.

export const SAMPLE_RATE = 22050;
export const BIT_RATE = 32000;

const SAMPLES_PER_FRAME = 576;
const FRAME_MS = (SAMPLES_PER_FRAME / SAMPLE_RATE) * 1000;

/** Layer III at this rate, mono, no checksum. The padding bit may differ between frames. */
const HEADER = [0xff, 0xf3, 0x40, 0xc4];
const FRAME_BYTES = Math.floor((SAMPLES_PER_FRAME / 8) * (BIT_RATE / SAMPLE_RATE));

/** Clients take a shorter file for a broken download. */
const MIN_FILE_BYTES = 2000;

/** Frames without any spectral data, which play as silence. */
export function silence(ms: number): Uint8Array {
  const frames = Math.ceil(ms / FRAME_MS);
  const bytes = new Uint8Array(frames * FRAME_BYTES);
  for (let frame = 0; frame < frames; frame++) bytes.set(HEADER, frame * FRAME_BYTES);
  return bytes;
}

/** Null when the bytes hold anything but whole frames of our format. */
export function splitFrames(bytes: Uint8Array): Uint8Array[] | null {
  const frames: Uint8Array[] = [];
  for (let start = 0; start < bytes.length;) {
    const isFrame =
      bytes[start] === HEADER[0] &&
      bytes[start + 1] === HEADER[1] &&
      (bytes[start + 2] & ~2) === HEADER[2] &&
      bytes[start + 3] >> 6 === 3;
    if (!isFrame) return null;
    const length = FRAME_BYTES + ((bytes[start + 2] >> 1) & 1);
    if (start + length > bytes.length) return null;
    frames.push(bytes.subarray(start, start + length));
    start += length;
  }
  return frames;
}

export function joinClips(clips: Uint8Array[]): Buffer<ArrayBuffer> {
  const length = clips.reduce((sum, clip) => sum + clip.length, 0);
  const missing = Math.max(0, MIN_FILE_BYTES - length);
  const all = missing > 0 ? [...clips, silence(Math.ceil(missing / FRAME_BYTES) * FRAME_MS)] : clips;
  return Buffer.concat(all);
}

/** How long it plays. */
export const clipMs = (clip: Uint8Array): number => (clip.length * 8 * 1000) / BIT_RATE;
