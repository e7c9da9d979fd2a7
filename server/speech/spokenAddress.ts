// Where the sound of a text stands. The address holds the text itself, so it stays good for clients that keep it, across
// restarts too.
import type { Speaker } from './voices';

export const SPEECH_PATH = '/media/tts/';

/** `server` is any address of the server, as the client named it. */
export function spokenAddress(thai: string, server: string, speaker: Speaker = 'woman'): string {
  const name = Buffer.from(thai, 'utf8').toString('base64url');
  return new URL(`${SPEECH_PATH}${speaker}/${name}.mp3`, server).href;
}

/** Null for a name that holds no text. */
export function spokenText(fileName: string): string | null {
  if (!/^[\w-]+\.mp3$/.test(fileName)) return null;
  return Buffer.from(fileName.slice(0, -'.mp3'.length), 'base64url').toString('utf8').trim() || null;
}
