// The two voices in server/content/sounds: half syllables on one pitch, which speech is put together from.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { SpokenSyllable } from './reading';

export type Speaker = 'woman' | 'man';

/** "na-" ends in the middle of its vowel, where "-an" begins. */
export interface Half {
  /** What is heard before the voice begins. */
  noise: Float32Array;
  /** Waves of the voice, all of one length, with half a wave of room on either side. */
  voice: Float32Array;
  /** The wave at which consonant and vowel meet. */
  turn: number;
}

export interface VoiceIndex {
  /** Samples in a wave. */
  wave: number;
  halves: Record<string, [start: number, noise: number, voice: number, turn: number]>;
}

export const SOUNDS_FOLDER = join(__dirname, '..', 'content', 'sounds');

/** A WAV file whose last chunk tells where each half syllable lies. */
export const voiceFile = (speaker: Speaker) => join(SOUNDS_FOLDER, `${speaker}.wav`);

const WAV_HEADER_BYTES = 44;

export interface Voice {
  wave: number;
  /** The two halves of a syllable; of two first consonants, such as "kr", also the half of the first. */
  halvesOf(syllable: SpokenSyllable): { first: Half | null; onset: Half; rime: Half };
}

function readVoice(speaker: Speaker): Voice {
  const file = readFileSync(voiceFile(speaker));
  const end = WAV_HEADER_BYTES + file.readUInt32LE(WAV_HEADER_BYTES - 4);
  const { wave, halves }: VoiceIndex = JSON.parse(file.toString('utf8', end + 8));
  const data = file.buffer.slice(file.byteOffset + WAV_HEADER_BYTES, file.byteOffset + end);
  const samples = new Float32Array(new Int16Array(data)).map((sample) => sample / 32768);
  const half = (name: string): Half => {
    const [start, noise, voice, turn] = halves[name];
    const voiceStart = start + noise;
    return {
      noise: samples.subarray(start, voiceStart),
      voice: samples.subarray(voiceStart, voiceStart + voice),
      turn,
    };
  };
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
