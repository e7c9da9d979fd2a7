// Makes the voices in server/content/sounds: only needed again after a change in scripts/voice.
//   npx tsx scripts/makeSounds.ts
// Needs espeak-ng (Debian: apt-get install espeak-ng). The app and its server don't.
import { mkdirSync, writeFileSync } from 'node:fs';

import { SOUNDS_FOLDER, type Speaker, voiceFile, type VoiceIndex } from '../server/speech/voices';
import { joinSamples, toWavFile } from '../src/platform/recorder/pcm';
import { halfSyllables } from './voice/halfSyllables';
import { openSynthesizer, SAMPLE_RATE, SPEAKERS } from './voice/synthesizer';

async function main() {
  mkdirSync(SOUNDS_FOLDER, { recursive: true });
  const synthesizer = openSynthesizer();
  try {
    for (const speaker of Object.keys(SPEAKERS) as Speaker[]) {
      const halves = await halfSyllables(synthesizer, speaker);
      const wave = Math.round(SAMPLE_RATE / SPEAKERS[speaker].levelPitch);
      const index: VoiceIndex = { wave, halves: {} };
      const sounds: Float32Array[] = [];
      let start = 0;
      for (const [name, { noise, voice, turn }] of halves) {
        index.halves[name] = [start, noise.length, voice.length, turn];
        sounds.push(noise, voice);
        start += noise.length + voice.length;
      }
      // Players pass over the chunk that they don't know.
      const names = Buffer.from(JSON.stringify(index));
      const length = Buffer.alloc(4);
      length.writeUInt32LE(names.length);
      const sound = toWavFile(joinSamples(sounds), SAMPLE_RATE);
      writeFileSync(voiceFile(speaker), Buffer.concat([sound, Buffer.from('indx'), length, names]));
      console.log(`${speaker}: ${halves.size} half syllables, ${Math.round(start / SAMPLE_RATE)} s`);
    }
  } finally {
    synthesizer.close();
  }
}

void main().catch((error) => {
  console.error(error);
  process.exitCode = 1;
});
