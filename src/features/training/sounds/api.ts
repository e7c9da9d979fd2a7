import { apiClient } from '@/services/apiClient';

import type { IpaProgressResponse, IpaSessionResponse, IpaTrainingQuestion, SoundType } from './types';

export const fetchSoundProgress = (type: SoundType): Promise<IpaProgressResponse> =>
  apiClient.get(`/api/${type}/progress`);

export function fetchSoundQuestions(
  type: SoundType,
  limit: number,
  unitId?: string,
): Promise<IpaSessionResponse> {
  const query = new URLSearchParams({ limit: String(limit), ...(unitId && { unitId }) });
  return apiClient.get(`/api/${type}/training/session?${query}`);
}

export function postSoundAnswer(
  type: SoundType,
  { word, thaiLetter, vowelPattern }: IpaTrainingQuestion,
  isCorrect: boolean,
): Promise<void> {
  const tested = type === 'vowels' ? { vowelPattern } : { thaiLetter };
  return apiClient.post(`/api/${type}/training/session`, { isCorrect, wordId: word.id, ...tested });
}
