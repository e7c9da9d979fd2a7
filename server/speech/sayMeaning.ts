// Meanings and translations as sound, in the language that the learner reads.
import { join } from 'node:path';
import { MessageChannel, Worker } from 'node:worker_threads';

import { joinSamples, resample } from '../../src/platform/recorder/pcm';
import { letOthersIn } from '../session';
import { speakChinese } from './mandarin';
import { SAMPLE_RATE, toMp3 } from './mp3';
import { speak } from './speak';
import { SOUNDS_FOLDER } from './voices';

export type MeaningLanguage = 'en' | 'zh';

const ENGLISH_RATE = 16000;
/** As loud as the Thai voices; at 100, its own, the peaks are cut off. */
const ENGLISH_VOLUME = 41;
const SILENCE = 0.003;

let thread: Worker | undefined;

function openThread(): Worker {
  const files = ['en-GB_ta.bin', 'en-GB_kh0_sg.bin'].map((name) => join(SOUNDS_FOLDER, name));
  const opened = new Worker(join(__dirname, 'english.mjs'), { workerData: { files }, execArgv: [] });
  opened.on('error', (error) => {
    console.error('The English voice broke off', error);
    thread = undefined;
  });
  opened.unref();
  return opened;
}

async function speakEnglish(text: string): Promise<Float32Array> {
  thread ??= openThread();
  const { port1, port2 } = new MessageChannel();
  // It takes what stands in angle brackets for orders, and keeps to them in later texts.
  const said = `<volume level="${ENGLISH_VOLUME}">${text.replace(/[<>]/g, ' ')}</volume>`;
  thread.postMessage({ text: said, reply: port2 }, [port2]);
  const samples = await new Promise<Float32Array>((resolve, reject) => {
    port1.once('message', resolve);
    port1.once('close', () => reject(new Error('There is no English voice')));
  });
  port1.close();
  const isHeard = (sample: number) => Math.abs(sample) > SILENCE;
  const heard = samples.subarray(Math.max(0, samples.findIndex(isHeard)), samples.findLastIndex(isHeard) + 1);
  return resample(heard, ENGLISH_RATE, SAMPLE_RATE);
}

/**
 * Thai words, and in a Chinese text English ones, are said by their own voices. Nobody else is answered while a piece is
 * said, so none is longer than 200 letters.
 */
const PARTS = {
  en: /[\u0e00-\u0e7f]{1,200}|[^\u0e00-\u0e7f]{1,200}(?![^\s\u0e00-\u0e7f])|[^\u0e00-\u0e7f]{1,200}/g,
  zh: /[\u0e00-\u0e7f]{1,200}|[a-z]+(?:[ '’-]+[a-z]+)*|[^a-z\u0e00-\u0e7f]{1,200}/gi,
};

/** An mp3 file. */
export async function sayMeaning(text: string, language: MeaningLanguage): Promise<Buffer<ArrayBuffer>> {
  const sounds: Float32Array[] = [];
  for (const part of text.match(PARTS[language]) ?? []) {
    if (sounds.length > 0) await letOthersIn();
    if (/[\u0e00-\u0e7f]/.test(part)) sounds.push(speak(part));
    else if (language === 'en' || /[a-z]/i.test(part)) sounds.push(await speakEnglish(part));
    else sounds.push(speakChinese(part));
  }
  return toMp3(joinSamples(sounds));
}
