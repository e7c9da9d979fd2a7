import { getLocale } from '@/locales/localeStore';
import { apiClient } from '@/services/apiClient';
import { currentWordListPath, withCurrentWordList } from '@/stores/currentWordListStore';
import { useUiStore } from '@/stores/uiStore';

import type { StudyAnswerReport, StudySessionPayload, StudySessionRoute } from './types';

/** How the learner wants sets to be made. */
export function settingsQuery({ mode }: StudySessionRoute): [name: string, value: string][] {
  const { reviewWriting, reviewSize, reviewMode, learnOrder } = useUiStore.getState();
  const query: [string, string][] = reviewWriting ? [] : [['reviewWriting', '0']];
  if (mode === 'review') query.push(['reviewSize', reviewSize], ['reviewMode', reviewMode]);
  if (mode === 'learn') query.push(['learnOrder', learnOrder]);
  return query;
}

/** A new set of questions at each call. */
export function fetchSession(route: StudySessionRoute): Promise<StudySessionPayload> {
  const { questionType, wordListId, mode } = route;
  const query: [string, string][] = Object.entries({ questionType, wordListId, mode }).flatMap(
    ([name, value]) => (value ? [[name, value]] : []),
  );
  query.push(['locale', getLocale()], ...settingsQuery(route));
  const load = (currentId?: string | null) =>
    apiClient.get<StudySessionPayload>(currentWordListPath('/api/study/session/v3', query, currentId));
  return wordListId ? load() : withCurrentWordList(load);
}

export function postStudyAnswer(report: StudyAnswerReport): Promise<unknown> {
  return apiClient.post('/api/study/session', report);
}
