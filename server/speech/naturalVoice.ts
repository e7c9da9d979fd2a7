// Thai texts said by a voice model. Each sound is asked for once and then kept on disk.
import { createHmac } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import path from 'node:path';

import type { ServerConfig } from '../config';
import { callModel } from '../models/callModel';
import { ownWords } from './ownWords';
import type { VoiceOrLanguage } from './spokenAddress';

/** Clients give up after 15 s. */
const TIME_LIMIT_MS = 12_000;
/** Clients take a shorter file for a broken download. */
const MIN_FILE_BYTES = 2000;

const isMp3 = (bytes: Buffer) =>
  bytes.length >= MIN_FILE_BYTES &&
  (bytes.toString('latin1', 0, 3) === 'ID3' || (bytes[0] === 0xff && bytes[1] >= 0xe0));

/**
 * A text's name under one voice, which only this server can make: nobody else can have it say texts at its owner's
 * cost. Another voice gives other names, so that clients load their kept sounds anew. Null without such a voice.
 */
export function soundSeal(
  { models: { voice }, authSecret }: ServerConfig,
  text: string,
  speaker: VoiceOrLanguage,
): string | null {
  // Meanings keep their built-in voices.
  if (!voice || speaker === 'en' || speaker === 'zh') return null;
  const said = JSON.stringify([voice.name, voice.speakers[speaker], text]);
  return createHmac('sha256', authSecret).update(said).digest('base64url').slice(0, 22);
}

type Sound = Buffer<ArrayBuffer>;

const underWay = new Map<string, Promise<Sound | null>>();

/** Null where the built-in voice speaks: without such a model, when it fails, and for a wrong seal. */
export function sayNaturally(
  config: ServerConfig,
  text: string,
  speaker: VoiceOrLanguage,
  seal: string,
): Promise<Sound | null> {
  const { voice } = config.models;
  if (!voice || speaker === 'en' || speaker === 'zh' || seal !== soundSeal(config, text, speaker)) {
    return Promise.resolve(null);
  }
  const input = ownWords(text, speaker);
  const body = { model: voice.name, voice: voice.speakers[speaker], input, response_format: 'mp3' };
  const saying = underWay.get(seal) ?? keptOrSaid(config, body, seal).finally(() => underWay.delete(seal));
  underWay.set(seal, saying);
  return saying;
}

async function keptOrSaid(
  { dataDir, models }: ServerConfig,
  body: object,
  seal: string,
): Promise<Sound | null> {
  const file = path.join(dataDir, 'voice', `${seal}.mp3`);
  const kept = await readFile(file).catch(() => null);
  if (kept) return Buffer.from(kept);
  const sound = await callModel(models.voice, '/audio/speech', body, TIME_LIMIT_MS, async (reply) => {
    const bytes = Buffer.from(await reply.arrayBuffer());
    return isMp3(bytes) ? bytes : null;
  });
  if (sound) {
    await keep(file, sound).catch((error: unknown) => console.warn('A spoken text could not be kept', error));
  }
  return sound;
}

/** Under its name only once it is whole: a part would be played from then on. */
async function keep(file: string, sound: Sound): Promise<void> {
  await mkdir(path.dirname(file), { recursive: true });
  await writeFile(`${file}.part`, sound);
  await rename(`${file}.part`, file);
}
