/** The chat's code, which brings the chat library along. It is loaded once, on first need. */
type ChatModule = typeof import('../screen/ConversationChat');

let loading: Promise<ChatModule> | null = null;
let loaded: ChatModule | null = null;

async function load(): Promise<ChatModule> {
  try {
    loaded = await import('../screen/ConversationChat');
    return loaded;
  } catch (error) {
    loading = null;
    throw error;
  }
}

/** Rejects when it can't be had; the next call tries again. */
export function preloadConversationChat(): Promise<ChatModule> {
  loading ??= load();
  return loading;
}

/** Null while it isn't here yet. */
export const loadedConversationChat = (): ChatModule | null => loaded;

/** For screens from which the learner may go on to the chat. Returns what cancels it. */
export function scheduleConversationChatPreload(delayMs = 800): () => void {
  const timer = setTimeout(() => preloadConversationChat().catch(() => {}), delayMs);
  return () => clearTimeout(timer);
}
