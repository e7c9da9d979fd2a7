import { apiClient, type ApiRequestOptions } from '@/services/apiClient';

import { userChangeSlot } from './userChange';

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

interface Change {
  fields: Partial<UserPreferences>;
  /** Counted like all questions and answers here; infinite while the save is under way. */
  savedAt: number;
}

let count = 0;
let requestsUnderWay = 0;
/** For the replies that are on their way. */
let changes: Change[] = [];
userChangeSlot.add(() => void (changes = []));

/**
 * A reply tells what the server knew when it was asked. What was changed since, or is still being saved, counts more:
 * else a slow reply would take the learner's newer choice back.
 */
async function ask(
  send: () => Promise<UserPreferencesReply>,
  fields: Partial<UserPreferences> = {},
): Promise<UserPreferencesReply> {
  const askedAt = ++count;
  const change: Change = { fields, savedAt: Infinity };
  changes.push(change);
  requestsUnderWay++;
  try {
    const reply = await send();
    change.savedAt = ++count;
    if (!reply?.data) return reply;
    const newer = changes.filter(({ savedAt }) => savedAt > askedAt).map((other) => other.fields);
    return { ...reply, data: Object.assign({}, reply.data, ...newer) };
  } catch (error) {
    changes = changes.filter((other) => other !== change);
    throw error;
  } finally {
    if (--requestsUnderWay === 0) changes = [];
  }
}

// The note is the user's own text, which forms show and save again: it must come back as it was written.

export function fetchUserPreferences(): Promise<UserPreferencesReply> {
  return ask(() => apiClient.get(PREFERENCES_PATH, { keepScript: true }));
}

export function updateUserPreferences(
  patch: Partial<UserPreferences>,
  options?: ApiRequestOptions,
): Promise<UserPreferencesReply> {
  return ask(() => apiClient.patch(PREFERENCES_PATH, patch, { keepScript: true, ...options }), patch);
}
