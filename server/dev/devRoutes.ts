// For the developers' pages. Without a model that hears, the test of speech recognition is answered with the text that was
// to be said, so that the page can be tried with each kind of result.
import { readFileSync } from 'node:fs';
import path from 'node:path';

import { Hono } from 'hono';

import type { AsrTestResult } from '../../src/features/dev/speechTest/types';
import { allowLargeBody } from '../bodySize';
import type { ServerContext } from '../context';
import { hasAiConsent } from '../models/consent';
import { hearThai } from '../models/hearThai';
import { NO_RECORDING, refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { hasVoice, recordingMs } from '../speech/recording';
import { MAX_TEXT_LENGTH } from '../speech/speechRoutes';
import { transcribeSentence } from '../speech/transcribe';

const ASR_TEST_PATH = '/api/dev/asr-test';
const MOST_MODELS = 20;
const THAI = /[\u0e00-\u0e7f]/;

type Answer = Pick<AsrTestResult, 'text' | 'error'>;

/** The first model's, then those of the others in turn. */
const EXACT = (said: string): Answer => ({ text: said });
const OTHERS: ((said: string) => Answer)[] = [
  (said) => ({ text: said.replace(/[ก-ฮ]/, (letter) => (letter === 'บ' ? 'ป' : 'บ')) }),
  (said) => ({ text: transcribeSentence(said).ipa }),
  () => ({ text: null, error: 'This model is not available on the local server' }),
];

function inventAnswer(index: number, said: string): Answer {
  const answer = index === 0 ? EXACT : OTHERS[(index - 1) % OTHERS.length];
  return said === '' ? { text: null } : answer(said);
}

const texts = (field: unknown) => (Array.isArray(field) ? field.map(textOf).filter(Boolean) : []);

export function devRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  allowLargeBody(ASR_TEST_PATH, 10);

  routes.post(ASR_TEST_PATH, async (c) => {
    const user = await requireUser(c, context);
    const { audioData, hotwords, models } = await readFields(c);
    const recording = Buffer.from(textOf(audioData), 'base64');
    if (recordingMs(recording) === null) throw refusal(c, 400, NO_RECORDING);

    const startedAt = performance.now();
    const toResult = (model: string, answer: Answer): AsrTestResult => ({
      model,
      ...answer,
      hasThai: THAI.test(answer.text ?? ''),
      durationMs: Math.round(performance.now() - startedAt),
    });
    const { hearing } = context.config.models;
    if (hearing && (await hasAiConsent(user.id, context))) {
      const text = await hearThai(context.config.models, recording);
      const answer = text === null ? { text, error: 'The model gave no answer' } : { text };
      return c.json({ results: [toResult(hearing.name, answer)] });
    }
    const said = hasVoice(recording) ? (texts(hotwords)[0] ?? '').slice(0, MAX_TEXT_LENGTH) : '';
    const results = texts(models)
      .slice(0, MOST_MODELS)
      .map((model, index) => toResult(model, inventAnswer(index, said)));
    return c.json({ results });
  });

  // สวัสดี in a format that no other sound here has. Browsers look for its length at the end, and ask for that part.
  routes.get('/media/samples/greeting.ogg', (c) => {
    const sound = readFileSync(path.join(__dirname, 'greeting.ogg'));
    const [, from = '0', to] = /^bytes=(\d+)-(\d*)$/.exec(c.req.header('Range') ?? '') ?? [];
    const end = Math.min(Number(to || Infinity) + 1, sound.length);
    return c.body(sound.subarray(Number(from), end), c.req.header('Range') ? 206 : 200, {
      'Content-Type': 'audio/ogg',
      'Content-Range': `bytes ${from}-${end - 1}/${sound.length}`,
      'Access-Control-Allow-Origin': '*',
    });
  });
  return routes;
}
