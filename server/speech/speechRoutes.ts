// Transcription of Thai text, and its sound.
import { Hono, type Context } from 'hono';

import { callerAddress } from '../callerAddress';
import type { ServerContext } from '../context';
import { inTurn } from '../inTurn';
import { problem } from '../problem';
import { type Fields, readFields } from '../requestFields';
import { currentUser, letOthersIn, setAsker } from '../session';
import { sayNaturally, soundSeal } from './naturalVoice';
import { sayMeaning } from './sayMeaning';
import { speakThai } from './speak';
import {
  sealSpokenAddresses,
  SPEECH_PATH,
  spokenAddress,
  spokenText,
  type VoiceOrLanguage,
} from './spokenAddress';
import { transcribeSentence, transcribeWord } from './transcribe';

export const MAX_TEXT_LENGTH = 2000;
/** Longer ones take up to seconds: of one caller's, a single one is said at a time. */
const LONG_TEXT = 200;

/** A request's text with its other fields, or the refusal to send. */
async function readText(c: Context): Promise<{ fields: Fields; text: string } | Response> {
  const fields = await readFields(c);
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
  return { fields, text };
}

/** These requests may come without a session. */
async function takeTurn(c: Context): Promise<void> {
  setAsker(c, callerAddress(c));
  await letOthersIn();
}

export function speechRoutes(context: ServerContext): Hono {
  const { config } = context;
  const routes = new Hono();
  sealSpokenAddresses((text, voice) => soundSeal(config, text, voice));

  routes.post('/api/thai/transcribe', async (c) => {
    const request = await readText(c);
    if (request instanceof Response) return request;
    const { text, fields } = request;
    await takeTurn(c);
    if (fields.mode === 'sentence') return c.json(transcribeSentence(text));
    if (fields.mode === 'word') return c.json(transcribeWord(text, fields.withTones === true));
    return problem(c, 400, {
      title: 'Unknown mode',
      detail: 'The mode is "word" or "sentence".',
      code: 'MODE_UNKNOWN',
    });
  });

  routes.post('/api/tts', async (c) => {
    const request = await readText(c);
    if (request instanceof Response) return request;
    const speaker = request.fields.gender === 'male' ? 'man' : 'woman';
    const url = new URL(spokenAddress(request.text.trim(), c.req.url, speaker));
    // Strangers hear the built-in voice: each text that the other one says costs its owner something.
    if (url.search && !(await currentUser(c, context))) url.search = '';
    return c.json({ url: url.href });
  });

  routes.get(`${SPEECH_PATH}:voice{woman|man|en|zh}/:name`, async (c) => {
    const text = spokenText(c.req.param('name'));
    if (!text || text.length > MAX_TEXT_LENGTH) return problem(c, 404, { title: 'No such sound' });
    const voice = c.req.param('voice') as VoiceOrLanguage;
    const seal = c.req.query('seal');
    await takeTurn(c);
    const natural = seal ? await sayNaturally(config, text, voice, seal) : null;
    const say = () => (voice === 'en' || voice === 'zh' ? sayMeaning(text, voice) : speakThai(text, voice));
    // Whoever has gone meanwhile loses their turn.
    const sayInTurn = () =>
      inTurn(`long speech ${callerAddress(c)}`, async () =>
        c.req.raw.signal.aborted ? Buffer.alloc(0) : say(),
      );
    const sound = natural ?? (await (text.length > LONG_TEXT ? sayInTurn() : say()));
    return c.body(sound, 200, {
      'Content-Type': 'audio/mpeg',
      'Content-Length': String(sound.length),
      'Access-Control-Allow-Origin': '*',
      'Cache-Control': seal && !natural ? 'no-store' : 'public, max-age=86400',
    });
  });

  return routes;
}
