// The voices in server/content/sounds: half syllables on one pitch, which speech is put together from.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { SpokenSyllable } from './reading';

export type Speaker = 'woman' | 'man';
export type VoiceName = Speaker | 'mandarin';

/** "na-" ends in the middle of its vowel, where "-an" begins. */
export interface Half {
  /** What is heard before the voice begins. */
  noise: Float32Array;
  /** Waves of the voice, all of one length, with half a wave of room on either side. */
  voice: Float32Array;
  /** The wave at which consonant and vowel meet. */
  turn: number;
  /** Where the waves belong, if some between them were left out. */
  kept?: number[];
}

export interface VoiceIndex {
  /** Samples in a wave. */
  wave: number;
  halves: Record<string, [start: number, noise: number, voice: number, turn: number, kept?: number[]]>;
}

export const SOUNDS_FOLDER = join(__dirname, '..', 'content', 'sounds');

/** A WAV file whose last chunk tells where each half syllable lies. */
export const voiceFile = (name: VoiceName) => join(SOUNDS_FOLDER, `${name}.wav`);

const WAV_HEADER_BYTES = 44;

/** The two halves of a syllable; of two first consonants, such as "kr", also the half of the first. */
export interface Halves {
  first: Half | null;
  onset: Half;
  rime: Half;
}

export interface Voice {
  wave: number;
  halvesOf(syllable: SpokenSyllable): Halves;
}

/** Between waves that were kept stand mixtures of them. */
function fillGaps(voice: Float32Array, kept: number[], wave: number): Float32Array {
  let next = 1;
  return Float32Array.from({ length: (kept[kept.length - 1] + 1) * wave }, (_, i) => {
    const place = Math.floor(i / wave);
    if (place > kept[next]) next++;
    const way = (place - kept[next - 1]) / (kept[next] - kept[next - 1]);
    const at = (next - 1) * wave + (i % wave);
    return voice[at] * (1 - way) + voice[at + wave] * way;
  });
}

export function readHalves(name: VoiceName) {
  const file = readFileSync(voiceFile(name));
  const end = WAV_HEADER_BYTES + file.readUInt32LE(WAV_HEADER_BYTES - 4);
  const { wave, halves }: VoiceIndex = JSON.parse(file.toString('utf8', end + 8));
  const data = file.buffer.slice(file.byteOffset + WAV_HEADER_BYTES, file.byteOffset + end);
  const samples = new Float32Array(new Int16Array(data)).map((sample) => sample / 32768);
  const half = (name: string): Half => {
    const [start, noise, length, turn, kept] = halves[name];
    const voiceStart = start + noise;
    const voice = samples.subarray(voiceStart, voiceStart + length);
    return {
      noise: samples.subarray(start, voiceStart),
      voice: kept ? fillGaps(voice, kept, wave) : voice,
      turn,
    };
  };
  return { wave, has: (name: string) => name in halves, half };
}

function readVoice(speaker: Speaker): Voice {
  const { wave, half } = readHalves(speaker);
  return {
    wave,
    halvesOf({ onset, vowel, final }) {
      const [, first, second] = /^(.+)([lrw])$/.exec(onset) ?? [];
      const colour = vowel[0] === vowel[1] ? vowel[0] : vowel;
      return {
        first: first ? half(`${first}${vowel[0]}-`) : null,
        onset: half(`${second ?? onset}${vowel[0]}-`),
        rime: half(`-${colour}${final}`),
      };
    },
  };
}

const voices = new Map<Speaker, Voice>();

export function voiceOf(speaker: Speaker): Voice {
  const voice = voices.get(speaker) ?? readVoice(speaker);
  voices.set(speaker, voice);
  return voice;
}
