// The spoken syllables in server/content/sounds.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ToneName } from '../content/types';
import { soundName, type SpokenSyllable } from './reading';

export const SOUNDS_FOLDER = join(__dirname, '..', 'content', 'sounds');

export function toneSoundName(tone: ToneName): string {
  return `tone-${tone}`;
}

const clips = new Map<string, Uint8Array | null>();

function clip(name: string): Uint8Array | null {
  let found = clips.get(name);
  if (found === undefined) {
    const file = join(SOUNDS_FOLDER, `${name}.mp3`);
    found = existsSync(file) ? readFileSync(file) : null;
    clips.set(name, found);
  }
  return found;
}

/** The same vowel, short for long or long for short. */
function otherLength(vowel: string): string {
  if (vowel.length === 1) return vowel + vowel;
  return vowel[0] === vowel[1] ? vowel[0] : vowel;
}

/** A syllable without a sound of its own borrows that of the other vowel length, or is hummed in its tone. */
export function syllableClip(syllable: SpokenSyllable): Uint8Array {
  const similar = { ...syllable, vowel: otherLength(syllable.vowel) };
  return clip(soundName(syllable)) ?? clip(soundName(similar)) ?? toneClip(syllable.tone);
}

export function toneClip(tone: ToneName): Uint8Array {
  const hum = clip(toneSoundName(tone));
  if (!hum) throw new Error(`The sound of the ${tone} tone is missing: run scripts/makeSounds.ts`);
  return hum;
}
