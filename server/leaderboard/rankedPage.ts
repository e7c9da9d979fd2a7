// A page of a leaderboard, from all of its rows.
import { createHash } from 'node:crypto';

import { publicName } from '../accounts/users';
import type { ServerContext } from '../context';

export interface BoardRow {
  /** XP or points. */
  value: number;
  /** Null for an invented player. */
  userId: string | null;
  /** Of an invented player. */
  name?: string;
  playedAt?: Date;
}

interface RankedRow extends BoardRow {
  rank: number;
  /** Null for a learner without a name. */
  username: string | null;
  /** Tells players apart without naming their accounts. */
  odId: string;
  isMe: boolean;
}

export interface RankedPage {
  rows: RankedRow[];
  mine: { rank: number; value: number } | null;
  total: number;
  hasMore: boolean;
}

/** Of rows with the same value, those that stand first in the list are placed first. */
export const byValue = (rows: readonly BoardRow[]): BoardRow[] => rows.toSorted((a, b) => b.value - a.value);

async function nameOf(context: ServerContext, { userId, name }: BoardRow): Promise<string | null> {
  return (userId === null ? name : await publicName(context, userId)) || null;
}

const odIdOf = ({ userId, name }: BoardRow) =>
  createHash('sha256').update(`${userId} ${name}`).digest('base64url').slice(0, 16);

/** `ranked` are all rows in their order. */
export async function rankedPage(
  context: ServerContext,
  ranked: readonly BoardRow[],
  myId: string,
  { limit, offset }: { limit: number; offset: number },
): Promise<RankedPage> {
  const page = ranked.slice(offset, offset + limit);
  const names = await Promise.all(page.map((row) => nameOf(context, row)));
  const myPlace = ranked.findIndex(({ userId }) => userId === myId);
  return {
    rows: page.map((row, index) => ({
      ...row,
      username: names[index],
      rank: offset + index + 1,
      odId: odIdOf(row),
      isMe: row.userId === myId,
    })),
    mine: myPlace < 0 ? null : { rank: myPlace + 1, value: ranked[myPlace].value },
    total: ranked.length,
    hasMore: offset + limit < ranked.length,
  };
}
