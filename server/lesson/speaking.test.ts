import { type UIMessage, parseJsonEventStream, readUIMessageStream, uiMessageChunkSchema } from 'ai';
import { Hono } from 'hono';

import { toWavFile } from '../../src/platform/recorder/pcm';
import type { ServerContext } from '../context';
import { courseLevels } from '../course/catalogue';
import { unitContent } from '../course/unitContent';
import { readModelSettings } from '../models/modelSettings';
import { startTestModel } from '../models/startTestModel';
import { lessonRoutes } from './lessonRoutes';

let progress = {};
const context = {
  config: { models: readModelSettings({}) },
  auth: { api: { getSession: async () => ({ user: { id: 'nok' } }) } },
  database: {
    documents: { read: async (_: string, kind: string) => (kind === 'ai-consent' ? 'yes' : progress) },
  },
} as unknown as ServerContext;
const app = new Hono().route('/', lessonRoutes(context));

const send = (path: string, fields: object) =>
  app.request(path, { method: 'POST', body: JSON.stringify(fields) });

function recording(seconds: number, loudness = 0.3): string {
  const samples = Float32Array.from({ length: 16_000 * seconds }, (_, at) => loudness * Math.sin(at / 20));
  return Buffer.from(toWavFile(samples, 16_000)).toString('base64');
}

test.each([
  ['silence', recording(2, 0), 0, 0],
  ['as long as the word', recording(1.2), 60, 100],
  ['much too short', recording(0.3), 1, 59],
  ['much too long', recording(8), 1, 59],
])('%s gets its score', async (_, audioData, least, most) => {
  const fields = { audioData, audioFormat: 'wav', targetText: 'สวัสดีครับ', locale: 'en' };
  const reply = await (await send('/api/course/evaluate', fields)).json();
  expect(reply.recognizedText).toBe('');
  expect(reply.score).toBeGreaterThanOrEqual(least);
  expect(reply.score).toBeLessThanOrEqual(most);
});

test('what is no recording gets no score', async () => {
  const fields = { audioData: 'bm90aGluZw==', targetText: 'มา' };
  expect((await send('/api/course/evaluate', fields)).status).toBe(400);
});

/** The first conversation of the course. */
function findTalk() {
  for (const unit of courseLevels.flatMap(({ units }) => units)) {
    for (const { order, flow } of unitContent(unit).content.subLessons) {
      for (const { step, card } of flow) {
        if (card.kind === 'talk_time') return { unit, subLessonOrder: order, flowStep: step, card };
      }
    }
  }
  throw new Error('The course has no conversation');
}

async function say(fields: object) {
  const { unit, subLessonOrder, flowStep } = findTalk();
  const reply = await send('/api/course/v3/talk-time', {
    unitId: unit.id,
    subLessonOrder,
    flowStep,
    locale: 'en',
    ...fields,
  });
  if (!reply.ok) return { status: reply.status, ...(await reply.json()) };
  let message: UIMessage | undefined;
  const stream = parseJsonEventStream({ stream: reply.body!, schema: uiMessageChunkSchema }).pipeThrough(
    new TransformStream({
      transform: (chunk, controller) => {
        if (!chunk.success) throw chunk.error;
        controller.enqueue(chunk.value);
      },
    }),
  );
  for await (const grown of readUIMessageStream({ stream })) message = grown;
  const { id, parts } = message!;
  const texts = parts.flatMap((part) => (part.type === 'text' ? [part.text] : []));
  const data = parts.find((part) => part.type === 'data-talk-time') as { data: Record<string, unknown> };
  return { id, line: texts.join(''), ...data.data };
}

test('a conversation goes through its steps, and waits where nothing was said', async () => {
  const { unit, card } = findTalk();
  expect(await say({})).toMatchObject({ status: 403, code: 'COURSE_UNIT_REQUIRES_PREVIOUS' });
  progress = { [unit.requiredUnitId!]: { status: 'completed' } };

  let reply = await say({});
  expect(reply).toMatchObject({ currentState: 0, userTurns: 0, sessionEnded: false });
  expect(reply.suggestedReply.thai).toBeTruthy();
  const ids = [reply.id];
  const { sessionToken } = reply;
  const silent = await say({ sessionToken, audioData: recording(1, 0), audioFormat: 'wav' });
  expect(silent).toMatchObject({ retryRecording: true, currentState: 0, sessionToken });

  for (const step of card.states.keys()) {
    reply = await say({ sessionToken: reply.sessionToken, audioData: recording(1), audioFormat: 'wav' });
    expect(reply).toMatchObject({ line: reply.thai, currentState: step + 1, userTurns: step + 1 });
    ids.push(reply.id);
  }
  expect(reply.sessionEnded).toBe(true);
  expect(new Set(ids).size).toBe(card.states.length + 1);
  expect(await say({ sessionToken: reply.sessionToken, audioData: recording(1) })).toMatchObject({
    status: 400,
  });
});

test('a model answers what was said, and the talk goes on after a long line', async () => {
  const { unit, card } = findTalk();
  progress = { [unit.requiredUnitId!]: { status: 'completed' } };
  const line = { thai: 'ดีมากครับ', translation: 'Very good.' };
  const model = await startTestModel(({ path }) =>
    path === '/audio/transcriptions'
      ? 'ผมชอบกินข้าว '.repeat(100)
      : JSON.stringify({ reply: line, suggestion: line }),
  );
  context.config.models = model.models;
  try {
    let reply = await say({});
    for (const step of card.states.keys()) {
      reply = await say({ sessionToken: reply.sessionToken, audioData: recording(1), audioFormat: 'wav' });
      expect(reply).toMatchObject({ line: line.thai, userTurns: step + 1 });
    }
    expect(reply.sessionEnded).toBe(true);
  } finally {
    context.config.models = readModelSettings({});
    model.stop();
  }
});
