import { createHash } from 'node:crypto';

import { type Context, Hono } from 'hono';

import { findUser, publicName } from '../accounts/users';
import { allowLargeBody } from '../bodySize';
import { inventedLearner } from '../content/inventedLearners';
import type { ServerContext } from '../context';
import { wordByGlobalId } from '../dictionary/guessedWords';
import { unknownWord } from '../dictionary/refusals';
import { NO_RECORDING, refusal } from '../refusal';
import { countOf, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { recordingMs } from '../speech/recording';
import { spokenAddress } from '../speech/spokenAddress';
import {
  findPronunciation,
  isHidden,
  likesOf,
  type Pronunciation,
  pronunciationsOf,
  setOpinion,
} from './pronunciations';

const KIND = 'pronunciation';
const PAGE_SIZE = 20;
const PASS_SCORE = 60;

const TEXTS = {
  notFound: ['This recording is no longer there', '这条录音已不存在'],
  notYours: ['You can’t do this with your own recording', '不能对自己的录音这样做'],
  notOthers: ['You can only delete your own recordings', '只能删除自己的录音'],
  noRecording: NO_RECORDING,
  noScore: ['Get a score for your recording first', '请先完成录音评分'],
  consent: ['Agree to share your recording first', '请先同意公开录音'],
  noLearner: ['Name another learner', '请指定其他用户'],
} as const;

export function pronunciationRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;
  allowLargeBody('/api/pronunciations', 5);

  async function toReply(recording: Pronunciation, userId: string, server: string) {
    const { id, ownerId, status, durationMs, audioPath, globalWordId, likedBy } = recording;
    const name = inventedLearner(ownerId)?.name ?? (await publicName(context, ownerId));
    return {
      id,
      user: { id: ownerId, ...(name && { name }) },
      isMine: ownerId === userId,
      status,
      hidden: isHidden(recording),
      durationMs,
      audioUrl: audioPath
        ? new URL(audioPath, server).href
        : spokenAddress(wordByGlobalId(globalWordId)!.thai, server),
      likedByMe: likedBy.includes(userId),
      likeCount: likesOf(recording),
    };
  }

  routes.get('/api/pronunciations', async (c) => {
    const user = await requireUser(c, context);
    const offset = countOf(c.req.query('offset'), 0);
    const all = await pronunciationsOf(context, user.id, c.req.query('globalWordId') ?? '');
    const page = all.slice(offset, offset + PAGE_SIZE);
    const next = offset + page.length;
    return c.json({
      items: await Promise.all(page.map((recording) => toReply(recording, user.id, c.req.url))),
      total: all.length,
      nextOffset: next < all.length ? next : null,
    });
  });

  routes.post('/api/pronunciations', async (c) => {
    const user = await requireUser(c, context);
    const { globalWordId, audioData, score, acceptConsent } = await readFields(c);
    const word = wordByGlobalId(textOf(globalWordId));
    if (!word) throw unknownWord(c);
    if (typeof score !== 'number') throw refusal(c, 400, TEXTS.noScore);
    const bytes = Buffer.from(typeof audioData === 'string' ? audioData : '', 'base64');
    const durationMs = recordingMs(bytes);
    if (durationMs === null) throw refusal(c, 400, TEXTS.noRecording);
    if (acceptConsent === true) {
      await documents.write(user.id, 'pronunciation-consent', new Date().toISOString());
    } else if (!(await documents.read(user.id, 'pronunciation-consent'))) {
      throw refusal(c, 403, TEXTS.consent, 'PRONUNCIATION_CONSENT_REQUIRED');
    }
    const status = score >= PASS_SCORE ? 'approved' : 'pending';
    // Sent again after a lost reply, it is the same recording.
    const id = createHash('sha256').update(`${user.id} ${word.id} ${score} `).update(bytes).digest('hex');
    await documents.update(
      user.id,
      KIND,
      async (kept) => {
        if (kept) return kept;
        const document = { owner: user.id, kind: KIND, id } as const;
        const audioPath = await context.files.keep(document, bytes, ['audio/wav']);
        return { globalWordId: word.id, audioPath, durationMs, status, likedBy: [], reportedBy: [] };
      },
      id,
    );
    return c.json({ status });
  });

  async function requireRecording(c: Context, userId: string): Promise<Pronunciation> {
    const found = await findPronunciation(context, userId, c.req.param('id')!);
    if (!found) throw refusal(c, 404, TEXTS.notFound, 'PRONUNCIATION_NOT_FOUND');
    return found;
  }

  async function judge(c: Context, opinion: 'likedBy' | 'reportedBy', holds: boolean) {
    const user = await requireUser(c, context);
    const recording = await requireRecording(c, user.id);
    if (recording.ownerId === user.id) throw refusal(c, 400, TEXTS.notYours);
    const changed = await setOpinion(context, recording, opinion, user.id, holds);
    if (!changed) throw refusal(c, 404, TEXTS.notFound, 'PRONUNCIATION_NOT_FOUND');
    return changed;
  }

  routes.post('/api/pronunciations/:id/like', async (c) =>
    c.json({ liked: true, likeCount: likesOf(await judge(c, 'likedBy', true)) }),
  );
  routes.delete('/api/pronunciations/:id/like', async (c) =>
    c.json({ liked: false, likeCount: likesOf(await judge(c, 'likedBy', false)) }),
  );
  routes.post('/api/pronunciations/:id/report', async (c) =>
    c.json({ hidden: isHidden(await judge(c, 'reportedBy', true)) }),
  );

  routes.delete('/api/pronunciations/:id', async (c) => {
    const user = await requireUser(c, context);
    const { id, ownerId } = await requireRecording(c, user.id);
    if (ownerId !== user.id) throw refusal(c, 403, TEXTS.notOthers, 'ACCESS_DENIED');
    await documents.remove(user.id, 'pronunciation', id);
    return c.json({ success: true });
  });

  routes.post('/api/user/blocks', async (c) => {
    const user = await requireUser(c, context);
    const userId = textOf((await readFields(c)).userId);
    const isOther = userId !== user.id && (inventedLearner(userId) ?? (await findUser(context, userId)));
    if (!isOther) throw refusal(c, 400, TEXTS.noLearner);
    await documents.update(user.id, 'blocks', (blocked) => [...new Set([...(blocked ?? []), userId])]);
    return c.json({ success: true });
  });
  return routes;
}
