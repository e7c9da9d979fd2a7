// Puts half syllables together: the waves of the voice are laid down anew at the distances that the melody wants.
import type { Lengths } from './delivery';
import { SAMPLE_RATE } from './mp3';
import type { Half, Halves } from './voices';

/** A syllable at its place in a phrase. Moments go from 0 to 1 over vowel and final. */
export interface Sound {
  halves: Halves;
  lengths: Lengths;
  pitchAt(moment: number): number;
  loudnessAt(moment: number): number;
  /** Of the sound, at the end of a phrase. */
  fadeSeconds: number;
}

/** Pitch and loudness follow their course with this delay, as in a throat. */
const DELAY_SECONDS = 0.02;
const LONGEST_SYLLABLE_SECONDS = 0.8;

/** A shorter or longer noise of the same kind: its beginning passes into its end. */
function fitNoise(noise: Float32Array, seconds: number): Float32Array {
  const length = Math.min(Math.round(seconds * SAMPLE_RATE), 2 * noise.length);
  const later = length - noise.length;
  const from = Math.max(0, later);
  const to = Math.min(length, noise.length);
  return Float32Array.from({ length }, (_, i) => {
    const way = (Math.PI / 2) * Math.min(1, Math.max(0, (i - from) / (to - from)));
    return (noise[i] ?? 0) * Math.cos(way) + (noise[i - later] ?? 0) * Math.sin(way);
  });
}

interface Wave {
  half: Half;
  index: number;
}

const waves = (half: Half, from: number, to: number): Wave[] =>
  Array.from({ length: to - from }, (_, i) => ({ half, index: from + i }));

/** Which of a vowel's waves sounds at a moment: its beginning and end keep their pace, the middle is held or left out. */
function vowelPlace(
  moment: number,
  seconds: number,
  beginning: number,
  end: number,
  waveSeconds: number,
): number {
  const held = seconds - (beginning + end) * waveSeconds;
  if (held < 0) return (moment / seconds) * (beginning + end);
  const untilEnd = seconds - moment;
  if (moment < (beginning - 1) * waveSeconds) return moment / waveSeconds;
  if (untilEnd < end * waveSeconds) return beginning + end - untilEnd / waveSeconds;
  return beginning - 1 + (moment - (beginning - 1) * waveSeconds) / (held + waveSeconds);
}

/** Syllables without a pause between them. `wave` is how many samples each wave of the voice has. */
export function speakPhrase(wave: number, phrase: Sound[]): Float32Array {
  const waveSeconds = wave / SAMPLE_RATE;
  const sound = new Float32Array(phrase.length * LONGEST_SYLLABLE_SECONDS * SAMPLE_RATE);
  const window = Float32Array.from(
    { length: 2 * wave },
    (_, i) => 0.5 - 0.5 * Math.cos((Math.PI * i) / wave),
  );
  let now = 0;
  let nextWave = 0;
  let pitch = 0;
  let loudness = 0;

  function lay({ half, index }: Wave, weight: number) {
    const start = Math.round(nextWave * SAMPLE_RATE) - wave;
    for (let i = Math.max(0, -start); i < 2 * wave; i++)
      sound[start + i] += weight * window[i] * half.voice[index * wave + i];
  }

  phrase.forEach(({ halves: { first, onset, rime }, lengths, pitchAt, loudnessAt }) => {
    const noise = fitNoise((first ?? onset).noise, lengths.noise);
    now += lengths.closure;
    const noiseStart = Math.round(now * SAMPLE_RATE);
    noise.forEach((sample, i) => (sound[noiseStart + i] += sample * loudnessAt(0)));
    now += noise.length / SAMPLE_RATE;
    if (now > nextWave) {
      nextWave = now + waveSeconds / 2;
      pitch = 0;
    }

    const consonant = [...(first ? waves(first, 0, first.turn) : []), ...waves(onset, 0, onset.turn)];
    const opening = waves(onset, onset.turn, onset.voice.length / wave - 1);
    const closing = waves(rime, 0, rime.turn);
    const final = waves(rime, rime.turn, rime.voice.length / wave - 1);
    const consonantSeconds = consonant.length > 0 ? lengths.consonant : 0;
    const vowelStart = now + consonantSeconds;
    const toneSeconds = lengths.vowel + lengths.final;

    function sing(all: Wave[], seconds: number, placeAt: (moment: number) => number) {
      for (; nextWave < now + seconds; nextWave += 1 / pitch) {
        const moment = Math.min(1, Math.max(0, (nextWave + DELAY_SECONDS - vowelStart) / toneSeconds));
        const wanted = pitchAt(moment);
        const step = pitch === 0 ? 1 : 1 - Math.exp(-1 / pitch / DELAY_SECONDS);
        pitch += (wanted - pitch) * step;
        loudness += (loudnessAt(moment) - loudness) * step;
        const at = Math.min(all.length - 1, Math.max(0, placeAt(nextWave - now)));
        const between = at % 1;
        lay(all[Math.floor(at)], loudness * (1 - between));
        if (between > 0) lay(all[Math.ceil(at)], loudness * between);
      }
      now += seconds;
    }
    sing(consonant, consonantSeconds, (moment) => (moment / consonantSeconds) * consonant.length);
    sing([...opening, ...closing], lengths.vowel, (moment) =>
      vowelPlace(moment, lengths.vowel, opening.length, closing.length, waveSeconds),
    );
    sing(final, lengths.final, (moment) => (moment / lengths.final) * final.length);
  });

  const end = Math.round((now + waveSeconds) * SAMPLE_RATE);
  const fade = phrase[phrase.length - 1].fadeSeconds * SAMPLE_RATE;
  return sound.subarray(0, end).map((sample, i) => sample * Math.min(1, (end - i) / fade));
}
