// Chinese text as sound, put together like the Thai voice from sounds on one pitch.
import { joinSamples } from '../../src/platform/recorder/pcm';
import { type ChineseSyllable, readChinese, writeOutNumbers } from './chineseReading';
import { loudnessAt, type Melody, pitchAt, type Stress } from './delivery';
import { SAMPLE_RATE } from './mp3';
import { pauseMs } from './speak';
import { type Sound, speakPhrase } from './synthesize';
import { readHalves } from './voices';

/** What is heard before the voice, in seconds. Breath tells "p" from "b" and "ch" from "zh". */
const BURSTS: Record<string, number> = {
  b: 0.016,
  d: 0.018,
  g: 0.028,
  z: 0.07,
  zh: 0.07,
  j: 0.07,
  p: 0.075,
  t: 0.075,
  k: 0.085,
  c: 0.115,
  ch: 0.115,
  q: 0.115,
  h: 0.08,
  f: 0.09,
  s: 0.12,
  sh: 0.12,
  x: 0.12,
};
const UNCLOSED = ['h', 'f', 's', 'sh', 'x'];
/** Closed lips or tongue before the others. */
const CLOSURE = 0.04;

const onsetOf = (name: string) => /^([zcs]h?|[bpfdtgkhjqx])?/.exec(name)![0];

/** The noise that a syllable begins with, by its name among the sounds: "zhuang" has "zh-u", "an" has "". */
export function burstOf(name: string): string {
  const onset = onsetOf(name);
  return onset && `${onset}-${name[onset.length] === 'u' ? 'u' : ''}`;
}

const VOICED_SECONDS: Record<Stress, number> = { full: 0.29, strong: 0.21, plain: 0.17, weak: 0.12 };
/** The recorded syllables have between 40 and 90 waves; more of them take longer. */
const USUAL_WAVES = 60;
const FADE_SECONDS = 0.07;

const straight = (from: number, to: number): Melody => [
  [0, from],
  [1, to],
];
/** The light tone goes by the one before. */
const LIGHT = [
  straight(1, 0.95),
  straight(1, 0.86),
  straight(1.05, 0.88),
  straight(1.02, 1.1),
  straight(0.8, 0.74),
];
const HIGH = straight(1.26, 1.24);
const RISING: Melody = [
  [0, 0.93],
  [0.25, 0.92],
  [1, 1.26],
];
const LOW: Melody = [
  [0, 0.88],
  [0.6, 0.74],
  [1, 0.74],
];
/** Before a pause the low tone comes up again. */
const DIPPING: Melody = [
  [0, 0.88],
  [0.45, 0.72],
  [0.65, 0.72],
  [1, 0.95],
];
const FALLING: Melody = [
  [0, 1.3],
  [0.15, 1.3],
  [1, 0.74],
];

function melodyOf(phrase: ChineseSyllable[], place: number): Melody {
  const { tone } = phrase[place];
  if (tone === 0) return LIGHT[phrase[place - 1]?.tone ?? 0];
  return [HIGH, RISING, place === phrase.length - 1 ? DIPPING : LOW, FALLING][tone - 1];
}

function stressOf(phrase: ChineseSyllable[], place: number): Stress {
  const isLast = place === phrase.length - 1;
  if (phrase[place].tone === 0) return isLast ? 'plain' : 'weak';
  if (isLast) return 'full';
  return phrase.slice(place + 1).every(({ tone }) => tone === 0) ? 'strong' : 'plain';
}

let voice: ReturnType<typeof readHalves> | undefined;

function speakSyllables(syllables: ChineseSyllable[]): Float32Array {
  const { wave, has, half } = (voice ??= readHalves('mandarin'));
  const silent = { noise: new Float32Array(), voice: new Float32Array(wave), turn: 0 };
  const phrase = syllables.filter(({ name }) => has(name));
  const sounds = phrase.map(({ name }, place): Sound => {
    const burst = burstOf(name);
    const onset = onsetOf(name);
    const stress = stressOf(phrase, place);
    const melody = melodyOf(phrase, place);
    const rime = half(name);
    return {
      halves: { first: null, onset: burst ? half(burst) : silent, rime },
      lengths: {
        closure: place > 0 && burst && !UNCLOSED.includes(onset) ? CLOSURE : 0,
        noise: BURSTS[onset] ?? 0,
        consonant: 0,
        vowel: 0,
        final: VOICED_SECONDS[stress] * Math.sqrt(rime.voice.length / wave / USUAL_WAVES),
      },
      pitchAt: (moment) => pitchAt('woman', melody, stress, [place, phrase.length], moment),
      loudnessAt: (moment) => loudnessAt(stress, moment),
      fadeSeconds: FADE_SECONDS,
    };
  });
  return sounds.length > 0 ? speakPhrase(wave, sounds) : new Float32Array();
}

const CHARACTERS = /[\u3400-\u9fff]/;
/** What stands behind the last character isn't heard. */
const CHARACTERS_AND_PAUSES = /[\u3400-\u9fff]+|[^\u3400-\u9fff]+(?=[\u3400-\u9fff])/g;

export function speakChinese(text: string): Float32Array {
  const parts = writeOutNumbers(text).match(CHARACTERS_AND_PAUSES) ?? [];
  const sounds = parts.map((part) =>
    CHARACTERS.test(part)
      ? speakSyllables(readChinese(part))
      : new Float32Array((pauseMs(part) / 1000) * SAMPLE_RATE),
  );
  return joinSamples(sounds);
}
