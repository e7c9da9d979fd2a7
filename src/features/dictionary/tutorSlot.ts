import { createSlot } from '@/platform/slot';

/** The tutor, once there is one: it can teach the word of an entry. */
export const tutorSlot = createSlot<{
  /** Loads the chat's code ahead of its screen. */
  preloadConversationChat: () => Promise<unknown>;
}>();
