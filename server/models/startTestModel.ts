/** Stands in for a model server: speaks its protocol, and answers what a test wants. */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';

import { type ModelSettings, readModelSettings } from './modelSettings';

export interface Asked {
  /** Such as "/chat/completions". */
  path: string;
  key: string | undefined;
  body: string;
}

/** A text is what the model writes or hears, a number refuses the call, bytes are a sound, nothing keeps silent. */
export type Answer = string | number | Buffer | null;

export async function startTestModel(answer: (asked: Asked) => Answer) {
  const asked: Asked[] = [];
  const server = createServer(async (request, response) => {
    const body = (await buffer(request)).toString('latin1');
    const call = { path: request.url!.replace('/v1', ''), key: request.headers.authorization, body };
    asked.push(call);
    const given = answer(call);
    if (given === null) return;
    if (typeof given === 'number') return response.writeHead(given).end();
    if (typeof given !== 'string') return response.end(given);
    const isHearing = call.path === '/audio/transcriptions';
    response.end(
      JSON.stringify(isHearing ? { text: given } : { choices: [{ message: { content: given } }] }),
    );
  }).listen(0, '127.0.0.1');
  await once(server, 'listening');
  const settings = {
    MODEL_URL: `http://127.0.0.1:${(server.address() as AddressInfo).port}/v1`,
    MODEL_KEY: 'secret-key',
    TEXT_MODEL: 'writer',
    PICTURE_MODEL: 'seer',
    HEARING_MODEL: 'hearer',
    VOICE_MODEL: 'speaker',
  };
  return {
    settings,
    models: readModelSettings(settings) satisfies ModelSettings,
    asked,
    stop: () => {
      server.closeAllConnections();
      server.close();
    },
  };
}
