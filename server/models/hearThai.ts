import { callModel } from './callModel';
import type { ModelSettings } from './modelSettings';

const TIME_LIMIT_MS = 25_000;
const LONGEST_TEXT = 2000;

interface Listening {
  /** For learners who may as well speak their own language. Else single words are better heard as Thai. */
  anyLanguage?: boolean;
}

/** What a recording of the app says. Never told what it should say, or the model would hear just that. */
export async function hearThai(
  { hearing }: ModelSettings,
  recording: Buffer,
  { anyLanguage = false }: Listening = {},
): Promise<string | null> {
  if (!hearing) return null;
  const form = new FormData();
  form.set('file', new Blob([Uint8Array.from(recording)], { type: 'audio/wav' }), 'recording.wav');
  form.set('model', hearing.name);
  if (!anyLanguage) form.set('language', 'th');
  return callModel(hearing, '/audio/transcriptions', form, TIME_LIMIT_MS, async (reply) => {
    const { text } = await reply.json();
    return typeof text === 'string' ? text.trim().slice(0, LONGEST_TEXT) : null;
  });
}
