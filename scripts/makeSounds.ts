// Makes the spoken syllables in server/content/sounds that are still missing: run it after adding words.
//   npx tsx scripts/makeSounds.ts          what is missing
//   npx tsx scripts/makeSounds.ts --all    everything anew, without what no text needs any more
// Needs espeak-ng and ffmpeg (Debian: apt-get install espeak-ng ffmpeg). The app and its server need neither.
import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import type { ToneName } from '../server/content/types';
import { BIT_RATE, SAMPLE_RATE, splitFrames } from '../server/speech/mp3';
import { soundName } from '../server/speech/reading';
import { SOUNDS_FOLDER, toneSoundName } from '../server/speech/sounds';
import { neededSyllables } from './voice/neededSyllables';
import { humTone, speakSyllable } from './voice/speakSyllable';
import { openSynthesizer } from './voice/synthesizer';

const AT_ONCE = 4;
const TONES: ToneName[] = ['mid', 'low', 'falling', 'high', 'rising'];

/** The encoder looks ahead this far and the decoder lags behind, so that the sound begins after a whole silent frame. */
const CODEC_DELAY = 1105;
const SAMPLES_PER_FRAME = 576;

function encode(samples: Float64Array): Promise<Uint8Array> {
  const pcm = Buffer.alloc(samples.length * 2);
  samples.forEach((sample, i) => pcm.writeInt16LE(Math.round(sample * 32767), i * 2));
  return new Promise((resolve, reject) => {
    const input = ['-f', 's16le', '-ar', String(SAMPLE_RATE), '-ac', '1', '-i', 'pipe:0'];
    // Frames must not borrow space from their neighbours, or joined clips would crackle.
    const output = [
      '-c:a',
      'libmp3lame',
      '-b:a',
      String(BIT_RATE),
      '-reservoir',
      '0',
      '-write_xing',
      '0',
      '-id3v2_version',
      '0',
    ];
    const ffmpeg = spawn('ffmpeg', ['-v', 'error', ...input, ...output, '-f', 'mp3', 'pipe:1'], {
      stdio: ['pipe', 'pipe', 'inherit'],
    });
    const chunks: Buffer[] = [];
    ffmpeg.stdout.on('data', (chunk: Buffer) => chunks.push(chunk));
    ffmpeg.on('error', reject);
    ffmpeg.on('close', () => {
      const frames = splitFrames(Buffer.concat(chunks));
      if (!frames) return reject(new Error('ffmpeg gave frames of another format'));
      const sounding = Math.ceil((samples.length + CODEC_DELAY) / SAMPLES_PER_FRAME);
      resolve(Buffer.concat(frames.slice(1, sounding)));
    });
    ffmpeg.stdin.end(pcm);
  });
}

function checkSound(name: string, samples: Float64Array) {
  const seconds = samples.length / SAMPLE_RATE;
  const level = Math.sqrt(samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length);
  if (seconds < 0.15 || seconds > 0.9 || !(level > 0.03)) {
    throw new Error(`${name} sounds wrong: ${seconds.toFixed(2)} s, level ${level.toFixed(3)}`);
  }
}

async function main() {
  mkdirSync(SOUNDS_FOLDER, { recursive: true });
  const syllables = neededSyllables();
  const synthesizer = openSynthesizer();
  const jobs = new Map<string, () => Promise<Float64Array>>();
  for (const tone of TONES) jobs.set(toneSoundName(tone), async () => humTone(tone));
  for (const syllable of syllables) jobs.set(soundName(syllable), () => speakSyllable(synthesizer, syllable));

  const fileOf = (name: string) => join(SOUNDS_FOLDER, `${name}.mp3`);
  const makesAll = process.argv.includes('--all');
  if (makesAll) {
    const outdated = readdirSync(SOUNDS_FOLDER).filter((file) => !jobs.has(basename(file, '.mp3')));
    for (const file of outdated) rmSync(join(SOUNDS_FOLDER, file));
  }
  const isMissing = (name: string) => makesAll || !existsSync(fileOf(name));
  const missing = [...jobs].filter(([name]) => isMissing(name));

  let made = 0;
  const work = async () => {
    for (let job = missing.pop(); job; job = missing.pop()) {
      const [name, speak] = job;
      const samples = await speak();
      checkSound(name, samples);
      writeFileSync(fileOf(name), await encode(samples));
      made++;
    }
  };
  try {
    await Promise.all(Array.from({ length: AT_ONCE }, work));
  } finally {
    synthesizer.close();
  }
  console.log(`${made} sounds made, ${jobs.size} in all`);
}

void main().catch((error) => {
  console.error(error);
  process.exitCode = 1;
});
