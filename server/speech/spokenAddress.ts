// Where the sound of a text stands. The address holds the text itself, so it stays good for clients that keep it, across
// restarts too.
import type { MeaningLanguage } from './sayMeaning';
import type { Speaker } from './voices';

export const SPEECH_PATH = '/media/tts/';

/**
 * A Thai text has a speaker, a meaning or translation its language. `server` is any address of the server, as the client
 * named it.
 */
export function spokenAddress(
  text: string,
  server: string,
  voice: Speaker | MeaningLanguage = 'woman',
): string {
  const name = Buffer.from(text, 'utf8').toString('base64url');
  return new URL(`${SPEECH_PATH}${voice}/${name}.mp3`, server).href;
}

/** Null for a name that holds no text. */
export function spokenText(fileName: string): string | null {
  if (!/^[\w-]+\.mp3$/.test(fileName)) return null;
  return Buffer.from(fileName.slice(0, -'.mp3'.length), 'base64url').toString('utf8').trim() || null;
}
