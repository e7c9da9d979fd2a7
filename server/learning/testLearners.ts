/** The routes of practice with a database of their own, for several learners, in this process. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { Hono } from 'hono';
import { contextStorage } from 'hono/context-storage';

import { captureRoutes } from '../capture/captureRoutes';
import { setNow } from '../clock';
import type { ServerContext } from '../context';
import { openDatabase } from '../database';
import { readModelSettings } from '../models/modelSettings';
import { openPrivateFiles } from '../privateFiles';
import { pronunciationRoutes } from '../pronunciations/pronunciationRoutes';
import { studyRoutes } from '../study/studyRoutes';
import { wordListRoutes } from '../wordLists/wordListRoutes';

export async function openTestLearners() {
  const dataDir = mkdtempSync(path.join(tmpdir(), 'velmarion-practice-'));
  const database = await openDatabase(dataDir);
  const internalAdapter = { findUserById: async (id: string) => ({ id, name: `Name of ${id}` }) };
  const auth = {
    api: { getSession: async ({ headers }: { headers: Headers }) => ({ user: { id: headers.get('user') } }) },
    $context: Promise.resolve({ internalAdapter }),
  };
  const files = await openPrivateFiles(database.client);
  const config = { models: readModelSettings({}), dataDir };
  const context = { config, database, files, auth } as unknown as ServerContext;
  const app = new Hono()
    .use(contextStorage())
    .route('/', wordListRoutes(context))
    .route('/', studyRoutes(context))
    .route('/', pronunciationRoutes(context))
    .route('/', captureRoutes(context));
  let count = 0;

  return {
    app,
    dataDir,
    context,
    /** Somebody new, who calls the server. It is noon on 1 March 2030 for them. */
    newLearner() {
      const id = `learner-${++count}`;
      setNow(id, new Date(2030, 2, 1, 12));
      const call = async (method: string, address: string, body?: unknown) => {
        const reply = await app.request(`http://localhost${address}`, {
          method,
          headers: { user: id, 'X-Locale': 'en' },
          body: body === undefined ? undefined : JSON.stringify(body),
        });
        const text = await reply.text();
        const isJson = reply.headers.get('Content-Type')?.includes('json');
        return { status: reply.status, ...(isJson ? JSON.parse(text) : { text }) };
      };
      return Object.assign(call, { id });
    },
    close() {
      database.client.close();
      rmSync(dataDir, { recursive: true });
    },
  };
}

export type TestLearner = ReturnType<Awaited<ReturnType<typeof openTestLearners>>['newLearner']>;

/** That many days after a learner's first, at noon. */
export function travelTo(learner: TestLearner, days: number): void {
  setNow(learner.id, new Date(2030, 2, 1 + days, 12));
}
