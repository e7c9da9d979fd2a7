// Half syllables as the synthesizer speaks them, on one pitch: "na-" ends in the middle of its vowel, where "-an" begins.
import type { Half, Speaker } from '../../server/speech/voices';
import { joinSamples } from '../../src/platform/recorder/pcm';
import { LEVEL_TONE, SAMPLE_RATE, SHAN, SPEAKERS, type Synthesizer, type VowelColour } from './synthesizer';
import { findWaves, sampleAt } from './waves';

const ONSETS: Record<string, string> = {
  '': '?',
  bp: 'p',
  dt: 't',
  g: 'k',
  j: 'c',
  p: 'p_h',
  t: 't_h',
  k: 'k_h',
  ch: 'tS;',
  ng: 'N',
  y: 'j',
  ...Object.fromEntries([...'bdfhlmnrsw'].map((letter) => [letter, letter])),
};

const VOWELS: Record<string, string> = {
  a: 'a:',
  i: 'i',
  ʉ: 'i.',
  u: 'u',
  e: 'e',
  ɛ: 'E',
  o: 'o',
  ɔ: 'O',
  ə: '@',
};
const DIPHTHONGS = ['ia', 'ʉa', 'ua'];

const FINALS: Record<string, string> = {
  '': '',
  k: 'k',
  t: 't',
  p: 'p',
  m: 'm',
  n: 'n',
  ng: 'N',
  y: 'j',
  w: 'w',
};

/** Vowels that the voice glides through in one go. */
const GLIDES = ['iu', 'eu', 'Eu', 'a:u', 'ui', '@i', 'oi', 'a:i', 'Oi'];

/** How much of the vowel goes with each half, in seconds. */
const ONSET_VOWEL = 0.045;
const RIME_VOWEL = 0.045;
const RIME_DIPHTHONG = 0.2;

/** The synthesizer fades out at the end of a word. */
const FADE = 0.02;
/** Thai b and d begin with a hum behind closed lips or tongue. */
const HUM = 0.05;
const HUM_LEVEL = 0.1;
const HUMMED = ['b', 'd'];

/** These sound for a while before the vowel opens. The synthesizer begins them softer than they are inside a sentence. */
const SONORANTS = ['l', 'm', 'n', 'ng', 'r', 'w', 'y'];
const SONORANT = 0.06;

/** These open with a short burst and no breath. */
const UNBREATHED = ['bp', 'dt', 'g'];
const BURST = 0.028;

/** Loudness of the vowel where two halves meet, and of what sounds before or after it. */
const JOINT_LEVEL = 0.24;
const CONSONANT_LEVEL = 0.12;
const SLOPE = 0.015;
const SILENCE = 0.004;
/** In samples, where the voice takes over. */
const NOISE_FADE = 60;

const vowelColour = (vowel: string): VowelColour =>
  vowel[0] === 'ɔ' ? 'open' : vowel[0] === 'ʉ' ? 'back' : 'plain';

interface Spoken {
  noise: Float32Array;
  /** Each centred on its middle, so that the first and the last have half a wave of room around them. */
  voice: Float32Array;
  count: number;
}

export async function speak(
  synthesizer: Synthesizer,
  speaker: Speaker,
  text: string,
  language: string,
  colour: VowelColour = 'plain',
): Promise<Spoken> {
  const samples = await synthesizer.speak(text, language, speaker, colour);
  const wave = SAMPLE_RATE / SPEAKERS[speaker].levelPitch;
  const middles = findWaves(samples, wave);
  const count = middles.length;
  middles.unshift(middles[0] - wave);
  middles.push(middles[count] + wave);
  const size = Math.round(wave);
  const voice = Float32Array.from({ length: (count + 1) * size }, (_, i) => {
    const [from, to] = middles.slice(Math.floor(i / size));
    return sampleAt(samples, from + ((i % size) / size) * (to - from));
  });
  const before = samples.subarray(0, Math.max(0, Math.round(middles[1] - wave / 2)));
  const isHeard = (sample: number) => Math.abs(sample) > SILENCE;
  const heard = before.subarray(Math.max(0, before.findIndex(isHeard)), before.findLastIndex(isHeard) + 1);
  const noise = heard.map((sample, i) => sample * Math.min(1, (heard.length - i) / NOISE_FADE));
  return { noise, voice, count };
}

export const loudness = (samples: Float32Array) =>
  Math.sqrt(samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length);

