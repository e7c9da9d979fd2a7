import type { GameLeaderboardResponse } from '@/features/gameKit/wireSchemas';

/** A row as it is drawn. */
export interface BoardEntryView {
  /** Two rows may share a rank. */
  key: string;
  rank: number;
  name: string;
  value: string;
  isMe: boolean;
  /** An address. */
  avatar?: string;
}

/** Scores and XP look the same in every language. */
export const GAME_SCORE_FORMAT = new Intl.NumberFormat('en-US');

export function gameBoardEntryViews(
  entries: GameLeaderboardResponse['entries'],
  anonymousLabel: string,
): BoardEntryView[] {
  return entries.map(({ rank, username, score, isMe, avatar }, index) => ({
    key: `${rank}:${index}`,
    rank,
    name: username ?? anonymousLabel,
    value: GAME_SCORE_FORMAT.format(score),
    isMe,
    avatar,
  }));
}
