// One Thai syllable as sound: the synthesizer gives its consonants and vowels, the melody and the length are ours.
import type { ToneName } from '../../server/content/types';
import { isLongVowel, type SpokenSyllable } from '../../server/speech/reading';
import { bendPitch, findVoice } from './bendPitch';
import { LEVEL_PITCH, LEVEL_TONE, SAMPLE_RATE, type Synthesizer, type VowelColour } from './synthesizer';

const ONSETS: Record<string, string> = {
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
};

const VOWELS: Record<string, string[]> = {
  a: ['a'],
  aa: ['a:'],
  i: ['i'],
  ii: ['i'],
  ʉ: ['i.'],
  ʉʉ: ['i.'],
  u: ['u'],
  uu: ['u'],
  e: ['e'],
  ee: ['e'],
  ɛ: ['E'],
  ɛɛ: ['E'],
  o: ['o'],
  oo: ['o'],
  ɔ: ['O'],
  ɔɔ: ['O'],
  ə: ['@'],
  əə: ['@'],
  ia: ['i', '@'],
  ʉa: ['i.', '@'],
  ua: ['u', '@'],
};

const FINALS: Record<string, string> = { ng: 'N', y: 'j' };

/** Vowels that the voice glides through in one go. */
const GLIDES = new Set(['iu', 'eu', 'Eu', 'au', 'a:u', 'ui', '@i', 'oi', 'ai', 'a:i', 'Oi']);

export function phonemes({ onset, vowel, final }: SpokenSyllable): string {
  const [, first, second] = /^(bp|dt|ch|ng|.)?([lrw])?$/.exec(onset) ?? [];
  const start = first ? (ONSETS[first] ?? first) + (second ?? '') : '?';
  const parts = VOWELS[vowel];
  const glide = parts[0] + (final === 'y' ? 'i' : 'u');
  if ((final === 'y' || final === 'w') && parts.length === 1 && GLIDES.has(glide))
    return `${start}${glide}${LEVEL_TONE}`;
  return start + parts.map((part) => part + LEVEL_TONE).join('') + (FINALS[final] ?? final);
}

/** Pitch in Hz at moments from 0 to 1. */
const MELODIES: Record<ToneName, [moment: number, pitch: number][]> = {
  mid: [
    [0, 206],
    [0.7, 200],
    [1, 190],
  ],
  low: [
    [0, 188],
    [0.5, 165],
    [1, 150],
  ],
  falling: [
    [0, 238],
    [0.3, 256],
    [1, 150],
  ],
  high: [
    [0, 216],
    [0.4, 226],
    [0.9, 264],
    [1, 262],
  ],
  rising: [
    [0, 182],
    [0.4, 158],
    [0.95, 248],
    [1, 248],
  ],
};

export function melody(tone: ToneName): (moment: number) => number {
  const points = MELODIES[tone];
  return (moment) => {
    const next = Math.max(
      1,
      points.findIndex(([at]) => at >= moment),
    );
    const [fromMoment, from] = points[next - 1];
    const [toMoment, to] = points[next];
    const way = (1 - Math.cos((Math.PI * (moment - fromMoment)) / (toMoment - fromMoment))) / 2;
    return from + (to - from) * way;
  };
}

function voicedSeconds({ vowel, final, onset }: SpokenSyllable): number {
  const endsInStop = final === 'k' || final === 't' || final === 'p';
  const base = isLongVowel(vowel) ? (endsInStop ? 0.3 : 0.42) : endsInStop || !final ? 0.17 : 0.34;
  const hasVoicedOnset = /^(b(?!p)|d(?!t)|m|n|l|r|w|y)/.test(onset) || /.[lrw]$/.test(onset);
  return base + (hasVoicedOnset ? 0.06 : 0);
}

const LOUDNESS = 0.16;
const PEAK = 0.9;
const FADE_SECONDS = 0.025;

/** Evens the loudness of the voice; `voiceStart` in samples. */
function finish(samples: Float64Array, voiceStart: number): Float64Array {
  const voice = samples.subarray(voiceStart);
  const level = Math.sqrt(voice.reduce((sum, sample) => sum + sample * sample, 0) / voice.length);
  const peak = samples.reduce((max, sample) => Math.max(max, Math.abs(sample)), 0);
  const gain = Math.min(LOUDNESS / level, PEAK / peak);
  const fade = FADE_SECONDS * SAMPLE_RATE;
  return samples.map((sample, i) => sample * gain * Math.min(1, (samples.length - i) / fade));
}

function vowelColour(vowel: string): VowelColour {
  return vowel[0] === 'ɔ' ? 'open' : vowel[0] === 'ʉ' ? 'back' : 'plain';
}

export async function speakSyllable(
  synthesizer: Synthesizer,
  syllable: SpokenSyllable,
): Promise<Float64Array> {
  const text = phonemes(syllable);
  const spoken = await synthesizer.speak(text, vowelColour(syllable.vowel));
  const voice = findVoice(spoken, SAMPLE_RATE, LEVEL_PITCH);
  if (!voice) throw new Error(`The synthesizer gave no voice for [[${text}]]`);
  const audible = Math.max(
    0,
    spoken.findIndex((sample) => Math.abs(sample) > 0.004),
  );
  const onset = spoken.subarray(Math.min(audible, voice.start), voice.start);
  const bent = bendPitch(spoken, SAMPLE_RATE, voice, voicedSeconds(syllable), melody(syllable.tone));
  const whole = new Float64Array(onset.length + bent.length);
  whole.set(onset);
  whole.set(bent, onset.length);
  return finish(whole, onset.length);
}

/** A hummed tone for syllables that have no sound of their own. */
export function humTone(tone: ToneName): Float64Array {
  const pitchAt = melody(tone);
  const length = Math.round(0.4 * SAMPLE_RATE);
  let phase = 0;
  const hum = Float64Array.from({ length }, (_, i) => {
    phase += (2 * Math.PI * pitchAt(i / length)) / SAMPLE_RATE;
    const swell = Math.min(1, i / 600);
    return swell * (Math.sin(phase) + 0.4 * Math.sin(2 * phase) + 0.15 * Math.sin(3 * phase));
  });
  return finish(hum, 0);
}
