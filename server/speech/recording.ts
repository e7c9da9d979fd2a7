import { measure } from '../../src/platform/recorder/pcm';

const SAMPLE_RATE = 16_000;
const BYTES_A_SAMPLE = 2;

/** The samples of a 16 kHz mono recording of 16 bits, which is what the app makes; null for anything else. */
function soundOf(bytes: Buffer): Buffer | null {
  if (bytes.toString('latin1', 0, 4) !== 'RIFF' || bytes.toString('latin1', 8, 12) !== 'WAVE') return null;
  let isOurFormat = false;
  for (let at = 12; at + 8 <= bytes.length;) {
    const name = bytes.toString('latin1', at, at + 4);
    const length = bytes.readUInt32LE(at + 4);
    const start = at + 8;
    if (name === 'fmt ' && start + 16 <= bytes.length) {
      const [format, channels, bits] = [0, 2, 14].map((offset) => bytes.readUInt16LE(start + offset));
      const rate = bytes.readUInt32LE(start + 4);
      isOurFormat = format === 1 && channels === 1 && bits === 8 * BYTES_A_SAMPLE && rate === SAMPLE_RATE;
    }
    if (name === 'data') {
      // Some recorders write the length only at the end, or never.
      const sound = bytes.subarray(start, start + length);
      return isOurFormat && sound.length > 0 ? sound : null;
    }
    at = start + length + (length % 2);
  }
  return null;
}

/** Null for bytes that are no recording of the app. */
export function recordingMs(bytes: Buffer): number | null {
  const sound = soundOf(bytes);
  return sound && Math.round((sound.length / BYTES_A_SAMPLE / SAMPLE_RATE) * 1000);
}

/** Whether somebody speaks in a recording of the app. */
export function hasVoice(bytes: Buffer): boolean {
  const sound = soundOf(bytes);
  if (!sound) return false;
  const samples = Float32Array.from(
    { length: Math.floor(sound.length / BYTES_A_SAMPLE) },
    (_, index) => sound.readInt16LE(index * BYTES_A_SAMPLE) / 32768,
  );
  return measure(samples, SAMPLE_RATE).leadingVoiceMs >= 0;
}
