// espeak-ng with a clear female voice of our own. No voice of it reads Thai well; the Shan one takes phonemes,
// and has the consonants of Thai and vowels close to its own.
import { execFile, execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readdirSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** What the synthesizer gives, and the clips keep. */
export const SAMPLE_RATE = 22050;

/** In Hz, of every syllable that ends its vowels with the level tone. */
export const LEVEL_PITCH = 218;
export const LEVEL_TONE = '4';

/** Hz added to the first two resonances: Shan has no vowel as open as ɔ, and none as far back as ʉ. */
const COLOURS = { plain: [0, 0], open: [110, 60], back: [0, -350] };
export type VowelColour = keyof typeof COLOURS;

function voiceFile(name: string, [first, second]: number[]): string {
  return `language variant
name ${name}
gender female
pitch 200 240
roughness 0
flutter 0
formant 0 105 100 100
formant 1 112 110 110 ${first}
formant 2 116 110 115 ${second}
formant 3 120 110 115
formant 4 118 100 110
formant 5 118 100 110
formant 6 110 100 110
formant 7 110 100 110
formant 8 110 100 110
voicing 60
consonants 110 120
`;
}

export interface Synthesizer {
  speak(phonemes: string, colour: VowelColour): Promise<Float64Array>;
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
  for (const [name, shifts] of Object.entries(COLOURS))
    writeFileSync(join(voices, name), voiceFile(name, shifts));

  return {
    speak: (phonemes, colour) =>
      new Promise((resolve, reject) => {
        const args = [
          `--path=${folder}`,
          '-z',
          '-v',
          `shn+${colour}`,
          '-s',
          '140',
          '--stdout',
          `[[${phonemes}]]`,
        ];
        execFile('espeak-ng', args, { encoding: 'buffer', maxBuffer: 1 << 24 }, (error, wav) => {
          if (error) return reject(error);
          const pcm = wav.subarray(wav.indexOf('data') + 8);
          resolve(Float64Array.from({ length: pcm.length >> 1 }, (_, i) => pcm.readInt16LE(i * 2) / 32768));
        });
      }),
    close: () => rmSync(folder, { recursive: true, force: true }),
  };
}
