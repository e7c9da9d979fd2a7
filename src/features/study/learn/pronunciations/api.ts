/** Recordings of words that learners have shared. */
import { apiClient } from '@/services/apiClient';

export interface UserPronunciation {
  id: string;
  user: { id: string; name?: string | null };
  isMine: boolean;
  /** "approved", "pending" while it waits for a review, else rejected. */
  status: string;
  /** Others no longer see it, after reports. */
  hidden: boolean;
  durationMs: number;
  audioUrl: string;
  likedByMe: boolean;
  likeCount: number;
}

export interface UserPronunciationPage {
  items: UserPronunciation[];
  /** Of all pages. */
  total: number;
  nextOffset: number | null;
}

const recordingPath = (id: string) => `/api/pronunciations/${encodeURIComponent(id)}`;

export function fetchPronunciations(globalWordId: string, offset: number): Promise<UserPronunciationPage> {
  return apiClient.get(
    `/api/pronunciations?globalWordId=${encodeURIComponent(globalWordId)}&offset=${offset}`,
  );
}

export function setPronunciationLiked(
  id: string,
  liked: boolean,
): Promise<{ liked: boolean; likeCount: number }> {
  const path = `${recordingPath(id)}/like`;
  return liked ? apiClient.post(path) : apiClient.delete(path);
}

export function reportPronunciation(id: string): Promise<{ hidden: boolean }> {
  return apiClient.post(`${recordingPath(id)}/report`);
}

export function deletePronunciation(id: string): Promise<unknown> {
  return apiClient.delete(recordingPath(id));
}

export function blockUser(userId: string): Promise<unknown> {
  return apiClient.post('/api/user/blocks', { userId });
}
