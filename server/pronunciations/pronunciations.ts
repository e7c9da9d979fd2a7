// Recordings of single words that learners share with each other.
import { createHash } from 'node:crypto';

import { inventedLearner, inventedLearners } from '../content/inventedLearners';
import { wordById } from '../content/wordBank';
import type { ServerContext } from '../context';
import { speechMs } from '../speech/speak';

export interface StoredPronunciation {
  globalWordId: string;
  /** On this server; null for an invented learner's, which is spoken by the server. */
  audioPath: string | null;
  durationMs: number;
  status: 'approved' | 'pending';
  /** Ids of learners. */
  likedBy: string[];
  reportedBy: string[];
}

export interface Pronunciation extends StoredPronunciation {
  id: string;
  ownerId: string;
  /** From learners who aren't there. */
  earlierLikes: number;
}

const KIND = 'pronunciation';
const REPORTS_TO_HIDE = 3;
const MOST_READY_RECORDINGS = 3;

export function isHidden({ reportedBy }: StoredPronunciation): boolean {
  return reportedBy.length >= REPORTS_TO_HIDE;
}

const readyId = (ownerId: string, wordId: string) => `ready:${ownerId}:${wordId}`;

/** What an invented learner has recorded of a word: the same each time. */
function readyRecording(ownerId: string, wordId: string): Pronunciation | null {
  const word = wordById(wordId);
  const place = inventedLearners.findIndex(({ id }) => id === ownerId);
  if (!word || place < 0) return null;
  const draw = createHash('sha256').update(wordId).digest();
  const turn =
    (place - (draw[0] % inventedLearners.length) + inventedLearners.length) % inventedLearners.length;
  if (turn >= 1 + (draw[1] % MOST_READY_RECORDINGS)) return null;
  return {
    id: readyId(ownerId, wordId),
    ownerId,
    globalWordId: wordId,
    audioPath: null,
    durationMs: speechMs(word.thai),
    status: 'approved',
    likedBy: [],
    reportedBy: [],
    earlierLikes: draw[2 + turn] % 12,
  };
}

function readyById(id: string): Pronunciation | null {
  const [kind, ownerId, wordId] = id.split(':');
  return kind === 'ready' && ownerId && wordId ? readyRecording(ownerId, wordId) : null;
}

function toPronunciation(owner: string, id: string, value: StoredPronunciation): Pronunciation {
  return { ...value, id, ownerId: owner, earlierLikes: readyById(id)?.earlierLikes ?? 0 };
}

function isVisibleTo(userId: string, blocked: string[], recording: Pronunciation): boolean {
  if (recording.ownerId === userId) return true;
  return recording.status === 'approved' && !isHidden(recording) && !blocked.includes(recording.ownerId);
}

async function readBlocked({ database }: ServerContext, userId: string): Promise<string[]> {
  return (await database.documents.read(userId, 'blocks')) ?? [];
}

/** Those of one word that this learner may hear, the most liked first. */
export async function pronunciationsOf(
  context: ServerContext,
  userId: string,
  globalWordId: string,
): Promise<Pronunciation[]> {
  const blocked = await readBlocked(context, userId);
  const stored = (await context.database.documents.search(KIND, { fields: { globalWordId } })).map(
    ({ owner, id, value }) => toPronunciation(owner, id, value),
  );
  const ready = inventedLearners
    .map(({ id }) => readyRecording(id, globalWordId))
    .filter((recording) => recording !== null)
    .filter((recording) => !stored.some(({ id }) => id === recording.id));
  return [...stored.reverse(), ...ready]
    .filter((recording) => isVisibleTo(userId, blocked, recording))
    .sort((a, b) => likesOf(b) - likesOf(a));
}

export async function findPronunciation(
  context: ServerContext,
  userId: string,
  id: string,
): Promise<Pronunciation | null> {
  const [stored] = await context.database.documents.search(KIND, { id });
  const found = stored ? toPronunciation(stored.owner, id, stored.value) : readyById(id);
  return found && isVisibleTo(userId, await readBlocked(context, userId), found) ? found : null;
}

export function likesOf({ earlierLikes, likedBy }: Pronunciation): number {
  return earlierLikes + likedBy.length;
}

/** Likes and reports of one learner become another's, each once, or nobody's. */
export async function moveOpinions(
  { database }: ServerContext,
  from: string,
  to: string | null,
): Promise<void> {
  const moved = (ids: string[]) => [...new Set(ids.flatMap((id) => (id === from ? (to ?? []) : id)))];
  for (const { owner, id } of await database.documents.search(KIND, {})) {
    await database.documents.update(
      owner,
      KIND,
      (stored) => {
        if (!stored?.likedBy.includes(from) && !stored?.reportedBy.includes(from)) return stored;
        return { ...stored, likedBy: moved(stored.likedBy), reportedBy: moved(stored.reportedBy) };
      },
      id,
    );
  }
}

/** Adds a learner to those who like or report a recording, or takes them out. */
export async function setOpinion(
  { database }: ServerContext,
  { id, ownerId, ...recording }: Pronunciation,
  opinion: 'likedBy' | 'reportedBy',
  userId: string,
  holds: boolean,
): Promise<Pronunciation | null> {
  const changed = await database.documents.update(
    ownerId,
    KIND,
    (stored) => {
      // An invented learner's is stored with its first opinion. Any other that isn't there was deleted meanwhile.
      const { earlierLikes: _earlierLikes, ...ready } = recording;
      const current = stored ?? (inventedLearner(ownerId) ? ready : null);
      if (!current) return null;
      const others = current[opinion].filter((other) => other !== userId);
      return { ...current, [opinion]: holds ? [...others, userId] : others };
    },
    id,
  );
  return changed && toPronunciation(ownerId, id, changed);
}
