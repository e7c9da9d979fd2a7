import { type Context, Hono } from 'hono';
import { compress } from 'hono/compress';
import { z } from 'zod';

import type { LensCapture, LensCapturePage, LensOcrPayload } from '../../src/features/capture/types';
import { allowLargeBody } from '../bodySize';
import { now } from '../clock';
import type { ServerContext } from '../context';
import { refusal } from '../refusal';
import { readFields } from '../requestFields';
import { requireUser } from '../session';
import { TEXTS } from './texts';
import { pageOf, readPicture } from './uploads';

/** A photo of Thai text with what the app read in it, without its picture. */
export interface StoredScan extends Omit<LensCapture, 'id' | 'imageUrl'> {
  /** Of the picture on this server. */
  imagePath: string;
}

const KIND = 'lens-capture';
const PICTURES = ['image/jpeg'] as const;
const MOST_BYTES = 10_485_760;
/** A page full of small print comes to a tenth of it. */
const LONGEST_READING = 1_000_000;

const sideSchema = z.int().positive();
const tokensSchema = z.array(z.looseObject({ text: z.string() }));
const lineSchema = z.looseObject({ text: z.string(), box: z.looseObject({}), tokens: tokensSchema });

/** As far as the app would fail to show it again. */
const readingSchema = z.looseObject({ lines: z.array(lineSchema), tokens: tokensSchema });

/** What was read belongs to the app: it gets back what it sent. */
const scanSchema = z.object({
  clientCaptureId: z.string().regex(/^[0-9a-f]{32}$/),
  width: sideSchema,
  height: sideSchema,
  ocrPayload: z.custom<LensOcrPayload>((reading) => readingSchema.safeParse(reading).success),
});

/** Keeps photographed texts. */
export function scanRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;
  // Base64 makes a third more of the picture, and the text comes along.
  allowLargeBody('/api/lens/captures', 16);

  function toCapture(c: Context, id: string, { imagePath, ...scan }: StoredScan): LensCapture {
    return { id, imageUrl: new URL(imagePath, c.req.url).href, ...scan };
  }

  routes.post('/api/lens/captures', async (c) => {
    const user = await requireUser(c, context);
    const fields = await readFields(c);
    const sent = scanSchema.safeParse(fields);
    if (!sent.success) throw refusal(c, 400, TEXTS.notReadable);
    const picture = readPicture(c, fields.imageBase64, PICTURES);
    const isTooLong = JSON.stringify(sent.data.ocrPayload).length > LONGEST_READING;
    if (picture.length > MOST_BYTES || isTooLong) throw refusal(c, 413, TEXTS.tooLarge);
    const { clientCaptureId: id, ...scan } = sent.data;
    // Sent again after a lost reply, it is the same scan.
    const stored = await documents.update(
      user.id,
      KIND,
      async (kept) => {
        if (kept) return kept;
        const imagePath = (await context.files.keep({ owner: user.id, kind: KIND, id }, picture, PICTURES))!;
        return { ...scan, imagePath, createdAt: now(user.id).toISOString() };
      },
      id,
    );
    return c.json({ capture: toCapture(c, id, stored) });
  });

  routes.get('/api/lens/captures', compress(), async (c) => {
    const user = await requireUser(c, context);
    const newestFirst = (await documents.listIds(user.id, KIND)).toReversed().map((id) => ({ id }));
    const { page, nextCursor } = pageOf(c, newestFirst);
    const stored = await Promise.all(page.map(({ id }) => documents.read(user.id, KIND, id)));
    const reply: LensCapturePage = {
      // One may have been deleted meanwhile.
      captures: stored.flatMap((scan, index) => (scan ? toCapture(c, page[index].id, scan) : [])),
      nextCursor,
      total: newestFirst.length,
    };
    return c.json(reply);
  });

  routes.get('/api/lens/captures/:id', async (c) => {
    const user = await requireUser(c, context);
    const id = c.req.param('id');
    const stored = await documents.read(user.id, KIND, id);
    if (!stored) throw refusal(c, 404, TEXTS.notFound, 'CAPTURE_NOT_FOUND');
    return c.json({ capture: toCapture(c, id, stored) });
  });

  routes.delete('/api/lens/captures/:id', async (c) => {
    const user = await requireUser(c, context);
    await documents.remove(user.id, KIND, c.req.param('id'));
    return c.body(null, 204);
  });
  return routes;
}
