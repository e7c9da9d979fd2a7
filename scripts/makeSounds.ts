// Makes the voices in server/content/sounds: only needed again after a change in scripts/voice.
//   npx tsx scripts/makeSounds.ts
// Needs espeak-ng (Debian: apt-get install espeak-ng). The app and its server don't.
import { mkdirSync, writeFileSync } from 'node:fs';

import {
  type Half,
  SOUNDS_FOLDER,
  type Speaker,
  voiceFile,
  type VoiceIndex,
  type VoiceName,
} from '../server/speech/voices';
import { joinSamples, toWavFile } from '../src/platform/recorder/pcm';
import { halfSyllables } from './voice/halfSyllables';
import { mandarinSyllables } from './voice/mandarinSyllables';
import { openSynthesizer, SAMPLE_RATE, SPEAKERS } from './voice/synthesizer';

function writeVoice(name: VoiceName, halves: Map<string, Half>, speaker: Speaker) {
  const wave = Math.round(SAMPLE_RATE / SPEAKERS[speaker].levelPitch);
  const index: VoiceIndex = { wave, halves: {} };
  const sounds: Float32Array[] = [];
  let start = 0;
  for (const [half, { noise, voice, turn, kept }] of halves) {
    index.halves[half] = kept
      ? [start, noise.length, voice.length, turn, kept]
      : [start, noise.length, voice.length, turn];
    sounds.push(noise, voice);
    start += noise.length + voice.length;
  }
  // Players pass over the chunk that they don't know.
  const names = Buffer.from(JSON.stringify(index));
  const length = Buffer.alloc(4);
  length.writeUInt32LE(names.length);
  const sound = toWavFile(joinSamples(sounds), SAMPLE_RATE);
  writeFileSync(voiceFile(name), Buffer.concat([sound, Buffer.from('indx'), length, names]));
  console.log(`${name}: ${halves.size} half syllables, ${Math.round(start / SAMPLE_RATE)} s`);
}

async function main() {
  mkdirSync(SOUNDS_FOLDER, { recursive: true });
  const synthesizer = openSynthesizer();
  try {
    for (const speaker of Object.keys(SPEAKERS) as Speaker[])
      writeVoice(speaker, await halfSyllables(synthesizer, speaker), speaker);
    writeVoice('mandarin', await mandarinSyllables(synthesizer), 'woman');
  } finally {
    synthesizer.close();
  }
}

void main().catch((error) => {
  console.error(error);
  process.exitCode = 1;
});
