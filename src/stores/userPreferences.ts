import { apiClient, type ApiRequestOptions } from '@/services/apiClient';

/** Kept on the server. Each field belongs to the feature that sets it. */
export interface UserPreferences {
  language?: 'en' | 'zh' | 'zh-Hant';
  theme?: 'light' | 'dark' | 'system';
  thaiFontStyle?: string;
  enableVibration?: boolean;
  autoAddToWordbook?: boolean;
  autoAnalyze?: boolean;
  dictionaryPersonalNote?: string | null;
  studySenseScopes?: ('uwe' | 'default' | 'common' | 'rare')[];
}

export interface UserPreferencesReply {
  data: UserPreferences;
}

const PREFERENCES_PATH = '/api/user/preferences';

// The note is the user's own text, which forms show and save again: it must come back as it was written.

export function fetchUserPreferences(): Promise<UserPreferencesReply> {
  return apiClient.get(PREFERENCES_PATH, { keepScript: true });
}

export function updateUserPreferences(
  patch: Partial<UserPreferences>,
  options?: ApiRequestOptions,
): Promise<UserPreferencesReply> {
  return apiClient.patch(PREFERENCES_PATH, patch, { keepScript: true, ...options });
}