/** Half syllables of one speaker, by name. */
export async function halfSyllables(synthesizer: Synthesizer, speaker: Speaker): Promise<Map<string, Half>> {
  const { levelPitch } = SPEAKERS[speaker];
  const size = Math.round(SAMPLE_RATE / levelPitch);
  const waves = (seconds: number) => Math.round(seconds * levelPitch);
  const waveAt = (voice: Float32Array, index: number) =>
    voice.subarray((index + 0.5) * size, (index + 1.5) * size);

  /** How loud the partials up to 4 kHz are, on a logarithmic scale. */
  function colourOf(wave: Float32Array): number[] {
    return Array.from({ length: Math.floor(4000 / levelPitch) }, (_, partial) => {
      const angle = (2 * Math.PI * (partial + 1)) / size;
      const real = wave.reduce((sum, sample, i) => sum + sample * Math.cos(angle * i), 0);
      const imaginary = wave.reduce((sum, sample, i) => sum + sample * Math.sin(angle * i), 0);
      return Math.log10(Math.hypot(real, imaginary) / size + 0.0005);
    });
  }

  /** For each wave, whether it sounds more like the given one than like the one most unlike it. */
  function soundsLike({ voice, count }: Spoken, model: number): boolean[] {
    const colours = Array.from({ length: count }, (_, index) => colourOf(waveAt(voice, index)));
    const distances = colours.map((colour) =>
      Math.hypot(...colour.map((partial, i) => partial - colours[model][i])),
    );
    const farthest = Math.max(...distances);
    return distances.map((distance) => distance < farthest / 2);
  }

  /** The synthesizer's consonants are as loud after a soft vowel as after a loud one. */
  function evenOut(voice: Float32Array, turn: number, side: 'before' | 'after'): Float32Array {
    const [from, to] = side === 'before' ? [0, turn] : [turn + 1, voice.length / size];
    if (from >= to) return voice;
    const gain = CONSONANT_LEVEL / loudness(voice.subarray(from * size, to * size));
    return voice.map((sample, i) => {
      const behindTurn = (i / size - 0.5 - turn) / (SLOPE * levelPitch);
      const part = 0.5 + (side === 'before' ? -behindTurn : behindTurn);
      return sample * gain ** Math.min(1, Math.max(0, part));
    });
  }

  /** The synthesizer lets go of the voice between the two vowels of "ia". */
  function bindVowels(voice: Float32Array, count: number): Float32Array {
    const gains = Array.from(
      { length: count },
      (_, index) => loudness(waveAt(voice, 0)) / loudness(waveAt(voice, index)),
    );
    return voice.map((sample, i) => {
      const at = Math.max(0, i / size - 1);
      const [gain, next = 1] = at < count ? gains.slice(Math.floor(at)) : [1];
      return sample * (gain + (next - gain) * (at % 1));
    });
  }

  function half(noise: Float32Array, voice: Float32Array, turn: number, joint: number): Half {
    const gain = JOINT_LEVEL / loudness(waveAt(voice, joint));
    const even = voice.map((sample) => sample * gain);
    return {
      noise: noise.map((sample) => sample * gain),
      voice: evenOut(even, turn, joint === 0 ? 'after' : 'before'),
      turn,
    };
  }

  async function onsetHalf(onset: string, vowel: string): Promise<Half> {
    const text = `[[${ONSETS[onset]}${VOWELS[vowel]}${LEVEL_TONE}]]`;
    const spoken = await speak(synthesizer, speaker, text, SHAN, vowelColour(vowel));
    const isSonorant = SONORANTS.includes(onset);
    const opened = soundsLike(spoken, Math.round(spoken.count * 0.7)).indexOf(true);
    // Hardly more than its length tells a first y from i.
    const turn = isSonorant ? Math.max(opened, waves(SONORANT)) : opened;
    const start = isSonorant ? turn - waves(SONORANT) : 0;
    const end = Math.min(turn + waves(ONSET_VOWEL), spoken.count - waves(FADE));
    const noise = UNBREATHED.includes(onset) ? spoken.noise.slice(0, BURST * SAMPLE_RATE) : spoken.noise;
    const { voice, ...rest } = half(
      noise,
      spoken.voice.slice(start * size, (end + 1) * size),
      isSonorant ? turn - start : 0,
      end - 1 - start,
    );
    if (!HUMMED.includes(onset)) return { voice, ...rest };
    const hum = Float32Array.from(
      { length: waves(HUM) * size },
      (_, i) => -HUM_LEVEL * Math.sin((2 * Math.PI * i) / size) * Math.min(1, i / (2 * size)),
    );
    return { ...rest, voice: joinSamples([hum, voice.subarray(size)]), turn: waves(HUM) };
  }

  async function rimeHalf(vowel: string, final: string): Promise<Half> {
    const isDiphthong = vowel.length === 2;
    const vowels = isDiphthong ? `${VOWELS[vowel[0]]}${LEVEL_TONE}@` : VOWELS[vowel];
    const glide = vowels + (final === 'y' ? 'i' : 'u');
    const glides = (final === 'y' || final === 'w') && GLIDES.includes(glide);
    const text = `[[?${glides ? glide + LEVEL_TONE : vowels + LEVEL_TONE + FINALS[final]}]]`;
    const spoken = await speak(synthesizer, speaker, text, SHAN, vowelColour(vowel));
    const isStop = ['k', 't', 'p'].includes(final);
    const end = isStop ? spoken.count : spoken.count - waves(FADE);
    const model = end - waves(FADE);
    const turn = isStop || !final ? end : soundsLike(spoken, model).lastIndexOf(false, model) + 1;
    const start = Math.max(waves(0.015), turn - waves(isDiphthong ? RIME_DIPHTHONG : RIME_VOWEL));
    const voice = spoken.voice.slice(start * size, (end + 1) * size);
    const bound = isDiphthong ? bindVowels(voice, turn - start - waves(RIME_VOWEL)) : voice;
    return half(new Float32Array(), bound, turn - start, 0);
  }

  const halves = new Map<string, Half>();
  for (const vowel of Object.keys(VOWELS))
    for (const onset of Object.keys(ONSETS)) halves.set(`${onset}${vowel}-`, await onsetHalf(onset, vowel));
  for (const vowel of [...Object.keys(VOWELS), ...DIPHTHONGS])
    for (const final of Object.keys(FINALS)) halves.set(`-${vowel}${final}`, await rimeHalf(vowel, final));
  return halves;
}
