/** The ways out of a study session, and into the next one. */
import { router } from 'expo-router';

import { backTarget } from '@/shell/chrome/parentRoutes';
import { goBackOr } from '@/shell/routing/goBackOr';

import type { StudySessionRoute } from './types';

const SESSION_PATH = '/study/session';

export function leaveSession(): void {
  goBackOr(backTarget(SESSION_PATH));
}

/** A new session in the place of this one, with a set of its own. */
export function replaceSession(route: Omit<StudySessionRoute, 'retryNonce'>): void {
  const given = Object.entries(route).filter(([, value]) => value);
  const params = { ...Object.fromEntries(given), retryNonce: String(Date.now()) };
  router.replace({ pathname: SESSION_PATH, params });
}

export function restartSession(
  { questionType, wordListId }: StudySessionRoute,
  mode: 'learn' | 'review',
  keepWordList = false,
): void {
  replaceSession({
    mode,
    questionType: mode === 'review' ? questionType : undefined,
    wordListId: keepWordList ? wordListId : undefined,
  });
}
