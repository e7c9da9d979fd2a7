/** The board of XP. */
import { apiClient } from '@/services/apiClient';

import { type BoardEntryView, GAME_SCORE_FORMAT } from './boardEntries';

export interface XpLeaderboardQuery {
  type: 'weekly' | 'all' | 'event';
  limit?: number;
  offset?: number;
}

export interface XpLeaderboardEntry {
  rank: number;
  username: string;
  totalXP: number;
  isMe: boolean;
  avatar?: string;
}

export interface XpLeaderboardResponse {
  /** In the board's order. */
  entries: XpLeaderboardEntry[];
  /** Absent, like the XP, for whoever has no place. */
  myRank?: number;
  myTotalXP?: number;
  hasMore: boolean;
}

/** The size of the top group, and how many rows previews ask for. */
export const XP_TOP_N = 10;

export function fetchXpLeaderboard({
  type,
  limit,
  offset,
}: XpLeaderboardQuery): Promise<XpLeaderboardResponse> {
  const fields = Object.entries({ type, limit, offset }).flatMap(([name, value]) =>
    value === undefined ? [] : [[name, String(value)]],
  );
  return apiClient.get(`/api/leaderboard?${new URLSearchParams(fields)}`);
}

export interface XpPlace {
  rank: number;
  totalXP: number;
}

/** null for whoever isn't ranked. */
export function placeOf(board: Pick<XpLeaderboardResponse, 'myRank' | 'myTotalXP'> | null): XpPlace | null {
  const { myRank, myTotalXP } = board ?? {};
  return myRank == null || myTotalXP == null ? null : { rank: myRank, totalXP: myTotalXP };
}

/** What is still missing; null in the top ten, and on a board that has no ten. `entries` begin with the first place. */
export function xpToTopTen(
  entries: readonly XpLeaderboardEntry[],
  myRank: number,
  myTotalXP: number,
): number | null {
  const tenth = entries.at(XP_TOP_N - 1);
  return myRank <= XP_TOP_N || !tenth ? null : tenth.totalXP - myTotalXP + 1;
}

export const formatXp = (xp: number): string => `${GAME_SCORE_FORMAT.format(xp)} XP`;

export function xpBoardEntryViews(entries: readonly XpLeaderboardEntry[]): BoardEntryView[] {
  return entries.map(({ rank, username, totalXP, isMe, avatar }, index) => ({
    key: `${rank}:${index}`,
    rank,
    name: username,
    value: formatXp(totalXP),
    isMe,
    avatar,
  }));
}
