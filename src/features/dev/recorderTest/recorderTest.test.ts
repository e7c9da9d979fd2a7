import { fileStore } from '@/platform/fileStore/fileStore';
import { toWavFile } from '@/platform/recorder/pcm';

import { consoleLine, dropText, toResult } from './recorderResult';
import { analyse, headRmsProfile, readWavSamples } from './wavSamples';

jest.mock('@/platform/fileStore/fileStore', () => ({ fileStore: { readBytes: jest.fn() } }));

const RATE = 16_000;
const inFile = (bytes: Uint8Array) => {
  jest.mocked(fileStore.readBytes).mockResolvedValue(bytes);
  return readWavSamples('file:///a.wav');
};
/** Silence, and from there on a voice. */
const speaksAt = (ms: number, lengthMs: number) =>
  Float32Array.from({ length: (lengthMs * RATE) / 1000 }, (_, at) => (at < (ms * RATE) / 1000 ? 0 : 0.5));

test('a file gives its samples, and only as many as it holds', async () => {
  const file = toWavFile(Float32Array.of(0, 0.5, -1, 0.25), RATE);
  expect([...(await inFile(file))]).toEqual([0, 0.5, -1, 0.25]);
  expect([...(await inFile(file.subarray(0, 49)))]).toEqual([0, 0.5]);
  new DataView(file.buffer).setUint32(40, 2, true);
  expect([...(await inFile(file))]).toEqual([0]);
  await expect(inFile(new TextEncoder().encode('<html>'))).rejects.toThrow('<htm');
  await expect(inFile(file.subarray(0, 20))).rejects.toThrow('44');
});

test('the beginning is measured window by window, the last one as far as it goes', () => {
  expect(headRmsProfile(speaksAt(100, 250), RATE)).toEqual([0, 0.5, 0.5]);
  expect(headRmsProfile(speaksAt(0, 2000), RATE)).toHaveLength(6);
  expect(analyse(speaksAt(40, 500), RATE)).toMatchObject({ peak: 0.5, leadingVoiceMs: 40 });
  expect(analyse(speaksAt(500, 500), RATE)).toEqual({ peak: 0, rms: 0, leadingVoiceMs: -1 });
});

test.each([
  [{ firstBufferDelayMs: 100, pcmDurationMs: 855 }, '5.0%'],
  [{ firstBufferDelayMs: 100, pcmDurationMs: 950 }, '-5.6%'],
  [{ pcmDurationMs: 855 }, 'n/a'],
  [{ firstBufferDelayMs: 100, pcmDurationMs: 0 }, 'n/a'],
  [{ firstBufferDelayMs: 1000, pcmDurationMs: 10 }, 'n/a'],
])('of a second with %j, %s is lost', (figures, drop) => {
  const times = { startLatencyMs: 80, wallClockMs: 1000 };
  const { dropRate } = toResult({ fileUri: 'a.wav', ...figures }, times, speaksAt(0, 100));
  expect(dropText(dropRate)).toBe(drop);
});

test('the console gets all figures in one line', () => {
  const stopped = { fileUri: 'a.wav', firstBufferDelayMs: 100, pcmDurationMs: 855, pcmBytes: 27_360 };
  const result = toResult(stopped, { startLatencyMs: 80, wallClockMs: 1000 }, speaksAt(100, 200));
  expect(consoleLine(result)).toBe(
    '[REC] head100ms=[0.0000 0.5000] leadingVoice= 100ms firstFrame= 100ms startLatency=  80ms' +
      ' wall=1000ms pcm=855ms drop=5.0% peak=0.500 rms=0.3536 bytes=27360',
  );
});
