// Gives a syllable spoken on one level pitch the melody and length of a Thai tone.
// The speech synthesizer's own tones lie too close together to be told apart by a learner.

export interface VoicedStretch {
  /** In samples. */
  start: number;
  end: number;
  /** Samples from one opening of the vocal folds to the next. */
  period: number;
}

const FRAME_SECONDS = 0.01;
/** Shorter pauses of the voice, as in a rolled r, belong to the syllable. */
const BRIDGED_SECONDS = 0.04;

/** How alike the sound is to itself one lag later: 1 is the same, 0 has nothing in common. */
function likeness(samples: Float64Array, at: number, lag: number, length: number): number {
  let product = 0;
  let here = 0;
  let there = 0;
  for (let i = at; i < at + length; i++) {
    const a = samples[i] ?? 0;
    const b = samples[i + lag] ?? 0;
    product += a * b;
    here += a * a;
    there += b * b;
  }
  return here > 0 && there > 0 ? product / Math.sqrt(here * there) : 0;
}

function bestLag(samples: Float64Array, at: number, shortest: number, longest: number, length: number) {
  let best = { lag: shortest, likeness: -1 };
  for (let lag = shortest; lag <= longest; lag++) {
    const found = likeness(samples, at, lag, length);
    if (found > best.likeness) best = { lag, likeness: found };
  }
  return best;
}

/** The stretch in which the voice sounds, from a voiced first consonant to the end of a final m, n or ng. */
export function findVoice(samples: Float64Array, sampleRate: number, pitch: number): VoicedStretch | null {
  const step = Math.round(sampleRate * FRAME_SECONDS);
  const expected = sampleRate / pitch;
  const window = Math.round(expected * 2);
  const loudest = samples.reduce((max, sample) => Math.max(max, Math.abs(sample)), 0);
  const stretches: { start: number; end: number }[] = [];
  const lags: number[] = [];
  for (let at = 0; at + window * 2 < samples.length; at += step) {
    const peak = samples
      .subarray(at, at + window)
      .reduce((max, sample) => Math.max(max, Math.abs(sample)), 0);
    if (peak < loudest * 0.06) continue;
    const found = bestLag(samples, at, Math.floor(expected * 0.85), Math.ceil(expected * 1.18), window);
    if (found.likeness < 0.75) continue;
    lags.push(found.lag);
    const last = stretches.at(-1);
    if (last && at - last.end < sampleRate * BRIDGED_SECONDS) last.end = at + window;
    else stretches.push({ start: at, end: at + window });
  }
  const longest = stretches.sort((a, b) => b.end - b.start - (a.end - a.start))[0];
  if (!longest) return null;
  lags.sort((a, b) => a - b);
  return { ...longest, period: lags[Math.floor(lags.length / 2)] };
}

/** One point in every period of the voice, each at the same place of its wave. */
function pitchMarks(samples: Float64Array, voice: VoicedStretch): number[] {
  const { start, end, period } = voice;
  const middle = Math.round((start + end) / 2);
  let peak = middle;
  for (let i = middle; i < middle + period; i++) if (Math.abs(samples[i]) > Math.abs(samples[peak])) peak = i;
  const half = Math.round(period / 2);
  const next = (mark: number, direction: 1 | -1) => {
    let best = { shift: period, likeness: -2 };
    for (let shift = Math.floor(period * 0.85); shift <= period * 1.18; shift++) {
      const found = likeness(samples, mark - half, direction * shift, period);
      if (found > best.likeness) best = { shift, likeness: found };
    }
    return mark + direction * best.shift;
  };
  const marks = [peak];
  while (marks[0] - period > start) marks.unshift(next(marks[0], -1));
  while (marks[marks.length - 1] + period < end) marks.push(next(marks[marks.length - 1], 1));
  return marks;
}

/**
 * The voiced stretch again, `seconds` long, with the pitch that `pitchAt` gives for each moment from 0 to 1.
 * Single periods of the voice are laid down anew at the wanted distances, so the vowel's colour stays.
 */
export function bendPitch(
  samples: Float64Array,
  sampleRate: number,
  voice: VoicedStretch,
  seconds: number,
  pitchAt: (moment: number) => number,
): Float64Array {
  const marks = pitchMarks(samples, voice);
  const length = Math.round(seconds * sampleRate);
  const bent = new Float64Array(length);
  let nearest = 0;
  for (let at = 0; at < length; at += sampleRate / pitchAt(at / length)) {
    const source = voice.start + (at / length) * (voice.end - voice.start);
    while (
      nearest + 1 < marks.length &&
      Math.abs(marks[nearest + 1] - source) < Math.abs(marks[nearest] - source)
    )
      nearest++;
    const centre = Math.round(at);
    for (let i = -voice.period; i <= voice.period; i++) {
      const target = centre + i;
      if (target < 0 || target >= length) continue;
      const weight = 0.5 + 0.5 * Math.cos((Math.PI * i) / voice.period);
      bent[target] += weight * (samples[marks[nearest] + i] ?? 0);
    }
  }
  return bent;
}
