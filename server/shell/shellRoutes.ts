import { randomUUID } from 'node:crypto';

import { Hono } from 'hono';
import { z } from 'zod';

import { allowLargeBody } from '../bodySize';
import { RELEASES } from '../content/releases';
import type { ServerContext } from '../context';
import { mendEntry } from '../dictionary/writtenEntries';
import { problem } from '../problem';
import { refusal } from '../refusal';
import { readFields, readFile, textOf } from '../requestFields';
import { requireUser } from '../session';

/** The app lets people write a thousand characters, and adds what they looked at. */
const MAX_REPORT_LENGTH = 20_000;

const UPLOAD_PATH = '/api/feedback/upload';
/** Of one person. */
const MOST_PICTURES = 100;

const FeedbackSchema = z.looseObject({
  type: z.enum(['bug', 'feature', 'word_report', 'other']),
  description: z.string().trim().min(1),
});

export type StoredFeedback = z.infer<typeof FeedbackSchema> & { receivedAt: string };
export type StoredUiVersion = 'new' | 'legacy';

/** What the app asks around its screens: its version, and reports to the makers. */
export function shellRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;
  allowLargeBody(UPLOAD_PATH, 5);

  routes.get('/api/app/version', (c) => {
    const channel = c.req.query('channel') ?? '';
    const release = Object.hasOwn(RELEASES, channel) && RELEASES[channel];
    if (!release) {
      return problem(c, 404, { title: 'No release on this channel', code: 'APP_VERSION_NOT_CONFIGURED' });
    }
    return c.json({ updateUrl: new URL('/download', c.req.url).href, ...release });
  });

  routes.post('/api/feedback', async (c) => {
    const user = await requireUser(c, context);
    const report = FeedbackSchema.safeParse(await readFields(c));
    if (!report.success) throw refusal(c, 400, ['Please describe what you report', '请描述你要反馈的内容']);
    if (JSON.stringify(report.data).length > MAX_REPORT_LENGTH) {
      throw refusal(c, 400, ['The report is too long', '反馈内容太长']);
    }
    await context.files.requireRoom(user.id);
    const receivedAt = new Date().toISOString();
    await documents.write(user.id, 'feedback', { ...report.data, receivedAt }, randomUUID());
    if (report.data.type === 'word_report') {
      mendEntry(context, textOf(report.data.wordThai)).catch((error: unknown) =>
        console.warn('A reported entry could not be mended', error),
      );
    }
    return c.json({ success: true }, 201);
  });

  // A screenshot arrives before its report, and may stay without one.
  routes.post(UPLOAD_PATH, async (c) => {
    const user = await requireUser(c, context);
    const file = await readFile(c);
    const id = randomUUID();
    const bytes = new Uint8Array((await file?.arrayBuffer()) ?? []);
    const path = await context.files.keep({ owner: user.id, kind: 'feedback-picture', id }, bytes, [
      'image/jpeg',
    ]);
    if (!path) throw refusal(c, 400, ['This picture can’t be read', '这张图片无法读取']);
    await documents.write(user.id, 'feedback-picture', new Date().toISOString(), id);
    const pictures = await documents.listIds(user.id, 'feedback-picture');
    for (const old of pictures.slice(0, -MOST_PICTURES))
      await documents.remove(user.id, 'feedback-picture', old);
    return c.json({ url: new URL(path, c.req.url).href });
  });

  routes.post('/api/ui-version', async (c) => {
    const user = await requireUser(c, context);
    const { version } = await readFields(c);
    if (version !== 'new' && version !== 'legacy') return problem(c, 400, { title: 'Unknown version' });
    await documents.write(user.id, 'ui-version', version);
    return c.json({ success: true });
  });
  return routes;
}
