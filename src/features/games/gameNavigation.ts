/** Where the games' pages lead. */
import { router } from 'expo-router';

import type { GameId } from '@/features/gameKit/vocabulary';
import type { LeaderboardPeriod } from '@/features/gameKit/wireSchemas';

export const GAMES_PATH = '/games';

export const openGame = (gameId: GameId): void => router.push(`/games/${gameId}`);

export function openGameLeaderboard(
  scope: GameId,
  options?: { type: LeaderboardPeriod; variant: string },
): void {
  router.push({ pathname: '/leaderboard', params: { scope, ...options } });
}

export const openXpLeaderboard = (): void => router.push('/leaderboard');

const openStudy = (mode: 'review' | 'learn') => router.push({ pathname: '/study/session', params: { mode } });

export const openReview = (): void => openStudy('review');
export const openLearn = (): void => openStudy('learn');
export const openWordLists = (): void => router.push('/word-lists');
export const settingsOpener = () => (): void => router.push('/settings/learning');

/** Closes the games and whatever lies above the tabs. */
export const openCourseUnit = (): void => router.dismissTo('/(tabs)/course');

// An older app shows these pages too, and says something else there.

export const hubBackLabelKey = <Key extends string>(key: Key): Key => key;
export const openHostHome = (): void => {};
export const useLegacyHostExitHandler = (_handler: () => void): void => {};
