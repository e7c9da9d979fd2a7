/** The ways out of a study session, and into the next one. */
import { type Href, router } from 'expo-router';

import { backTarget } from '@/shell/chrome/parentRoutes';

import type { StudySessionRoute } from './types';

const SESSION_PATH = '/study/session';

export function leaveSession(): void {
  if (router.canGoBack()) router.back();
  else router.replace(backTarget(SESSION_PATH) as Href);
}

/** A new session in the place of this one, with a set of its own. */
export function replaceSession(route: Omit<StudySessionRoute, 'retryNonce'>): void {
  const given = Object.entries(route).filter(([, value]) => value);
  const params = { ...Object.fromEntries(given), retryNonce: String(Date.now()) };
  router.replace({ pathname: SESSION_PATH, params } as Href);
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
