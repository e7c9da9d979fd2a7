// espeak-ng with two clear voices of our own. No voice of it reads Thai well; the Shan one takes phonemes, and has the
// consonants of Thai and vowels close to its own.
import { execFile, execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readdirSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import type { Speaker } from '../../server/speech/voices';

/** What the synthesizer gives. */
export const SAMPLE_RATE = 22050;

/** Its phonemes make Thai. Vowels that end with this tone keep one pitch. */
export const SHAN = 'shn';
export const LEVEL_TONE = '4';

/** Hz added to the first two resonances: Shan has no vowel as open as ɔ, and none as far back as ʉ. */
const COLOURS = { plain: [0, 0], open: [110, 60], back: [0, -350] };
export type VowelColour = keyof typeof COLOURS;

/** Pitches are what espeak-ng makes of the numbers in the voice. Resonances are percentages: a man's throat is longer. */
export const SPEAKERS = {
  woman: {
    gender: 'female',
    pitch: '200 240',
    levelPitch: 217.3,
    murmur: '105 100 100',
    resonances: [112, 116, 120, 118, 118],
    shift: 1,
  },
  man: {
    gender: 'male',
    pitch: '108 130',
    levelPitch: 113.5,
    murmur: '80 200 120',
    resonances: [96, 97, 98, 98, 98],
    shift: 0.85,
  },
} satisfies Record<Speaker, object>;

function voiceFile(speaker: Speaker, colour: VowelColour): string {
  const { gender, pitch, murmur, resonances, shift } = SPEAKERS[speaker];
  const shifts = COLOURS[colour].map((hertz) => Math.round(hertz * shift));
  return `language variant
name ${speaker}-${colour}
gender ${gender}
pitch ${pitch}
roughness 0
flutter 0
formant 0 ${murmur}
${resonances.map((percent, i) => `formant ${i + 1} ${percent} 110 110 ${shifts[i] ?? 0}`).join('\n')}
voicing 60
consonants 110 120
`;
}

export interface Synthesizer {
  /** In a language of espeak-ng; phonemes stand in [[ ]]. */
  speak(text: string, language: string, speaker: Speaker, colour: VowelColour): Promise<Float32Array>;
  close(): void;
}

export function openSynthesizer(): Synthesizer {
  // It reads voices only from its data folder: a copy made of links takes ours in.
  const installed = /Data at: (.+)/
    .exec(execFileSync('espeak-ng', ['--version'], { encoding: 'utf8' }))?.[1]
    .trim();
  if (!installed) throw new Error('espeak-ng does not tell where its data lies');
  const folder = mkdtempSync(join(tmpdir(), 'thai-voice-'));
  const data = join(folder, 'espeak-ng-data');
  const voices = join(data, 'voices', '!v');
  mkdirSync(voices, { recursive: true });
  for (const name of readdirSync(installed))
    if (name !== 'voices') symlinkSync(join(installed, name), join(data, name));
  for (const speaker of Object.keys(SPEAKERS) as Speaker[])
    for (const colour of Object.keys(COLOURS) as VowelColour[])
      writeFileSync(join(voices, `${speaker}-${colour}`), voiceFile(speaker, colour));

  return {
    speak: (text, language, speaker, colour) =>
      new Promise((resolve, reject) => {
        const voice = `${language}+${speaker}-${colour}`;
        const args = [`--path=${folder}`, '-z', '-v', voice, '-s', '140', '--stdout', text];
        execFile('espeak-ng', args, { encoding: 'buffer', maxBuffer: 1 << 24 }, (error, wav) => {
          if (error) return reject(error);
          const pcm = wav.subarray(wav.indexOf('data') + 8);
          resolve(Float32Array.from({ length: pcm.length >> 1 }, (_, i) => pcm.readInt16LE(i * 2) / 32768));
        });
      }),
    close: () => rmSync(folder, { recursive: true, force: true }),
  };
}
