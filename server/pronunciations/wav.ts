/** The length of a 16 kHz mono recording of 16 bits, which is what the app makes; null for anything else. */
export function recordingMs(bytes: Buffer): number | null {
  if (bytes.toString('latin1', 0, 4) !== 'RIFF' || bytes.toString('latin1', 8, 12) !== 'WAVE') return null;
  let isOurFormat = false;
  for (let at = 12; at + 8 <= bytes.length;) {
    const name = bytes.toString('latin1', at, at + 4);
    const length = bytes.readUInt32LE(at + 4);
    const start = at + 8;
    if (name === 'fmt ' && start + 16 <= bytes.length) {
      const [format, channels, bits] = [0, 2, 14].map((offset) => bytes.readUInt16LE(start + offset));
      isOurFormat = format === 1 && channels === 1 && bits === 16 && bytes.readUInt32LE(start + 4) === 16_000;
    }
    if (name === 'data') {
      // Some recorders write the length only at the end, or never.
      const sound = Math.min(length, bytes.length - start);
      return isOurFormat && sound > 0 ? Math.round(sound / 32) : null;
    }
    at = start + length + (length % 2);
  }
  return null;
}
