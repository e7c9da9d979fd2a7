import { measure, resample, rms, toWavFile } from './pcm';

function tone(frequency: number, sampleRate: number, seconds = 0.5): Float32Array {
  return Float32Array.from(
    { length: sampleRate * seconds },
    (_, index) => 0.5 * Math.sin((2 * Math.PI * frequency * index) / sampleRate),
  );
}

test.each([
  [48_000, 1_000, 0.354],
  [44_100, 1_000, 0.354],
  [8_000, 1_000, 0.354],
  [48_000, 12_000, 0], // beyond what 16 kHz can hold: would come back as a false 4 kHz tone
])('from %i Hz, a tone of %i Hz keeps the level %f', (sampleRate, frequency, level) => {
  const resampled = resample(tone(frequency, sampleRate), sampleRate, 16_000);
  expect(resampled).toHaveLength(8_000);
  expect(rms(resampled.subarray(200, -200))).toBeCloseTo(level, 2);
});

test('a WAV file tells its format and holds clipped 16-bit samples', () => {
  const file = toWavFile(Float32Array.of(0, 0.5, 1, -1.5), 16_000);
  const view = new DataView(file.buffer);
  expect(String.fromCharCode(...file.subarray(0, 4), ...file.subarray(8, 16))).toBe('RIFFWAVEfmt ');
  expect([view.getUint16(22, true), view.getUint32(24, true), view.getUint16(34, true)]).toEqual([
    1, 16_000, 16,
  ]);
  expect([view.getUint32(4, true), view.getUint32(40, true)]).toEqual([file.length - 8, 8]);
  expect([0, 1, 2, 3].map((index) => view.getInt16(44 + index * 2, true))).toEqual([0, 16384, 32767, -32768]);
});

test('the voice begins where the first loud window begins', () => {
  const samples = new Float32Array(16_000);
  samples.set(tone(400, 16_000, 0.2), 4_800);
  expect(measure(samples, 16_000)).toMatchObject({ leadingVoiceMs: 300, first250Rms: 0 });
  expect(measure(new Float32Array(16_000), 16_000).leadingVoiceMs).toBe(-1);
});
