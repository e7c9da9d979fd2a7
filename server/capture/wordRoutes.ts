import { createHash } from 'node:crypto';

import { type Context, Hono } from 'hono';
import sharp from 'sharp';
import { z } from 'zod';

import type {
  CapEnrichResult,
  CapEntry,
  CapEntryPage,
  CapSnapResponse,
  StampAspect,
} from '../../src/features/capture/types';
import { allowLargeBody } from '../bodySize';
import { now } from '../clock';
import { findWord, wordById } from '../content/wordBank';
import type { ServerContext } from '../context';
import { toEntry } from '../dictionary/entries';
import { findOrGuess, guessWord, isGuessedId, wordByGlobalId, wordInTurn } from '../dictionary/guessedWords';
import { unknownWord } from '../dictionary/refusals';
import { writeEntry, writtenEntry } from '../dictionary/writtenEntries';
import { inTurn } from '../inTurn';
import { askModel } from '../models/askModel';
import { hasAiConsent, requireAiConsent } from '../models/consent';
import { refusal, textFor } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { openWordLists } from '../wordLists/wordLists';
import { MOST_PIXELS, type RecognizedObject, recognizeObject } from './recognizeObject';
import { TEXTS } from './texts';
import { pageOf, readPicture } from './uploads';

/** A photographed word, without its picture. */
export interface StoredCapEntry {
  globalWordId: string;
  /** Of the picture on this server. */
  imagePath: string;
  aspect: StampAspect;
  createdAt: string;
}

const KIND = 'cap-entry';
const PICTURES = ['image/jpeg', 'image/webp'] as const;
const ASPECTS: readonly StampAspect[] = ['portrait', 'square', 'landscape'];

/**
 * One picture after the other: each takes the server some 200 MB. A learner's next one joins the others only after
 * their last, so that nobody waits behind all photos of somebody else.
 */
function recognizeInTurn(userId: string, picture: Buffer, signal: AbortSignal): Promise<RecognizedObject[]> {
  // Whoever has gone meanwhile loses their turn.
  const unlessGone = (work: () => Promise<RecognizedObject[]>) => async () => (signal.aborted ? [] : work());
  const recognize = unlessGone(() => recognizeObject(picture));
  return inTurn(
    `photo ${userId}`,
    unlessGone(() => inTurn('photo', recognize)),
  );
}

/** In pixels. Stamps are at most 200 points wide, also on the finest screens. */
const LONGEST_SIDE = 1080;

/** A photo as it is kept: in the size that it came in, some thousand would take all the room that a learner has. */
async function asStamp(picture: Buffer): Promise<Buffer> {
  const photo = sharp(picture, { limitInputPixels: MOST_PIXELS });
  const { width, height } = await photo.metadata();
  if (Math.max(width, height) <= LONGEST_SIDE) return picture;
  return photo.autoOrient().resize(LONGEST_SIDE, LONGEST_SIDE, { fit: 'inside' }).webp().toBuffer();
}

const thingSchema = z.object({
  thai: z.string().regex(/[ก-ฮ]/).max(60).describe('The everyday Thai word for it'),
  en: z.string().min(1).max(100),
  zh: z.string().min(1).max(100).describe('In Simplified Chinese'),
});

/** What a model sees in a photo, as a word card; null without one. */
async function nameThing({ config }: ServerContext, picture: Buffer): Promise<CapSnapResponse | null> {
  if (!config.models.pictures) return null;
  // Smaller is cheaper, and few model servers read WEBP.
  const small = sharp(picture, { limitInputPixels: MOST_PIXELS })
    .autoOrient()
    .resize(768, 768, { fit: 'inside', withoutEnlargement: true });
  const thing = await askModel(config.models, {
    task: 'Name the one thing that this photo is of.',
    data: {},
    picture: await small.jpeg().toBuffer(),
    schema: thingSchema,
    timeLimitMs: 20_000,
  });
  const known = thing && findWord(thing.thai);
  const word = known ?? (thing && guessWord(thing.thai));
  if (!word) return null;
  const senses = known
    ? toEntry(known).senses!.slice(0, 1)
    : [{ pos: 'n', translations: { en: thing!.en, zh: thing!.zh } }];
  return {
    success: true,
    wordCard: {
      globalWordId: word.id,
      thai: word.thai,
      ipa: word.ipa,
      senses: senses.map((sense) => ({ ...sense, examples: null })),
      needsEnrich: true,
    },
  };
}

