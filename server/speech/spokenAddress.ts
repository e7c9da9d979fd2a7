// Where the sound of a text stands. The address holds the text itself, so it stays good for clients that keep it, across
// restarts too.
import type { MeaningLanguage } from './sayMeaning';
import type { Speaker } from './voices';

export const SPEECH_PATH = '/media/tts/';

export type VoiceOrLanguage = Speaker | MeaningLanguage;

let sealOf: (text: string, voice: VoiceOrLanguage) => string | null = () => null;

/** From now on addresses carry the seal that a natural voice asks for: see `speech/naturalVoice`. */
export function sealSpokenAddresses(seal: typeof sealOf): void {
  sealOf = seal;
}

/**
 * A Thai text has a speaker, a meaning or translation its language. `server` is any address of the server, as the client
 * named it.
 */
export function spokenAddress(text: string, server: string, voice: VoiceOrLanguage = 'woman'): string {
  const name = Buffer.from(text, 'utf8').toString('base64url');
  const seal = sealOf(text, voice);
  return new URL(`${SPEECH_PATH}${voice}/${name}.mp3${seal ? `?seal=${seal}` : ''}`, server).href;
}

/** Null for a name that holds no text. */
export function spokenText(fileName: string): string | null {
  if (!/^[\w-]+\.mp3$/.test(fileName)) return null;
  return Buffer.from(fileName.slice(0, -'.mp3'.length), 'base64url').toString('utf8').trim() || null;
}
