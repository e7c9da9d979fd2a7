// The syllables of Mandarin as the synthesizer speaks them, on one pitch.
import { pinyin } from 'pinyin-pro';

import { burstOf } from '../../server/speech/mandarin';
import type { Half } from '../../server/speech/voices';
import { joinSamples } from '../../src/platform/recorder/pcm';
import { loudness, speak } from './halfSyllables';
import { SAMPLE_RATE, SPEAKERS, type Synthesizer } from './synthesizer';

const LANGUAGE = 'cmn-latn-pinyin';

/** What it reads wrongly. */
const PHONEMES: Record<string, string> = { qiong: "[[tS;h'y55N]]", shun: "[[s.'u@55n]]" };

/** Waves that differ less from the last one kept are left out: the reader puts a mix of their neighbours there. */
const NOTICEABLE = 0.3;
const LEVEL = 0.24;
/** Breaths are softer than the others; the synthesizer's aren't always. */
const noiseLevel = (burst: string) => (/^[ptkhf]/.test(burst) ? 0.035 : 0.07);
/** The synthesizer fades out at the end of a word. */
const FADE = 0.02;

/** Every syllable that a character can have. */
function syllables(): string[] {
  const characters = Array.from({ length: 0x5200 }, (_, i) => String.fromCharCode(0x4e00 + i));
  const readings = characters.flatMap((character) =>
    pinyin(character, { multiple: true, toneType: 'none', type: 'array', v: true }),
  );
  return [...new Set(readings)].filter((reading) => /^[a-z]*[aeiouv][a-z]*$/.test(reading)).sort();
}

function noticeable(waves: Float32Array[]): number[] {
  const kept = [0];
  for (let place = 1; place < waves.length; place++) {
    const last = waves[kept[kept.length - 1]];
    const change = loudness((waves[place + 1] ?? waves[place]).map((sample, i) => sample - last[i]));
    if (change > NOTICEABLE * loudness(last) || place === waves.length - 1) kept.push(place);
  }
  return kept;
}

/** The voices of all syllables, and the noises that come before them. */
export async function mandarinSyllables(synthesizer: Synthesizer): Promise<Map<string, Half>> {
  const { levelPitch } = SPEAKERS.woman;
  const size = Math.round(SAMPLE_RATE / levelPitch);
  const halves = new Map<string, Half>();
  for (const name of syllables()) {
    const text = PHONEMES[name] ?? `${name.replace('v', 'ü')}1`;
    const { noise, voice, count } = await speak(synthesizer, 'woman', text, LANGUAGE);
    const end = count - Math.round(FADE * levelPitch);
    const waves = Array.from({ length: end }, (_, i) => voice.subarray((i + 1) * size, (i + 2) * size));
    // The synthesizer's n and ng are too soft after a vowel.
    const loudest = Math.max(...waves.map(loudness));
    const even = waves.map((wave) => {
      const gain = LEVEL / Math.sqrt(loudest * loudness(wave));
      return wave.map((sample) => sample * gain);
    });
    const kept = noticeable(even);
    const voiced = joinSamples(kept.map((place) => even[place]));
    halves.set(name, { noise: new Float32Array(), voice: voiced, turn: 0, kept });
    const burst = burstOf(name);
    if (!burst || halves.has(burst)) continue;
    const gain = noiseLevel(burst) / loudness(noise);
    const burstNoise = noise.map((sample) => sample * gain);
    halves.set(burst, { noise: burstNoise, voice: new Float32Array(size), turn: 0 });
  }
  return halves;
}
