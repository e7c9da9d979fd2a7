// Transcription of Thai text, and its sound.
import { Hono, type Context } from 'hono';
import { problem } from '../problem';
import { speakThai } from './speak';
import { transcribeSentence, transcribeWord } from './transcribe';

const MAX_TEXT_LENGTH = 2000;
const SPEECH_PATH = '/media/tts/';

/** The text of a request's body, or the refusal to send. */
async function readBody(c: Context): Promise<{ body: Record<string, unknown>; text: string } | Response> {
  const body: unknown = await c.req.json().catch(() => null);
  const fields = typeof body === 'object' && body !== null ? (body as Record<string, unknown>) : {};
  const { text } = fields;
  if (typeof text !== 'string' || text.trim() === '') {
    return problem(c, 400, {
      title: 'Text is missing',
      detail: 'Send the Thai text as "text".',
      code: 'TEXT_MISSING',
    });
  }
  if (text.length > MAX_TEXT_LENGTH) {
    return problem(c, 400, {
      title: 'Text is too long',
      detail: `Send at most ${MAX_TEXT_LENGTH} characters.`,
      code: 'TEXT_TOO_LONG',
    });
  }
  return { body: fields, text };
}

function decodeText(name: string): string | null {
  if (!/^[\w-]+\.mp3$/.test(name)) return null;
  const text = Buffer.from(name.slice(0, -'.mp3'.length), 'base64url').toString('utf8');
  return text.trim() !== '' && text.length <= MAX_TEXT_LENGTH ? text : null;
}

export function speechRoutes(): Hono {
  const routes = new Hono();

  routes.post('/api/thai/transcribe', async (c) => {
    const request = await readBody(c);
    if (request instanceof Response) return request;
    const { text, body } = request;
    if (body.mode === 'sentence') return c.json(transcribeSentence(text));
    if (body.mode === 'word') return c.json(transcribeWord(text, body.withTones === true));
    return problem(c, 400, {
      title: 'Unknown mode',
      detail: 'The mode is "word" or "sentence".',
      code: 'MODE_UNKNOWN',
    });
  });

  // The address holds the text itself, so it stays good for clients that keep it, across restarts too.
  routes.post('/api/tts', async (c) => {
    const request = await readBody(c);
    if (request instanceof Response) return request;
    const name = Buffer.from(request.text.trim(), 'utf8').toString('base64url');
    return c.json({ url: new URL(`${SPEECH_PATH}${name}.mp3`, c.req.url).href });
  });

  routes.get(`${SPEECH_PATH}:name`, (c) => {
    const text = decodeText(c.req.param('name'));
    if (text === null)
      return problem(c, 404, {
        title: 'No such sound',
        detail: 'The address holds no text.',
        code: 'NOT_FOUND',
      });
    const sound = speakThai(text);
    return c.body(Uint8Array.from(sound).buffer, 200, {
      'Content-Type': 'audio/mpeg',
      'Content-Length': String(sound.length),
      'Access-Control-Allow-Origin': '*',
      'Cache-Control': 'public, max-age=86400',
    });
  });

  return routes;
}