/** Names photographed objects and keeps them as words with a stamp. */
export function wordRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;
  const wordLists = openWordLists(context);
  allowLargeBody('/api/cap/snap', 16);
  allowLargeBody('/api/cap/collect', 16);

  routes.post('/api/cap/snap', async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(c, user.id, context);
    const picture = readPicture(c, (await readFields(c)).imageBase64, PICTURES);
    const named = await nameThing(context, picture).catch(() => null);
    if (named) return c.json(named);
    const [best] = await recognizeInTurn(user.id, picture, c.req.raw.signal).catch((error: unknown) => {
      console.warn('A photo could not be looked at', error);
      throw refusal(c, 422, TEXTS.noPicture);
    });
    if (!best) {
      const reply: CapSnapResponse = {
        success: false,
        error: { message: textFor(c, TEXTS.notRecognised) },
      };
      return c.json(reply);
    }
    const word = wordById(best.wordId)!;
    const [meaning] = toEntry(word).senses!;
    const reply: CapSnapResponse = {
      success: true,
      wordCard: {
        globalWordId: word.id,
        thai: word.thai,
        ipa: word.ipa,
        senses: [{ ...meaning, examples: null }],
        confidence: best.confidence,
        needsEnrich: true,
      },
    };
    return c.json(reply);
  });

  routes.get('/api/cap/enrich', async (c) => {
    const user = await requireUser(c, context);
    const id = c.req.query('globalWordId') ?? '';
    const guess = isGuessedId(id) && wordByGlobalId(id);
    if (guess && (await hasAiConsent(user.id, context))) await writeEntry(context, guess.thai);
    const word = wordByGlobalId(id);
    // What was seen in the photo says more than a guess.
    if (!word || (guess && !writtenEntry(word.thai))) {
      return c.json({ success: false } satisfies CapEnrichResult);
    }
    const { ipa, senses, metadata } = toEntry(word);
    const reply: CapEnrichResult = {
      success: true,
      wordCard: { globalWordId: word.id, ipa, senses, metadata },
    };
    return c.json(reply);
  });

  routes.post('/api/cap/collect', async (c) => {
    const user = await requireUser(c, context);
    const { globalWordId, thai, imageBase64, aspect } = await readFields(c);
    const word = globalWordId ? wordByGlobalId(textOf(globalWordId)) : findOrGuess(textOf(thai));
    if (!word) throw unknownWord(c);
    const sent = readPicture(c, imageBase64, PICTURES);
    // One that can't be read is kept as it came.
    const picture = await inTurn(`stamp ${user.id}`, () => asStamp(sent)).catch(() => sent);
    const shape = ASPECTS.find((known) => known === aspect) ?? 'portrait';
    // Sent again after a lost reply, it is the same photo.
    const id = createHash('sha256').update(`${word.id} ${shape} `).update(sent).digest('hex');
    await documents.update(
      user.id,
      KIND,
      async (kept) => {
        if (kept) return kept;
        const document = { owner: user.id, kind: KIND, id } as const;
        const imagePath = (await context.files.keep(document, picture, PICTURES))!;
        return { globalWordId: word.id, imagePath, aspect: shape, createdAt: now(user.id).toISOString() };
      },
      id,
    );
    const [wordBook] = await wordLists.listsOf(user.id);
    const isNewWord = await wordLists.setMembership(user.id, wordBook, word.id, true);
    return c.json({ success: true, isNewWord });
  });

  /** Null for a word that the dictionary no longer has. */
  async function toCapEntry(c: Context, id: string, stored: StoredCapEntry): Promise<CapEntry | null> {
    const word = await wordInTurn(stored.globalWordId);
    if (!word) return null;
    const { thai, ipa, senses, metadata } = toEntry(word);
    return {
      id,
      imageUrl: new URL(stored.imagePath, c.req.url).href,
      aspect: stored.aspect,
      createdAt: stored.createdAt,
      globalWord: { thai, ipa, senses, metadata: metadata && { ...metadata } },
    };
  }

  routes.get('/api/cap/entries', async (c) => {
    const user = await requireUser(c, context);
    const entryId = c.req.query('entryId');
    if (entryId !== undefined) {
      const stored = await documents.read(user.id, KIND, entryId);
      const entry = stored && (await toCapEntry(c, entryId, stored));
      if (!entry) throw refusal(c, 404, TEXTS.notFound, 'CAPTURE_NOT_FOUND');
      return c.json({ entry });
    }
    const newestFirst = (await documents.list(user.id, KIND)).toReversed();
    const { page, nextCursor } = pageOf(c, newestFirst);
    const entries = await Promise.all(page.map(({ id, value }) => toCapEntry(c, id, value)));
    const reply: CapEntryPage = {
      success: true,
      entries: entries.filter((entry) => entry !== null),
      nextCursor,
      stats: {
        words: new Set(newestFirst.map(({ value }) => value.globalWordId)).size,
        photos: newestFirst.length,
      },
    };
    return c.json(reply);
  });

  // The word stays in the word book.
  routes.delete('/api/cap/entries', async (c) => {
    const user = await requireUser(c, context);
    await documents.remove(user.id, KIND, c.req.query('entryId') ?? '');
    return c.body(null, 204);
  });
  return routes;
}
